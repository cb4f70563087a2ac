using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>The frame around the lobby's screens: navigation, top bar, loading panel and the lobby's sound.</summary>
public sealed partial class HUDScreenUI : BaseScreenUI<MainMenuScreenType>
{
    public static HUDScreenUI? instance;

    /// <summary>The buttons of the lobby and of the store.</summary>
    public Button? HomeScreenbutton, MusicLibraryButton;

    /// <summary>The screen on which songs are chosen.</summary>
    public Node? songSelection;

    public bool isDailyRewardCollected;

    public bool IsLoadingPanelActive => false;

    /// <summary>The screen asked for last.</summary>
    public int CurrentScreen() => (int)MainMenuScreenType.MainMenuPanel;

    /// <summary>The screen asked for before that, to which a screen closes.</summary>
    public int PreviousScreen() => (int)MainMenuScreenType.MainMenuPanel;

    /// <summary>Marks the button as chosen, for a screen that was not reached through it.</summary>
    public void UpdateHudButtons(Button? button, float delay, bool interactive) { }

    /// <summary>Slides the bar to the lobby (−1) or to discovery (1).</summary>
    public void ShiftHUDBase(float direction, float discoveryWidth, float homeWidth) { }

    public void EnableHudPanel(bool visible) { }

    public void ShowLoadingBar(bool visible) { }

    public void SetLoadingProgress(float fraction) { }

    /// <summary>The cover on the loading panel; none for the game's own.</summary>
    public void SetLoadigScreenLogo(Texture? cover) { }

    /// <summary>Shows that a song is being downloaded.</summary>
    public void ServerClipLoadPopup(bool visible) { }

    public void SetServerClipProgress(float fraction) { }

    public void SetTotalSongsCount(string text) { }

    /// <summary>A small bubble with a text at a place of the world.</summary>
    public void ShowComingSoonPopUp(float x, float y, float z, bool xAxisFlip, bool yAxisFlip, string message) { }

    /// <summary>The panel with the rewards for signing in.</summary>
    public void ShowAfterLoginPopup(bool visible) { }

    protected override void OnWake()
    {
        base.OnWake();
        instance = this;
    }

    public void UpdateTopHUDStar(int stars) { }

    public void updateTopHUDProfilePic(Texture? picture) { }
}
