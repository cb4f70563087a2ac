namespace Lyr;

/// <summary>
/// Two rings that widen round the target once a second, and a hand that taps at it when the step waits for just that.
/// </summary>
public sealed class TargetMarks : Component
{
    const float Period = 1, Grows = 56, Width = 5;

    readonly List<Shape> rings = [];
    Node hand = null!;
    Node? target;
    float time;

    public static TargetMarks AddTo(Node overlay)
    {
        var node = overlay.AddChild("Marks").Stretch();
        node.Add(new Canvas { OverridesOrder = true, Order = 103, TakesPointer = false });
        var marks = new TargetMarks();
        for (int i = 0; i < 2; i++)
        {
            var ring = node.Box($"Ring{i}", Color.Clear, Picture.Round).Place(Anchor.Centre, 0, 0, 0, 0);
            marks.rings.Add(ring.Edged(Width, Palette.Gold));
        }
        marks.hand = node.Hand("Hand").Node;
        return node.Add(marks).Hidden();
    }

    public void PointAt(Node target)
    {
        if (!target.HasRect) return;
        (this.target, time) = (target, 0);
        hand.Active = false;
        Node.Active = true;
        Follow();
    }

    public void ShowHand() => hand.Active = true;

    public void Hide()
    {
        target = null;
        Node.Active = false;
    }

    // The target may be on its way, as the rows of a screen that has just opened.
    protected override void OnLateStep()
    {
        time += Time.UnscaledDelta;
        Follow();
    }

    void Follow()
    {
        bool isSeen = target != null && target.ActiveInHierarchy && TutorialManager.Instance.AwaitsPress;
        Node.Get<Canvas>()!.Enabled = isSeen;
        if (!isSeen) return;

        var box = target!.ScreenBox();
        var (low, high) = (Node.FromScreen(box.Min), Node.FromScreen(box.Max));

        // Rings round something as wide as the screen would be cut off.
        bool hasRings = high.X - low.X < 0.9f * Node.Rect.Width;
        float radius = target!.InChildren<Picture>(hiddenToo: false)?.Radius ?? Picture.Round;
        for (int i = 0; i < rings.Count; i++)
        {
            float share = (time / Period + (float)i / rings.Count) % 1, away = 14 + Grows * Ease.OutQuad.At(share);
            rings[i].Node.Active = hasRings;
            rings[i].Radius = radius + away;
            rings[i].EdgeColor = Palette.Gold.WithAlpha(0.8f * (1 - share));
            var rect = rings[i].Node.Rect;
            (rect.AnchoredPosition, rect.Size) = ((low + high) / 2, high - low + new Vector2(2 * away));
        }
        hand.Rect.AnchoredPosition = new(Math.Max((low.X + high.X) / 2, high.X - 50), Math.Min((low.Y + high.Y) / 2, low.Y + 80));
    }
}
