using Lyr;

namespace Quillon.AppEvents;

// What the running game shares through the session cache. A Set stores the sender's own object;
// a Get's callback runs during the delivery, with null when nothing is stored.

/// <summary>With <paramref name="ignore"/>, the song is not remembered as the one played last.</summary>
public sealed record SetCurrentSongEvent(SongDetails? currentsong, bool ignore = false) : GameEvent;
public sealed record GetCurrentSongEvent(Action<SongDetails?>? callback) : GameEvent;

/// <summary>One clip is kept, and answered only for its own song.</summary>
public sealed record SetLoadedClipEvent(string? songID, AudioClip? loadedclip) : GameEvent;
public sealed record GetLoadedClipEvent(string? songID, Action<AudioClip?>? callback) : GameEvent;

/// <summary>A part that is left out keeps its stored value.</summary>
public sealed record SetTutorialClips(
    SongDetails[]? tutorialSongs, Dictionary<string, SongData>? audioClips, string? defaultsongid)
    : GameEvent;
public sealed record GetTutorialClips(Action<SongDetails[]?, Dictionary<string, SongData>, string?>? callback) : GameEvent;

public sealed record SetGameInfoEvent(bool isEventSong, string? eventId) : GameEvent;
public sealed record GetGameInfoEvent(Action<bool, string?>? callback) : GameEvent;

public sealed record SetCurrentGameScoreDataEvent(CurrentGameScoreData? currentGameScoreData) : GameEvent;
public sealed record GetCurrentGameScoreDataEvent(Action<CurrentGameScoreData?>? action) : GameEvent;

public sealed record SetSettingEvent(SettingsData? settingsdata) : GameEvent;
public sealed record GetSettingEvent(Action<SettingsData?>? action) : GameEvent;

public sealed record SetSongTrackDataEvent(string? songTrackData) : GameEvent;
public sealed record GetSongTrackDataEvent(Action<string?>? action1) : GameEvent;

public sealed record Settutorialsongplayedevent(bool status) : GameEvent;
public sealed record Gettutorialsongplayedevent(Action<bool>? action) : GameEvent;

public sealed record Setvenusongslist(List<SongDetails>? songslist) : GameEvent;
public sealed record Getvenusongslist(Action<List<SongDetails>?>? action) : GameEvent;

public sealed record SetForceOpenEvent(string? eventID) : GameEvent;
public sealed record GetForceOpenEvent(Action<string?>? callback) : GameEvent;

public sealed record SetProfilePicEvent(Texture? profilePic) : GameEvent;
public sealed record GetProfilePicEvent(Action<Texture?>? callback) : GameEvent;

public sealed record SetDecoData(DecoImagesType decoType, Texture? Image) : GameEvent;
public sealed record GetDecoData(DecoImagesType decoType, Action<Texture?>? action) : GameEvent;

public sealed record GetDeepLinkEvent(Action<Dictionary<string, string>?>? callback) : GameEvent;

/// <summary>Copies the answer's rules into <see cref="Constants"/>.</summary>
public sealed record SetGlobalConfigEvent(GlobalConfigResponse? configResponse) : GameEvent;

/// <summary>The account changes: the cache forgets what was the player's.</summary>
public sealed record ResetSessionData : GameEvent;
