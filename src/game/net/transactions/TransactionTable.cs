using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;
using Quillon;
using static GamePacketType;

namespace Lyr.Net;

/// <summary>What each operation does when the server cannot be asked.</summary>
static class TransactionTable
{
    /// <summary>Seconds after which the stored configuration starts the game in place of a slow one.</summary>
    const float ConfigPatience = 10;

    public static List<IBaseTransaction> Build() =>
    [
        // Reads of a whole state: the last answer stands in.
        Recent<UserProfileTransaction>(UserProfile),
        Recent<SongsTransaction>(Songs),
        Recent<BoxesTransaction>(Boxes),
        Recent<CurrentRewardTransaction>(CurrentReward),
        Recent<UserWishlistTransaction>(UserWishlist),
        Recent<TournamentDetailsTransaction>(TournamentDetails),
        Recent<NewsTransaction>(News),
        Recent<UserLeaderboardTransaction>(UserLeaderboard),
        Recent<ActivityTransaction>(Activity),
        Recent<FriendListTransaction>(FriendList),
        Recent<EmojieTransaction>(Emojie),
        Recent<MusicLibraryTransaction>(MusicLibrary),
        Recent<TutorialSongsTransaction>(TutorialSongs),
        Recent<GlobalConfigTransaction>(GlobalConfig),
        Recent<MasteryMedalConfigTransaction>(MasteryMedalConfig),
        Recent<BgmUrlTransaction>(BgmUrl),
        Recent<LanguagesTransaction>(Languages),
        Recent<LanguagesUpdatedTransaction>(LanguagesUpdated),
        Recent<TutorialAndEventsTransaction>(TutorialAndEvents),
        Recent<SongTabsTransaction>(SongTabs),
        Recent<LobbySongsTransaction>(LobbySongs),
        Recent<EventsInfoTransaction>(EventsInfo),
        Recent<CommonLoginDataTransaction>(CommonLoginData),
        Recent<UserEventProgressTransaction>(UserEventProgress),
        Recent<UserEventRewardsTransaction>(UserEventRewards),
        Recent<SongsCollectionTransaction>(SongsCollection),
        Recent<TutorialSongsAnonymousTransaction>(TutorialSongsAnonymous),
        Recent<UserEventInfoTransaction>(UserEventInfo),
        Recent<PowerupsInfoTransaction>(PowerupsInfo),
        Recent<SongsAnonymousTransaction>(SongsAnonymous),
        Recent<LobbyRewardsTransaction>(LobbyRewards),
        Recent<FriendsLeaderBoardDataTransaction>(FriendsLeaderBoardData),
        Recent<SongMetaInformationTransaction>(SongMetaInformation),
        Recent<SongPriceDetailsTransaction>(SongPriceDetails),
        Recent<SongsTabsInfoTransaction>(SongsTabsInfo),
        Recent<UserSongsProgressTransaction>(UserSongsProgress),
        Recent<SongMenuCriteriaTransaction>(SongMenuCriteria),
        Recent<LocalAdInfoTransaction>(LocalAdInfo),
        Recent<ResultWatchAdRewardConfigTransaction>(ResultWatchAdRewardConfig),

        // A known player signs in from the history; the generator refuses an unknown one.
        Recent<LoginTransaction>(Login, fallback: "LoginResponseGenerator"),

        // Reads that are kept by what was asked for.
        Kept<JourneyTransaction>(Journey, nameof(JourneyResponseFetcher)),
        Kept<DecoImagesTransaction>(DecoImages, nameof(DecoRecentFetcher)),
        Kept<GamePlaySongTransaction>(GamePlaySong, nameof(GamePlaySongResponseFetcher)),
        Kept<TilePatternTransaction>(TilePattern, nameof(TilePatternResponseFetcher)),
        Kept<SongLeaderboardTransaction>(SongLeaderboard, nameof(SongLeaderboardResponseFetcher)),
        Kept<FriendSongLeaderboardTransaction>(FriendSongLeaderboard, nameof(SongLeaderboardResponseFetcher)),
        Kept<SongMasteryLeaderboardTransaction>(SongMasteryLeaderboard, nameof(SongLeaderboardResponseFetcher)),
        Kept<ServerConfigTransaction>(ServerConfig, nameof(ServerConfigFetcher), ConfigPatience),
        Matched<EventLeaderboardTransaction>(EventLeaderboard, "eventId", typeof(string), "GenerateEventLeaderboardResponse"),
        Matched<EventRewardsTransaction>(EventRewards, "eventId", typeof(string)),
        Matched<StoreTransaction>(Store, "storeType", typeof(int)),

        // What the player earns and spends: worked out on the device, and never dropped from the queue.
        Computed<UpdateScoreTransaction>(UpdateScore),
        Computed<JourneyCollectRewardTransaction>(JourneyCollectReward),
        Computed<DeductDiamondsTransaction>(DeductDiamonds),

        // Changes that can wait for the connection. Only the last choice of decorations matters.
        Queued<UpdateWishlistTransaction>(UpdateWishlist),
        Queued<UpgradeSongMedalTransaction>(UpgradeSongMedal),
        Queued<UpdateUserDetailsTransaction>(UpdateUserDetails),
        Queued<LikeSongTransaction>(LikeSong),
        Queued<WatchedAdTransaction>(WatchedAd),
        Queued<UpdateEventProgressTransaction>(UpdateEventProgress),
        Queued<UserNewPillTransaction>(UserNewPill),
        Queued<WatchAdFailedTransaction>(WatchAdFailed),
        Queued<UpdateDecoImagesTransaction>(UpdateDecoImages, onlyTheNewest: true),

        // Reports that are worth nothing later.
        Dropped<QuitGameTransaction>(QuitGame),
        Dropped<UserSessionTransaction>(UserSession),
        Dropped<UpdateInfoTransaction>(UpdateInfo),
        Dropped<UpdateTopicsTransaction>(UpdateTopics),
        Dropped<UserInstallsTransaction>(UserInstalls),
        Dropped<UserFeedbackTransaction>(UserFeedback),
        Dropped<IssueFileInfoTransaction>(IssueFileInfo),
        Dropped<PotentialIssuesTransaction>(PotentialIssues),
        Canned<GameNotificationTransaction>(GameNotification, new GameNotificationResponse { gameNotificationDatas = [] }),
        Generated<PlaceholderNameTransaction>(PlaceholderName, "CreatePlaceHolder"),

        // What only the server may grant or know.
        Refused<UnlockRewardTransaction>(UnlockReward),
        Refused<OpenRewardTransaction>(OpenReward),
        Refused<ClaimRewardTransaction>(ClaimReward),
        Refused<TournamentBeginTransaction>(TournamentBegin),
        Refused<TournamentLeaderboardTransaction>(TournamentLeaderboard),
        Refused<ClaimTournamentRewardTransaction>(ClaimTournamentReward),
        Refused<CollectEnergyTransaction>(CollectEnergy),
        Refused<SearchUserTransaction>(SearchUser),
        Refused<FriendRequestTransaction>(FriendRequest),
        Refused<BragRequestTransaction>(BragRequest),
        Refused<UpdateBoxCardsTransaction>(UpdateBoxCards),
        Refused<FeaturedSongsRefreshTransaction>(FeaturedSongsRefresh),
        Refused<PurchaseProductTransaction>(PurchaseProduct),
        Refused<CollectDailyDiamondsTransaction>(CollectDailyDiamonds),
        Refused<VelmoraUrlTransaction>(VelmoraSongUrl),
        Refused<ClaimNotificationRewardTransaction>(ClaimNotificationReward),
        Refused<UnlockSongTransaction>(UnlockSong),
        Refused<ValidateWatchAdTransaction>(ValidateWatchAd),
        Refused<RewardUnlockedModeTransaction>(RewardUnlockedMode),
        Refused<PurchaseStoreProductTransaction>(PurchaseStoreProduct),
        Refused<RefreshedSongsTransaction>(RefreshedSongs),
        Refused<ClaimEventRewardsTransaction>(ClaimEventRewards),
        Refused<SongDetailsTransaction>(SongDetails),
        Refused<CollectEventLeaderBoardRewardTransaction>(CollectEventLeaderBoardReward),
        Refused<CollectLobbyRewardsTransaction>(CollectLobbyRewards),
        Refused<JoinEventTransaction>(JoinEvent),
        Refused<DeleteAccountTransaction>(DeleteAccount),
        Refused<ResultWatchAdRewardTransaction>(ResultWatchAdReward),
        Refused<ClaimResultWatchAdRewardTransaction>(ClaimResultWatchAdReward),
        Refused<UserUploadedSongTransaction>(UserUploadedSong),
        Refused<RemoveUserUploadedSongTransaction>(RemoveUserUploadedSong),
        Refused<TestAPITransaction>(TestAPI),
    ];

