using Lyr;
using Lyr.GameEvents;
using PluginManager.Ads;

namespace Quillon;

// Which screens the player has come through, and what of the frame each of them shows.
public sealed partial class HUDScreenUI
{
    const int Lobby = (int)MainMenuScreenType.MainMenuPanel;

    /// <summary>The screens of the bar since the lobby showed last, the present one at the end.</summary>
    readonly List<int> stateOrder = [];

    int currentActiveScreen = -1;

    /// <summary>The screen that is open.</summary>
    public int CurrentScreen() => Math.Max(Lobby, MenuScreenUIController.instance!.GetActiveScreenId());

    /// <summary>The screen over which that was opened, and to which it closes.</summary>
    public int PreviousScreen() => Math.Max(Lobby, MenuScreenUIController.instance!.GetPreviousScreenId());

    /// <summary>The group in which the player is, or to which he gets by closing what lies over it.</summary>
    Button? OpenGroup => MenuScreenUIController.instance!.OpenScreens
        .Select(screen => screen is LobbyPage ? HomeScreenbutton : ButtonOf((MainMenuScreenType)screen.GetStateID()))
        .FirstOrDefault(button => button is not null, HomeScreenbutton);

    /// <summary>Whether the screen that opens now takes the place of this one of the bar.</summary>
    public bool IsLeaving(MainMenuScreenType screen) => currentActiveScreen == (int)screen;

    /// <summary>Closes the screen that is open.</summary>
    public static void LeaveScreen()
    {
        int below = instance.OrNull()?.PreviousScreen() ?? Lobby;
        instance.OrNull()?.ForgetAbove(below);
        Utils.EventSync(new UIScreenEvent(below));
    }

    void CheckScreen(UIScreenEvent message)
    {
        // The notice of the change comes some frames later, and the bar would be seen over a screen that has none.
        if (Has((MainMenuScreenType)message.screenID)) ShowFor((MainMenuScreenType)message.screenID);
    }

    void UpdateHudButtonToState(UIManagerScreenChanged message)
    {
        if (ispreviewsong) ResetAudio();
        var screen = (MainMenuScreenType)message.screenId;
        ShowFor(screen);
        topHUD.CancelCalls(topHUD.CheckGifts);
        if (topHUD.ActiveAndEnabled) topHUD.After(Constants.VisitDelay, topHUD.CheckGifts);
        if (Constants.IsMainMenuLoaded) ScreenNotifier.SetCurrentScreen(ScreenNotifier.NameOf(screen));
        if (message.screenId == Lobby) stateOrder.Clear();
        UpdateHudButtons(OpenGroup, delay: 0, interactive: true);
        if (ButtonOf(screen) is null || message.screenId == currentActiveScreen) return;
        currentActiveScreen = message.screenId;
        if (stateOrder is not [.., var last] || last != message.screenId) stateOrder.Add(message.screenId);
    }

    /// <summary>What was left would else come back below the screen to which it leads: songs and store for ever.</summary>
    void ForgetAbove(int screen)
    {
        int next = stateOrder.LastIndexOf(screen) + 1;
        if (next > 0) stateOrder.RemoveRange(next, stateOrder.Count - next);
    }

    /// <summary>Goes back to the last screen of the bar that is another one than the present.</summary>
    void GoToPreviousScreen(MainScreenBackHacked message)
    {
        if (stateOrder is [not Lobby]) stateOrder.Add(Lobby);
        int target = stateOrder.FindLastIndex(screen => screen != currentActiveScreen);
        if (stateOrder.Count < 2 || target < 0) return;
        int screen = stateOrder[target];
        stateOrder.RemoveRange(target, stateOrder.Count - target);
        Utils.EventAsync(new UIScreenEvent(screen));
    }

    /// <summary>The screens of the bar stand below the top bar, all but that of the songs, which has balances of its own.</summary>
    void ShowFor(MainMenuScreenType screen)
    {
        ToggleHud(screen != MainMenuScreenType.SongSelectionPanel && ButtonOf(screen) is not null);
        topHUD.ShowCoins(screen == MainMenuScreenType.Store);
        topHUD.Spread(screen == MainMenuScreenType.MainMenuPanel);
    }
}
