namespace Quillon;

/// <summary>The lobby's reward cases. No scene has them yet, so none ever waits.</summary>
public sealed partial class RewardManager : Component
{
    public static RewardManager? instance;

    /// <summary>A case is ready to be claimed.</summary>
    public bool GetClaimItem => false;

    /// <summary>A case is unlocked.</summary>
    public bool GetUnlockedItem => false;
}
