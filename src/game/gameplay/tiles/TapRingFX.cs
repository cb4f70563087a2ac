namespace Quillon;

/// <summary>The ring that spreads where a tile was hit.</summary>
public sealed class TapRingFX : Component
{
    const float perfectTapDuration = 0.5f;

    /// <summary>A second ring for the best landings.</summary>
    public Node? miniRing;

    Tween ending = null!;

    public bool IsPlaying => Node.Active;

    public void PlayAnimation(bool withGlassFX)
    {
        miniRing?.Active = withGlassFX;
        Node.Active = true;
        ending.Restart();
    }

    public void StopAnimation() => Node.Active = false;

    protected override void OnWake() =>
        ending = Tween.Sequence(Node).ThenWait(perfectTapDuration).ThenCall(StopAnimation).Pause();
}
