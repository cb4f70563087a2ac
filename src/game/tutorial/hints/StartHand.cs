namespace Quillon;

/// <summary>
/// The hand that points at a start tile: it leaves while that tile is held, so that only the other one beckons.
/// </summary>
sealed class StartHand : Component
{
    public bool IsLeft;

    protected override void OnLateStep()
    {
        var tile = IsLeft ? GameHUDScreen.Instance?.lt : GameHUDScreen.Instance?.rt;
        Node.Get<Image>()!.Enabled = tile.OrNull()?.Get<BeatView>() is not { isHolding: true };
    }
}
