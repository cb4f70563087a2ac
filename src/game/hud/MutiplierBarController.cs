/*
 * Holds static callbacks, shared by every bar rather than owned by one.
 */
using Quillon;

public sealed partial class MutiplierBarController : Component
{
    public static Action? onTap, onTapMiss;
    public static Action<IScoreSystem>? SetScoreSystemRef;
}
