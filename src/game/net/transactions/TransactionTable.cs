using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;
using Quillon;

namespace Lyr.Net;

/// <summary>What each operation does when the server cannot be asked.</summary>
static class TransactionTable
{
    /// <summary>Seconds after which the stored configuration starts the game in place of a slow one.</summary>
    const float ConfigPatience = 10;

    /// <summary>
    /// Each call creates new definitions with operators of their own. The class and the packet type
    /// in a row are given separately and the compiler does not compare them, so they must be paired
    /// with care: the class becomes the key in SelfBind's byClass, the packet type becomes the ID.
    /// </summary>
    public static List<IBaseTransaction> Build() =>
    [
        // Reads of a whole state: the last answer stands in.
        Recent<UserProfileTransaction>(GamePacketType.UserProfile),
        Recent<SongsTransaction>(GamePacketType.Songs),
        Recent<BoxesTransaction>(GamePacketType.Boxes),
        Recent<CurrentRewardTransaction>(GamePacketType.CurrentReward),
        Recent<UserWishlistTransaction>(GamePacketType.UserWishlist),
        Recent<TournamentDetailsTransaction>(GamePacketType.TournamentDetails),
        Recent<NewsTransaction>(GamePacketType.News),
        Recent<UserLeaderboardTransaction>(GamePacketType.UserLeaderboard),
        Recent<ActivityTransaction>(GamePacketType.Activity),
        Recent<FriendListTransaction>(GamePacketType.FriendList),
        Recent<EmojieTransaction>(GamePacketType.Emojie),
        Recent<MusicLibraryTransaction>(GamePacketType.MusicLibrary),
        Recent<TutorialSongsTransaction>(GamePacketType.TutorialSongs),
        Recent<GlobalConfigTransaction>(GamePacketType.GlobalConfig),
        Recent<MasteryMedalConfigTransaction>(GamePacketType.MasteryMedalConfig),
        Recent<BgmUrlTransaction>(GamePacketType.BgmUrl),
        Recent<LanguagesTransaction>(GamePacketType.Languages),
        Recent<LanguagesUpdatedTransaction>(GamePacketType.LanguagesUpdated),
        Recent<TutorialAndEventsTransaction>(GamePacketType.TutorialAndEvents),
        Recent<SongTabsTransaction>(GamePacketType.SongTabs),
        Recent<LobbySongsTransaction>(GamePacketType.LobbySongs),
        Recent<EventsInfoTransaction>(GamePacketType.EventsInfo),
        Recent<CommonLoginDataTransaction>(GamePacketType.CommonLoginData),
        Recent<UserEventProgressTransaction>(GamePacketType.UserEventProgress),
        Recent<UserEventRewardsTransaction>(GamePacketType.UserEventRewards),
        Recent<SongsCollectionTransaction>(GamePacketType.SongsCollection),
        Recent<TutorialSongsAnonymousTransaction>(GamePacketType.TutorialSongsAnonymous),
        Recent<PowerupsInfoTransaction>(GamePacketType.PowerupsInfo),
        Recent<SongsAnonymousTransaction>(GamePacketType.SongsAnonymous),
        Recent<LobbyRewardsTransaction>(GamePacketType.LobbyRewards),
        Recent<FriendsLeaderBoardDataTransaction>(GamePacketType.FriendsLeaderBoardData),
        Recent<SongMetaInformationTransaction>(GamePacketType.SongMetaInformation),
        Recent<SongPriceDetailsTransaction>(GamePacketType.SongPriceDetails),
        Recent<SongsTabsInfoTransaction>(GamePacketType.SongsTabsInfo),
        Recent<UserSongsProgressTransaction>(GamePacketType.UserSongsProgress),
        Recent<SongMenuCriteriaTransaction>(GamePacketType.SongMenuCriteria),
        Recent<LocalAdInfoTransaction>(GamePacketType.LocalAdInfo),
        Recent<ResultWatchAdRewardConfigTransaction>(GamePacketType.ResultWatchAdRewardConfig),

        // A known player signs in from the history; the generator refuses an unknown one.
        Kept<LoginTransaction>(GamePacketType.Login, nameof(SignInFetcher), fallback: "LoginResponseGenerator"),

        // Reads that are kept by what was asked for.
        Kept<JourneyTransaction>(GamePacketType.Journey, nameof(JourneyResponseFetcher)),
        Kept<DecoImagesTransaction>(GamePacketType.DecoImages, nameof(DecoRecentFetcher)),
        Kept<GamePlaySongTransaction>(GamePacketType.GamePlaySong, nameof(GamePlaySongResponseFetcher)),
        Kept<TilePatternTransaction>(GamePacketType.TilePattern, nameof(TilePatternResponseFetcher)),
        Kept<SongLeaderboardTransaction>(GamePacketType.SongLeaderboard, nameof(SongLeaderboardResponseFetcher)),
        Kept<FriendSongLeaderboardTransaction>(GamePacketType.FriendSongLeaderboard, nameof(SongLeaderboardResponseFetcher)),
        Kept<SongMasteryLeaderboardTransaction>(GamePacketType.SongMasteryLeaderboard, nameof(SongLeaderboardResponseFetcher)),
        Kept<ServerConfigTransaction>(GamePacketType.ServerConfig, nameof(ServerConfigFetcher), ConfigPatience),
        Matched<EventLeaderboardTransaction>(
            GamePacketType.EventLeaderboard, "eventId", typeof(string), "GenerateEventLeaderboardResponse"),
        Matched<EventRewardsTransaction>(GamePacketType.EventRewards, "eventId", typeof(string)),
        Matched<StoreTransaction>(GamePacketType.Store, "storeType", typeof(int)),

        // What the player earns and spends: worked out on the device, and never dropped from the queue.
        Computed<UpdateScoreTransaction>(GamePacketType.UpdateScore),
        Computed<JourneyCollectRewardTransaction>(GamePacketType.JourneyCollectReward),
        Computed<DeductDiamondsTransaction>(GamePacketType.DeductDiamonds),

        // What the player has seen done: it waits for the connection, however much does. Of some only the last choice matters.
        Promised<UpdateWishlistTransaction>(GamePacketType.UpdateWishlist),
        Promised<UpdateUserDetailsTransaction>(GamePacketType.UpdateUserDetails, onlyTheNewest: true),
        Promised<LikeSongTransaction>(GamePacketType.LikeSong),
        Promised<WatchedAdTransaction>(GamePacketType.WatchedAd),
        Promised<RewardUnlockedModeTransaction>(GamePacketType.RewardUnlockedMode),
        Promised<ClaimNotificationRewardTransaction>(GamePacketType.ClaimNotificationReward),
        Promised<UpdateEventProgressTransaction>(GamePacketType.UpdateEventProgress),
        Promised<UserNewPillTransaction>(GamePacketType.UserNewPill),
        Promised<UserEventInfoTransaction>(GamePacketType.UserEventInfo),
        Promised<UserFeedbackTransaction>(GamePacketType.UserFeedback),
        Promised<UpdateDecoImagesTransaction>(GamePacketType.UpdateDecoImages, onlyTheNewest: true),

        // Reports that wait as long as there is room. A medal follows from the scores, and is only confirmed.
        Queued<UpgradeSongMedalTransaction>(GamePacketType.UpgradeSongMedal),
        Queued<WatchAdFailedTransaction>(GamePacketType.WatchAdFailed),

        // Reports that are worth nothing later.
        Dropped<QuitGameTransaction>(GamePacketType.QuitGame),
        Dropped<UserSessionTransaction>(GamePacketType.UserSession),
        Dropped<UpdateInfoTransaction>(GamePacketType.UpdateInfo),
        Dropped<UpdateTopicsTransaction>(GamePacketType.UpdateTopics),
        Dropped<UserInstallsTransaction>(GamePacketType.UserInstalls),
        Dropped<IssueFileInfoTransaction>(GamePacketType.IssueFileInfo),
        Dropped<PotentialIssuesTransaction>(GamePacketType.PotentialIssues),
        Canned<GameNotificationTransaction>(
            GamePacketType.GameNotification, new GameNotificationResponse { gameNotificationDatas = [] }),
        Generated<PlaceholderNameTransaction>(GamePacketType.PlaceholderName, "CreatePlaceHolder"),

        // Purchases cannot begin without a connection, but one that was sent is settled when the line is back. So is a case: only
        // its answer says what was inside.
        Settled<PurchaseProductTransaction>(GamePacketType.PurchaseProduct),
        Settled<PurchaseStoreProductTransaction>(GamePacketType.PurchaseStoreProduct),
        Settled<UnlockSongTransaction>(GamePacketType.UnlockSong),
        Settled<OpenRewardTransaction>(GamePacketType.OpenReward),

        // What only the server may grant or know.
        Refused<UnlockRewardTransaction>(GamePacketType.UnlockReward),
        Refused<ClaimRewardTransaction>(GamePacketType.ClaimReward),
        Refused<TournamentBeginTransaction>(GamePacketType.TournamentBegin),
        Refused<TournamentLeaderboardTransaction>(GamePacketType.TournamentLeaderboard),
        Refused<ClaimTournamentRewardTransaction>(GamePacketType.ClaimTournamentReward),
        Refused<CollectEnergyTransaction>(GamePacketType.CollectEnergy),
        Refused<SearchUserTransaction>(GamePacketType.SearchUser),
        Refused<FriendRequestTransaction>(GamePacketType.FriendRequest),
        Refused<BragRequestTransaction>(GamePacketType.BragRequest),
        Refused<UpdateBoxCardsTransaction>(GamePacketType.UpdateBoxCards),
        Refused<FeaturedSongsRefreshTransaction>(GamePacketType.FeaturedSongsRefresh),
        Refused<CollectDailyDiamondsTransaction>(GamePacketType.CollectDailyDiamonds),
        Refused<VelmoraUrlTransaction>(GamePacketType.VelmoraSongUrl),
        Refused<ValidateWatchAdTransaction>(GamePacketType.ValidateWatchAd),
        Refused<RefreshedSongsTransaction>(GamePacketType.RefreshedSongs),
        Refused<ClaimEventRewardsTransaction>(GamePacketType.ClaimEventRewards),
        Refused<SongDetailsTransaction>(GamePacketType.SongDetails),
        Refused<CollectEventLeaderBoardRewardTransaction>(GamePacketType.CollectEventLeaderBoardReward),
        Refused<CollectLobbyRewardsTransaction>(GamePacketType.CollectLobbyRewards),
        Refused<JoinEventTransaction>(GamePacketType.JoinEvent),
        Refused<DeleteAccountTransaction>(GamePacketType.DeleteAccount),
        Refused<ResultWatchAdRewardTransaction>(GamePacketType.ResultWatchAdReward),
        Refused<ClaimResultWatchAdRewardTransaction>(GamePacketType.ClaimResultWatchAdReward),
        Refused<UserUploadedSongTransaction>(GamePacketType.UserUploadedSong),
        Refused<RemoveUserUploadedSongTransaction>(GamePacketType.RemoveUserUploadedSong),
        Refused<TestAPITransaction>(GamePacketType.TestAPI),
    ];

