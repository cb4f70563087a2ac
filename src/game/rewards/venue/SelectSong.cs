namespace Quillon;

/// <summary>A swipe across the tournament's covers moves them by one, whatever its length.</summary>
public sealed class SelectSong : Component, IBeginDrag, IDrag
{
    const float swipeCutOffDist = 40;

    bool canTrackSwipe;

    public void OnBeginDrag(PointerEvent pointer) => canTrackSwipe = true;

    public void OnDrag(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        if (!canTrackSwipe || way.Length() <= swipeCutOffDist) return;

        // Before the player has entered, the covers turn by themselves.
        if (VenueUnlocked.instance.OrNull() is not { canDetectSwipe: true } venue) return;
        canTrackSwipe = false;
        if (MathF.Abs(way.X) > MathF.Abs(way.Y)) venue.ToNextSong(isRight: way.X < 0);
    }
}
