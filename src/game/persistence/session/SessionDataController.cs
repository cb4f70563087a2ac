/*
 * Holds the values that screens share during a session and exchanges them over the bus. Listen
 * ties each Set message to a field and each Get message to a callback that receives it, then lets
 * ListenForAnswers do the same for the server's answers. Some Sets do more: a new current song
 * also updates its colour, blurred texture and the last-played preference, and a global
 * configuration is copied into Constants. OnReset clears the session's values but leaves a few on
 * purpose.
 */
using Lyr;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The session cache: values that many screens share, set and read over the bus and kept in memory only. Half of them nobody
/// asks for any more. What the player has and what the server last said is read by <see cref="UserStates.Read"/>.
/// </summary>
public sealed partial class SessionDataController : Controller
{
    /// <summary>
    /// A type that was never set has no entry and is read as null.
    /// </summary>
    readonly Dictionary<DecoImagesType, Texture?> decorations = [];
    Dictionary<string, SongData> tutorialData = [];
    SongDetails[]? tutorialSongs;
    SongDetails? currentSong;
    CurrentGameScoreData? currentGameData;
    AudioClip? loadedclip;
    Texture? profilePic;
    /// <summary>
    /// Most of these start as null but become empty strings on reset, so readers should treat both
    /// as no value.
    /// </summary>
    string? loadedClipSongID = "", defaultsongid, songsTrackData, forceOpenEventID;
    bool isEventSong, tutorialsongplayedvalue;

    // These outlive a reset.
    string? eventId;
    SettingsData? settingsdata;
    List<SongDetails>? venueSongslist;
    Dictionary<string, string>? deepLinkEventParams;

