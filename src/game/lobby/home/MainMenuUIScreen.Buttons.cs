using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

// Where the lobby's buttons lead.
public sealed partial class MainMenuUIScreen
{
    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "Play": PlayPressed(button); break;
            case "BallSelectionButton": GoToScreen(MainMenuScreenType.BallSelection); break;
            case "Goals": OpenGoals(); break;
            case "Level": GoToScreen(MainMenuScreenType.JourneyScreen); break;
            case "SlotCountCard": NoSongsSlotPopup.Show(); break;
        }
    }

    /// <summary>Switches at once, where <see cref="Lyr.UI.BaseScreenUI{T}.SwitchScreen"/> waits for its turn.</summary>
    public void GoToScreen(MainMenuScreenType screen)
    {
        if (Has(screen)) Utils.EventAsync(new UIScreenEvent((int)screen));
    }

    static bool Has(MainMenuScreenType screen) => MenuScreenUIController.instance!.HasScreen((int)screen);

    /// <summary>The bar's home button, pressed in the lobby, leads back to the carousel.</summary>
    void OnHomePressed(LobbyHUDButtonPressedEvent message)
    {
        if (!ActiveAndEnabled) SwitchScreen((int)MainMenuScreenType.MainMenuPanel);
        customRecyclableScroll.ScrolltoTop();
    }

    static void SwitchToSongCollection()
    {
        if (Constants.switchToScreenWhenMainMenuLoaded != MainMenuScreenType.MainMenuPanel)
            Lobbysongshandler.Sendrequestforlobbysongs?.Invoke();
    }

    /// <summary>Another scene, or a link from outside, may have asked for a screen of the menu.</summary>
    void CheckForDefaultScreen()
    {
        var screen = Constants.switchToScreenWhenMainMenuLoaded;
        if (screen == MainMenuScreenType.MainMenuPanel || !Has(screen)) return;
        Constants.switchToScreenWhenMainMenuLoaded = MainMenuScreenType.MainMenuPanel;
        GoToScreen(screen);
    }
}
