using Lyr;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using Quillon.Server;

namespace Quillon.Journeys;

/// <summary>One player from the first start to another device, each part of whose life begins where the last one ended.</summary>
public sealed class LongLifeJourney : IDisposable
{
    const string Account = "Asha", OwnSong = "Kitchen waltz";

    /// <summary>Beside the player's folder, so that it outlives the old device.</summary>
    static string Notes => Path.Combine(Device.DataFolder, "../belongings.json");

    readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Whatever_a_life_with_the_game_brings_stays_the_players()
    {
        string root = folder.Path;
        var day = JourneyClock.Now.Date.AddHours(18);
        Isolated.Run(() => Live(root, day, FirstEvening, isNewcomer: true));
        Isolated.Run(() => Live(root, day.AddDays(1), SettleDown));
        Isolated.Run(() => Live(root, day.AddDays(2), PlayWithoutALine, endsOnline: false));
        Isolated.Run(() => Live(root, day.AddDays(3), game =>
        {
            game.UntilReplayed();
            PlayOn(game);
        }));
        Isolated.Run(() => Live(root, day.AddDays(34), game =>
        {
            PlayOn(game);
            File.WriteAllText(Notes, Belongings());
        }));

        Directory.Delete(Path.Combine(root, "player"), recursive: true);
        Isolated.Run(() => Live(root, day.AddDays(34), GoOnElsewhere));
    }

    /// <summary>Else only those who try the folder for Windows by hand would notice that a screen has changed.</summary>
    [Fact]
    public void The_first_day_with_a_published_game_can_be_played()
    {
        string root = folder.Path;
        foreach (string part in PublishedLife.Parts.Keys)
        {
            Isolated.Run(() => Journey.Play(game => PublishedLife.Parts[part](game), new()
            {
                Folder = root,
                ReadsTerms = true,
                ChoosesLanguage = true,
                IsNewcomer = true,
                GetsMessages = true,
                MeetsEvents = true,
            }));
        }
    }

    internal static void FirstEvening(Journey game)
    {
        game.Tap("FreeGiftButton");
        game.Tap("CollectFree");
        game.Until(() => game.TextOf("CollectFree/Content/Caption") != "Free");
        game.PressBack();
        PlayOn(game);

        game.Tap("Store_grp");
        game.Tap("3106/GEMS");
        game.Tap("ContinueBtn");
        game.Tap("Sold/Continue");
    }

    /// <summary>Plays the song that the lobby shows, sees what it brought, and goes back.</summary>
    static void PlayOn(Journey game)
    {
        var player = Begin(game);

        // A song that has been played before goes on for ever.
        game.PlayUntil(player, () => Playing.Run.gameMode == GameModes.Completed || Playing.Clock.roundNo > 1);
        if (Playing.Run.gameMode == GameModes.Playing) game.Quit(player);
        player.Release();
        game.ReadResults();
        new Explorer(game).GoHome();
    }

    /// <summary>Goes from the lobby into a run of the song that it shows.</summary>
    internal static TestPlayer Begin(Journey game)
    {
        new Explorer(game).GoHome();
        game.Tap("Lobby/Play");
        game.Until(() => Scenes.ActiveName == nameof(Lyr.SceneType.Loading) || game.Shows("PlayAnyway"), what: "the way to the run");
        if (game.Shows("PlayAnyway")) game.LeaveBy("PlayAnyway");
        return game.StartRun();
    }

    static void SettleDown(Journey game)
    {
        game.SignInWithGoogle(Account);
        game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
        Import(game);
        AskForFriendship(game);
    }

    static void PlayWithoutALine(Journey game)
    {
        Assert.NotEmpty(game.AskLive<FriendsListResponse>(new FriendListRequest()).friendsList!.acceptedList!);
        game.GoOffline();
        PlayOn(game);
    }

    static void GoOnElsewhere(Journey game)
    {
        string guest = AppNetController.Getuserid;
        game.SignInWithGoogle(Account, isThere: true);
        game.Tap("YESButton");
        game.Until(() => AppNetController.Getuserid != guest);
        game.Reload();
        Assert.Equal(File.ReadAllText(Notes), Belongings());
    }

    internal static void Import(Journey game)
    {
        game.PutMusic("waltz.mp3", "105", OwnSong, Account);
        game.Drag(new Vector2(540, 300), new Vector2(540, 900), 30);
        game.Tap("UploadBtn");
        game.Tap("askPermissionBtn");
        game.Tap("File0/ImportBtn");
        game.Tap("ContinueImport");
        game.PlayToTheEnd(game.StartRun());
        game.ReadResults();
    }

    static void AskForFriendship(Journey game)
    {
        var found = game.AskLive<SearchUserResponse>(new SearchUserRequest { searchkeyword = "a" }).userSearchList!;
        foreach (var resident in found.Take(5))
            game.AskLive<FriendsDataResponse>(new AddFriendRequest { friendId = resident.userId });
    }

    /// <summary>What the server has in its books for the player who is signed in.</summary>
    internal static string Belongings()
    {
        var player = Tour.OnTheServer();
        return Json.Write(new { player.Id, player.Balances, player.Balls, player.ImportedSongs, player.Songs });
    }

    /// <summary>Waits in the lobby until it has nothing more to say.</summary>
    internal static void HearNews(Journey game)
    {
        // It says one thing after the other, and a newcomer's tour ends in a run.
        for (int news = 0; news < 4; news++)
        {
            new Explorer(game).GoHome();
            game.Wait(2);
        }
        game.SettleInMenu();
    }

    /// <summary>Starts the game on that day, and lets nobody go whose balances are not those of the server's books.</summary>
    static void Live(string root, DateTime now, Action<Journey> part, bool isNewcomer = false, bool endsOnline = true) =>
        Journey.Play(game =>
        {
            if (isNewcomer)
            {
                new Newcomer(game, Habit.DoesAsTold).ReachLobby();
                game.Tap("ServerMessage/ID_DAILYREWARD_COLLECT");
                game.Claim();
            }
            else
            {
                game.ReachScene(SceneType.MainMenu);
            }

            HearNews(game);
            part(game);

            // A gift counts once it has been taken.
            HearNews(game);
            if (endsOnline) game.UntilTheBalancesAreTheServers();
        }, new()
        {
            Folder = root,
            IsNewcomer = isNewcomer,
            GetsMessages = true,
            MeetsEvents = true,
            Server = server => server with { Clock = new StoppedClock { Now = now } },
        });
}
