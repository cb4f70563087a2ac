/*
 * Keeps the server's answers for the session cache and serves them over the bus. ListenForAnswers,
 * called at the end of Listen, ties each Set message to a field and each Get message to a callback
 * that receives that field. Most fields sit in one Answers object, which OnReset replaces, while
 * three sit directly in the controller and survive. Only the user details have handlers of their
 * own, because reading them may first need a call to the server.
 */
using Lyr;
using Quillon.AppEvents;

namespace Quillon;

public sealed partial class SessionDataController
{
    /// <summary>
    /// Not readonly, because OnReset swaps in an empty object to forget all these answers in one
    /// step.
    /// </summary>
    Answers answers = new();

    // These three outlive a reset.
    GlobalLeadboardResponse? globalLeadboardResponse;
    SongMasteryMedalConfigResponse? medalConfigResponse;
    UpdateScoreResponse? scoreResponse;

    /// <summary>
    /// The lambdas look up the answers field on each call. Copying it into a local here would tie
    /// them to the object that a reset throws away, and would also make them capture more than this
    /// controller.
    /// </summary>
    void ListenForAnswers(EventManager bus, bool on)
    {
        bus.Listen<SetUserDetailsEvent>(OnSetUserDetails, on);
        bus.Listen<GetUserDetailsEvent>(OnGetUserDetails, on);
        bus.Listen<SetLoginDetailsEvent>(set => answers.loginResponce = set.loginresponce, on);
        bus.Listen<GetLoginDetailsEvent>(get => get.action?.Invoke(answers.loginResponce), on);
        bus.Listen<SetCommonloginevent>(set => answers.commonLoginResponse = set.commonLoginResponse, on);
        bus.Listen<Getcommonloginevent>(get => get.action?.Invoke(answers.commonLoginResponse), on);
        bus.Listen<SetDecoRes>(set => answers.decoRes = set.decoRes, on);
        bus.Listen<GetDecoRes>(get => get.action?.Invoke(answers.decoRes), on);
        bus.Listen<SetLeaderboardDetailsEvent>(set => answers.globalLeaderboard = set.leaderboardDetails, on);
        bus.Listen<GetLeaderboardDetailsEvent>(get => get.action?.Invoke(answers.globalLeaderboard), on);
        // Goes to the controller's own field, not to answers.globalLeaderboard, which the pair
        // above uses.
        bus.Listen<SetLeaderBoardResponseEvent>(set => globalLeadboardResponse = set.globalLeadboardResponse, on);
        bus.Listen<GetLeaderBoardResponseEvent>(get => get.action?.Invoke(globalLeadboardResponse), on);
        bus.Listen<SetFriendsongsleaderboardEvent>(set => answers.friendsSongLeaderboard = set.songleaderboard, on);
        bus.Listen<GetFriendsongsleaderboardEvent>(get => get.action?.Invoke(answers.friendsSongLeaderboard), on);
        bus.Listen<SetMedalConfigResponseEvent>(set => medalConfigResponse = set.medalConfigResponse, on);
        bus.Listen<GetMedalConfigResponseEvent>(get => get.action?.Invoke(medalConfigResponse), on);
        bus.Listen<SetMusicLibraryDetailsEvent>(set => answers.musicLibraryResponse = set.musicLibrary, on);
        bus.Listen<GetMusicLibraryDetailsEvent>(get => get.musicLibraryAction?.Invoke(answers.musicLibraryResponse), on);
        bus.Listen<SetJourneyDetailsEvent>(set => answers.journeyResponse = set.journeyResponse, on);
        bus.Listen<GetJourneyDetailsEvent>(get => get.action?.Invoke(answers.journeyResponse), on);
        bus.Listen<Setcurrentrewardevent>(set => answers.currentRewardResponse = set.currentRewardResponse, on);
        bus.Listen<Getcurrentrewardevent>(get => get.action?.Invoke(answers.currentRewardResponse), on);
        bus.Listen<SetLobbysongsevent>(set => answers.lobbySongsResponse = set.lobbySongsResponse, on);
        bus.Listen<GetLobbysongsevent>(get => get.action?.Invoke(answers.lobbySongsResponse), on);
        bus.Listen<SetSongcollectionEvent>(set => answers.songsCollectionResponse = set.songsCollectionResponse, on);
        bus.Listen<GetSongcollectionEvent>(get => get.action1?.Invoke(answers.songsCollectionResponse), on);
        // Stored outside answers, so the last score can still be read after a reset.
        bus.Listen<SetUpdateScoreEvent>(set => scoreResponse = set.updateScoreResponse, on);
        bus.Listen<GetUpdateScoreEvent>(get => get.action?.Invoke(scoreResponse), on);
        bus.Listen<SetStoreEvent>(set => answers.storeResponse = set.storeResponse, on);
        bus.Listen<GetStoreEvent>(get => get.action?.Invoke(answers.storeResponse), on);
        // Both store pairs carry a StoreResponse; only the message type keeps their fields apart.
        bus.Listen<SetSongStoreEvent>(set => answers.songStoreResponse = set.storeResponse, on);
        bus.Listen<GetSongStoreEvent>(get => get.action?.Invoke(answers.songStoreResponse), on);
        bus.Listen<SetPowerUpsDataEvent>(set => answers.powerUpsInfoResponse = set.powerUpsInfoRes, on);
        bus.Listen<GetPowerUpsDataEvent>(get => get.powerUpsInfoRes?.Invoke(answers.powerUpsInfoResponse), on);
    }

