/*
 * Plays two roles, told apart by an environment variable. Without a given folder, Run is the
 * parent: it starts this same program four times on one folder and reports the median of the last
 * three. With one, it is the child: Play opens server and game in a window, and UntilMenu prints
 * the seconds since the parent's timestamp and quits, which ends the parent's reading.
 */
using System.Collections;
using System.Diagnostics;

namespace Quillon.Bench;

/// <summary>
/// From the start of the program, its logo included, until somebody who has played before can press play. It needs a display.
/// </summary>
internal sealed class KnownPlayer : Measurement
{
    const string FolderKey = "QUILLON_BENCH_FOLDER", StartKey = "QUILLON_BENCH_START";

    public override void Run()
    {
        if (Environment.GetEnvironmentVariable(FolderKey) is { } given)
        {
            Play(given);
            return;
        }

        // The first start makes the player.
        var folder = Directory.CreateTempSubdirectory("quillon-bench");
        double[] starts = [.. Enumerable.Range(0, 4).Select(_ => Start(folder.FullName))];
        folder.Delete(recursive: true);
        Report("Start to the menu, for a known player, median", Median(starts[1..]), "s", 4);
    }

    static double Start(string folder)
    {
        // The timestamp is taken before the process exists, so the start of the runtime counts
        // too. Stopwatch reads a clock of the whole machine, which is why the child can subtract a
        // value taken by its parent.
        var start = new ProcessStartInfo(Environment.ProcessPath!, ["--inside", nameof(KnownPlayer)])
        {
            RedirectStandardOutput = true,
            Environment = { [FolderKey] = folder, [StartKey] = $"{Stopwatch.GetTimestamp()}" },
        };
        using var game = Process.Start(start)!;
        // Reading to the end before waiting keeps a full pipe from blocking the child forever.
        string output = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        // Single throws when a child ended without printing its time, so a failed start cannot
        // slip into the median.
        string seconds = output.Split('\n').Single(line => line.StartsWith(RowMark, StringComparison.Ordinal));
        return double.Parse(seconds[RowMark.Length..]);
    }

    static void Play(string folder)
    {
        Device.DataFolder = Path.Combine(folder, "player");
        using var server = GameServer.Start(new ServerOptions(Path.Combine(folder, "server")) { HasNewcomers = false });
        // Nobody sits at this window to answer questions, so the terms and the language are
        // settled before the game starts.
        TermsConditions.Accept();
        Prefs.SetText(LocalizationManager.LanguageChosenKey, "true");
        Window.Run(new WindowOptions("Measuring", Height: Screen.Height), () =>
        {
            QuillonGame.Start(server.ConfigUrl);
            Calls.After(0.5f, EarlyCompiling.Start);
            Routine.Start(UntilMenu());
        });
    }

    static IEnumerator UntilMenu()
    {
        yield return Wait.Until(() => Constants.IsMainMenuLoaded && Scenes.Find<LoadingSceneProgress>() == null);
        long start = long.Parse(Environment.GetEnvironmentVariable(StartKey)!);
        Console.WriteLine($"{RowMark}{Stopwatch.GetElapsedTime(start).TotalSeconds}");
        Engine.Quit();
    }
}
