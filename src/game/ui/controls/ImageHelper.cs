using Quillon;

namespace Lyr.LiveEvents;

/// <summary>
/// Puts the picture behind an address on an element. Until it comes, and when it does not come, the element keeps the picture
/// that it has.
/// </summary>
public static class ImageHelper
{
    public static void SetImage(string? address, RawImage image) => SetImage(address, image, null);

    /// <param name="address">Without one nothing happens.</param>
    /// <param name="image">The element.</param>
    /// <param name="callback">Called when the picture is there.</param>
    public static void SetImage(string? address, RawImage image, Action? callback)
    {
        long asked = Time.Frame;
        Fetch(address, image, texture =>
        {
            if (Time.Frame == asked) image.Texture = texture;
            else image.Reveal(texture);
            callback?.Invoke();
        });
    }

    public static void SetImage(string? address, Image image) =>
        Fetch(address, image, texture => image.Sprite = new Sprite(texture, pivot: image.Rect.Pivot));

    static void Fetch(string? address, Picture image, Action<Texture> show)
    {
        if (string.IsNullOrEmpty(address)) return;
        var awaited = image.Node.GetOrAdd<Awaited>();
        awaited.Address = address;
        APIManager.instance.DownloadAndSaveInLocalImage(address, "", texture =>
        {
            // In a list the element may have been given to another row meanwhile.
            if (texture != null && image != null && awaited.Address == address) show(texture);
        });
    }

    /// <summary>Which picture an element waits for: of several, the last one counts, in whatever order they come.</summary>
    sealed class Awaited : Component
    {
        public string Address = "";
    }
}
