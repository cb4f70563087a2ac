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
        var day = DateTime.UtcNow.Date.AddHours(18);
        Live(day, FirstEvening, isNewcomer: true);
        Live(day.AddDays(1), game =>
        {
            game.SignInWithGoogle(Account);
            game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
            Import(game);
            AskForFriendship(game);
        });
        Live(day.AddDays(2), game =>
        {
            Assert.NotEmpty(game.AskLive<FriendsListResponse>(new FriendListRequest()).friendsList!.acceptedList!);
            game.GoOffline();
            PlayOn(game);
        }, endsOnline: false);
        Live(day.AddDays(3), game =>
        {
            game.UntilReplayed();
            PlayOn(game);
        });
        Live(day.AddDays(34), game =>
        {
            PlayOn(game);
            File.WriteAllText(Notes, Belongings());
        });

        Directory.Delete(Path.Combine(folder.Path, "player"), recursive: true);
        Live(day.AddDays(34), game =>
        {
            string guest = AppNetController.Getuserid;
            game.SignInWithGoogle(Account, isThere: true);
            game.Until(() => AppNetController.Getuserid != guest);
            game.Reload();
            Assert.Equal(File.ReadAllText(Notes), Belongings());
        });
    }

    static void FirstEvening(Journey game)
    {
        game.Tap("FreeGiftButton");
        game.Tap("CollectFree");
        game.Until(() => game.TextOf("CollectFree/Content/Caption") != "Free");
        game.PressBack();
        PlayOn(game);
    }

    /// <summary>Plays the song that the lobby shows, sees what it brought, and goes back.</summary>
    static void PlayOn(Journey game)
    {
        new Explorer(game).GoHome();
        game.LeaveBy("Lobby/Play");
        game.PlayToTheEnd(game.StartRun());
        game.ReadResults();
        new Explorer(game).GoHome();
    }

    static void Import(Journey game)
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
    static string Belongings()
    {
        var player = Tour.OnTheServer();
        return Json.Write(new { player.Id, player.Balances, player.Balls, player.ImportedSongs, player.Songs });
    }

    /// <summary>Starts the game on that day, and lets nobody go whose balances are not those of the server's books.</summary>
    void Live(DateTime now, Action<Journey> part, bool isNewcomer = false, bool endsOnline = true)
    {
        string root = folder.Path;
        Console.WriteLine(Isolated.Run(() => Journey.Play(game =>
        {
            if (isNewcomer)
            {
                var newcomer = new Newcomer(game, Habit.DoesAsTold);
                newcomer.ReachLobby();
                newcomer.TakeTour();

                // The tour ends in a run.
                new Explorer(game).GoHome();
            }
            game.SettleInMenu();
            part(game);
            new Explorer(game).GoHome();
            if (endsOnline) game.UntilTheBalancesAreTheServers();
        }, new()
        {
            Folder = root,
            IsNewcomer = isNewcomer,
            GetsMessages = true,
            MeetsEvents = true,
            Server = server => server with { Clock = new StoppedClock { Now = now } },
        })));
    }
}
