using Lyr;
using Lyr.Engine;
using Lyr.Net.Interceptor;

namespace Quillon;

// How far the player is with the tooltips of the lobby and the song collection.
public static partial class Constants
{
    const char Due = '1', Finished = '2';

    /// <summary>The scenes whose tooltip tutorial is running.</summary>
    public static readonly Dictionary<string, bool> progressingTutorials = [];

    /// <summary>The last tour that was due was one of the lobby's first.</summary>
    public static bool onftui;

    /// <summary>The tables of the tooltips, by the scene that they belong to.</summary>
    static readonly Dictionary<(string Scene, ToolTip Tip), string> ToolTipTables = new()
    {
        [("Lobby", ToolTip.playandsongslot_lobby)] = "FirstTimeLobby",
        [("Lobby", ToolTip.songslothelper)] = "SongSlotHelper",
        [("Lobby", ToolTip.secondtimelobby)] = "SecondTimeLobby",
        [("Lobby", ToolTip.thirdtimelobby)] = "ThirdTimeLobby",
        [("Lobby", ToolTip.masterymedal)] = "MasteryMedal",
        [(MySongs, ToolTip.firsttimesongcollection)] = "FirstTimeSongCollection",
        [(MySongs, ToolTip.allsongs_collection)] = "AllSongsCollection",
    };

    public static Action? OnToolTipFinish;

    /// <summary>A tooltip's place in <see cref="ToolTipData"/>, which is stored: a new one comes last.</summary>
    public enum ToolTip
    {
        playandsongslot_lobby,
        songslothelper,
        allsongs_collection,
        secondtimelobby = TourPlaces.SecondLobby,
        firsttimesongcollection,
        thirdtimelobby = TourPlaces.Goals,
        masterymedal = TourPlaces.Medals,
    }

    /// <summary>The first that is due, or −1.</summary>
    public static int GetNextToolTip() => ToolTipData.IndexOf(Due);

    /// <summary>Whether the next tooltip is one of this scene.</summary>
    public static bool IsToolTipAvailable(string sceneName) => ToolTipTables.ContainsKey((sceneName, (ToolTip)GetNextToolTip()));

    public static bool IsToolTipActive(int index) => ToolTipData.ElementAtOrDefault(index) == Due;

    public static bool IsToolTipFinish(int index) => ToolTipData.ElementAtOrDefault(index) == Finished;

    public static void SetToolTipEnable(int index) => MarkToolTip(index, Due);

    public static void SetToolTipFinish(int index, bool updateOnServer)
    {
        if (!MarkToolTip(index, Finished) || !updateOnServer) return;
        UpdateToServer(ToolTipData);
        UpdateTooltipLocalResponse(ToolTipData);
    }

    /// <summary>
    /// Starts the tooltip that is due for the scene: "Lobby", "My Songs", or any other, which has none. In the lobby it counts as
    /// done from then on; the list of songs says so itself.
    /// </summary>
    /// <param name="sceneName">The scene that shows.</param>
    public static void FetchTutorialsAndEvents(string sceneName)
    {
        if (TutorialManager.IsRunning || progressingTutorials.ContainsKey(sceneName)) return;

        onftui = false;
        int tip = GetNextToolTip();
        string? table = null;
        if (ToolTipTables.TryGetValue((sceneName, (ToolTip)tip), out string? name))
            GetTextAsset($"uiprefabs/Tooltips/{name}", text => table = text);
        if (TutorialJsonOperator.Instance.GetSequence(table) is not { states: [var first, ..] }) return;

        onftui = (ToolTip)tip is ToolTip.playandsongslot_lobby or ToolTip.songslothelper or ToolTip.secondtimelobby;
        if (sceneName != MySongs) SetToolTipFinish(tip, updateOnServer: true);
        TutorialManager.Instance.ShowTutorial(first.stateId, EndTutorial, table);
    }

    /// <summary>Forgets the tooltip of a scene that is left.</summary>
    public static void RemoveProgressingTutorial(string sceneName, bool endTutorial)
    {
        if (progressingTutorials.Remove(sceneName) && endTutorial && TutorialManager.IsInstatiated)
            TutorialManager.Instance.ForceEndTutorial();
    }

    public static void UpdateToServer(string progress) =>
        CallApi(new UpdateUserDetailsRequest { attributes = [new Attributes(TutorialProgressKey, progress)] });

    /// <summary>Writes the progress into the stored sign-in answer, or a start without a connection would take it back.</summary>
    public static void UpdateTooltipLocalResponse(string progress)
    {
        if (ResponseInterceptor.instance is not { } history || history.Stored<LoginResponse>(new LoginRequest()) is not { } login)
            return;
        (login.attributes ??= []).RemoveAll(attribute => attribute.key == TutorialProgressKey);
        login.attributes.Add(new Attributes(TutorialProgressKey, progress));
        history.Store(new LoginRequest(), login);
    }

    static void EndTutorial(string tutorialId)
    {
        OnToolTipFinish?.Invoke();
        CallApi(new UserSessionRequest(EventScreen.FTUECompleted, tutorialId));
    }

    static bool MarkToolTip(int index, char mark)
    {
        char[] marks = ToolTipData.ToCharArray();
        if (index < 0 || index >= marks.Length) return false;
        marks[index] = mark;
        ToolTipData = new string(marks);
        return true;
    }
}
