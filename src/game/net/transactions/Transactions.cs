using Lyr.LiveEvents;
using Lyr.Net.Transactions;
using Quillon;

// One class for each operation, in the order of their numbers: its request, its answer and its operator.

public sealed class LoginTransaction
    : BaseTransactionDefination<LoginRequest, LoginResponse, LoginResponseOperator, LoginTransaction>;
/// <summary>
/// The answer is the UserDetails record itself. The table serves the last stored one offline, and
/// changes to it go out through UpdateUserDetailsTransaction, which has an answer type of its own.
/// </summary>
public sealed class UserProfileTransaction
    : BaseTransactionDefination<UserProfileRequest, UserDetails, UserDetailsOperator, UserProfileTransaction>;
public sealed class SongsTransaction
    : BaseTransactionDefination<SongsRequest, SongsResponse, SongsresponseOperator, SongsTransaction>;
public sealed class BoxesTransaction
    : BaseTransactionDefination<BoxesRequest, BoxesResponse, BoxesResponseOperator, BoxesTransaction>;
public sealed class CurrentRewardTransaction : BaseTransactionDefination<
    CurrentRewardRequest, CurrentRewardResponse,
    CurrentRewardResponseOperator, CurrentRewardTransaction>;
/// <summary>
/// Refused offline at once, with the default timeout. OpenRewardTransaction is refused too but
/// waits without limit for a live answer, so the two must not be given the same row by analogy.
/// </summary>
public sealed class UnlockRewardTransaction
    : BaseTransactionDefination<RewardUnlockRequest, RewardUnlockResponse, RewardUnlockResponseOperator, UnlockRewardTransaction>;
/// <summary>
/// What was inside is known only from the server's answer. That is why the table marks it important
/// and gives it an infinite timer, while the offline answer remains a refusal.
/// </summary>
public sealed class OpenRewardTransaction
    : BaseTransactionDefination<OpenRewardReqest, OpenRewardResponse, OpenRewardResponseOperator, OpenRewardTransaction>;
public sealed class ClaimRewardTransaction
    : BaseTransactionDefination<ClaimRewardRequest, ClaimRewardResponse, ClaimrewardresponseOperator, ClaimRewardTransaction>;
public sealed class UserWishlistTransaction
    : BaseTransactionDefination<UserWishlistRequest, UserWishlistResponse, UserWishlistResponseOperator, UserWishlistTransaction>;
public sealed class UpdateWishlistTransaction : BaseTransactionDefination<
    UpdateuserWishlistRequest, UpdateWishlistResponse,
    UpdateWishlistResponseOperator, UpdateWishlistTransaction>;
/// <summary>
/// The operator's generator must register GetResponse, which works out the answer on the device
/// from the request text. It may change stored balances, so the table sets an infinite timer to
/// keep it from running beside a slow server.
/// </summary>
public sealed class UpdateScoreTransaction
    : BaseTransactionDefination<UpdateScoreRequest, UpdateScoreResponse, UpdateScoreResponseOperator, UpdateScoreTransaction>;
/// <summary>
/// Stored answers are chosen by JourneyResponseFetcher, since the last journey answer may belong to
/// another request than the present one. No generator method is named as a fallback.
/// </summary>
public sealed class JourneyTransaction
    : BaseTransactionDefination<JourneyRequest, JourneyResponse, JourneyresponseOperator, JourneyTransaction>;
/// <summary>
/// Worked out on the device like a score, and kept in the queue as important. The plain
/// JourneyTransaction only reads, so it has neither flag.
/// </summary>
public sealed class JourneyCollectRewardTransaction : BaseTransactionDefination<
    JourneyRewardCollectRequest, JourneyRewardCollectResponse,
    JourneyRewardCollectResponseOperator, JourneyCollectRewardTransaction>;
/// <summary>
/// Despite the Start in its record names, the table treats this as a read and repeats the last
/// answer. Entering a tournament is TournamentBeginTransaction, which is refused offline.
/// </summary>
public sealed class TournamentDetailsTransaction : BaseTransactionDefination<
    TournamentStartRequest, TournmentStartResponse,
    TournmentStartResponseOperator, TournamentDetailsTransaction>;
