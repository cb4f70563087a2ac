namespace Quillon.UI.Kit;

/// <summary>
/// The menu's tabs: a bar at the lower edge of a portrait window, a rail at the left one of a landscape window. It lies in a node
/// that covers the window.
/// </summary>
public sealed class TabBar : PageLayout
{
    /// <summary>What the bar covers of a portrait window.</summary>
    public const float Height = 192;

    const float SlideSeconds = 0.2f;

    /// <summary>How many tabs there are.</summary>
    [Copied]
    int count;

    [Copied]
    Node ground = null!;

    [Copied]
    GridLayout tabs = null!;

    /// <summary>1 while the bar has left the window.</summary>
    [Copied]
    float away = 1;

    public TabBar() => Arrange = Place;

    /// <summary>The bar waits outside the window until it is shown. Fill it with <see cref="Tabs.BarTab"/>.</summary>
    public static TabBar AddTo(Node parent, string name, int count)
    {
        var sheet = parent.Sheet(name, Height);
        sheet.Add<TabStrip>();
        return sheet.Add(new TabBar { count = count, ground = sheet.Find("Ground")!, tabs = sheet.Add<GridLayout>() }).Hidden();
    }

    /// <summary>Lets the bar come into the window, or leave it.</summary>
    public void Show(bool shown)
    {
        Tween.KillAll(this);
        Node.Active = true;
        Tween.Between(this, away, shown ? 0 : 1, SlideSeconds, share =>
        {
            away = share;
            Place();
        }).OnComplete(() => Node.Active = shown);
    }

    void Place()
    {
        const float RailTab = 160, BarTab = 154, Gap = 6, Side = 30, Edge = 3, Beyond = 200;
        if (Page.IsWide)
        {
            Node.Place(Anchor.Left, -away * Page.Rail, 0, Page.Rail, Screen.Height);
            ground.Stretch(-Beyond, -Beyond, 0, -Beyond);
            (tabs.Columns, tabs.CellSize, tabs.Spacing) = (1, new(Page.Rail - 20, RailTab), new(0, 24));
            (tabs.Padding, tabs.Alignment) = (default, Anchor.Centre);
        }
        else
        {
            Node.Band(Anchor.Bottom, -away * Height, Height);
            ground.Stretch(-Edge, 0, -Edge, -Beyond);
            (tabs.Columns, tabs.CellSize, tabs.Spacing) = (count, new((Screen.Width - 2 * Side + Gap) / count - Gap, BarTab), new(Gap));
            (tabs.Padding, tabs.Alignment) = (new Insets(Side, 26, Side, 12), Anchor.Top);
        }
    }
}
