namespace Quillon.UI.Kit;

/// <summary>What stands in the place of content that is not there, or not yet.</summary>
public static class Blanks
{
    const float FadeSeconds = 0.15f;

    /// <summary>A turning circle, for what takes longer than 0.3 s. On a button, <see cref="Buttons.Wait"/> shows it.</summary>
    public static Image Spinner(this Node parent, string name, float size = 120, Color? color = null)
    {
        var sign = parent.Icon(name, "circle-notch", size, color ?? Palette.SoftText).Spinning();
        Amid.AddTo(sign.Node);
        return sign;
    }

    /// <summary>Has a sign turn for as long as it is shown.</summary>
    public static T Spinning<T>(this T sign) where T : Component
    {
        sign.Node.Add(new RotateImage { speed = 400 });
        return sign;
    }

    /// <summary>
    /// Shows blanks in the places of things to come, or lets each give way: it fades while its own thing appears.
    /// </summary>
    /// <param name="blanks">Holds them, in the order in which the things come.</param>
    /// <param name="shown">They are there at once.</param>
    /// <param name="delay">Seconds from one thing to the next.</param>
    public static void StandIn(this Node blanks, bool shown, float delay = 0)
    {
        if (!shown && !blanks.Active) return;
        Tween.KillAll(blanks);
        ShowAt(0);
        blanks.Active = true;
        if (shown) return;
        float seconds = FadeSeconds + delay * (blanks.ChildCount - 1);
        Tween.Between(blanks, 0, seconds, seconds, ShowAt).Eased(Ease.Linear).OnComplete(() => blanks.Active = false);

        void ShowAt(float time)
        {
            foreach (var (i, blank) in blanks.Children.Index())
                blank.GetOrAdd<CanvasGroup>().Alpha = 1 - Maths.Clamp01((time - i * delay) / FadeSeconds);
        }
    }

    /// <summary>Blanks in the places of a list's rows. They stand in as many columns as those will.</summary>
    public static ColumnLayout BlankRows(this Node parent, string name, float height, float spacing)
    {
        const int Rows = 8;
        var blanks = parent.Column(name, spacing).Hidden();
        blanks.LeastColumn = Page.LeastColumn(1, spacing);
        for (int i = 0; i < Rows; i++) blanks.Node.Plate($"Row{i}").Sized(-1, height);
        return blanks;
    }

    /// <summary>Lets something appear that has been waited for.</summary>
    public static void Appear(this Node node, float seconds = FadeSeconds)
    {
        var group = node.GetOrAdd<CanvasGroup>();
        Tween.Between(node, 0, 1, seconds, alpha => group.Alpha = alpha);
    }

    /// <summary>One large soft icon, one sentence and, when there is something to do about it, a button.</summary>
    public static Empty Empty(this Node parent, string name, string icon, string text, string? action = null)
    {
        var column = parent.Column(name, 28, Anchor.Centre).Place(Anchor.Centre, 0, 0, 760, 520);
        column.StretchAcross = false;
        Amid.AddTo(column.Node);
        var empty = new Empty
        {
            Icon = column.Node.Icon("Icon", icon, 200, Palette.FaintText.WithAlpha(0.55f)),
            Text = column.Node.Words("Text", text, TextStyle.Body),
        };
        if (action is not null)
        {
            column.Node.AddChild("Gap").Prefer(height: 0);
            empty.Action = column.Node.SecondaryButton("Action", action, textSize: 48).Sized(520, 132);
        }
        if (parent.Get<PageFrame>() is { Area: PageArea.Page }) column.StandInScene(empty);
        return column.Node.Add(empty);
    }

    /// <summary>No song has what was searched for.</summary>
    /// <param name="showAll">Ends the search.</param>
    public static Empty NoSuchSong(this Node page, Action showAll)
    {
        var nothing = page.Empty("NoSuchSong", "music-notes", "ID_SONG_NOTFOUND", "ID_SEEALL").Hidden();
        nothing.Action!.Reacts(0, showAll);
        return nothing;
    }

    /// <summary>
    /// What stands alone on a page has an evening around it: the icon is the sun, and the road comes from below the words to the
    /// window's foot.
    /// </summary>
    /// <param name="column">Holds all that is said.</param>
    /// <param name="empty">What it holds: the icon, and below that the others.</param>
    static void StandInScene(this ColumnLayout column, Empty empty)
    {
        // The longest head has a title, a line and a search field.
        const float LargerInWide = 1.6f, LargerInPortrait = 1.2f, Head = 350;
        // As much as the longest translations take, so that the button stands in one place, clear of the road.
        const float TwoLines = 118;
        var icon = empty.Icon;
        var scene = column.Node.AddChild("Scene").IgnoreLayout().Add(new Vista { Horizon = 0.64f, FillsWindow = true });
        scene.Node.MoveToBack();
        empty.Around = scene.Node.AddChild("Around").Magnified(1 / LargerInWide).OnlyWide();
        icon.Node.Add(new Shadow { Color = Palette.Night.WithAlpha(0.5f), Offset = new Vector2(0, -10) });
        icon.Color = empty.Text.Node.Get<Label>()!.Color = Color.White;
        empty.Action?.Node.Get<ButtonBody>()!.Candy = Candy.Gold;
        empty.Text.Node.Prefer(height: TwoLines);
        (column.Spacing, column.Alignment) = (20, Anchor.Top);
        column.Node.Arranged(() =>
        {
            // A portrait page has its tabs below the head.
            (float larger, scene.Sun) = Page.IsWide ? (LargerInWide, 0.19f) : (LargerInPortrait, 0.34f);
            column.Node.LocalScale = new Vector3(larger);
            float height = Screen.Height / larger;
            scene.Place(Anchor.Centre, 0, 0, Page.Area.Width / larger, height);
            scene.Middle = (Page.Area.Center.X - Page.Window.Left) / Page.Window.Width;
            (scene.Size, scene.Head) = (330 / larger, Head / larger);

            // The icon stands in the sun, however much is said below it.
            float sun = height / 2 - scene.Sun * height;
            column.Padding = new Insets(0, column.Node.Rect.Height / 2 - sun - icon.Node.Rect.Height / 2, 0, 0);
        });
    }
}
