namespace Quillon.UI.Kit;

/// <summary>
/// The head of an event's dialog. It gets higher when it has a line of detail; in a landscape window all stands in one line.
/// </summary>
public sealed class EventHead : PageLayout
{
    const float LineHeight = 230;

    public EventHead() => Arrange = Place;

    /// <summary>The line above the title. Its own title is a short one, such as "This week's race".</summary>
    public ScreenHead Top = null!;

    public UITextLocalize Title = null!;

    /// <summary>A line below the title, hidden until it has something to say.</summary>
    public UITextLocalize Detail = null!;

    /// <summary>The time left.</summary>
    public Pill Time = null!;

    public Button Info = null!;

    /// <summary>The event's icon, faint at the right.</summary>
    public Image Sign = null!;

    /// <summary>The event's own picture, which stands in the sign's place.</summary>
    public RawImage Picture = null!;

    /// <summary>Where the page below begins. A portrait one reaches up behind the round corners, to scroll away there.</summary>
    public float PageTop => Page.IsWide ? LineHeight + 40 : (Detail.Node.Active ? 405 : 365) - Heads.EventRadius;

    /// <param name="picture">None if there is none to be had: then the sign stays.</param>
    public void Show(Texture? picture)
    {
        Picture.Texture = picture;
        (Picture.Node.Active, Sign.Node.Active) = (picture != null, picture == null);
    }

    void Place()
    {
        Node line = Top.Node, times = Info.Node.Parent!;
        var column = Node.Get<ColumnLayout>()!;
        line.Get<RowLayout>()!.Spacing = Page.IsWide ? 34 : 22;
        Node.Band(Anchor.Top, 0, LineHeight);
        foreach (var text in new[] { Top.Title, Detail })
        {
            // A landscape window shows everything smaller.
            var label = text.Node.Get<Label>()!;
            label.Format = label.Format with { Size = Page.IsWide ? 38 : 34 };
        }
        if (Page.IsWide)
        {
            // The picture is larger than the head, and ends where that does.
            const float Faint = 0.3f, PictureWidth = 640, Balances = 620;
            column.Padding = new Insets(Places.Margin, (LineHeight - Heads.ButtonSize) / 2);
            Title.Node.SetParent(line);
            Detail.Node.SetParent(Top.Title.Node.Parent);
            times.SetParent(line);
            (Title.Node.SiblingIndex, times.SiblingIndex) = (0, 1);
            Title.Node.Prefer();
            Detail.Node.Prefer();
            Sign.Place(Anchor.Right, -Balances, 0, LineHeight, LineHeight).Color = Color.White.WithAlpha(Faint);
            Picture.Place(Anchor.Right, -Balances, 0, PictureWidth, LineHeight).Color = Color.White.WithAlpha(Faint);
            Picture.Fit = PictureFit.Cover;
        }
        else
        {
            // The texts end where the picture begins. The page below counts on the title's height, whatever hangs from its letters.
            const float TextWidth = 630, TitleHeight = 84;
            column.Padding = new Insets(48, 66, 40, 36);
            foreach (var part in (Node[])[Title.Node, Detail.Node, times]) part.SetParent(Node);
            Title.Node.Prefer(TextWidth, TitleHeight);
            Detail.Node.Prefer(TextWidth);
            Sign.Place(Anchor.BottomRight, -56, 24, 190, 190).Color = Color.White.WithAlpha(0.5f);
            Picture.Place(Anchor.BottomRight, -28, 6, 384, 236).Color = Color.White;
            Picture.Fit = PictureFit.Inside;
        }
    }
}
