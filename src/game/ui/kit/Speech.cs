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
    /// Stands above the target, or below one in the upper third of the screen, and keeps off the screen's sides. It follows a target
    /// that a change of the window moves.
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
        var (screen, size) = (Node.Parent!.Rect.Bounds, Node.Rect.Size);
        var (low, high) = (Node.Parent.FromScreen(box.Min) - screen.Center, Node.Parent.FromScreen(box.Max) - screen.Center);
        bool below = hangs || (low.Y + high.Y) / 2 > screen.Height / 6;
        float middle = (low.X + high.X) / 2, away = Gap + TailHeight + size.Y / 2;
        float room = MathF.Max(0, (Page.Window.Width - size.X) / 2 - Places.Margin);
        var place = new Vector2(Math.Clamp(middle, -room, room), below ? low.Y - away : high.Y + away);

        float reach = MathF.Max(0, size.X / 2 - 110);
        PutTail(Math.Clamp(middle - place.X, -reach, reach), onTop: below);
        Node.Rect.AnchoredPosition = place;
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
