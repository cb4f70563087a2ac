namespace Quillon.UI.Kit;

/// <summary>A box with a tail that points at what it speaks of.</summary>
public sealed class Speech : Component
{
    internal const float TailHeight = 44;

    /// <summary>From the target to the tip of the tail.</summary>
    const float Gap = 24;

    /// <summary>None in a bubble.</summary>
    public UITextLocalize? Title;

    public UITextLocalize Text = null!;

    /// <summary>Shows only the half of the tip that lies outside the box.</summary>
    public Node Tail = null!;

    /// <summary>A square on its corner.</summary>
    public Shape Tip = null!;

    /// <summary>The box's colours where the tail can grow from it.</summary>
    public Color UpperColor, LowerColor;

    Node? target;
    bool hangs;

    /// <summary>Where the target had its middle when the box was put beside it.</summary>
    Vector2 pointsTo;

    /// <summary>
    /// Stands above the target, or below one in the upper third of the screen or without room above, or else left of it, and keeps
    /// off the page's edges. It follows a target that a change of the window moves.
    /// </summary>
    /// <param name="target">Anything on the screen.</param>
    /// <param name="hangs">Stands below it in any case.</param>
    public void PointAt(Node target, bool hangs = false)
    {
        (this.target, this.hangs) = (target, hangs);
        Stand(target.ScreenBox());
    }

    // A button that shrinks under the press keeps its middle.
    protected override void OnLateStep()
    {
        if (target.OrNull() is { ActiveInHierarchy: true } && target!.ScreenBox() is var box && Vector2.Distance(box.Center, pointsTo) > 1)
            Stand(box);
    }

    void Stand(Rect box)
    {
        Layout.Now(Node);
        pointsTo = box.Center;
        var size = Node.Rect.Size;
        var (low, high) = Seen(box);
        var (least, most) = Seen(Page.Around(pointsTo));
        (least, most) = (least + size / 2 + new Vector2(Places.Margin), most - size / 2 - new Vector2(Places.Margin));
        var middle = (low + high) / 2;
        float away = Gap + TailHeight + size.Y / 2, beside = low.X - Gap - size.X / 2;
        bool below = hangs || middle.Y > Screen.Height / 6 || high.Y + away > most.Y;
        var place = Vector2.Clamp(new(middle.X, below ? low.Y - away : high.Y + away), least, most);

        // What is as high as the page stays in view if there is room beside it.
        bool covers = Math.Abs(place.Y - middle.Y) < (size.Y + high.Y - low.Y) / 2;
        Tail.Active = !covers || beside < least.X;
        if (!Tail.Active) place = new(beside, Math.Clamp(middle.Y, least.Y, most.Y));

        float reach = MathF.Max(0, size.X / 2 - 110);
        PutTail(Math.Clamp(middle.X - place.X, -reach, reach), onTop: below);
        Node.Rect.AnchoredPosition = place;

        // From the middle of what the box lies in, which may reach beyond the window.
        (Vector2, Vector2) Seen(Rect seen)
        {
            var (parent, center) = (Node.Parent!, Node.Parent!.Rect.Bounds.Center);
            return (parent.FromScreen(seen.Min) - center, parent.FromScreen(seen.Max) - center);
        }
    }

    internal void PutTail(float x, bool onTop)
    {
        // It covers the box's edge line.
        const float Overlap = 5;
        int side = onTop ? 1 : 0;
        Tail.Rect.Set(new(0.5f, side), new(0.5f, side), new(0.5f, 1 - side), new(x, onTop ? -Overlap : Overlap),
            new(3 * TailHeight, TailHeight + Overlap));
        Tip.Rect.AnchorMin = Tip.Rect.AnchorMax = new(0.5f, 1 - side);
        Tip.Color = onTop ? UpperColor : LowerColor;
    }
}
