using Quillon;

/// <summary>The one effect object of a kind of event: hidden at home, or shown for a while at the place of the event.</summary>
public sealed class GameEventFXData
{
    public VFXGameEventType gameEventType;
    public Node? gameObject;
    public float duration = 2;

    /// <summary>A long tile's effect lasts its middle part's length divided by this.</summary>
    public float scaleFactor = 5;

    Tween? sequence;
    Node? parentObject;

    public void Initalize() => parentObject = gameObject.OrNull()?.Parent;

    public void Play(Node? newParent, VFXGameEventType kind)
    {
        if (gameObject == null || gameObject.Active) return;
        sequence ??= Tween.Between(gameObject, 0, 1, duration, _ => HideWhilePaused()).OnComplete(Hide);
        sequence.Duration = kind == VFXGameEventType.longTileTap && newParent?.Get<LongBeatView>()?.centerTile is { } middle
            ? middle.LocalScale.Z / scaleFactor : duration;
        if (newParent != gameObject) gameObject.SetParent(newParent, keepPlace: true);
        gameObject.Active = true;
        sequence.Restart();
    }

    public void Hide()
    {
        if (gameObject == null) return;
        sequence?.Kill();
        gameObject.Active = false;
        if (parentObject != null) gameObject.SetParent(parentObject, keepPlace: true);
    }

    void HideWhilePaused()
    {
        if (gameEventType == VFXGameEventType.longTileTap) gameObject!.Active = !Constants.isGamePaused;
    }
}
