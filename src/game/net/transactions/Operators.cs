/*
 * Pairs each operator class with the record type it answers with; the classes have no bodies, so
 * their behaviour comes from the generic base. The first type argument is the class itself and the
 * second is the record, which lets the base work with both types at compile time. As each class
 * closes the base over its own name, no two have the same base type, even where they share a
 * record. When adding one by copying a line, change the first argument too: the language does not
 * demand that it match the class being declared. There is no namespace here, so the full name of
 * each class is its bare name.
 */
using Lyr.LiveEvents;
using Lyr.Net.Transactions;
using Quillon;

// The operators that only hand out canned answers. Those that compute theirs are in offline/generators.

public sealed class UserDetailsOperator : BaseResponseOperatorDefination<UserDetailsOperator, UserDetails>;
/// <summary>
/// The small r in "response" is part of the name. C# and lookups by type name are case-sensitive,
/// so SongsResponseOperator would not find this class.
/// </summary>
public sealed class SongsresponseOperator : BaseResponseOperatorDefination<SongsresponseOperator, SongsResponse>;
public sealed class BoxesResponseOperator : BaseResponseOperatorDefination<BoxesResponseOperator, BoxesResponse>;
/// <summary>
/// OfflineWebRequest sends the same record type for the CurrentReward key, so a change to the
/// members of CurrentRewardResponse also alters the JSON of the Local data mode.
/// </summary>
public sealed class CurrentRewardResponseOperator
    : BaseResponseOperatorDefination<CurrentRewardResponseOperator, CurrentRewardResponse>;
/// <summary>
/// Not to be confused with RewardUnlockedModeResponseOperator, which has a record type of its own;
/// the two names differ only in the middle.
/// </summary>
public sealed class RewardUnlockResponseOperator
    : BaseResponseOperatorDefination<RewardUnlockResponseOperator, RewardUnlockResponse>;
public sealed class OpenRewardResponseOperator : BaseResponseOperatorDefination<OpenRewardResponseOperator, OpenRewardResponse>;
public sealed class ClaimrewardresponseOperator
    : BaseResponseOperatorDefination<ClaimrewardresponseOperator, ClaimRewardResponse>;
public sealed class UserWishlistResponseOperator
    : BaseResponseOperatorDefination<UserWishlistResponseOperator, UserWishlistResponse>;
public sealed class UpdateWishlistResponseOperator
    : BaseResponseOperatorDefination<UpdateWishlistResponseOperator, UpdateWishlistResponse>;
/// <summary>
/// JourneyResponse is also what the Local data mode answers with, there with an empty journeyList
/// by default. Code that reads the record should therefore cope with a list of no entries.
/// </summary>
public sealed class JourneyresponseOperator : BaseResponseOperatorDefination<JourneyresponseOperator, JourneyResponse>;
/// <summary>
/// Spelled Tournment, in the record as well, so a text search for "Tournament" finds the begin,
/// leaderboard and claim operators but passes over this one.
/// </summary>
public sealed class TournmentStartResponseOperator
    : BaseResponseOperatorDefination<TournmentStartResponseOperator, TournmentStartResponse>;
public sealed class TournamentBeginResponseOperator
    : BaseResponseOperatorDefination<TournamentBeginResponseOperator, TournamentBeginResponse>;
public sealed class SongLeaderboardResponseOperator
    : BaseResponseOperatorDefination<SongLeaderboardResponseOperator, SongLeaderboardResponse>;
public sealed class TournamentPlayerLeaderboardResponseOperator
    : BaseResponseOperatorDefination<TournamentPlayerLeaderboardResponseOperator, TournamentPlayerLeaderboardResponse>;
public sealed class ClaimTournamentRewardResponseOperator
    : BaseResponseOperatorDefination<ClaimTournamentRewardResponseOperator, ClaimTournamentRewardResponse>;
public sealed class CollectenergyresponseOperator
    : BaseResponseOperatorDefination<CollectenergyresponseOperator, CollectEnergyResponse>;
public sealed class NewsResponseOperator : BaseResponseOperatorDefination<NewsResponseOperator, NewsResponse>;
/// <summary>
/// Spelled Leadboard, without the "er". A search for "Leaderboard" misses this class and its
/// record, so search for both before changing what leaderboards have in common.
/// </summary>
public sealed class GlobalLeadboardResponseOperator
    : BaseResponseOperatorDefination<GlobalLeadboardResponseOperator, GlobalLeadboardResponse>;
public sealed class SearchUserResponseOperator : BaseResponseOperatorDefination<SearchUserResponseOperator, SearchUserResponse>;
public sealed class FriendsDataResponseOperator
    : BaseResponseOperatorDefination<FriendsDataResponseOperator, FriendsDataResponse>;