public sealed class TournamentBeginTransaction : BaseTransactionDefination<
    TournamentBeginRequest, TournamentBeginResponse,
    TournamentBeginResponseOperator, TournamentBeginTransaction>;
/// <summary>
/// Shares SongLeaderboardResponseFetcher with the friends' and the mastery leaderboards, though the
/// three have different request and answer types. A change to that fetcher has to suit all three.
/// </summary>
public sealed class SongLeaderboardTransaction : BaseTransactionDefination<
    SongLeaderboardRequest, SongLeaderboardResponse,
    SongLeaderboardResponseOperator, SongLeaderboardTransaction>;
/// <summary>
/// Unlike the song and user leaderboards, this one is refused offline and is not answered from the
/// history.
/// </summary>
public sealed class TournamentLeaderboardTransaction : BaseTransactionDefination<
    TournamentPlayerLeaderboardRequest, TournamentPlayerLeaderboardResponse,
    TournamentPlayerLeaderboardResponseOperator, TournamentLeaderboardTransaction>;
public sealed class ClaimTournamentRewardTransaction : BaseTransactionDefination<
    ClaimTournamentRewardRequest, ClaimTournamentRewardResponse,
    ClaimTournamentRewardResponseOperator, ClaimTournamentRewardTransaction>;
public sealed class CollectEnergyTransaction : BaseTransactionDefination<
    CollectEnergyRequest, CollectEnergyResponse,
    CollectenergyresponseOperator, CollectEnergyTransaction>;
public sealed class NewsTransaction : BaseTransactionDefination<NewsRequest, NewsResponse, NewsResponseOperator, NewsTransaction>;
/// <summary>
/// The records are named for a global leaderboard, while the ID is "UserLeaderboard". Searches by
/// ID must use the latter.
/// </summary>
public sealed class UserLeaderboardTransaction : BaseTransactionDefination<
    GloballeaderboardRequest, GlobalLeadboardResponse,
    GlobalLeadboardResponseOperator, UserLeaderboardTransaction>;
public sealed class SearchUserTransaction
    : BaseTransactionDefination<SearchUserRequest, SearchUserResponse, SearchUserResponseOperator, SearchUserTransaction>;
/// <summary>
/// Refused offline, because only the server can pass a request on to another player. The friend
/// list and the activity, which are reads, still show their last answers.
/// </summary>
public sealed class FriendRequestTransaction
    : BaseTransactionDefination<AddFriendRequest, FriendsDataResponse, FriendsDataResponseOperator, FriendRequestTransaction>;
/// <summary>
/// The request's name suggests an addition, but the table handles the operation as a read and
/// serves the most recent answer.
/// </summary>
public sealed class ActivityTransaction
    : BaseTransactionDefination<AddFriendsActivityRequest, ActivityResponse, ActivityResponseOperator, ActivityTransaction>;
public sealed class FriendListTransaction
    : BaseTransactionDefination<FriendListRequest, FriendsListResponse, FriendsListResponseOperator, FriendListTransaction>;
public sealed class BragRequestTransaction
    : BaseTransactionDefination<BragFriendRequest, BragFriendResponse, BragFriendResponseOperator, BragRequestTransaction>;
public sealed class EmojieTransaction
    : BaseTransactionDefination<EmojiesRequest, EmojieResponse, EmojieResponseOperator, EmojieTransaction>;
public sealed class FriendSongLeaderboardTransaction : BaseTransactionDefination<
    FriendsSongLeaderboardRequest, FriendsSongLeaderboardResponse,
    FriendsSongLeaderboardResponseOperator, FriendSongLeaderboardTransaction>;
/// <summary>
/// The deduction is computed by the generator and queued as important, so that spending done
/// offline still reaches the server. With the infinite timer a slow answer does not lead to a
/// second deduction on the device.
/// </summary>
public sealed class DeductDiamondsTransaction : BaseTransactionDefination<
    DeductDiamondsRequest, DeductDiamondsResponse,
    DeductDiamondsResponseOperator, DeductDiamondsTransaction>;
public sealed class UpdateBoxCardsTransaction : BaseTransactionDefination<
    UpdateBoxRequest, UpdateRewardCardsResponse,
    UpdaterewardcardsresponseOperator, UpdateBoxCardsTransaction>;
