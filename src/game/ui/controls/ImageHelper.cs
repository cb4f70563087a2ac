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
            if (texture == null) return;
            if (Time.Frame == asked) image.Texture = texture;
            else image.Reveal(texture);
            callback?.Invoke();
        });
    }

    /// <summary>What stands in for the picture is only seen when none comes. Otherwise it would flash.</summary>
    public static void SetImage(string? address, Image image)
    {
        if (string.IsNullOrEmpty(address)) return;
        long asked = Time.Frame;
        image.Alpha = 0;
        Fetch(address, image, texture =>
        {
            if (texture != null) image.Sprite = new Sprite(texture, pivot: image.Rect.Pivot);
            if (Time.Frame == asked) image.Alpha = 1;
            else image.FadeTo(1, 0.2f);
        });
    }

    /// <param name="show">Gets no picture when none can be had.</param>
    static void Fetch(string? address, Picture image, Action<Texture?> show)
    {
        if (string.IsNullOrEmpty(address)) return;
        var awaited = image.Node.GetOrAdd<Awaited>();
        awaited.Address = address;
        APIManager.instance.DownloadAndSaveInLocalImage(address, "", texture =>
        {
            // In a list the element may have been given to another row meanwhile.
            if (image != null && awaited.Address == address) show(texture);
        });
    }

    /// <summary>Which picture an element waits for: of several, the last one counts, in whatever order they come.</summary>
    sealed class Awaited : Component
    {
        public string Address = "";
    }
}
