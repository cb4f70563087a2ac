using Lyr;
using Lyr.GameEvents;

/// <summary>
/// Switches the game scene's screens. They act on their own buttons, have motions of their own, and nothing blocks the input
/// between them.
/// </summary>
public sealed class GameScreenUIController : UIController
{
    protected override void OnEvent(UIEvent message) { }

    protected override void PrepareScreens(Node root)
    {
        isBlockedRequired = doScreensFade = false;
        base.PrepareScreens(root);
    }
}
