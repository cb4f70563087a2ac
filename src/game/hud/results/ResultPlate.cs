namespace Quillon;

/// <summary>Something that a run has changed: an icon, what it is, and how it stands now.</summary>
public sealed class ResultPlate : Component
{
    public const float Height = 150;

    public Image Icon = null!;
    public UITextLocalize Title = null!;
    public UITextLocalize Detail = null!;
    public Count Dot = null!;

    public static ResultPlate AddTo(Node parent, string name, string icon, Color color)
    {
        var node = parent.Glass(name, 56).Node;
        var lines = node.TwoLines(122, 18);
        return node.Add(new ResultPlate
        {
            Icon = node.Icon("Icon", icon, 84, color).Place(Anchor.Left, 24),
            Title = lines.Words("Title", "", TextStyle.Name.Sized(38).Left),
            Detail = lines.Words("Detail", "", TextStyle.Small.Sized(32).Left.Tagged),
            Dot = node.Count("Dot"),
        });
    }

    public void Show(string title, string detail, params object?[] arguments)
    {
        Title.Show(title);
        Detail.Show(detail, arguments);
    }
}
