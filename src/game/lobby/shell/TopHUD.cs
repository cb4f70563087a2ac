/// <summary>The lobby's top bar, with balances and picture. No scene has it yet, so nobody listens to its hook.</summary>
public sealed partial class TopHUD : Component
{
    /// <summary>Fetches the balances again. Whoever changes them calls it.</summary>
    public static Action? OnUpdateTopHUD;
}
