/// <summary>What the timed calls of a wave's animation reach.</summary>
public sealed class WaveEffectAnimation : Component
{
    public Node SpikesEffect = null!;
    public Animator FloatEffect = null!;

    public void StartSpikesEffect() => SpikesEffect.Active = true;

    public void StopFloatEffect() => FloatEffect.Enabled = false;
}