/// <summary>
/// Has the same request, answer and operator types as FeaturedSongsRefreshTransaction. Each
/// definition creates its own operator, so the RecentFetcher set here does not touch the other one,
/// which the table refuses offline.
/// </summary>
public sealed class MusicLibraryTransaction
    : BaseTransactionDefination<MusicLibraryRequest, MusicLibraryResponse, MusicLibraryResponseOperator, MusicLibraryTransaction>;
/// <summary>
/// A refresh asks for something new, so the stored library is no substitute and the row is Refused.
/// Only the class and the ID tell it from MusicLibraryTransaction.
/// </summary>
public sealed class FeaturedSongsRefreshTransaction : BaseTransactionDefination<
    MusicLibraryRequest, MusicLibraryResponse,
    MusicLibraryResponseOperator, FeaturedSongsRefreshTransaction>;
/// <summary>
/// Cannot begin offline, and is not queueable. Once sent it is important and has no time limit, so
/// a late answer can still settle the purchase.
/// </summary>
public sealed class PurchaseProductTransaction : BaseTransactionDefination<
    PurchaseProductRequest, PurchaseProductResponse,
    PurchaseProductResponseOperator, PurchaseProductTransaction>;
public sealed class TutorialSongsTransaction : BaseTransactionDefination<
    TutorialSongsRequest, TutorialSongResponse,
    TutorialSongResponseOperator, TutorialSongsTransaction>;
public sealed class GlobalConfigTransaction
    : BaseTransactionDefination<GlobalConfigRequest, GlobalConfigResponse, GlobalConfigResponseOperator, GlobalConfigTransaction>;
public sealed class MasteryMedalConfigTransaction : BaseTransactionDefination<
    SongMasteryMedalConfigRequest, SongMasteryMedalConfigResponse,
    SongMasteryMedalConfigResponseOperator, MasteryMedalConfigTransaction>;
public sealed class SongMasteryLeaderboardTransaction : BaseTransactionDefination<
    SongMasteryLeaderboardRequest, SongMasteryLeaderboardResponse,
    SongMasteryLeaderboardResponseOperator, SongMasteryLeaderboardTransaction>;
/// <summary>
/// Queueable but not important: the medal follows from the scores, which are kept separately by
/// UpdateScoreTransaction, so losing this report loses no progress.
/// </summary>
public sealed class UpgradeSongMedalTransaction : BaseTransactionDefination<
    UpgradeSongMedalRequest, UpgradeSongMedalResponse,
    UpgradeSongMedalResponseOperator, UpgradeSongMedalTransaction>;
public sealed class CollectDailyDiamondsTransaction : BaseTransactionDefination<
    CollectDailyDiamonds, DailyDiamondsResponse,
    DailyDiamondsResponseOperator, CollectDailyDiamondsTransaction>;
public sealed class QuitGameTransaction
    : BaseTransactionDefination<QuitGameRequest, QuitGameResponse, QuitResponseOperator, QuitGameTransaction>;
/// <summary>
/// The ID is "VelmoraSongUrl", which differs from the class name. Though its answer concerns an
/// address, it posts a request record and does not use the address base class.
/// </summary>
public sealed class VelmoraUrlTransaction : BaseTransactionDefination<
    VelmoraSongUrlRequest, VelmoraSongUrlResponse,
    VelmoraSongUrlResponseOperator, VelmoraUrlTransaction>;
/// <summary>
/// Its offline answer is a GameNotificationResponse with an empty list, not an EmptyResponse. Code
/// that walks through gameNotificationDatas therefore finds zero entries.
/// </summary>
public sealed class GameNotificationTransaction : BaseTransactionDefination<
    GameNotificationRequest, GameNotificationResponse,
    GameNotificationResponseOperator, GameNotificationTransaction>;
/// <summary>
/// Promised, while ClaimRewardTransaction and ClaimTournamentRewardTransaction are refused. This
/// claim waits for the connection and its caller gets an empty answer meanwhile.
/// </summary>
public sealed class ClaimNotificationRewardTransaction : BaseTransactionDefination<
    ClaimNotificationRewardRequest, ClaimNotificationRewardResponse,
    ClaimNotificationRewardResponseOperator, ClaimNotificationRewardTransaction>;
