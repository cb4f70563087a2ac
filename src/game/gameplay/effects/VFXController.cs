public sealed class VFXController : Component
{
    public static Action? OnPerfectTileTapAction, OnDoubleTileTapAction;
    public static Action<string>? OnCollectableCollect;
    public static Action<bool>? OnStageChangeAction;

    public void Initialize(Quillon.GameManager gm) { }

    public void EnableEventFX(VFXGameEventType kind, bool enable, Node? place) { }

    public void TurnOffVfX() { }
}
