using System.Diagnostics;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys;

/// <summary>
/// Somebody's first day with the game as players get it: in its own window, at its real pace, with its own server. Each part ends
/// with the game being killed, and the next one goes on with what that has left. tools/windows.cs starts them.
/// </summary>
static class PublishedLife
{
    public static readonly Dictionary<string, Action<Journey>> Parts = new()
    {
        ["terms"] = game =>
        {
            game.Tap("Accept");
            game.Find("GLNxt");
        },
        ["first song"] = game =>
        {
            game.Tap("GLNxt");
            new Newcomer(game, Habit.PressesAtOnce).ReachLobby();
        },
        ["run"] = game =>
        {
            LongLifeJourney.HearNews(game);
            LongLifeJourney.Begin(game);
        },
        ["purchase"] = game =>
        {
            LongLifeJourney.HearNews(game);
            LongLifeJourney.FirstEvening(game);
        },
        ["own song"] = game =>
        {
            LongLifeJourney.HearNews(game);
            LongLifeJourney.Import(game);
        },
        ["look back"] = game =>
        {
            LongLifeJourney.HearNews(game);
            game.UntilTheBalancesAreTheServers();
            LongLifeJourney.Begin(game);
            Assert.True(OwnSongs.IsOwn(Playing.Track.songDetails!.songId));
        },
    };

    /// <summary>Plays the part as soon as the window is open.</summary>
    public static void Start(string part)
    {
        int frames = 0;
        Engine.At(Phase.EndOfFrame, () =>
        {
            // The window's own loop begins with the second one.
            if (++frames == 2) Play(part);
        });
    }

    static void Play(string part)
    {
        var game = new Journey(Path.Combine(Device.DataFolder, ".."));
        try
        {
            Parts[part](game);
            Console.WriteLine($"After the {part}: {LongLifeJourney.Belongings()}");
        }
        catch (Exception error)
        {
            Console.WriteLine($"{error}\nPictured in {game.Picture($"failed-{part}")}\nTexts: {string.Join(" | ", game.Texts)}");
        }
        Process.GetCurrentProcess().Kill();
    }
}