public sealed class UserSessionTransaction
    : BaseTransactionDefination<UserSessionRequest, EmptyResponse, EmptyResponseOperator, UserSessionTransaction>;
/// <summary>
/// One of the two operations with isStackable set: with two changes waiting, the later one is the
/// choice that matters. Its operator type is shared with others, but the object is its own.
/// </summary>
public sealed class UpdateUserDetailsTransaction
    : BaseTransactionDefination<UpdateUserDetailsRequest, EmptyResponse, EmptyResponseOperator, UpdateUserDetailsTransaction>;
public sealed class BgmUrlTransaction
    : BaseTransactionDefination<BGMRequest, BGMResponce, BGMResponceOperator, BgmUrlTransaction>;
/// <summary>
/// The generator's CreatePlaceHolder method makes the name, so no server answer is needed. It has
/// no queue flags and keeps the default timeout.
/// </summary>
public sealed class PlaceholderNameTransaction : BaseTransactionDefination<
    PlaceHolderNameRequest, PlaceHolderNameResponse,
    PlaceHolderNameResponseOperator, PlaceholderNameTransaction>;
public sealed class LikeSongTransaction
    : BaseTransactionDefination<LikeSongRequest, LikeSongResponse, LikeSongResponseOperator, LikeSongTransaction>;
public sealed class UnlockSongTransaction
    : BaseTransactionDefination<UnlockSongRequest, UnlockSongResponse, UnlockSongResponseOperator, UnlockSongTransaction>;
public sealed class LanguagesTransaction
    : BaseTransactionDefination<LanguageRequest, LanguageResponce, LanguageresponceOperator, LanguagesTransaction>;
/// <summary>
/// Sends the same LanguageRequest as LanguagesTransaction but expects a different answer record and
/// has a different operator, so a stored answer of one does not fit the other.
/// </summary>
public sealed class LanguagesUpdatedTransaction
    : BaseTransactionDefination<LanguageRequest, NewLanguageResponce, NewLanguageresponceOperator, LanguagesUpdatedTransaction>;
public sealed class TutorialAndEventsTransaction : BaseTransactionDefination<
    TutorialAndEventsRequest, TutorialAndEventsMetaResponse,
    TutorialAndEventsMetaResponseOperator, TutorialAndEventsTransaction>;
public sealed class SongTabsTransaction
    : BaseTransactionDefination<SongTabsRequest, SongTabsResponse, SongTabsOperator, SongTabsTransaction>;
/// <summary>
/// Three operations send UserWatchAdRequest and differ in policy: this one is refused offline,
/// WatchedAdTransaction is promised, and WatchAdFailedTransaction is queued only while there is
/// room. A change to the record affects all three.
/// </summary>
public sealed class ValidateWatchAdTransaction
    : BaseTransactionDefination<UserWatchAdRequest, UserWatchAdResponse, ValidateWatchAdOperator, ValidateWatchAdTransaction>;
public sealed class WatchedAdTransaction
    : BaseTransactionDefination<UserWatchAdRequest, EmptyResponse, EmptyResponseOperator, WatchedAdTransaction>;
/// <summary>
/// Answers come from the history through DecoRecentFetcher and not the general RecentFetcher.
/// UpdateDecoImagesTransaction is the matching write, where only the newest waiting request
/// matters.
/// </summary>
public sealed class DecoImagesTransaction
    : BaseTransactionDefination<DecoImagesRequest, DecoResponse, DecoImagesResponseOperator, DecoImagesTransaction>;
public sealed class UpdateDecoImagesTransaction
    : BaseTransactionDefination<DecoUpdateRequest, EmptyResponse, EmptyResponseOperator, UpdateDecoImagesTransaction>;
public sealed class RewardUnlockedModeTransaction : BaseTransactionDefination<
    RewardUnlockedModeRequest, RewardUnlockedModeResponse,
    RewardUnlockedModeResponseOperator, RewardUnlockedModeTransaction>;
