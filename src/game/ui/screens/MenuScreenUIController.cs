using Lyr;
using Lyr.GameEvents;

/// <summary>The menu scene's UI controller, which also sees to it that the scene has a loader overlay.</summary>
public class MenuScreenUIController : UIController
{
    public enum ScreenLoaderList { MainMenuPanel, MusicLibrary, Leaderboard, SongSelectionPanel, ProfileUI, JourneyScreen }

    public static MenuScreenUIController? instance { get; private set; }

    public ScreenLoaderUI? ScreenLoader { get; private set; }

    public static void EnableBlockerForSeconds(float seconds)
    {
        if (blocker == null || instance is null) return;
        blocker.Node.Active = true;
        instance.EnableBlocker(seconds);
    }

    public static bool IsScreenValid(string name) => Enum.GetNames<ScreenLoaderList>().Contains(name);

    public override void Initialize()
    {
        instance = this;
        ScreenLoader = ScreenLoaderUI.FindOrMake();
    }

    public bool IsScreenLoaderActive() => ScreenLoader != null && ScreenLoader.IsLoaderActive();

    public bool IsPopupActive() => uiManager?.popUp?.IsEnabled ?? false;

    public int GetActiveScreenId() => uiManager?.CurrentStateID ?? -1;

    public IEnumerable<IState> OpenScreens => uiManager?.OpenScreens ?? [];

    /// <summary>The screen that is open is where the player has been before, and has left only for what lay over it.</summary>
    public bool HasComeBack => uiManager?.HasComeBack ?? false;

    /// <summary>Switches at once, where a screen's own switch is queued.</summary>
    public void SwitchScreen(int screenId) => Utils.EventAsync(new UIScreenEvent(screenId));

    protected override void OnEvent(UIEvent message) { }
}
