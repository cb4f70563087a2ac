/*
 * Defines the bus messages through which server answers are put into the session cache and read
 * back. They come in pairs: a Set carries the new value, and a Get carries a callback that
 * receives the stored one. SessionDataController handles both sides, and the message type, not the
 * type of the answer, decides which field is used. A Set with null empties its field, and a Get
 * without a callback does nothing.
 */
using Lyr;

namespace Quillon.AppEvents;

// The server's answers that the session cache keeps, by the same rules as its other values.

public sealed record SetUserDetailsEvent(UserDetails? userDetails, Action<UserDetails>? action = null) : GameEvent;

/// <summary>The one Get that may answer later: when nothing is stored, the cache asks the server.</summary>
public sealed record GetUserDetailsEvent(Action<UserDetails?>? action) : GameEvent;

/// <summary>
/// The reader gets null until a login answer is set, and again after a session reset.
/// </summary>
public sealed record SetLoginDetailsEvent(LoginResponse? loginresponce) : GameEvent;
public sealed record GetLoginDetailsEvent(Action<LoginResponse?>? action) : GameEvent;

public sealed record SetCommonloginevent(CommonLoginResponse? commonLoginResponse) : GameEvent;
public sealed record Getcommonloginevent(Action<CommonLoginResponse?>? action) : GameEvent;

public sealed record SetDecoRes(DecoResponse? decoRes) : GameEvent;
public sealed record GetDecoRes(Action<DecoResponse?>? action) : GameEvent;

/// <summary>
/// Shares its answer type with SetLeaderBoardResponseEvent but has a field of its own, which a
/// reset clears.
/// </summary>
public sealed record SetLeaderboardDetailsEvent(GlobalLeadboardResponse? leaderboardDetails) : GameEvent;
public sealed record GetLeaderboardDetailsEvent(Action<GlobalLeadboardResponse?>? action) : GameEvent;

/// <summary>
/// Kept apart from the leaderboard details above: setting one leaves the other alone, and this one
/// survives a reset.
/// </summary>
public sealed record SetLeaderBoardResponseEvent(GlobalLeadboardResponse? globalLeadboardResponse) : GameEvent;
public sealed record GetLeaderBoardResponseEvent(Action<GlobalLeadboardResponse?>? action) : GameEvent;

public sealed record SetFriendsongsleaderboardEvent(FriendsSongLeaderboardResponse? songleaderboard) : GameEvent;
public sealed record GetFriendsongsleaderboardEvent(Action<FriendsSongLeaderboardResponse?>? action) : GameEvent;

/// <summary>
/// Survives a reset, so readers may still get the configuration set before it.
/// </summary>
public sealed record SetMedalConfigResponseEvent(SongMasteryMedalConfigResponse? medalConfigResponse) : GameEvent;
public sealed record GetMedalConfigResponseEvent(Action<SongMasteryMedalConfigResponse?>? action) : GameEvent;

public sealed record SetMusicLibraryDetailsEvent(MusicLibraryResponse? musicLibrary) : GameEvent;
public sealed record GetMusicLibraryDetailsEvent(Action<MusicLibraryResponse?>? musicLibraryAction) : GameEvent;

public sealed record SetJourneyDetailsEvent(JourneyResponse? journeyResponse) : GameEvent;
public sealed record GetJourneyDetailsEvent(Action<JourneyResponse?>? action) : GameEvent;

public sealed record Setcurrentrewardevent(CurrentRewardResponse? currentRewardResponse) : GameEvent;
public sealed record Getcurrentrewardevent(Action<CurrentRewardResponse?>? action) : GameEvent;

public sealed record SetLobbysongsevent(LobbySongsResponse? lobbySongsResponse) : GameEvent;
public sealed record GetLobbysongsevent(Action<LobbySongsResponse?>? action) : GameEvent;

public sealed record SetSongcollectionEvent(SongsCollectionResponse? songsCollectionResponse) : GameEvent;
public sealed record GetSongcollectionEvent(Action<SongsCollectionResponse?>? action1) : GameEvent;

/// <summary>
/// Holds only the latest score answer, which also survives a reset.
/// </summary>
public sealed record SetUpdateScoreEvent(UpdateScoreResponse? updateScoreResponse) : GameEvent;
public sealed record GetUpdateScoreEvent(Action<UpdateScoreResponse?>? action) : GameEvent;

public sealed record SetStoreEvent(StoreResponse? storeResponse) : GameEvent;
public sealed record GetStoreEvent(Action<StoreResponse?>? action) : GameEvent;

/// <summary>
/// The same answer type as SetStoreEvent, but stored separately, so the song store and the other
/// store do not overwrite each other.
/// </summary>
public sealed record SetSongStoreEvent(StoreResponse? storeResponse) : GameEvent;
public sealed record GetSongStoreEvent(Action<StoreResponse?>? action) : GameEvent;

public sealed record SetPowerUpsDataEvent(PowerupsInfoResponse? powerUpsInfoRes) : GameEvent;
/// <summary>
/// Here powerUpsInfoRes is the callback, while in the Set message the same name is the answer
/// itself.
/// </summary>
public sealed record GetPowerUpsDataEvent(Action<PowerupsInfoResponse?>? powerUpsInfoRes) : GameEvent;
