namespace Quillon.UI.Kit;

/// <summary>
/// Has the few things of a list stand in the middle of a landscape page, with an evening behind them: in its corner they looked lost.
/// An upright page has it below them.
/// </summary>
public sealed class Gathered : Component
{
    /// <summary>How much of the evening shows: the things have faint grounds and words of their own.</summary>
    const float Light = 0.4f;

    /// <summary>The things have theirs at their lower ends.</summary>
    const float Words = 420;

    RecycledList list = null!;
    Vista evening = null!;

    /// <summary>How far the list stands from its place.</summary>
    Vector2 aside;

    /// <param name="list">Lies on a page with a backdrop.</param>
    public static void AddTo(RecycledList list)
    {
        var evening = list.Node.Parent!.AddChild("Evening").Stretch()
            .Add(new Vista { Words = Words, Horizon = 1, FillsWindow = true }).Hidden();
        evening.Node.Add(new CanvasGroup { Alpha = Light });
        evening.Node.SiblingIndex = 1;
        list.Node.Add(new Gathered { list = list, evening = evening });
        EveningBelow.AddTo(list);
    }

    protected override void OnLateStep()
    {
        var wanted = Page.IsWide && list.Count > 0 ? Free() / 2 : default;
        evening.Node.Active = wanted.Length() > 3 * Places.Margin;
        evening.Middle = (Page.Area.Center.X - Page.Window.Left) / Page.Window.Width;
        if (wanted == aside) return;
        list.Node.Rect.AnchoredPosition += (wanted - aside) * new Vector2(1, -1);
        aside = wanted;
    }

    protected override void OnDisabled() => evening.Node.Active = false;

    /// <summary>What the things leave free beside and below them.</summary>
    Vector2 Free()
    {
        var (content, view) = (list.Content!, list.Node.Rect.Size);
        float pitch = content.Child(0).Rect.Width + list.Spacing.X, width = Math.Min(list.Count, list.Columns) * pitch - list.Spacing.X;
        return Vector2.Max(default, view - content.LocalScale.X * new Vector2(width, content.Rect.Height) - new Vector2(2 * Places.Margin, 0));
    }
}
