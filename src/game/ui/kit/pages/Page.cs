namespace Quillon.UI.Kit;

/// <summary>
/// The room that the menu's pages have: all that the tabs leave free. Whatever asks here how wide it may be comes out right in both
/// kinds of window.
/// </summary>
public static class Page
{
    /// <summary>What the tabs take at the left edge of a landscape window.</summary>
    public const float Rail = 200;

    /// <summary>Air beside the page, more than the margin that it has itself.</summary>
    internal const float Air = 30;

    /// <summary>From 5:4 on the tabs stand at the side.</summary>
    const float LeastWide = 1.25f * Screen.Height - 1;

    /// <summary>Rows stand side by side where each has nearly the width of a portrait page.</summary>
    const float LeastRow = 960;

    /// <summary>Whether the window is a landscape one, with the tabs at its left edge.</summary>
    public static bool IsWide => Renderer.Right - Renderer.Left >= LeastWide;

    /// <summary>What the menu uses of the window, in pixels of the picture: all of a landscape one.</summary>
    public static Rect Window => Box(IsWide ? Renderer.Left : 0, IsWide ? Renderer.Right : Screen.Width);

    /// <summary>Where the page is.</summary>
    public static Rect Area => IsWide ? Box(Renderer.Left + Rail + Air, Renderer.Right - Air) : Box(0, Screen.Width, TabBar.Height);

    /// <summary>Where a box may stand that speaks of that place: it leaves the tabs free, unless it speaks of one.</summary>
    public static Rect Around(Vector2 place) => Area.Contains(place) ? Area : Window;

    /// <summary>The width that the page's margins leave.</summary>
    public static float Room => Area.Width - 2 * Places.Margin;

    /// <summary>What that part of the window is now.</summary>
    internal static Rect BoxOf(PageArea area) => area == PageArea.Window ? Window : Area;

    /// <summary>The least width of a column where rows of so many things stand side by side.</summary>
    public static float LeastColumn(int inRow, float gap) => (LeastRow + gap) / inRow - gap;

    /// <summary>How wide a row is where rows stand side by side in that room.</summary>
    public static float Row(float room, float gap)
    {
        int columns = Math.Max(1, (int)((room + gap) / (LeastRow + gap)));
        return (room + gap) / columns - gap;
    }

    /// <summary>How many things stand in a line of that room, if a portrait page shows so many.</summary>
    public static int Columns(int inPortrait, float room, float gap = Tiles.Gap) =>
        (int)MathF.Round(inPortrait * (room + gap) / (Screen.Width - 2 * Places.Margin + gap));

    static Rect Box(float left, float right, float foot = 0) => Rect.Between(new(left, foot), new(right, Screen.Height));
}