public sealed class LobbySongsTransaction
    : BaseTransactionDefination<LobbySongsRequest, LobbySongsResponse, LobbySongsResponseOperator, LobbySongsTransaction>;
/// <summary>
/// The history is searched by eventId first. Only if nothing fits does
/// GenerateEventLeaderboardResponse make an answer, a fallback that the other two matched
/// operations lack.
/// </summary>
public sealed class EventLeaderboardTransaction : BaseTransactionDefination<
    EventLeaderboardRequest, EventLeaderboardResponse,
    EventLeaderboardResponseOperator, EventLeaderboardTransaction>;
/// <summary>
/// EmptyResponseOperator is enough here although the answer is not an EmptyResponse: the row names
/// only a fetcher, and the operator has no generator method to call.
/// </summary>
public sealed class EventsInfoTransaction
    : BaseTransactionDefination<EventsInfoRequest, GetAllLiveEventsDataResponse, EmptyResponseOperator, EventsInfoTransaction>;
public sealed class UpdateInfoTransaction
    : BaseTransactionDefination<UpdateInfoRequest, UpdateInfoResponse, UpdateInfoResponseOperator, UpdateInfoTransaction>;
public sealed class CommonLoginDataTransaction
    : BaseTransactionDefination<CommonLoginRequest, CommonLoginResponse, EmptyResponseOperator, CommonLoginDataTransaction>;
/// <summary>
/// Needs an eventId in the request, as the table matches stored answers by that name.
/// UserEventRewardsTransaction is a separate read that takes the most recent answer without such a
/// match.
/// </summary>
public sealed class EventRewardsTransaction
    : BaseTransactionDefination<EventRewardsRequest, EventRewardsResponse, EventRewardsResponseOperator, EventRewardsTransaction>;
/// <summary>
/// Shares EventProgressResponse with UserEventProgressTransaction, but this one writes and is
/// promised, while the other reads the last stored answer. A change to the answer record reaches
/// both.
/// </summary>
public sealed class UpdateEventProgressTransaction : BaseTransactionDefination<
    PostProgressRequest, EventProgressResponse,
    UpdateEventProgressResponseOperator, UpdateEventProgressTransaction>;
/// <summary>
/// Stored answers are matched by the request's storeType, declared as an int, so a stored page of
/// one store type is not meant to stand in for another.
/// </summary>
public sealed class StoreTransaction
    : BaseTransactionDefination<StoreRequest, StoreResponse, EmptyResponseOperator, StoreTransaction>;
public sealed class PurchaseStoreProductTransaction : BaseTransactionDefination<
    StorePurchaseProductRequest, StorePurchaseProductResponse,
    StorePurchaseProductResponseOperator, PurchaseStoreProductTransaction>;
public sealed class RefreshedSongsTransaction
    : BaseTransactionDefination<RefreshSongRequest, RefreshSongResponse, RefreshSongResponseOperator, RefreshedSongsTransaction>;
public sealed class ClaimEventRewardsTransaction : BaseTransactionDefination<
    ClaimPendingRewardsRequest, ClaimPendingRewardsResponse,
    ClaimPendingRewardsResponseOperator, ClaimEventRewardsTransaction>;
public sealed class UserEventProgressTransaction : BaseTransactionDefination<
    EventProgressRequest, EventProgressResponse,
    EventProgressResponseOperator, UserEventProgressTransaction>;
public sealed class UserNewPillTransaction
    : BaseTransactionDefination<UserNewPillRequest, UserNewPillResponse, UserNewPillResponseOperator, UserNewPillTransaction>;
public sealed class UserEventRewardsTransaction : BaseTransactionDefination<
    UserEventRewardsRequest, UserEventRewardsResponse,
    UserEventRewardsResponseOperator, UserEventRewardsTransaction>;
/// <summary>
/// A read that is refused offline all the same, unlike GamePlaySongTransaction, whose answers a
/// fetcher of its own finds in the history.
/// </summary>
public sealed class SongDetailsTransaction
    : BaseTransactionDefination<SongsDetailRequest, SongsDetailResponse, SongsDetailResponseOperator, SongDetailsTransaction>;
public sealed class SongsCollectionTransaction : BaseTransactionDefination<
    SongsCollectionRequest, SongsCollectionResponse,
    SongsCollectionResponseOperator, SongsCollectionTransaction>;
