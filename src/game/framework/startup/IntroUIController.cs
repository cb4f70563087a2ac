using Lyr.GameEvents;

namespace Lyr;

/// <summary>The intro scene's UI controller. Its screens answer their own buttons.</summary>
public sealed class IntroUIController : UIController
{
    protected override void OnEvent(UIEvent message) { }
}
