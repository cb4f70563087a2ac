namespace Lyr.Events;

/// <summary>
/// The player wants to go back: Escape, or a button named "Back". One press does one thing, so every listener leaves it
/// alone that is not its <see cref="Target"/>.
/// </summary>
public sealed record BackKeyPressed : GameEvent
{
    /// <summary>What lay on top when the key went down; null under a cover that nothing closes, such as a loader.</summary>
    public IBackKeyTarget? Target { get; } = BackKeyController.Topmost();
}
