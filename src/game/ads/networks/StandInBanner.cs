using Quillon.UI;

namespace PluginManager.Ads;

/// <summary>The strip at the lower edge that a network with banners would fill.</summary>
sealed class StandInBanner : Component
{
    /// <summary>The window's width over that of a phone's screen in its own units.</summary>
    const float Scale = Screen.Width / 360f;

    public Action? Clicked;

    /// <summary>What is wider than the window is shrunk to it.</summary>
    public static StandInBanner Make(Vector2 size)
    {
        size *= MathF.Min(Scale, Screen.Width / size.X);
        var root = new Node("Banner");
        root.Add(new Canvas { Order = CanvasOrders.Banner });
        root.KeepAcrossScenes();
        var strip = root.Box("Strip", Palette.Panel, 0).Edged().Place(Anchor.Bottom, 0, 0, size.X, size.Y);
        strip.Node.Words("Note", "ID_AD_STANDIN", TextStyle.Small).Stretch(24, 0, 24, 0);
        var banner = root.Add<StandInBanner>();
        strip.Node.Pressable().OnClick.Add(() => banner.Clicked?.Invoke());
        return banner;
    }
}
