using System.Collections;
using System.Diagnostics;

namespace Quillon.Bench;

/// <summary>
/// A measurement in a real window, of 1080 × 1920 if nothing else is said. It needs a display of that size, which may be a
/// virtual one.
/// </summary>
internal abstract class WindowMeasurement : Measurement
{
    /// <summary>One frame: our own code before drawing, the drawing and handing over, and what both allocated.</summary>
    protected readonly record struct Frame(double Own, double Drawing, long Bytes)
    {
        public double Whole => Own + Drawing;
    }

    /// <summary>The memory of the whole game, with its server.</summary>
    protected static double Megabytes => Process.GetCurrentProcess().WorkingSet64 / (double)(1 << 20);

    static GameServer? server;

    /// <summary>Opens the window, builds the scene, and measures so many frames; <paramref name="step"/> runs in each.</summary>
    protected static List<Frame> Frames(int count, Action build, Action<int>? step = null, int width = Screen.Width,
        int height = Screen.Height)
    {
        List<Frame> frames = new(count);
        long start = 0, bytes = 0;
        Engine.At(Phase.Input, () =>
        {
            (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            step?.Invoke(frames.Count);
        });
        Engine.At(Phase.EndOfFrame, () =>
        {
            double whole = Stopwatch.GetElapsedTime(start).TotalMilliseconds, drawing = Window.DrawTime.TotalMilliseconds;
            frames.Add(new Frame(whole - drawing, drawing, GC.GetAllocatedBytesForCurrentThread() - bytes));
            if (frames.Count == count) Engine.Quit();
        });

        // A game that is running already has its folder.
        var folder = Directory.CreateTempSubdirectory("quillon-bench");
        if (Time.Frame == 0) Device.DataFolder = folder.FullName;
        bool opened = Window.Run(new WindowOptions("Measuring", Height: height, Width: width), build);
        server?.Dispose();
        folder.Delete(recursive: true);
        return opened ? frames : throw new InvalidOperationException("This measurement needs a display.");
    }

    /// <summary>
    /// Starts a server and the game as the program does, for a player who has accepted the terms and begins in the lobby.
    /// </summary>
    protected static void StartGame(bool choosesLanguage = false)
    {
        server = GameServer.Start(new ServerOptions(Path.Combine(Device.DataFolder, "server")) { HasNewcomers = false });
        TermsConditions.Accept();
        if (!choosesLanguage) Prefs.SetText(LocalizationManager.LanguageChosenKey, "true");
        QuillonGame.Start(server.ConfigUrl);
        CompileEarly();
    }

    /// <summary>Flings the largest list in view down and up, twice.</summary>
    protected static IEnumerator Scroll()
    {
        const int Fling = 60;
        var list = Scenes.FindAll<ScrollView>().Where(view => view.ActiveAndEnabled)
            .MaxBy(view => view.Viewport.Rect.Size.X * view.Viewport.Rect.Size.Y);
        for (int frame = 0; frame < 4 * Fling; frame++)
        {
            list?.Velocity = new Vector2(frame / Fling % 2 == 0 ? 3000 : -3000);
            yield return null;
        }
    }

    /// <summary>As the program does.</summary>
    protected static void CompileEarly() => Calls.After(0.5f, EarlyCompiling.Start);

    protected static void ReportSteady(string what, IReadOnlyList<Frame> frames, double ownLimit = 1, double medianLimit = 16)
    {
        Report($"{what}: a frame, median", Median(frames.Select(frame => frame.Whole)), "ms", medianLimit);
        Report($"{what}: a frame, 99th percentile", Percentile(frames.Select(frame => frame.Whole), 99), "ms", 33);
        Report($"{what}: our code before drawing, median", Median(frames.Select(frame => frame.Own)), "ms", ownLimit);
    }
}