public sealed class TutorialSongsAnonymousTransaction : BaseTransactionDefination<
    TutorialSongsAnonymousRequest, TutorialSongsAnonymousResponse,
    EmptyResponseOperator, TutorialSongsAnonymousTransaction>;
public sealed class GamePlaySongTransaction
    : BaseTransactionDefination<GamePlaySongRequest, GamePlaySongResponse, GamePlaySongResponseOperator, GamePlaySongTransaction>;
/// <summary>
/// Named like a read, but the table promises it: the request waits as important and the caller gets
/// an empty answer at once.
/// </summary>
public sealed class UserEventInfoTransaction
    : BaseTransactionDefination<UserEventsInfoRequest, UserEventsInfoResponse, EmptyResponseOperator, UserEventInfoTransaction>;
public sealed class CollectEventLeaderBoardRewardTransaction : BaseTransactionDefination<
    CollectEventLeaderBoardReward, CollectEventLeaderBoardRewardResponse,
    CollectEventLeaderBoardRewardResponseOperator, CollectEventLeaderBoardRewardTransaction>;
public sealed class PowerupsInfoTransaction
    : BaseTransactionDefination<PowerupsInfoRequest, PowerupsInfoResponse, PowerupsInfoResponseOperator, PowerupsInfoTransaction>;
public sealed class SongsAnonymousTransaction : BaseTransactionDefination<
    SongsAnonymousTutorialRequest, SongsAnonymousResponse,
    SongsAnnonymousResponseOperator, SongsAnonymousTransaction>;
public sealed class UpdateTopicsTransaction
    : BaseTransactionDefination<UpdateTopicsRequest, UpdateTopicsResponse, UpdateTopicsResponseOperator, UpdateTopicsTransaction>;
public sealed class UserInstallsTransaction
    : BaseTransactionDefination<UserInstallsRequest, UserInstallsResponse, UserInstallsResponseOperator, UserInstallsTransaction>;
/// <summary>
/// Reading the lobby rewards repeats the last answer; collecting them is the next operation and is
/// refused, so a reward may be shown offline but not taken.
/// </summary>
public sealed class LobbyRewardsTransaction
    : BaseTransactionDefination<LobbyRewardsRequest, LobbyRewardsResponse, LobbyRewardsResponseOperator, LobbyRewardsTransaction>;
public sealed class CollectLobbyRewardsTransaction : BaseTransactionDefination<
    CollectLobbyRewardsRequest, CollectLobbyRewardsResponse,
    CollectLobbyRewardsResponseOperator, CollectLobbyRewardsTransaction>;
/// <summary>
/// Built on the address base class: RequestType is string and IsQueueable is false whatever the
/// field says. Its row gives a patience of 10 seconds, after which the stored configuration starts
/// the game.
/// </summary>
public sealed class ServerConfigTransaction
    : BaseURLTransactionDefination<ServerConfig, ServerConfigOperator, ServerConfigTransaction>;
/// <summary>
/// The other address operation here, with the same limits on queueing. It keeps the default timeout
/// and has its own fetcher, as the answer depends on which pattern was asked for.
/// </summary>
public sealed class TilePatternTransaction
    : BaseURLTransactionDefination<TilePattern, TilePatternResponseOperator, TilePatternTransaction>;
public sealed class JoinEventTransaction
    : BaseTransactionDefination<JoinEventRequest, JoinEventResponse, JoinEventResponseOperator, JoinEventTransaction>;
/// <summary>
/// Posts a request record and does not use the delete base class. It is refused offline and not
/// queued, so an account is not deleted later by a request that was left waiting.
/// </summary>
public sealed class DeleteAccountTransaction : BaseTransactionDefination<
    DeleteAccountRequest, DeleteAccountResponse,
    DeleteAccountResponseOperator, DeleteAccountTransaction>;
public sealed class FriendsLeaderBoardDataTransaction : BaseTransactionDefination<
    FriendsLeaderBoardRequest, FriendsLeaderBoardResponse,
    FriendsLeaderBoardResponseOperator, FriendsLeaderBoardDataTransaction>;