    /// <summary>
    /// The ID is the enum member's name, which PacketType parses back, so GamePacketType.Login
    /// becomes "Login". The other fields keep the defaults of Transaction, among them no queueing,
    /// not important and a timeout of -1.
    /// </summary>
    static T Define<T>(GamePacketType type) where T : Transaction, new() => new() { transactionID = type.ToString() };

    /// <summary>
    /// For answers that a fetcher finds in the history. The fallback names a method of the
    /// operator's generator; when it stays NoMethod and the operator holds no default answers,
    /// GetResponse returns null. Among the rows that call this directly, only Login gives a
    /// fallback and only ServerConfig a patience, of 10 seconds.
    /// </summary>
    static T Kept<T>(GamePacketType type, string fetcher, float patience = Transaction.DefaultTimeout,
        string fallback = ResponseOperator.NoMethod) where T : Transaction, new()
    {
        var transaction = Define<T>(type);
        (transaction.Operator.targetFetcher, transaction.Operator.targetMethod) = (fetcher, fallback);
        transaction.requestTimeoutTimer = patience;
        return transaction;
    }

    /// <summary>
    /// One fetcher serves these rows, given by its full type name. There is no fallback method, so
    /// an operator without default answers has only null to give when the history is empty.
    /// </summary>
    static T Recent<T>(GamePacketType type) where T : Transaction, new() => Kept<T>(type, typeof(RecentFetcher).FullName!);

