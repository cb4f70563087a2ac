namespace Quillon;

/// <summary>Tells friends of a score. It knows none yet.</summary>
public sealed partial class BragPanel : Component
{
    /// <summary>The score to brag about.</summary>
    public int currentscore;
}
