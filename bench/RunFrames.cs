using Quillon.AppEvents;
using Quillon.Journeys;

namespace Quillon.Bench;

/// <summary>Twenty seconds from the middle of a song in a real window, played by the test player, in one theme.</summary>
internal abstract class RunFrames(string theme, string songId) : WindowMeasurement
{
    const int Settling = 300, Measured = 1200;

    public override void Run() => Journey.Play(game =>
    {
        game.AskForSong(songId);
        Utils.EventAsync(new GetCurrentSongEvent(song => song!.theme = theme));
        var player = game.StartRun();
        game.PlayUntil(player, () => Playing.Clock.timer > 20);

        bool hasMissed = false;
        var frames = Frames(Settling + Measured, () => { }, _ =>
        {
            hasMissed |= Playing.Run.gameMode != GameModes.Playing;
            player.Steer();
        })[Settling..];
        if (hasMissed) throw new InvalidOperationException("The run stopped: the machine is too busy to measure on.");

        string what = $"A run, {theme}";
        ReportSteady(what, frames, ownLimit: 2);
        Report($"{what}: allocated in a frame, median", Median(frames.Select(frame => (double)frame.Bytes)), "bytes", 0);
        Report($"{what}: allocated in a frame, mean with all landings", frames.Average(frame => frame.Bytes), "bytes");
    });
}

internal sealed class RunInSunset() : RunFrames("Sunset", "106");

internal sealed class RunInCity() : RunFrames("City", "104");

internal sealed class RunInSea() : RunFrames("Sea", "102");

internal sealed class RunInFestival() : RunFrames("Festival", "112");
