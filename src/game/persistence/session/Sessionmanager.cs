/*
 * Keeps the latest value of each kind in a field and serves it over the event bus: a Set handler
 * overwrites the field, a Get handler passes it to the asker's callback. On waking, the component
 * makes itself outlast its scene and subscribes to scene loads. Each load then registers the
 * handlers through Listen, and destruction takes them off by the same method.
 */
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Answers ten of the pairs that the <see cref="SessionDataController"/> answers, and does nothing else with them. It is for a
/// scene that runs without that cache: beside it, every question would be answered twice.
/// </summary>
public sealed class Sessionmanager : Component
{
    /// <summary>
    /// Null means either that nothing was set yet or that a Set carried null; an asker cannot tell
    /// the two apart.
    /// </summary>
    SongDetails? currentSongname;
    CurrentGameScoreData? currentGameData;
    SettingsData? settingsdata;
    JourneyResponse? journeyResponse;
    FriendsSongLeaderboardResponse? FriendsSongLeaderboard;
    List<SongDetails>? Venusongslist;
    UpdateScoreResponse? scoreResponse;
    UserDetails? userDetails;
    SongMasteryMedalConfigResponse? songMasteryMedalConfigResponse;
    GlobalLeadboardResponse? globalLeadboardResponse;

    public void Addlisterners() => Listen(on: true);

    public void Removelisteners() => Listen(on: false);

    // It answers from the next scene on: a change of scene empties the bus, and only what listens after it is heard.
    protected override void OnWake()
    {
        Node.KeepAcrossScenes();
        Scenes.Loaded += OnSceneLoaded;
    }

    protected override void OnDestroyed()
    {
        // Left subscribed, the destroyed component would register its handlers again at the next
        // scene load.
        Scenes.Loaded -= OnSceneLoaded;
        Removelisteners();
    }

    void OnSceneLoaded(string scene, LoadMode mode) => Addlisterners();

    /// <summary>
    /// Adding and removing share the same lambda expressions, which capture nothing but this
    /// component. A second copy of a lambda, or one that captured a local such as bus, would give a
    /// delegate unequal to the one added, and a removal that matches by equality would miss it.
    /// </summary>
    void Listen(bool on)
    {
        var bus = Utils.EM;
        // Only the song is taken; the event's ignore flag plays no part in what is stored here.
        bus.Listen<SetCurrentSongEvent>(set => currentSongname = set.currentsong, on);
        bus.Listen<GetCurrentSongEvent>(get => get.callback?.Invoke(currentSongname), on);
        bus.Listen<SetCurrentGameScoreDataEvent>(set => currentGameData = set.currentGameScoreData, on);
        bus.Listen<GetCurrentGameScoreDataEvent>(get => get.action?.Invoke(currentGameData), on);
        bus.Listen<GetSettingEvent>(get => get.action?.Invoke(settingsdata), on);
        bus.Listen<SetSettingEvent>(set => settingsdata = set.settingsdata, on);
        bus.Listen<GetJourneyDetailsEvent>(get => get.action?.Invoke(journeyResponse), on);
        bus.Listen<SetJourneyDetailsEvent>(set => journeyResponse = set.journeyResponse, on);
        bus.Listen<GetUserDetailsEvent>(get => get.action?.Invoke(userDetails), on);
        bus.Listen<SetUserDetailsEvent>(set => userDetails = set.userDetails, on);
        bus.Listen<GetLeaderBoardResponseEvent>(get => get.action?.Invoke(globalLeadboardResponse), on);
        bus.Listen<SetLeaderBoardResponseEvent>(set => globalLeadboardResponse = set.globalLeadboardResponse, on);
        bus.Listen<Getvenusongslist>(get => get.action?.Invoke(Venusongslist), on);
        bus.Listen<Setvenusongslist>(set => Venusongslist = set.songslist, on);
        bus.Listen<SetFriendsongsleaderboardEvent>(set => FriendsSongLeaderboard = set.songleaderboard, on);
        bus.Listen<GetFriendsongsleaderboardEvent>(get => get.action?.Invoke(FriendsSongLeaderboard), on);
        bus.Listen<SetUpdateScoreEvent>(set => scoreResponse = set.updateScoreResponse, on);
        bus.Listen<GetUpdateScoreEvent>(get => get.action?.Invoke(scoreResponse), on);
        bus.Listen<SetMedalConfigResponseEvent>(set => songMasteryMedalConfigResponse = set.medalConfigResponse, on);
        bus.Listen<GetMedalConfigResponseEvent>(get => get.action?.Invoke(songMasteryMedalConfigResponse), on);
    }
}
