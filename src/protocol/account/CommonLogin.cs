/*
 * Bundles the requests of a sign-in into one object and its answers into another. The constructor
 * that takes a user id first sets the bundle's packet type through the parameterless one, then
 * copies the id into the parts that exist from the start. Two of the request parts, and the answer
 * parts, begin as null, so callers and readers must deal with each by itself.
 */
using Lyr.LiveEvents;

namespace Quillon;

/// <summary>The requests of a sign-in in one bundle, each with its own envelope.</summary>
public sealed class CommonLoginRequest : BaseRequest<CommonLoginRequest>
{
    public UserProfileRequest userProfileRequest = new();
    public JourneyRequest journeyRequest = new();
    public LobbySongsRequest lobbySongsRequest = new();
    public TutorialAndEventsRequest tutorialAndEventsRequest = new();
    public FriendsSongLeaderboardRequest friendsSongLeaderboardRequest = new();
    /// <summary>
    /// This and songTabsRequest stay null until the caller sets them, and the constructor gives
    /// them no user id, so the caller must.
    /// </summary>
    public CurrentRewardRequest? currentRewardRequest;
    public SongTabsRequest? songTabsRequest;
    public EventsInfoRequest eventsInfoRequest = new();
    public SongsCollectionRequest songsCollectionRequest = new();

    public CommonLoginRequest() => packetType = (int)GamePacketType.CommonLoginData;

    public CommonLoginRequest(string userId) : this()
    {
        userProfileRequest.userId = journeyRequest.userId = lobbySongsRequest.userId = userId;
        tutorialAndEventsRequest.userId = friendsSongLeaderboardRequest.userId = userId;
        eventsInfoRequest.userId = songsCollectionRequest.userId = userId;
        // Read when the bundle is built, so a bundle kept back before sending carries an older
        // time.
        songsCollectionRequest.TimeStamp = DateTime.UtcNow;
    }
}

/// <summary>The answers of a sign-in in one bundle; each is a whole answer of its own operation.</summary>
public sealed class CommonLoginResponse : BaseResponse<CommonLoginResponse>
{
    public UserDetails? userDetails;
    public MusicLibraryResponse? musicLibraryResponse;
    public JourneyResponse? journeyResponse;
    public LobbySongsResponse? lobbySongsResponse;
    public GlobalLeadboardResponse? globalLeadboardResponse;
    public TutorialAndEventsMetaResponse? tutorialAndEventsMetaResponse;
    public FriendsSongLeaderboardResponse? friendsSongLeaderboardResponse;
    public CurrentRewardResponse? currentRewardResponse;
    public SongTabsResponse? songTabsResponse;
    public SongMasteryMedalConfigResponse? masteryMedalConfigResponse;
    public DecoResponse? decoImagesResponse;
    public TutorialSongResponse? tutorialSongResponse;
    public GlobalConfigResponse? globalConfigResponse;
    public SongsCollectionResponse? songsCollectionResponse;
}
