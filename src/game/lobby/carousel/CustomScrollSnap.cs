using Quillon.UI;

namespace Quillon;

/// <summary>
/// Brings the carousel to rest on a card after each drag or on the one that is pressed, and sees to it that the places in sight
/// have their cards. A press on the card in the middle plays its song.
/// </summary>
public class CustomScrollSnap : Component, IBeginDrag, IDrag, IEndDrag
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

    /// <summary>1 after a swipe to the right, -1 after one to the left.</summary>
    public int direction;

    /// <summary>What a card beside the middle takes of its place, on a stage.</summary>
    const float SideWidth = 0.72f * Lobbysongcard.Width;

    int place, first;

    /// <summary>On a stage, from its middle to its edge; else 0.</summary>
    float stage;
    float shownAt = float.NaN;

    /// <summary>The card on which the carousel rests, or to which it is on its way.</summary>
    public int index => CardAt(place);

    /// <summary>The player moves the cards.</summary>
    public bool DragBegun { get; private set; }

    float X
    {
        get => contentHolder.Rect.AnchoredPosition.X;
        set => contentHolder.Rect.AnchoredPosition = new Vector2(value, 0);
    }

    /// <summary>How far from the middle a wide window shows cards, in cards.</summary>
    protected virtual float Farthest => stage == 0 || stage > 2.4f * cardWidth ? 2.35f : 1.4f;

    /// <summary>From one card to the next, as they are seen: on a narrow stage those beside the middle look out from behind it.</summary>
    float Pitch => stage == 0 ? cardWidth : Math.Min(cardWidth, stage - SideWidth / 2);

    /// <summary>The place in the middle; between two while the cards move.</summary>
    protected float Middle => -X / cardWidth;

    /// <summary>Gives the carousel its length: so much more than is seen of it.</summary>
    public virtual void Initialize(int last) =>
        contentHolder.Rect.ExtraSize = contentHolder.Rect.ExtraSize with { X = cardWidth * Math.Max(0, last) };

    /// <param name="half">From the middle of the stage to its edge, or 0 without a stage.</param>
    public void FitStage(float half)
    {
        int card = index;

        // Those beside it may stand elsewhere from now on, or nowhere.
        foreach (var (i, other) in lobbysongcardvisiblehandlers.Index())
            if (i != card) other.ResetCard();
        stage = half;
        Node.Get<PointerArea>()!.FillsWindow = half == 0;
        Initialize(lobbysongcardvisiblehandlers.Count - 1);
        SetPosition(card);
    }

    /// <summary>Moves to the card, or with −1 to the one at which the last swipe has aimed.</summary>
    public void SetPosition(int card, bool atOnce = true)
    {
        place = Within(card < 0 ? Aim(X, 0) : card);
        if (atOnce) X = -place * cardWidth;
        currentscrollrect.StopMoving();
        GetAllCardsStatus();
    }

    /// <summary>Lets the player move the cards, or holds them still.</summary>
    public void ScrollRectEnableStatus(bool canScroll) => currentscrollrect.Enabled = canScroll;

    public void Press(Lobbysongcard card)
    {
        for (int i = first; i <= first + 2 * Reach; i++)
        {
            if (PlaceAt(i)?.currentcard != card) continue;
            if (i != place && currentscrollrect.Enabled) GoTo(i);
            else if (i == place && genereator.PlayButton.IsUsable) genereator.PlayButton.Press();
            return;
        }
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
        GoTo(Aim(X, currentscrollrect.Velocity.X));
    }

    /// <summary>Gives cards to the places that have come into sight, and takes them from those that have left it.</summary>
    public void GetAllCardsStatus()
    {
        for (int i = first; i <= first + 2 * Reach; i++)
        {
            if (PlaceAt(i) is not { currentcard: not null } left) continue;
            left.UpdateMe(i - Middle, Farthest);
            if (!left.isVisisbleNow) left.ResetCard();
        }

        // From the middle of all, which keeps its place when the view is given another width.
        float start = Middle * cardWidth - contentHolder.Rect.ExtraSize.X / 2;
        first = (int)MathF.Round(Middle) - Reach;
        for (int i = first; i <= first + 2 * Reach; i++)
        {
            if (PlaceAt(i) is not { } seen) continue;
            seen.Node.Rect.AnchoredPosition = new Vector2(start + (i - Middle) * Pitch, 0);
            seen.UpdateMe(i - Middle, Farthest);
            if (seen.isVisisbleNow && !seen.GetCardStatus() && genereator.getAvailableSongCar(seen.songDetails!) is { } card)
                seen.SetLobbycard(card);
            seen.ShowAside(i - Middle, Farthest, stage > 0 ? 0.72f : 0.835f);
        }
        if (stage > 0) PlaceAt((int)MathF.Round(Middle))?.Node.MoveToFront();
        shownAt = X;
    }

    protected override void OnLateStep()
    {
        float end = -place * cardWidth;
        if (!DragBegun && X != end)
        {
            float way = (X - end) * MathF.Pow(0.5f, Time.UnscaledDelta / HalfLife);
            X = Math.Abs(way) < 0.5f ? end : end + way;
        }
        if (X != shownAt) GetAllCardsStatus();
    }

    /// <summary>The card behind the present place in the direction of the swipe.</summary>
    int Aim(float x, float speed)
    {
        float extra = Math.Max(0, Math.Abs(speed) - Flick) * FlickSeconds * Math.Sign(speed);

        // The shortest drag has only just begun to move the cards, and counts as well.
        float target = -(x + extra + direction) / cardWidth;
        return (int)(direction > 0 ? MathF.Floor(target) : MathF.Ceiling(target));
    }

    void GoTo(int target)
    {
        place = Within(target);
        currentscrollrect.StopMoving();
        LobbyMainCardsGenereator.OnCardSnap?.Invoke(index);
    }

    /// <summary>The nearest place that has a card.</summary>
    protected virtual int Within(int i) => Math.Clamp(i, 0, Math.Max(0, lobbysongcardvisiblehandlers.Count - 1));

    protected virtual int CardAt(int i) => i;

    protected virtual Lobbysongcardvisiblehandler? PlaceAt(int i) =>
        i >= 0 && i < lobbysongcardvisiblehandlers.Count ? lobbysongcardvisiblehandlers[i] : null;

    /// <summary>What is dragged.</summary>
    public sealed class View : CardScroll
    {
        public CustomScrollSnap Snap = null!;

        protected override void GoOn(int way)
        {
            if (!Snap.DragBegun) Snap.GoTo(Snap.place + way);
        }
    }
}
