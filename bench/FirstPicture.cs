/*
 * Launches the built game six times, one after another, as its own process on one shared data
 * folder, and times each launch until the game prints Window.ShownLine. The first launch finds the
 * folder empty and is reported alone, and the other five give a median.
 */
using System.Diagnostics;

namespace Quillon.Bench;

/// <summary>From the start of the built program until its window shows a picture. It needs a display.</summary>
internal sealed class FirstPicture : Measurement
{
    public override void Run()
    {
        var folder = Directory.CreateTempSubdirectory("quillon-bench");
        double[] starts = [.. Enumerable.Range(0, 6).Select(_ => Start(folder.FullName))];
        folder.Delete(recursive: true);
        Report("Start to the first picture: the very first start", starts[0], "ms", 1000);
        Report("Start to the first picture: later starts, median", Median(starts[1..]), "ms", 1000);
    }

    static double Start(string dataFolder)
    {
        var own = new DirectoryInfo(AppContext.BaseDirectory);
        // The bench's own output folder supplies the last folder name: from out/bench/release this
        // gives out/quillon/release/quillon.
        string program = Path.Combine(own.Parent!.Parent!.FullName, "quillon", own.Name, "quillon");
        var clock = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo(program, ["--data", dataFolder]) { RedirectStandardOutput = true })!;
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line != Window.ShownLine) continue;
            double milliseconds = clock.Elapsed.TotalMilliseconds;
            game.Kill();
            // The process must be gone before the next start uses the same data folder, or before
            // Run deletes it.
            game.WaitForExit();
            return milliseconds;
        }
        throw new InvalidOperationException("The game ended without a picture.");
    }
}
