using System.Globalization;
using Lyr;
using Quillon;

namespace PluginManager.Ads;

// The strip at the lower edge. There is one for the whole run, whichever adapter has made it.
public sealed partial class VelmoraAdMob
{
    static StandInBanner? banner;

    /// <summary>The screen that is showing wants the strip.</summary>
    static bool _onshow;

    public bool IsBannerAvailable => banner != null;

    /// <summary>Does nothing while the server names no unit for it.</summary>
    public void RequestBanner()
    {
        if (banner != null || PlacementData.banneradIds is not [_, ..]) return;
        var size = SizeOf(Constants.BannerSize);
        Log.Print($"BANNER SIZE:{size.X}:{size.Y}", LogFilter.GameEvent);
        banner = StandInBanner.Make(size);
        banner.Clicked = InitOpenAdBlockTime;
        banner.Node.Active = _onshow;
    }

    public void ShowBanner() => SetBanner(shown: true);

    public void HideBanner() => SetBanner(shown: false);

    /// <summary>Width and height in the units of a phone's screen, which is 360 wide.</summary>
    internal static Vector2 SizeOf(string? name)
    {
        var adaptive = new Vector2(360, 50);
        switch (name)
        {
            case "BANNER": return new(320, 50);
            case "MEDIUM_RECTANGLE": return new(300, 250);
            case "LEADERBOARD": return new(728, 90);
        }
        if (name is null || !name.Contains('x', StringComparison.OrdinalIgnoreCase)) return adaptive;
        if (name.Split('x') is [var width, var height, ..]
            && int.TryParse(width, CultureInfo.InvariantCulture, out int x) && x > 0
            && int.TryParse(height, CultureInfo.InvariantCulture, out int y) && y > 0) return new(x, y);
        Log.Print("BANNER:ISSUE WITH BANNER SIZES", LogFilter.GameEvent);
        return adaptive;
    }

    static void SetBanner(bool shown)
    {
        _onshow = shown;
        if (banner != null) banner.Node.Active = shown;
    }
}