    static T Define<T>(GamePacketType type) where T : Transaction, new() => new() { transactionID = type.ToString() };

    static T Kept<T>(GamePacketType type, string fetcher, float patience = Transaction.DefaultTimeout)
        where T : Transaction, new()
    {
        var transaction = Define<T>(type);
        transaction.Operator.targetFetcher = fetcher;
        transaction.requestTimeoutTimer = patience;
        return transaction;
    }

    static T Recent<T>(GamePacketType type, string fallback = ResponseOperator.NoMethod) where T : Transaction, new()
    {
        var transaction = Kept<T>(type, typeof(RecentFetcher).FullName!);
        transaction.Operator.targetMethod = fallback;
        return transaction;
    }

    static T Matched<T>(GamePacketType type, string member, Type kind, string fallback = ResponseOperator.NoMethod)
        where T : Transaction, new()
    {
        var transaction = Define<T>(type);
        transaction.attributes = [new RequestAttribute(member, kind.FullName!, isCrutial: true)];
        transaction.Operator.targetMethod = fallback;
        return transaction;
    }

    static T Generated<T>(GamePacketType type, string method) where T : Transaction, new()
    {
        var transaction = Define<T>(type);
        transaction.isGeneratorOnly = true;
        transaction.Operator.targetMethod = method;
        return transaction;
    }

    static T Computed<T>(GamePacketType type) where T : Transaction, new()
    {
        var transaction = Generated<T>(type, "GetResponse");
        transaction.isQueueable = transaction.isImportant = true;

        // A generator changes the stored balances, so it must not stand in for a server that may still answer.
        transaction.requestTimeoutTimer = float.PositiveInfinity;
        return transaction;
    }

    static T Canned<T>(GamePacketType type, IBaseResponseDefination answer) where T : Transaction, new()
    {
        var transaction = Generated<T>(type, ResponseOperator.NoMethod);
        transaction.Operator.defaultResponses.Add(answer);
        return transaction;
    }

    static T Dropped<T>(GamePacketType type) where T : Transaction, new() => Canned<T>(type, new EmptyResponse());

    static T Refused<T>(GamePacketType type) where T : Transaction, new() => Canned<T>(type, ResponseOperator.Refusal());

    static T Queued<T>(GamePacketType type, bool onlyTheNewest = false) where T : Transaction, new()
    {
        var transaction = Dropped<T>(type);
        transaction.isQueueable = true;
        transaction.isStackable = onlyTheNewest;
        return transaction;
    }
}
