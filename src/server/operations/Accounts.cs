/*
 * Finds or makes the player behind a login and removes one on request. SignIn checks the game's
 * version, looks for a link from the social account, then loads the linked player, creates a new
 * one or goes on with the id in the request. Create and SignIn set call.Loaded before call.Player
 * is read, and Link comes last because it adds its reward to the finished answer. Everything
 * gathers the answers of many other operations, each marked with its packet number by As.
 */
using System.Security.Cryptography;

namespace Quillon.Server;

/// <summary>Signing in, linking a social account, and leaving for good.</summary>
static class Accounts
{
    // An id is shown as a tag and typed by friends. Sixteen of these signs are 82 bits, and never the "12345" that games reserve.
    public const string IdSigns = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";
    /// <summary>
    /// Pictures.AccountAddress expects exactly this many signs, so change both together.
    /// </summary>
    public const int IdLength = 16;

    /// <summary>A digit for each tutorial, 2 when it is done.</summary>
    const string AllTutorialsDone = "2222222222";

    [Applies(Packet.Login)]
    public static LoginResponse SignIn(Call call, LoginRequest request)
    {
        // Built and adjusted just as for /config, so that both tell a game the same. The slash
        // goes because the host is passed without one there too.
        var configuration = call.Economy.Configuration(call.Url("/").TrimEnd('/'));
        call.Options.Configure?.Invoke(configuration);
        // An unsupported game gets its answer before links are read or a player is created.
        if (request.buildVersion < configuration.minimumSupportAppVersion)
        {
            return new LoginResponse
            {
                status = ResponseStatus.NotSupportedVersion,
                message = configuration.unsupportedMessage,
                attributes = [new("URL", configuration.UnsupportedApplyURL), new("TITLE", configuration.unsupportedTitle)],
            };
        }

        var (account, picture) = SocialAccount(request.userSocialinfo);
        // Without a social account this compares with null, which no row equals in SQL, so linked
        // stays null.
        string? linked = call.Database.Text($"SELECT player FROM links WHERE account = {account}");
        // A linked account may replace an id that has no player, as after a new installation. If
        // the id belongs to another player, the login is refused, so neither player is silently
        // swapped for the other.
        if (linked != null && linked != request.userId)
            Refusal.Unless(call.Database.CardOf(request.userId) == null, KnownRefusals.HasOtherPlayer);
        // Only a login with neither link nor id makes a player. An id that is sent but unknown
        // does not count as new.
        bool isNew = linked == null && string.IsNullOrEmpty(request.userId);
        // The link wins over the id in the request.
        if (linked != null) call.Loaded = call.Database.LoadPlayer(linked);
        if (isNew) Create(call, request.userName);

        var profile = call.Player.Profile;
        // Fills gaps only: an age already chosen stays, and if Tidy returns null the old value is
        // kept.
        if (profile.Age is "" or "none") profile.Age = Profiles.Tidy(request.age) ?? profile.Age;
        if (profile.Gender is "" or "none") profile.Gender = Profiles.Tidy(request.gender) ?? profile.Gender;

        var answer = new LoginResponse
        {
            userId = call.Player.Id,
            age = profile.Age,
            gender = profile.Gender,
            // Games report tutorials from the lobby on, which a newcomer reaches by a first run or by skipping it.
            isTutorialCompleted = call.Player.Run.Finished > 0 || profile.TutorialProgress != "",
            isLanguageSelected = profile.GameLanguage != "",
            gameLanguage = profile.GameLanguage,
            abConfig = call.Economy.Players.AbTests,
            attributes =
            [
                new(Attributes.CardType, "0"),
                new("FIRST_LOGIN", isNew ? "true" : "false"),
                new(Attributes.SlotsFromLevel, $"{call.Economy.Store.SlotsFromLevel}"),
                new(Attributes.GiftsFromLevel, $"{call.Economy.Players.GiftsFromLevel}"),
            ],
        };
        if (call.Database.TakeReturnOf(call.Player.Id) is { } copied) answer.attributes.Add(new(Attributes.RestoredFrom, $"{copied}"));
        if (Tips.Progress(call) is not "" and var tips) answer.attributes.Add(new(Attributes.TutorialProgress, tips));
        // Only for an account that has no link yet, so a later login with it does not come here
        // again.
        if (account != null && linked == null) Link(call, account, request.userName, picture, answer);
        return answer;
    }

    /// <summary>
    /// Nothing checks whether the id is taken. With 36 signs in 16 places a clash is too unlikely
    /// to matter.
    /// </summary>
    public static string NewId() => RandomNumberGenerator.GetString(IdSigns, IdLength);

    /// <summary>Deleting an account that has gone succeeds, for the first answer may have been lost.</summary>
    [Answers(Packet.DeleteAccount)]
    public static void Delete(Call call)
    {
        if (call.Database.CardOf(call.Request.userId) is not { } player) return;

        // Forget works from the card read above, so it can still find the uploads after the
        // player's row has gone.
        call.Database.Delete(player.Id);
        call.Uploads.Forget(player);
    }

