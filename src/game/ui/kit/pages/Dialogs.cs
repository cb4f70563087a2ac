namespace Quillon.UI.Kit;

/// <summary>A card in the middle of a darkened screen, as popups and the screens that interrupt a run have it.</summary>
public static class Dialogs
{
    const float Lift = 30, PageRise = 700, ClosingSeconds = 0.14f;
    const string OpenState = "Open", ClosingState = "Closing";

    /// <summary>For the animator of a dialog that <see cref="Close"/> puts away.</summary>
    public static StateChart Motion { get; } =
        new StateChart().State(OpenState, Rising()).State(ClosingState, Vanishing(ClosingSeconds));

    /// <summary>
    /// Darkens the node and adds the card: a column that grows with its content and leaves room for a medallion.
    /// </summary>
    public static Node Dialog(this Node root)
    {
        root.Over(PageArea.Window).Add(new CanvasGroup { Alpha = 0 });
        root.Scrim();
        var card = root.Panel("Card").Node.Place(Anchor.Centre, 0, Lift, 920, 800);
        card.Add(new ColumnLayout { Padding = new Insets(72, 156, 72, 60), Spacing = 28 });
        card.Add<FitToContent>();
        return card;
    }

    /// <summary>Puts something round on the card's upper edge, half above it.</summary>
    public static T OnTheRim<T>(this T part) where T : Component
    {
        part.Place(Anchor.Top, 0, part.Node.Rect.Width / 2).Node.IgnoreLayout();
        return part;
    }

    /// <summary>For an animator on the dialog's root: the card rises with a slight overshoot.</summary>
    public static MotionClip Rising(float after = 0) => new MotionClip()
        .Track("", Channel.GroupAlpha, (after, 0), (after + 0.12f, 1, Ease.OutQuad))
        .Track("Card", Channel.AnchoredY, (after, Lift - 140), (after + 0.25f, Lift, Ease.OutBack))
        .Track("Card", Channel.Scale, (after, 0.88f), (after + 0.25f, 1, Ease.OutBack));

    /// <summary>
    /// Darkens the node and adds a sheet at its lower edge, or in the middle of a landscape window. The node's animator needs
    /// <see cref="Sliding"/> with that height.
    /// </summary>
    public static Node SheetDialog(this Node root, float height)
    {
        root.Over(PageArea.Window).Add(new CanvasGroup { Alpha = 0 });
        root.Scrim();
        var sheet = root.Sheet("Card", height);
        return sheet.Arranged(() => sheet.StandAt(Page.IsWide ? Anchor.Centre : Anchor.Bottom));
    }

    /// <summary>A sheet that belongs to its screen, and comes up each time that it is shown.</summary>
    public static Node RisingSheet(this Node screen, string name, float height)
    {
        var rising = new MotionClip().Track("", Channel.AnchoredY, (0, -height), (0.25f, 0, Ease.OutBack));
        var sheet = screen.Sheet(name, height);
        sheet.Arranged(() => sheet.StandAt(Anchor.Bottom));
        sheet.Add(new ClipPlayer { Clips = { [OpenState] = rising }, PlayWhenShown = OpenState, InRealTime = true });
        return sheet;
    }

    /// <summary>For what covers the screen: it comes softly each time that it is shown, also while the game stands still.</summary>
    public static Node FadesIn(this Node cover)
    {
        var fading = new MotionClip().Track("", Channel.GroupAlpha, (0, 0), (0.15f, 1, Ease.OutQuad));
        cover.GetOrAdd<CanvasGroup>();
        return cover.Add(new ClipPlayer { Clips = { [OpenState] = fading }, PlayWhenShown = OpenState, InRealTime = true }).Node;
    }

    /// <summary>For the animator of a sheet's dialog: it comes up from below with a slight overshoot.</summary>
    public static StateChart Sliding(float height) => new StateChart()
        .State(OpenState, new MotionClip()
            .Track("", Channel.GroupAlpha, (0, 0), (0.12f, 1, Ease.OutQuad))
            .Track("Card", Channel.AnchoredY, (0, -height), (0.25f, 0, Ease.OutBack)))
        .State(ClosingState, new MotionClip()
            .Track("", Channel.GroupAlpha, (0, 1), (ClosingSeconds, 0, Ease.InQuad))
            .Track("Card", Channel.AnchoredY, (0, 0), (ClosingSeconds, -height / 3, Ease.InQuad)));

    /// <summary>For the animator of a page that covers the screen: its card comes up from below, and leaves there.</summary>
    public static StateChart Covering { get; } = new StateChart()
        .State(OpenState, new MotionClip()
            .Track("", Channel.GroupAlpha, (0, 0), (0.12f, 1, Ease.OutQuad))
            .Track("Card", Channel.AnchoredY, (0, -PageRise), (0.25f, 0, Ease.OutQuad)))
        .State(ClosingState, new MotionClip()
            .Track("", Channel.GroupAlpha, (0, 1), (ClosingSeconds, 0, Ease.InQuad))
            .Track("Card", Channel.AnchoredY, (0, 0), (ClosingSeconds, -PageRise, Ease.InQuad)));

    /// <summary>Lets the dialog vanish and then hides it.</summary>
    public static void Close(this Node dialog)
    {
        var animator = dialog.Get<Animator>()!;
        if (!dialog.Active || animator.State == ClosingState) return;
        dialog.Vanish();
        animator.After(ClosingSeconds, () => dialog.Active = false);
    }

    /// <summary>
    /// Lets the dialog vanish while it goes on stopping the pointer; its owner hides it. One that is still coming has not been seen
    /// whole, and vanishes from where it is.
    /// </summary>
    public static void Vanish(this Node dialog) =>
        dialog.Get<Animator>()!.Play(ClosingState, MathF.Sqrt(1 - dialog.Get<CanvasGroup>()!.Alpha));

    /// <summary>Takes only the card away, or brings it back; the screen stays dark.</summary>
    public static void ShowCard(this Node dialog, bool shown) =>
        dialog.Find("Card")!.GetOrAdd<CanvasGroup>().FadeTo(shown ? 1 : 0, ClosingSeconds);

    public static MotionClip Vanishing(float seconds) => new MotionClip()
        .Track("", Channel.GroupAlpha, (0, 1), (seconds, 0, Ease.InQuad))
        .Track("Card", Channel.Scale, (0, 1), (seconds, 0.92f, Ease.InQuad));
}
