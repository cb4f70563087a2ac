using Quillon.UI;

namespace Quillon;

/// <summary>
/// Brings the carousel to rest on a card after each drag or on the one that is pressed, and sees to it that the places in sight
/// have their cards.
/// </summary>
public sealed class CustomScrollSnap : Component, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    public const float cardWidth = 646;

    /// <summary>Places to either side of the middle at which a card may be in sight.</summary>
    const int Reach = 3;

    /// <summary>The way that is left halves in this many seconds.</summary>
    const float HalfLife = 0.05f;

    /// <summary>Canvas units a second from which on a flick passes more than one card, and how long it counts.</summary>
    const float Flick = 2600, FlickSeconds = 0.3f;

    public SideScroll currentscrollrect = null!;
    public Node contentHolder = null!;
    public LobbyMainCardsGenereator genereator = null!;
    public List<Lobbysongcardvisiblehandler> lobbysongcardvisiblehandlers = [];

    /// <summary>The card on which the carousel rests, or to which it is on its way.</summary>
    public int index;

    /// <summary>1 after a swipe to the right, -1 after one to the left.</summary>
    public int direction;

    int first;
    float shownAt = float.NaN;

    /// <summary>The player moves the cards.</summary>
    public bool DragBegun { get; private set; }

    float X
    {
        get => contentHolder.Rect.AnchoredPosition.X;
        set => contentHolder.Rect.AnchoredPosition = new Vector2(value, 0);
    }

    /// <summary>Gives the carousel its length.</summary>
    public void Initialize(int last) => contentHolder.Rect.Width = Node.Rect.Width + cardWidth * Math.Max(0, last);

    /// <summary>Moves to the card, or with −1 to the one at which the last swipe has aimed.</summary>
    public void SetPosition(int card, bool atOnce = true)
    {
        index = Math.Clamp(card < 0 ? Aim(X, 0) : card, 0, Math.Max(0, lobbysongcardvisiblehandlers.Count - 1));
        if (atOnce) X = -index * cardWidth;
        currentscrollrect.StopMoving();
        GetAllCardsStatus();
    }

    public void ScrollRectEnableStatus(bool canScroll) => currentscrollrect.Enabled = canScroll;

    public void OnPointerClick(PointerEvent pointer)
    {
        int pressed = (int)MathF.Round((Node.FromScreen(pointer.Position).X - X) / cardWidth);
        if (pressed == index || PlaceAt(pressed) is null) return;
        SetPosition(pressed, atOnce: false);
        LobbyMainCardsGenereator.OnCardSnap?.Invoke(index);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        // A drag up or down belongs to the page.
        if (!currentscrollrect.IsDragging) return;
        DragBegun = true;
        Lobbysongcard.Pass();
        genereator.TogglePlayButton(false);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (DragBegun && pointer.Movement.X != 0) direction = Math.Sign(pointer.Movement.X);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!DragBegun) return;
        DragBegun = false;
        index = Math.Clamp(Aim(X, currentscrollrect.Velocity.X), 0, lobbysongcardvisiblehandlers.Count - 1);
        currentscrollrect.StopMoving();
        LobbyMainCardsGenereator.OnCardSnap?.Invoke(index);
    }

    /// <summary>Gives cards to the places that have come into sight, and takes them from those that have left it.</summary>
    public void GetAllCardsStatus()
    {
        float middle = -X / cardWidth;
        int from = (int)MathF.Round(middle) - Reach;
        for (int i = first; i <= first + 2 * Reach; i++)
        {
            if (PlaceAt(i) is not { currentcard: not null } place) continue;
            place.UpdateMe();
            if (!place.isVisisbleNow) place.ResetCard();
        }

        first = from;
        for (int i = first; i <= first + 2 * Reach; i++)
        {
            if (PlaceAt(i) is not { } place) continue;
            place.UpdateMe();
            if (place.isVisisbleNow && !place.GetCardStatus() && genereator.getAvailableSongCar(place.songDetails!) is { } card)
                place.SetLobbycard(card);
            place.ShowAside(i - middle);
        }
        shownAt = X;
    }

    protected override void OnLateStep()
    {
        if (!DragBegun)
        {
            float end = -index * cardWidth, way = (X - end) * MathF.Pow(0.5f, Time.UnscaledDelta / HalfLife);
            if (X != end) X = Math.Abs(way) < 0.5f ? end : end + way;
        }
        if (X != shownAt) GetAllCardsStatus();
    }

    /// <summary>The card behind the present place in the direction of the swipe.</summary>
    int Aim(float x, float speed)
    {
        float extra = Math.Max(0, Math.Abs(speed) - Flick) * FlickSeconds * Math.Sign(speed);

        // The shortest drag has only just begun to move the cards, and counts as well.
        float place = -(x + extra + direction) / cardWidth;
        return (int)(direction > 0 ? MathF.Floor(place) : MathF.Ceiling(place));
    }

    Lobbysongcardvisiblehandler? PlaceAt(int i) =>
        i >= 0 && i < lobbysongcardvisiblehandlers.Count ? lobbysongcardvisiblehandlers[i] : null;
}
