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
            case "Goals":
                SkipTour(Constants.ToolTip.thirdtimelobby);
                OpenGoals();
                break;
            case "Level":
                SkipTour(Constants.ToolTip.secondtimelobby);
                GoToScreen(MainMenuScreenType.JourneyScreen);
                break;
            case "SlotCountCard":
                SkipTour(Constants.ToolTip.songslothelper);
                if (NoSongsSlotPopup.IsDue) NoSongsSlotPopup.Show();
                break;
        }
    }

    /// <summary>The player has found by himself what it would point at.</summary>
    static void SkipTour(Constants.ToolTip tip)
    {
        if (!Constants.IsToolTipFinish((int)tip)) Constants.SetToolTipFinish((int)tip, updateOnServer: true);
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
