namespace Quillon;

/// <summary>
/// Something that a run has changed: an icon, what it is, and how it stands now. In a landscape window the words stand below the icon,
/// where long ones have room.
/// </summary>
public sealed class ResultPlate : Component
{
    public static float Height => Page.IsWide ? 244 : 150;

    /// <summary>There is something to say. The results may have no room for it.</summary>
    public bool HasNews;

    public Image Icon = null!;
    public UITextLocalize Title = null!;
    public UITextLocalize Detail = null!;
    public Count Dot = null!;

    public static ResultPlate AddTo(Node parent, string name, string icon, Color color)
    {
        var node = parent.Glass(name, 56).Node;
        var lines = node.TwoLines(122, 18);
        var plate = node.Add(new ResultPlate
        {
            Icon = node.Icon("Icon", icon, 84, color),
            Title = lines.Words("Title", "", TextStyle.Name.Sized(38).Left),
            Detail = lines.Words("Detail", "", TextStyle.Small.Sized(32).Left.Tagged),
            Dot = node.Count("Dot"),
        });
        node.Arranged(() => plate.Arrange(lines));
        return plate;
    }

    public void Show(string title, string detail, params object?[] arguments)
    {
        Title.Show(title);
        Detail.Show(detail, arguments);
    }

    void Arrange(Node lines)
    {
        var align = Page.IsWide ? Anchor.Centre : Anchor.Left;
        if (Page.IsWide) Icon.Place(Anchor.Top, 0, -24);
        else Icon.Place(Anchor.Left, 24);
        if (Page.IsWide) lines.Stretch(18, 112, 18, 12);
        else lines.Stretch(122, 0, 18);
        foreach (var text in lines.Children) text.Get<Label>()!.Align = align;
    }
}