public sealed class ActivityResponseOperator : BaseResponseOperatorDefination<ActivityResponseOperator, ActivityResponse>;
public sealed class FriendsListResponseOperator
    : BaseResponseOperatorDefination<FriendsListResponseOperator, FriendsListResponse>;
public sealed class BragFriendResponseOperator : BaseResponseOperatorDefination<BragFriendResponseOperator, BragFriendResponse>;
public sealed class EmojieResponseOperator : BaseResponseOperatorDefination<EmojieResponseOperator, EmojieResponse>;
/// <summary>
/// Here the b of Leaderboard is small, while FriendsLeaderBoardResponseOperator has a capital one.
/// They are separate operators with separate records, and a case-sensitive search finds only one of
/// them.
/// </summary>
public sealed class FriendsSongLeaderboardResponseOperator
    : BaseResponseOperatorDefination<FriendsSongLeaderboardResponseOperator, FriendsSongLeaderboardResponse>;
public sealed class UpdaterewardcardsresponseOperator
    : BaseResponseOperatorDefination<UpdaterewardcardsresponseOperator, UpdateRewardCardsResponse>;
public sealed class MusicLibraryResponseOperator
    : BaseResponseOperatorDefination<MusicLibraryResponseOperator, MusicLibraryResponse>;
/// <summary>
/// StorePurchaseProductResponseOperator is a second purchase operator with its own record type, so
/// a change meant for purchases in general has to look at both.
/// </summary>
public sealed class PurchaseProductResponseOperator
    : BaseResponseOperatorDefination<PurchaseProductResponseOperator, PurchaseProductResponse>;
public sealed class TutorialSongResponseOperator
    : BaseResponseOperatorDefination<TutorialSongResponseOperator, TutorialSongResponse>;
public sealed class GlobalConfigResponseOperator
    : BaseResponseOperatorDefination<GlobalConfigResponseOperator, GlobalConfigResponse>;
public sealed class SongMasteryMedalConfigResponseOperator
    : BaseResponseOperatorDefination<SongMasteryMedalConfigResponseOperator, SongMasteryMedalConfigResponse>;
public sealed class SongMasteryLeaderboardResponseOperator
    : BaseResponseOperatorDefination<SongMasteryLeaderboardResponseOperator, SongMasteryLeaderboardResponse>;
public sealed class UpgradeSongMedalResponseOperator
    : BaseResponseOperatorDefination<UpgradeSongMedalResponseOperator, UpgradeSongMedalResponse>;
public sealed class DailyDiamondsResponseOperator
    : BaseResponseOperatorDefination<DailyDiamondsResponseOperator, DailyDiamondsResponse>;
/// <summary>
/// The record is QuitGameResponse, not QuitResponse, so the record's name cannot be worked out by
/// taking "Operator" off the class name.
/// </summary>
public sealed class QuitResponseOperator : BaseResponseOperatorDefination<QuitResponseOperator, QuitGameResponse>;
public sealed class VelmoraSongUrlResponseOperator
    : BaseResponseOperatorDefination<VelmoraSongUrlResponseOperator, VelmoraSongUrlResponse>;
public sealed class GameNotificationResponseOperator
    : BaseResponseOperatorDefination<GameNotificationResponseOperator, GameNotificationResponse>;
public sealed class ClaimNotificationRewardResponseOperator
    : BaseResponseOperatorDefination<ClaimNotificationRewardResponseOperator, ClaimNotificationRewardResponse>;
/// <summary>
/// WatchAdFailedOperator answers with EmptyResponse too, so a member added to that record reaches
/// both operators.
/// </summary>
public sealed class EmptyResponseOperator : BaseResponseOperatorDefination<EmptyResponseOperator, EmptyResponse>;
/// <summary>
/// Both the class and its record end in "Responce", as the two language operators below do. A
/// rename must cover the operator and the record's uses together, or the type argument no longer
/// resolves.
/// </summary>
public sealed class BGMResponceOperator : BaseResponseOperatorDefination<BGMResponceOperator, BGMResponce>;
public sealed class LikeSongResponseOperator : BaseResponseOperatorDefination<LikeSongResponseOperator, LikeSongResponse>;
public sealed class UnlockSongResponseOperator : BaseResponseOperatorDefination<UnlockSongResponseOperator, UnlockSongResponse>;
/// <summary>
/// NewLanguageresponceOperator stands beside this one with a different record, NewLanguageResponce.
/// Neither class refers to the other, so changing the record type here leaves the newer pairing as
/// it is.
/// </summary>
public sealed class LanguageresponceOperator : BaseResponseOperatorDefination<LanguageresponceOperator, LanguageResponce>;
public sealed class NewLanguageresponceOperator
    : BaseResponseOperatorDefination<NewLanguageresponceOperator, NewLanguageResponce>;