    // The lambdas capture nothing but this object, so the bus knows them again like any method.
    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<SetCurrentSongEvent>(OnSetCurrentSong, on);
        bus.Listen<GetCurrentSongEvent>(get => get.callback?.Invoke(currentSong), on);
        // Both values arrive together but part on reset: isEventSong goes back to false, while
        // eventId stays.
        bus.Listen<SetGameInfoEvent>(set => (isEventSong, eventId) = set, on);
        bus.Listen<GetGameInfoEvent>(get => get.callback?.Invoke(isEventSong, eventId), on);
        bus.Listen<SetCurrentGameScoreDataEvent>(set => currentGameData = set.currentGameScoreData, on);
        bus.Listen<GetCurrentGameScoreDataEvent>(get => get.action?.Invoke(currentGameData), on);
        bus.Listen<SetSettingEvent>(set => settingsdata = set.settingsdata, on);
        bus.Listen<GetSettingEvent>(get => get.action?.Invoke(settingsdata), on);
        bus.Listen<SetLoadedClipEvent>(set => (loadedClipSongID, loadedclip) = set, on);
        // The clip is given out only to a caller naming the song it was stored for. If it was
        // stored for song "12", asking for "15" yields null, not the wrong audio.
        bus.Listen<GetLoadedClipEvent>(get => get.callback?.Invoke(get.songID == loadedClipSongID ? loadedclip : null), on);
        bus.Listen<SetSongTrackDataEvent>(set => songsTrackData = set.songTrackData, on);
        bus.Listen<GetSongTrackDataEvent>(get => get.action1?.Invoke(songsTrackData), on);
        bus.Listen<SetTutorialClips>(OnSetTutorialClips, on);
        bus.Listen<GetTutorialClips>(get => get.callback?.Invoke(tutorialSongs, tutorialData, defaultsongid), on);
        bus.Listen<Settutorialsongplayedevent>(set => tutorialsongplayedvalue = set.status, on);
        bus.Listen<Gettutorialsongplayedevent>(get => get.action?.Invoke(tutorialsongplayedvalue), on);
        bus.Listen<Setvenusongslist>(set => venueSongslist = set.songslist, on);
        bus.Listen<Getvenusongslist>(get => get.action?.Invoke(venueSongslist), on);
        bus.Listen<SetForceOpenEvent>(set => forceOpenEventID = set.eventID, on);
        bus.Listen<GetForceOpenEvent>(get => get.callback?.Invoke(forceOpenEventID), on);
        bus.Listen<SetDeepLinkEvent>(OnSetDeepLink, on);
        bus.Listen<GetDeepLinkEvent>(get => get.callback?.Invoke(deepLinkEventParams), on);
        bus.Listen<SetProfilePicEvent>(set => profilePic = set.profilePic, on);
        bus.Listen<GetProfilePicEvent>(get => get.callback?.Invoke(profilePic), on);
        bus.Listen<SetDecoData>(set => decorations[set.decoType] = set.Image, on);
        bus.Listen<GetDecoData>(OnGetDecoration, on);
        bus.Listen<SetGlobalConfigEvent>(OnSetGlobalConfig, on);
        bus.Listen<ResetSessionData>(OnReset, on);
        // Passes on the same flag, so both groups are subscribed and unsubscribed together.
        ListenForAnswers(bus, on);
    }

    /// <summary>Each song once, in the order in which they first come.</summary>
    public static List<SongDetails> ProcessSongDetailsList(IEnumerable<SongDetails?> songs) =>
        [.. songs.OfType<SongDetails>().DistinctBy(song => song.songId)];

    /// <summary>
    /// A null song only clears the current one; colour, texture and preferences keep their last
    /// state.
    /// </summary>
    void OnSetCurrentSong(SetCurrentSongEvent set)
    {
        currentSong = set.currentsong;
        if (currentSong is null) return;

        Constants.currentSongColor = currentSong.GetSongColors(0);
        APIManager.instance.OrNull()?.textureCreator.GenerateBlurTexture(currentSong);
        // The song is current by now in any case. This check only keeps ignored songs, and those
        // chosen before the tutorial is completed, out of the last-played preference.
        if (set.ignore || !Constants.IsTutorialCompleted) return;
        SaveManager.LastPlayedSong = currentSong.songName ?? "";
        SaveManager.LastPlayedSongID = currentSong.songId ?? "";
    }

    /// <summary>
    /// Updates only the parts that are given: a null or empty part leaves the earlier value, so the
    /// parts may come in separate messages.
    /// </summary>
    void OnSetTutorialClips(SetTutorialClips set)
    {
        tutorialData = set.audioClips ?? tutorialData;
        tutorialSongs = set.tutorialSongs ?? tutorialSongs;
        if (!string.IsNullOrEmpty(set.defaultsongid)) defaultsongid = set.defaultsongid;
    }

    void OnSetDeepLink(SetDeepLinkEvent set)
    {
        deepLinkEventParams = set.parameters;
        Journal.Info($"DEEPLINK SessionDataController SetDeepLinkEvent params: {Json.Write(set.parameters)}");
    }

    void OnGetDecoration(GetDecoData get)
    {
        // For a number that is no member of the enum the callback is not called at all; for a
        // known type without a picture it is called with null.
        if (Enum.IsDefined(get.decoType)) get.action?.Invoke(decorations.GetValueOrDefault(get.decoType));
    }

    /// <summary>
    /// A null response leaves the rules in force as they are.
    /// </summary>
    static void OnSetGlobalConfig(SetGlobalConfigEvent set)
    {
        if (set.configResponse is null) return;
        // A fresh state object takes in the response, and only its resulting values are copied to
        // Constants.
        var rules = new GlobalConfigState();
        rules.FetchGlobalConfig(set.configResponse);

        Constants.DiamondsCostPerTurn = rules.diamondsCostPerTurn;
        Constants.PointsPerPerfect = rules.pointsPerPerfect;
        Constants.PointsPerGreat = rules.pointsPerGreat;
        Constants.PointsPerGood = rules.pointsPerGood;
        Constants.PointsPerFar = rules.pointsPerFar;
        Constants.PointsForMiss = rules.pointsForMiss;
        Constants.ForgiveModeMaxCount = rules.forgiveModeMaxCount;
        Constants.AlbumCoverRootUrl = rules.albumCoverRootURL;
        Constants.mincoinstopurchasesong = rules.minCoinsToPurchaseSong;
        // Set last, so that whoever sees the flag finds the new rules in place. Without an
        // APIManager the flag is skipped, but the rules still apply.
        APIManager.instance?.IsGlobalConfigFetched = true;
    }

    /// <summary>
    /// A new field must be added here if it should not outlive the session, unless it belongs to
    /// Answers.
    /// </summary>
    void OnReset(ResetSessionData _)
    {
        answers = new Answers();
        (currentSong, currentGameData, loadedclip, profilePic, tutorialSongs) = (null, null, null, null, null);
        isEventSong = tutorialsongplayedvalue = false;
        loadedClipSongID = songsTrackData = defaultsongid = forceOpenEventID = "";
        // Emptied in place, so this also empties the dictionary object that OnSetTutorialClips
        // took from its message.
        tutorialData.Clear();
        decorations.Clear();
    }
}