public sealed class SongMetaInformationTransaction : BaseTransactionDefination<
    SongCollectionMetaRequest, SongCollectionMetaResponse,
    SongCollectionMetaResponseOperator, SongMetaInformationTransaction>;
public sealed class SongPriceDetailsTransaction : BaseTransactionDefination<
    SongsPriceDetailsRequest, SongsPriceDetailsResponse,
    SongsPriceDetailsResponseOperator, SongPriceDetailsTransaction>;
/// <summary>
/// Not to be confused with SongTabsTransaction, which has other records and another ID. Both serve
/// their last answer offline.
/// </summary>
public sealed class SongsTabsInfoTransaction
    : BaseTransactionDefination<SongsTabRequest, SongsTabResponse, SongsTabsInfoResponseOperator, SongsTabsInfoTransaction>;
public sealed class UserSongsProgressTransaction : BaseTransactionDefination<
    UserSongsProgressRequest, UserSongsProgressResponse,
    UserSongsProgressResponseOperator, UserSongsProgressTransaction>;
/// <summary>
/// Promised, so the text a player wrote waits for the connection as important, while the two issue
/// reports below are dropped.
/// </summary>
public sealed class UserFeedbackTransaction
    : BaseTransactionDefination<UserFeedbackRequest, UserFeedbackResponse, UserFeedbackResponseOperator, UserFeedbackTransaction>;
public sealed class SongMenuCriteriaTransaction : BaseTransactionDefination<
    SongMenuCriteriaRequest, SongMenuCriteriaResponse,
    SongMenuCriteriaResponseOperator, SongMenuCriteriaTransaction>;
public sealed class LocalAdInfoTransaction
    : BaseTransactionDefination<LocalAdInfoRequest, LocalAdInfoResponse, LocalAdInfoResponseOperator, LocalAdInfoTransaction>;
public sealed class IssueFileInfoTransaction
    : BaseTransactionDefination<IssueLogFileRequest, EmptyResponse, EmptyResponseOperator, IssueFileInfoTransaction>;
public sealed class PotentialIssuesTransaction
    : BaseTransactionDefination<IssuesInfoReq, EmptyResponse, EmptyResponseOperator, PotentialIssuesTransaction>;
public sealed class WatchAdFailedTransaction
    : BaseTransactionDefination<UserWatchAdRequest, EmptyResponse, WatchAdFailedOperator, WatchAdFailedTransaction>;
/// <summary>
/// Only this read of the settings works offline, from the last answer. The two operations that
/// follow grant and claim the reward, and both are refused.
/// </summary>
public sealed class ResultWatchAdRewardConfigTransaction : BaseTransactionDefination<
    ResultWatchAdRewardConfigRequest, ResultWatchAdRewardConfigResponse,
    ResultWatchAdRewardConfigResponseOperator, ResultWatchAdRewardConfigTransaction>;
public sealed class ResultWatchAdRewardTransaction : BaseTransactionDefination<
    ResultWatchAdRewardRequest, ResultWatchAdRewardResponse,
    ResultWatchAdRewardResponseOperator, ResultWatchAdRewardTransaction>;
public sealed class ClaimResultWatchAdRewardTransaction : BaseTransactionDefination<
    ClaimResultWatchAdRewardRequest, ClaimResultWatchAdRewardResponse,
    ClaimResultWatchAdRewardResponseOperator, ClaimResultWatchAdRewardTransaction>;
public sealed class UserUploadedSongTransaction : BaseTransactionDefination<
    UserUploadedSongsRequest, UserUploadedSongsResponse,
    UserUploadedSongsResponseOperator, UserUploadedSongTransaction>;
public sealed class RemoveUserUploadedSongTransaction : BaseTransactionDefination<
    RemoveUserUploadedSongsRequest, RemoveUserUploadedSongsResponse,
    RemoveUserUploadedSongsResponseOperator, RemoveUserUploadedSongTransaction>;
/// <summary>
/// Refused offline like the other operations that only the server can answer, and never taken from
/// the history.
/// </summary>
public sealed class TestAPITransaction
    : BaseTransactionDefination<TestAPIRequest, TestAPIResponse, TestAPIResponseOperator, TestAPITransaction>;