public sealed class TutorialAndEventsMetaResponseOperator
    : BaseResponseOperatorDefination<TutorialAndEventsMetaResponseOperator, TutorialAndEventsMetaResponse>;
/// <summary>
/// SongTabsResponse differs from the SongsTabResponse of SongsTabsInfoResponseOperator only in
/// where the s stands. Check the letters when editing either, since both names are valid types.
/// </summary>
public sealed class SongTabsOperator : BaseResponseOperatorDefination<SongTabsOperator, SongTabsResponse>;
/// <summary>
/// Its record is named after the user's watched ad, UserWatchAdResponse, and not after the
/// validation, so look for it under that name.
/// </summary>
public sealed class ValidateWatchAdOperator : BaseResponseOperatorDefination<ValidateWatchAdOperator, UserWatchAdResponse>;
/// <summary>
/// The record drops "Images" from the name: it is DecoResponse that has to change when this answer
/// needs another member.
/// </summary>
public sealed class DecoImagesResponseOperator : BaseResponseOperatorDefination<DecoImagesResponseOperator, DecoResponse>;
public sealed class RewardUnlockedModeResponseOperator
    : BaseResponseOperatorDefination<RewardUnlockedModeResponseOperator, RewardUnlockedModeResponse>;
public sealed class LobbySongsResponseOperator : BaseResponseOperatorDefination<LobbySongsResponseOperator, LobbySongsResponse>;
public sealed class UpdateInfoResponseOperator : BaseResponseOperatorDefination<UpdateInfoResponseOperator, UpdateInfoResponse>;
/// <summary>
/// UserEventRewardsResponseOperator has a similar name but answers with UserEventRewardsResponse,
/// so the two cannot stand in for each other as type arguments.
/// </summary>
public sealed class EventRewardsResponseOperator
    : BaseResponseOperatorDefination<EventRewardsResponseOperator, EventRewardsResponse>;
/// <summary>
/// Shares EventProgressResponse with EventProgressResponseOperator. The base types still differ, as
/// their first arguments do, so a type test for one operator's base fails on the other, and a
/// static field of the generic base would exist separately for each.
/// </summary>
public sealed class UpdateEventProgressResponseOperator
    : BaseResponseOperatorDefination<UpdateEventProgressResponseOperator, EventProgressResponse>;
public sealed class StorePurchaseProductResponseOperator
    : BaseResponseOperatorDefination<StorePurchaseProductResponseOperator, StorePurchaseProductResponse>;
public sealed class RefreshSongResponseOperator
    : BaseResponseOperatorDefination<RefreshSongResponseOperator, RefreshSongResponse>;
public sealed class ClaimPendingRewardsResponseOperator
    : BaseResponseOperatorDefination<ClaimPendingRewardsResponseOperator, ClaimPendingRewardsResponse>;
public sealed class EventProgressResponseOperator
    : BaseResponseOperatorDefination<EventProgressResponseOperator, EventProgressResponse>;
public sealed class UserNewPillResponseOperator
    : BaseResponseOperatorDefination<UserNewPillResponseOperator, UserNewPillResponse>;
public sealed class UserEventRewardsResponseOperator
    : BaseResponseOperatorDefination<UserEventRewardsResponseOperator, UserEventRewardsResponse>;
public sealed class SongsDetailResponseOperator
    : BaseResponseOperatorDefination<SongsDetailResponseOperator, SongsDetailResponse>;
/// <summary>
/// SongCollectionMetaResponseOperator, with "Song" in the singular, covers another record; a search
/// for "SongsCollection" does not reach it.
/// </summary>
public sealed class SongsCollectionResponseOperator
    : BaseResponseOperatorDefination<SongsCollectionResponseOperator, SongsCollectionResponse>;
public sealed class GamePlaySongResponseOperator
    : BaseResponseOperatorDefination<GamePlaySongResponseOperator, GamePlaySongResponse>;
public sealed class CollectEventLeaderBoardRewardResponseOperator
    : BaseResponseOperatorDefination<CollectEventLeaderBoardRewardResponseOperator, CollectEventLeaderBoardRewardResponse>;
public sealed class PowerupsInfoResponseOperator
    : BaseResponseOperatorDefination<PowerupsInfoResponseOperator, PowerupsInfoResponse>;
/// <summary>
/// The class has a double n in "Annonymous" while its record, SongsAnonymousResponse, has one. Use
/// each name as it stands, since neither spelling resolves to the other.
/// </summary>
public sealed class SongsAnnonymousResponseOperator
    : BaseResponseOperatorDefination<SongsAnnonymousResponseOperator, SongsAnonymousResponse>;
