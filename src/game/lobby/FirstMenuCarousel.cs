namespace Quillon;

/// <summary>
/// Cards in a ring, the middle one large. It turns by a drag, by the wheel, and by a tap on a card at the side.
/// </summary>
public sealed class FirstMenuCarousel : Component, IPointerClick, IDrag, IEndDrag, IScroll
{
    const float Spacing = 646, SideScale = 0.83f, SideLight = 0.62f;

    /// <summary>A drag by this share of a card's way is enough to reach the next.</summary>
    const float Flick = 0.12f;

    /// <summary>The way that is left halves in this many seconds.</summary>
    const float HalfLife = 0.05f;

    readonly List<(Captioned View, CanvasGroup Words)> cards = [];

    // Counted in cards, and on past the last one, so that the ring never turns back the long way.
    float position;
    int target;
    bool isDragged;

    /// <summary>The player has brought the card with this index to the middle.</summary>
    public event Action<int>? Turned;

    public static FirstMenuCarousel AddTo(Node parent) =>
        parent.AddChild("Carousel").Add<PointerArea>().Node.Add<FirstMenuCarousel>();

    /// <summary>The words show only in the middle: at the sides they would be cut off.</summary>
    public void Add(Captioned card, CanvasGroup words) => cards.Add((card, words));

    public void Clear()
    {
        foreach (var card in cards) card.View.Node.DestroyNow();
        cards.Clear();
    }

    public void JumpTo(int index) => position = target = index;

    public void TurnTo(int index) => target += (int)Nearest(index - target);

    public void OnPointerClick(PointerEvent pointer) =>
        Settle(target + (int)MathF.Round((pointer.Position.X - Screen.Width / 2f) / Spacing));

    public void OnScroll(PointerEvent pointer)
    {
        // A touchpad sends many small notches for one stroke.
        if (Math.Abs(target - position) < 0.3f) Settle(target - Math.Sign(pointer.Wheel.X + pointer.Wheel.Y));
    }

    public void OnDrag(PointerEvent pointer)
    {
        isDragged = true;
        position -= pointer.Movement.X / Spacing;
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        isDragged = false;
        float way = position - target;
        Settle(target + Math.Sign(way) * (int)(Math.Abs(way) + 1 - Flick));
    }

    protected override void OnLateStep()
    {
        if (!isDragged) position = float.Lerp(target, position, MathF.Pow(0.5f, Time.UnscaledDelta / HalfLife));
        for (int i = 0; i < cards.Count; i++)
        {
            float offset = Nearest(i - position), aside = Math.Min(1, Math.Abs(offset));
            var card = cards[i].View.Node;
            card.Active = Math.Abs(offset) < 1.4f;
            card.Rect.AnchoredPosition = new Vector2(offset * Spacing, 0);
            card.LocalScale = new Vector3(float.Lerp(1, SideScale, aside));
            cards[i].Words.Alpha = 1 - aside;
            cards[i].View.Art.Color = Color.White.Scaled(float.Lerp(1, SideLight, aside));
        }
    }

    /// <summary>The same place on the ring, by the shorter way round.</summary>
    float Nearest(float way) => way - cards.Count * MathF.Round(way / cards.Count);

    void Settle(int place)
    {
        if (place == target || cards.Count == 0) return;
        target = place;
        Turned?.Invoke((int)Maths.Repeat(target, cards.Count));
    }
}
