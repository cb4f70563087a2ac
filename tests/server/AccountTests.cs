/*
 * Follows a player's account through its life on the server: signing in, changing details, linking
 * a social account, being deleted. xUnit makes a new instance of the class for each test, so each
 * has a server of its own and disposes of it afterwards. Simulated players send requests, and the
 * tests judge the answers, reaching into the stored player or the database files only where
 * requests cannot show or bring about a state.
 */
namespace Quillon.Server.Tests;

public sealed class AccountTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_returning_player_finds_what_was_chosen_and_nothing_is_erased_by_leaving_it_out()
    {
        var player = server.Player("Asha");
        player.Do(new UpdateUserDetailsRequest
        {
            name = " A:::sha\n<size=900>",
            gameLanguage = "tamil",
            prefferedLanguages = ["Hindi", "Elvish"],
            // From before the server's port changed.
            imageUrl = "http://127.0.0.1:1" + Pictures.AvatarPath(7),
        });
        // Leaves out the name and the languages, which must therefore stay. The file address is
        // not taken over, so the earlier picture stays too.
        player.Do(new UpdateUserDetailsRequest
        {
            attributes = [new("TutorialProgress", "1100000000")],
            imageUrl = "file:///secret",
        });
        player.Play(Beginners);
        // After a restart, the answers can only come from what was stored.
        server.Restart();

        var again = player.Get<LoginResponse>(new LoginRequest { userName = "" });

        // The language was sent as "tamil" and comes back in the server's own spelling.
        Assert.Equal((player.UserId, "Tamil", true), (again.userId, again.gameLanguage, again.isTutorialCompleted));
        Assert.Contains(again.attributes!, each => each is { key: "TutorialProgress", value: "1100000000" });
        // The outer space and the line break are gone and the "<" is replaced, so the name cannot
        // open a markup tag. The colons stay.
        Assert.Equal("A:::sha‹size=900>", player.Profile().userName);
        // Only the picture's path counts: the address in front of it is the server's present one.
        Assert.Equal(server.Server.Address + Pictures.AvatarPath(7), player.Profile().profileUrl);
        var languages = player.Get<NewLanguageResponce>(new LanguageRequest()).languages!;
        // "Elvish" is no language of the server and is dropped. English has a preference without
        // having been chosen.
        Assert.Equal([("Hindi", 2), ("English", 1)],
            languages.Where(each => each.userPreference > 0).Select(each => (each.name, each.userPreference)));
    }

    [Fact]
    public void A_newcomer_is_one_until_the_lobby_and_learns_of_new_things_when_they_are_reached()
    {
        var player = server.Player();
        Assert.Equal((false, null), Tutorials());

        player.Do(new UpdateUserDetailsRequest { attributes = [new("TutorialProgress", "1000000000")] });
        Assert.Equal((true, "1000000000"), Tutorials());

        player.Do(new UpdateUserDetailsRequest { attributes = [new("TutorialProgress", "2002000000")] });
        Assert.Equal((true, "2002000000"), Tutorials());
        // The progress sent last has no 1 in it, so a 1 found after this can only have been added
        // by the server.
        server.Edit(player, stored => stored.LobbyVisits = 100);
        Assert.Contains('1', Tutorials().Progress!);

        (bool AreDone, string? Progress) Tutorials()
        {
            // Signs in anew at each call, as the server works out the progress while answering.
            var answer = player.Get<LoginResponse>(new LoginRequest { userName = "" });
            return (answer.isTutorialCompleted, answer.attributes!.Find(each => each.key == "TutorialProgress")?.value);
        }
    }

    [Fact]
    public void An_id_that_was_not_deleted_here_is_not_called_invalid()
    {
        var stranger = server.Stranger();
        Assert.Equal(ResponseStatus.UnAuthorized, stranger.Ask<UserDetails>(new UserProfileRequest()).status);
        // The configuration and the tutorial songs are given out even without a player.
        stranger.Do(new GlobalConfigRequest());
        stranger.Do(new TutorialSongsRequest());

        // An id with quotes and SQL in it is merely an unknown one. It gets the message for a lost
        // save, where a deleted player's id gets "Invalid user id".
        stranger.UserId = "' OR 1=1 --";
        var answer = stranger.Ask<LoginResponse>(new LoginRequest());

        Assert.Equal((ResponseStatus.Failed, "ID_POP_SAVELOST"), (answer.status, answer.message));
    }

    [Fact]
    public void A_social_account_is_rewarded_once_and_finds_its_player_from_another_device()
    {
        var player = server.Player();
        // Taken from the economy, so the test holds when the amount is changed.
        int reward = TestServer.Economy.Players.LinkReward[Goods.Gems];
        player.Earns(reward, Google("g1"));
        player.Earns(0, Google("g1"));
        // The reward is paid once per player: a second account earns nothing, just as the first
        // one sent again.
        player.Earns(0, Google("g2"));

        // A device without a player gets the one that the account belongs to.
        Assert.Equal(player.UserId, server.Stranger().Get<LoginResponse>(Google("g1")).userId);

        // Who has a player already gives it up only on purpose.
        var refused = server.Player().Ask<LoginResponse>(Google("g1"));
        Assert.Equal((ResponseStatus.Failed, "ID_POP_ACCOUNTHASPLAYER"), (refused.status, refused.message));

        static LoginRequest Google(string id) => new() { userSocialinfo = new() { googleId = id } };
    }

    [Fact]
    public void A_deleted_player_leaves_no_trace_in_the_database()
    {
        // The name is a rare one, so that finding it in the raw files could not be chance.
        var (player, friend) = (server.Player("Zebediah"), server.Player());
        player.Play(Beginners);
        player.Do(new AddFriendRequest { friendId = friend.UserId });
        player.Do(new UserSessionRequest());

        player.Do(new DeleteAccountRequest());
        // Deleting again has to be accepted as well, as when a request is repeated.
        player.Do(new DeleteAccountRequest());

        Assert.Equal("Invalid user id", player.Ask<UserDetails>(new UserProfileRequest()).message);
        // The server has to let go of the database before its files are read.
        server.Server.Dispose();
        // The pattern also takes in files beside the database whose names begin with its own,
        // where remains could be left.
        string stored = string.Concat(Directory.GetFiles(server.Folder.File("data"), "players.db*").Select(File.ReadAllText));
        // Finding the friend's id proves that ids are readable in these files. Without that, the
        // two absences below would mean nothing.
        Assert.Contains(friend.UserId, stored);
        Assert.DoesNotContain(player.UserId, stored);
        Assert.DoesNotContain("Zebediah", stored);
    }

    [Fact]
    public void A_game_that_is_too_old_is_sent_to_update()
    {
        // Needs a server of its own, because the configuration is set when it is created. Version
        // 110 is just one below the least that is supported.
        using var strict = new TestServer(options =>
            options with { Configure = values => values.minimumSupportAppVersion = 111 });

        var answer = strict.Stranger().Ask<LoginResponse>(new LoginRequest { buildVersion = 110 });

        // No user id is handed out along with the refusal.
        Assert.Equal((ResponseStatus.NotSupportedVersion, null), (answer.status, answer.userId));
        Assert.Equal(["URL", "TITLE"], answer.attributes!.Select(each => each.key));
    }

    [Fact]
    public void Only_unlocked_decorations_can_be_chosen()
    {
        var player = server.Player();
        var choice = new DecoUpdateRequest
        {
            profileBorder = Shown().allProfileBorders!.First(border => border.isLocked).imageUrl,
        };
        // Noted before the change: the choice names only a border, so the banner has to be the
        // same at the end.
        string? banner = Shown().profileBanner;
        player.IsRefused(choice);

        // The three stars unlock the border, and the very choice that was refused is now accepted.
        player.Play(Beginners, stars: 3);
        player.Do(choice);

        Assert.Equal((choice.profileBorder, banner), (Shown().profileBorder, Shown().profileBanner));

        DecoResponse Shown() => player.Get<DecoResponse>(new DecoImagesRequest());
    }
}