public sealed class UpdateTopicsResponseOperator
    : BaseResponseOperatorDefination<UpdateTopicsResponseOperator, UpdateTopicsResponse>;
public sealed class UserInstallsResponseOperator
    : BaseResponseOperatorDefination<UserInstallsResponseOperator, UserInstallsResponse>;
public sealed class LobbyRewardsResponseOperator
    : BaseResponseOperatorDefination<LobbyRewardsResponseOperator, LobbyRewardsResponse>;
public sealed class CollectLobbyRewardsResponseOperator
    : BaseResponseOperatorDefination<CollectLobbyRewardsResponseOperator, CollectLobbyRewardsResponse>;
/// <summary>
/// Answers with ServerConfig itself, a type without the usual "Response" ending, so a search by
/// that ending overlooks it; TilePattern below is the same.
/// </summary>
public sealed class ServerConfigOperator : BaseResponseOperatorDefination<ServerConfigOperator, ServerConfig>;
public sealed class TilePatternResponseOperator : BaseResponseOperatorDefination<TilePatternResponseOperator, TilePattern>;
public sealed class JoinEventResponseOperator : BaseResponseOperatorDefination<JoinEventResponseOperator, JoinEventResponse>;
public sealed class DeleteAccountResponseOperator
    : BaseResponseOperatorDefination<DeleteAccountResponseOperator, DeleteAccountResponse>;
public sealed class FriendsLeaderBoardResponseOperator
    : BaseResponseOperatorDefination<FriendsLeaderBoardResponseOperator, FriendsLeaderBoardResponse>;
public sealed class SongCollectionMetaResponseOperator
    : BaseResponseOperatorDefination<SongCollectionMetaResponseOperator, SongCollectionMetaResponse>;
public sealed class SongsPriceDetailsResponseOperator
    : BaseResponseOperatorDefination<SongsPriceDetailsResponseOperator, SongsPriceDetailsResponse>;
public sealed class SongsTabsInfoResponseOperator
    : BaseResponseOperatorDefination<SongsTabsInfoResponseOperator, SongsTabResponse>;
public sealed class UserSongsProgressResponseOperator
    : BaseResponseOperatorDefination<UserSongsProgressResponseOperator, UserSongsProgressResponse>;
public sealed class UserFeedbackResponseOperator
    : BaseResponseOperatorDefination<UserFeedbackResponseOperator, UserFeedbackResponse>;
public sealed class SongMenuCriteriaResponseOperator
    : BaseResponseOperatorDefination<SongMenuCriteriaResponseOperator, SongMenuCriteriaResponse>;
public sealed class LocalAdInfoResponseOperator
    : BaseResponseOperatorDefination<LocalAdInfoResponseOperator, LocalAdInfoResponse>;
/// <summary>
/// Has no record of its own. If this answer ever needs a member, give it a new record type, because
/// adding to EmptyResponse would change EmptyResponseOperator's answers as well.
/// </summary>
public sealed class WatchAdFailedOperator : BaseResponseOperatorDefination<WatchAdFailedOperator, EmptyResponse>;
/// <summary>
/// The first of three operators with nearly equal names: this one answers with the config record,
/// the next with the reward record, and the third with the claim record. Compare both type
/// arguments when copying between them.
/// </summary>
public sealed class ResultWatchAdRewardConfigResponseOperator
    : BaseResponseOperatorDefination<ResultWatchAdRewardConfigResponseOperator, ResultWatchAdRewardConfigResponse>;
public sealed class ResultWatchAdRewardResponseOperator
    : BaseResponseOperatorDefination<ResultWatchAdRewardResponseOperator, ResultWatchAdRewardResponse>;
public sealed class ClaimResultWatchAdRewardResponseOperator
    : BaseResponseOperatorDefination<ClaimResultWatchAdRewardResponseOperator, ClaimResultWatchAdRewardResponse>;
public sealed class UserUploadedSongsResponseOperator
    : BaseResponseOperatorDefination<UserUploadedSongsResponseOperator, UserUploadedSongsResponse>;
/// <summary>
/// Removing has a record type apart from the one for UserUploadedSongsResponseOperator, so a member
/// added to that one's record is not thereby declared here.
/// </summary>
public sealed class RemoveUserUploadedSongsResponseOperator
    : BaseResponseOperatorDefination<RemoveUserUploadedSongsResponseOperator, RemoveUserUploadedSongsResponse>;
public sealed class TestAPIResponseOperator : BaseResponseOperatorDefination<TestAPIResponseOperator, TestAPIResponse>;
