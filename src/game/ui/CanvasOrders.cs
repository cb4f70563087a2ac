namespace Quillon.UI;

/// <summary>What lies over the screens, back to front. Screens and the things they raise stay below <see cref="Lowest"/>.</summary>
public static class CanvasOrders
{
    /// <summary>The lobby's bars, in front of its screens.</summary>
    public const int Bars = 10;

    /// <summary>What a screen opens over itself and the bars.</summary>
    public const int Dialog = 20;

    /// <summary>What the player has been given, over whatever gave it.</summary>
    public const int Reward = 270;

    /// <summary>Things on their way to a counter.</summary>
    public const int Flight = 280;

    public const int Lowest = Logo;

    /// <summary>The strip of an ad, over the screens only.</summary>
    public const int Banner = 290;

    public const int Logo = 300;
    public const int SongTransition = 400;
    public const int LoadingScene = 450;
    public const int Afterimage = 460;
    public const int InputBlocker = 500;
    public const int Loader = 600;
    public const int Fade = 700;

    /// <summary>Above the blockers: a failure is often told while one of them is still up.</summary>
    public const int Popup = 800;

    public const int NoInternet = 810;

    public const int AdBackdrop = 890;
    public const int Ad = 900;

    /// <summary>Only for developers.</summary>
    public const int Debug = 950;
}
