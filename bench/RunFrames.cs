/*
 * Lets the test player play one song in a chosen theme and reports the frames of a stretch from
 * its middle. The run is first brought past 20 on its clock, then a window shows 1500 frames, of
 * which the last 1200 count. The subclasses choose only theme, song, window size and limit for the
 * median.
 */
using Quillon.AppEvents;
using Quillon.Journeys;

namespace Quillon.Bench;

/// <summary>
/// Twenty seconds from the middle of a song in a real window, played by the test player, in one theme: in a window like the
/// picture, or in a landscape one, where the theme goes on to both edges.
/// </summary>
internal abstract class RunFrames(
    string theme, string songId, int width = Screen.Width, int height = Screen.Height, double medianLimit = 16) : WindowMeasurement
{
    const int Settling = 300, Measured = 1200;

    public override void Run() => Journey.Play(game =>
    {
        game.AskForSong(songId);
        // The event hands the current song to the callback, which replaces its theme. This happens
        // before StartRun, so that the run begins with the wanted one.
        Utils.EventAsync(new GetCurrentSongEvent(song => song!.theme = theme));
        var player = game.StartRun();
        game.PlayUntil(player, () => Playing.Clock.timer > 20);

        bool hasMissed = false;
        // The run is already under way, so the window has nothing to build; its step only checks
        // the run and steers the player.
        var frames = Frames(Settling + Measured, () => { }, _ =>
        {
            // Once set, this stays set: a single frame outside Playing, even while settling,
            // discards the measurement before any row is reported.
            hasMissed |= Playing.Run.gameMode != GameModes.Playing;
            player.Steer();
        }, width, height)[Settling..];
        if (hasMissed) throw new InvalidOperationException("The run stopped: the machine is too busy to measure on.");

        // The size goes into the name only when the window is wider than high, which tells the
        // rows of one theme apart.
        string what = width > height ? $"A run, {theme}, {width} × {height}" : $"A run, {theme}";
        ReportSteady(what, frames, ownLimit: 2, medianLimit);
        // The median shows the ordinary frame and the mean the rare ones too: if one frame in ten
        // allocates 1000 bytes and the others none, they are 0 and 100.
        Report($"{what}: allocated in a frame, median", Median(frames.Select(frame => (double)frame.Bytes)), "bytes", 0);
        Report($"{what}: allocated in a frame, mean with all landings", frames.Average(frame => frame.Bytes), "bytes");
    });
}

internal sealed class RunInSunset() : RunFrames("Sunset", "106");

internal sealed class RunInCity() : RunFrames("City", "104");

internal sealed class RunInSea() : RunFrames("Sea", "102");

internal sealed class RunInFestival() : RunFrames("Festival", "112");

internal sealed class WideRunInSunset() : RunFrames("Sunset", "106", 1920, 1080);

internal sealed class WideRunInCity() : RunFrames("City", "104", 1920, 1080);

internal sealed class WideRunInSea() : RunFrames("Sea", "102", 1920, 1080);

internal sealed class WideRunInFestival() : RunFrames("Festival", "112", 1920, 1080);

/// <summary>
/// 2560 × 1440 has about 1.8 times the pixels of 1920 × 1080; the large runs allow a median of 25
/// instead of 16.
/// </summary>
internal sealed class LargeRunInSunset() : RunFrames("Sunset", "106", 2560, 1440, medianLimit: 25);

internal sealed class LargeRunInCity() : RunFrames("City", "104", 2560, 1440, medianLimit: 25);

internal sealed class LargeRunInSea() : RunFrames("Sea", "102", 2560, 1440, medianLimit: 25);

internal sealed class LargeRunInFestival() : RunFrames("Festival", "112", 2560, 1440, medianLimit: 25);