    [Answers(Packet.PlaceholderName)]
    public static PlaceHolderNameResponse SuggestName(Call call) => new()
    {
        placeHolderName = AnyName(),
        maxLanguages = call.Economy.Players.Languages.Length,
        languages = [.. call.Economy.Players.Languages],
    };

    /// <summary>All that a menu needs, in one answer.</summary>
    [Answers(Packet.CommonLoginData)]
    public static CommonLoginResponse Everything(Call call, CommonLoginRequest request) => new()
    {
        userDetails = As(Packet.UserProfile, Profiles.Show(call)),
        musicLibraryResponse = As(Packet.MusicLibrary, MusicLibrary.Show(call)),
        journeyResponse = As(Packet.Journey, Journey.Show(call)),
        lobbySongsResponse = As(Packet.LobbySongs, SongLists.Lobby(call)),
        globalLeadboardResponse = As(Packet.UserLeaderboard, Leaderboards.Global(call)),
        tutorialAndEventsMetaResponse = As(Packet.TutorialAndEvents, Settings.TutorialAndEvents(call)),
        friendsSongLeaderboardResponse =
            As(Packet.FriendSongLeaderboard, Leaderboards.FriendsOnSong(call, request.friendsSongLeaderboardRequest ?? new())),
        currentRewardResponse = As(Packet.CurrentReward, Cases.Show(call)),
        songTabsResponse = As(Packet.SongTabs, SongLists.ByOwnership(call)),
        masteryMedalConfigResponse = As(Packet.MasteryMedalConfig, Settings.Medals(call)),
        decoImagesResponse = As(Packet.DecoImages, Decorations.Show(call)),
        tutorialSongResponse = As(Packet.TutorialSongs, SongFiles.Tutorial(call)),
        globalConfigResponse = As(Packet.GlobalConfig, Settings.Globals(call)),
        songsCollectionResponse = As(Packet.SongsCollection, SongLists.Collection(call)),
    };

    /// <summary>
    /// Marks the object itself and returns it with its own type, so the call can stand inside an
    /// initializer.
    /// </summary>
    static T As<T>(Packet packet, T answer) where T : IBaseResponseDefination
    {
        answer.PacketType = (int)packet;
        return answer;
    }

    static void Create(Call call, string? name)
    {
        // Loaded is set first, because the steps below get only the call and have to find the new
        // player through it.
        var player = call.Loaded = new Player { Id = NewId() };
        player.Profile.Name = Profiles.Tidy(name) ?? AnyName();
        // The upper bound is exclusive, so this gives 0 to 68, the numbers that Pictures draws.
        player.Profile.Picture = Pictures.AvatarPath(Random.Shared.Next(Pictures.Avatars));
        // Any text here also makes SignIn report the tutorial as completed, even before a first
        // run.
        if (!call.Options.HasNewcomers) player.Profile.TutorialProgress = AllTutorialsDone;
        Decorations.ChooseFirst(call);
        call.Grant(call.Economy.Players.Welcome);
        foreach (var song in call.Economy.BeginnerSongs) call.Grant(Goods.Of(song.Key));
        Cases.Deal(call);
        // Saved after the gifts, songs and cases, so that the stored player has them from the
        // start.
        call.Database.Save(player);
    }

    static void Link(Call call, string account, string? name, string? picture, LoginResponse answer)
    {
        // The link is written even for a player who was linked before, so a second account can
        // sign in too. Name, picture and reward are then left alone.
        call.Database.Run($"INSERT INTO links (account, player) VALUES ({account}, {call.Player.Id})");
        var profile = call.Player.Profile;
        if (profile.WasLinked) return;

        // Never reset here, which keeps the reward to one for each player, however many accounts
        // are linked.
        profile.WasLinked = true;
        profile.Name = Profiles.Tidy(name) ?? profile.Name;
        Profiles.SetPicture(call, picture, isSocial: true);

        var reward = call.Economy.Players.LinkReward;
        call.Grant(reward);
        answer.socialLoginRewards = reward.Widened();
        // The gems within the reward, or 0 if it has none.
        answer.socialLoginDiamondsReward = reward.GetValueOrDefault(Goods.Gems);
        answer.rewardData = call.Describe(reward).FirstOrDefault();
    }

    // A social id signs its player in, so only its hash is kept.
    static (string? Account, string? Picture) SocialAccount(UserSocialInfo? social) => social switch
    {
        { googleId.Length: > 0 } => ("google/" + TokenGenerator.ConvertStringTOHash(social.googleId), social.gProfilePic),
        { facebookId.Length: > 0 } => ("facebook/" + TokenGenerator.ConvertStringTOHash(social.facebookId), social.fProfilePic),
        _ => (null, null),
    };

    /// <summary>
    /// From 11 to 998, as the upper bound is exclusive. That is 988 names, so two players can share
    /// one.
    /// </summary>
    static string AnyName() => $"Player{Random.Shared.Next(11, 999)}";
}
