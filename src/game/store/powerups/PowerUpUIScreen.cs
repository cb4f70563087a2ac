namespace Quillon;

/// <summary>
/// The notices of the panel from which power-ups are used in a run. The game has no such panel, so none is raised.
/// </summary>
public static class PowerUpUIScreen
{
    public static Action? OnShieldUse;

    /// <summary>With true when a booster starts, with false when it has run out.</summary>
    public static Action<bool>? OnBoosterUse;
}