    /// <summary>
    /// Leaves targetFetcher at the operator's default, ReleventResponseFetcher, and describes one
    /// request member in the attributes. The member's name is plain text, so renaming it in the
    /// request record needs the same change in the row; the compiler will not report a mismatch.
    /// </summary>
    static T Matched<T>(GamePacketType type, string member, Type kind, string fallback = ResponseOperator.NoMethod)
        where T : Transaction, new()
    {
        var transaction = Define<T>(type);
        // The type is stored as text too: typeof(int) becomes "System.Int32", so the Store row
        // ends up with storeType and System.Int32.
        transaction.attributes = [new RequestAttribute(member, kind.FullName!, isCrutial: true)];
        transaction.Operator.targetMethod = fallback;
        return transaction;
    }

    /// <summary>
    /// The method name is looked up in the generator's methodRegistry when an answer is asked for,
    /// not here. A name that is not registered raises no error while the table is built;
    /// GetResponse then returns null.
    /// </summary>
    static T Generated<T>(GamePacketType type, string method) where T : Transaction, new()
    {
        var transaction = Define<T>(type);
        transaction.isGeneratorOnly = true;
        transaction.Operator.targetMethod = method;
        return transaction;
    }

    /// <summary>
    /// Needs an operator whose generator registers a method under the text GetResponse, as that is
    /// the key for each row that uses this helper.
    /// </summary>
    static T Computed<T>(GamePacketType type) where T : Transaction, new()
    {
        var transaction = Generated<T>(type, "GetResponse");
        // The first flag lets the request wait for the connection, the second keeps it from being
        // dropped while it waits.
        transaction.isQueueable = transaction.isImportant = true;

        // A generator changes the stored balances, so it must not stand in for a server that may still answer.
        transaction.requestTimeoutTimer = float.PositiveInfinity;
        return transaction;
    }

