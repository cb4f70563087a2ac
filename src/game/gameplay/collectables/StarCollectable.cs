namespace Quillon;

/// <summary>The burst of a collected star, which says when its last spark is gone.</summary>
public sealed class StarCollectable : Component
{
    public Particles system = null!;
    public Action? OnStopEvent;

    protected override void OnStart() => system.Finished += () => OnStopEvent?.Invoke();

    public void Play() => system.Play();
}
