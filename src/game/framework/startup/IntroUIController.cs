using Lyr.GameEvents;
using Quillon;

namespace Lyr;

/// <summary>The intro scene's UI controller. Its screens answer their own buttons, and fade into each other.</summary>
public sealed class IntroUIController : UIController
{
    protected override void OnEvent(UIEvent message) { }

    protected override void OnScreenEvent(UIScreenEvent message)
    {
        // The entry screen has shown nothing that could fade.
        if (uiManager?.CurrentStateID != (int)IntroScreenType.IntroFx) Afterimage.Show();
        base.OnScreenEvent(message);
    }
}