    /// <summary>
    /// NoMethod makes the operator skip its generator and pick from defaultResponses. While the
    /// answer added here is the only entry, the pick is Next(1), which is 0, so the same object is
    /// handed out each time and a caller that changed it would change later answers too.
    /// </summary>
    static T Canned<T>(GamePacketType type, IBaseResponseDefination answer) where T : Transaction, new()
    {
        var transaction = Generated<T>(type, ResponseOperator.NoMethod);
        transaction.Operator.defaultResponses.Add(answer);
        return transaction;
    }

    static T Dropped<T>(GamePacketType type) where T : Transaction, new() => Canned<T>(type, new EmptyResponse());

    /// <summary>
    /// Refusal runs once for each row, so each operation holds a refusal object of its own.
    /// </summary>
    static T Refused<T>(GamePacketType type) where T : Transaction, new() => Canned<T>(type, ResponseOperator.Refusal());

    /// <summary>
    /// Answers offline as Refused does, but the infinite timer keeps the refusal from replacing a
    /// purchase answer that is merely slow. isQueueable stays false, which sets these operations
    /// apart from Promised ones.
    /// </summary>
    static T Settled<T>(GamePacketType type) where T : Transaction, new()
    {
        var transaction = Refused<T>(type);
        transaction.isImportant = true;
        transaction.requestTimeoutTimer = float.PositiveInfinity;
        return transaction;
    }

    /// <summary>
    /// Takes the empty answer of Dropped and lets the request wait. isImportant stays false, and
    /// that is the difference from Promised: these reports may give way when room runs out.
    /// </summary>
    static T Queued<T>(GamePacketType type) where T : Transaction, new()
    {
        var transaction = Dropped<T>(type);
        transaction.isQueueable = true;
        return transaction;
    }

    /// <summary>
    /// onlyTheNewest becomes isStackable: true for UpdateUserDetails and UpdateDecoImages, where
    /// the last choice is the one that matters, and false for rows such as LikeSong, where each
    /// request counts. The canned answer changes no stored balance, and the timeout stays at -1,
    /// unlike in Computed.
    /// </summary>
    static T Promised<T>(GamePacketType type, bool onlyTheNewest = false) where T : Transaction, new()
    {
        var transaction = Queued<T>(type);
        transaction.isImportant = true;
        transaction.isStackable = onlyTheNewest;
        return transaction;
    }
}