    /// <summary>
    /// Stores first, so the action can already read the new details through the bus. With null the
    /// stored details are cleared, the action is not called, and a line is logged unless logs are
    /// disabled.
    /// </summary>
    void OnSetUserDetails(SetUserDetailsEvent set)
    {
        answers.userDetails = set.userDetails;
        if (set.userDetails is not null) set.action?.Invoke(set.userDetails);
        else if (!Constants.DisableLogs) Log.Print("SetUserDetails: Updating UserProfile in event", LogFilter.GameEvent);
    }

    /// <summary>
    /// Answers at once from memory when it can. Otherwise the reader is called when the server's
    /// details arrive, so a caller must not count on having them when its message returns.
    /// </summary>
    void OnGetUserDetails(GetUserDetailsEvent get)
    {
        // Without a reader there is nobody to answer, so no request is made either.
        if (get.action is not { } reader) return;
        if (answers.userDetails is not null)
        {
            reader(answers.userDetails);
            return;
        }
        Log.Print("GetUserDetails: Updating UserProfile in event", LogFilter.GameEvent);
        Constants.CallApi<UserDetails>(new UserProfileRequest(), details =>
        {
            // Stored before the reader runs, so later Gets are answered from memory. The details
            // go into whichever Answers object is current when the reply comes, even if a reset
            // happened meanwhile.
            OnSetUserDetails(new SetUserDetailsEvent(details));
            reader(details);
        });
    }

    /// <summary>
    /// A field placed here is forgotten on reset without further code. One that must survive
    /// belongs in the controller itself.
    /// </summary>
    sealed class Answers
    {
        public UserDetails? userDetails;
        public LoginResponse? loginResponce;
        public CommonLoginResponse? commonLoginResponse;
        public DecoResponse? decoRes;
        public GlobalLeadboardResponse? globalLeaderboard;
        public FriendsSongLeaderboardResponse? friendsSongLeaderboard;
        public MusicLibraryResponse? musicLibraryResponse;
        public JourneyResponse? journeyResponse;
        public CurrentRewardResponse? currentRewardResponse;
        public LobbySongsResponse? lobbySongsResponse;
        public SongsCollectionResponse? songsCollectionResponse;
        public StoreResponse? storeResponse;
        public StoreResponse? songStoreResponse;
        public PowerupsInfoResponse? powerUpsInfoResponse;
    }
}
