/*
 * Sets the time scale to 0 and restores it on exit.
 */
namespace Lyr;

/// <summary>Stops the game's clock.</summary>
public sealed class PauseAction : BaseAction
{
    float? previousTimeScale;

    public override void OnEnter()
    {
        // Entered twice, it must not store its own 0.
        previousTimeScale ??= Time.Scale;
        Time.Scale = 0;
    }

    public override void OnExit()
    {
        Time.Scale = previousTimeScale ?? Time.Scale;
        previousTimeScale = null;
    }
}
