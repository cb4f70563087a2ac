using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Kite;

namespace Quillon.WindowsTool;

/// <summary>Somebody who plays a published game in a window on a display of its own, with the mouse and the Escape key.</summary>
sealed class Player : IDisposable
{
    const int Width = 540, Height = 960;

    /// <summary>Seconds after which something that should show counts as missing: a song may have to end first.</summary>
    const int Patience = 240;

    /// <summary>What the game tells by the way, and how one puts it away.</summary>
    static readonly string[] News =
    [
        "CloseBtn", "GotItLong", "GotItDouble", "Claim", "NotNow", "MedalAlert/Continue", "LevelUpPanel/Okay",
        "ServerMessage/Buttons", "TutorialUI(Clone)/Skip",
    ];

    readonly string program, folder, name;
    readonly bool usesWine;
    readonly int screen;
    readonly Process display;
    readonly TcpListener door = new(IPAddress.Loopback, 0);
    Process? game;
    StreamReader? answers;
    StreamWriter? questions;

    /// <param name="program">The published one. Wine runs it if it is for Windows.</param>
    /// <param name="folder">Gets the game's files, in "data", and has the player's own music, in "music".</param>
    /// <param name="screen">The number of the display, which must be free.</param>
    public Player(string program, string folder, int screen)
    {
        (this.program, this.folder, this.screen) = (program, folder, screen);
        (name, usesWine) = (Path.GetFileName(folder), program.EndsWith(".exe"));
        string[] options = [$":{screen}", "-screen", "0", $"{Width}x{Height}x24", "-displayfd", "1"];
        display = Process.Start(new ProcessStartInfo("Xvfb", options) { RedirectStandardOutput = true })!;
        // It says its number when it is ready.
        display.StandardOutput.ReadLine();
        door.Start();
    }

    public void Start()
    {
        string[] command =
            [program, "--data", Within("data"), "--music", Within("music"), "--height", $"{Height}"];
        game = new Process { StartInfo = new(usesWine ? "wine" : program, command[(usesWine ? 0 : 1)..]) };
        foreach (var (variable, value) in new Dictionary<string, string>
        {
            ["DISPLAY"] = $":{screen}",
            ["SDL_AUDIO_DRIVER"] = "dummy",
            ["DOTNET_STARTUP_HOOKS"] = Foreign(typeof(StartupHook).Assembly.Location),
            [StartupHook.Port] = $"{((IPEndPoint)door.LocalEndpoint).Port}",
            ["WINEPREFIX"] = Path.Combine(Path.GetDirectoryName(folder)!, "wine"),
            ["WINEDEBUG"] = "-all",
            // Wine 8 cannot map memory twice, to write and to run code, and the runtime falls over that.
            ["DOTNET_EnableWriteXorExecute"] = "0",
        }) game.StartInfo.Environment[variable] = value;
        game.StartInfo.RedirectStandardOutput = game.StartInfo.RedirectStandardError = true;
        game.OutputDataReceived += (_, _) => { };
        game.ErrorDataReceived += (_, _) => { };
        game.Start();
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();

        var line = Task.Run(door.AcceptTcpClient);
        if (!line.Wait(TimeSpan.FromSeconds(Patience))) throw new TimeoutException($"{name}: the game does not start.");
        var stream = line.Result.GetStream();
        (answers, questions) = (new(stream), new(stream) { AutoFlush = true });
    }

    /// <summary>Once the thing can be pressed, ends the game as a power cut would, and starts it again.</summary>
    public void KillAt(string thing)
    {
        Await(thing);
        Say($"is killed at {thing}");
        game!.Kill();
        game.WaitForExit();
        Start();
    }

    /// <summary>Waits until the thing can be pressed.</summary>
    public void Await(string thing) => Await(() => PlaceOf(thing), thing);

    public string TextOf(string thing) => Ask("?" + thing);

    /// <summary>Waits until one of the things can be pressed, presses it, and says which it was.</summary>
    public string Press(params string[] things)
    {
        string pressed = Await(() => things.FirstOrDefault(thing => PlaceOf(thing) is { } place && Press(place)), things);
        Say($"presses {pressed}");
        return pressed;
    }

    public void PressBack() => Run("xdotool", "key", "Escape");

    /// <summary>Drags what is in the middle upwards, to see what is below it.</summary>
    public void ScrollDown()
    {
        Do($"mousemove {Width / 2} {Height * 3 / 4} mousedown 1");
        for (int i = 1; i <= 10; i++) Do($"mousemove {Width / 2} {Height * 3 / 4 - i * 30} sleep 0.02");
        Do("mouseup 1");
    }

    public void Dispose()
    {
        if (game is { HasExited: false }) game.Kill();
        // Killed, it would leave its number taken.
        Run("kill", $"{display.Id}");
        door.Dispose();
    }

    string Await(Func<string?> look, params string[] things)
    {
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < Patience; Thread.Sleep(100))
        {
            if (look() is { } found) return found;
            if (clock.Elapsed.TotalSeconds < 3) continue;
            if (News.Except(things).Select(PlaceOf).FirstOrDefault(place => place is not null) is { } news) Press(news);
        }
        Run("import", "-window", "root", $"{folder}/missing.png");
        throw new TimeoutException($"{name}: no {string.Join(" or ", things)}, see {folder}/missing.png.");
    }

    bool Press(string place)
    {
        float[] shares = [.. place.Split(' ').Select(share => float.Parse(share, CultureInfo.InvariantCulture))];
        Do($"mousemove {shares[0] * Width:0} {shares[1] * Height:0} sleep 0.05 mousedown 1 sleep 0.05 mouseup 1");
        return true;
    }

    /// <summary>None if it cannot be pressed, or is still on its way.</summary>
    string? PlaceOf(string thing)
    {
        string place = Ask(thing);
        if (place == "") return null;
        Thread.Sleep(150);
        return Ask(thing) == place ? place : null;
    }

    string Ask(string question)
    {
        questions!.WriteLine(question);
        return answers!.ReadLine() ?? throw new IOException($"{name}: the game has ended.");
    }

    void Do(string actions) => Run("xdotool", actions.Split(' '));

    void Run(string tool, params string[] arguments)
    {
        var start = new ProcessStartInfo(tool, arguments) { Environment = { ["DISPLAY"] = $":{screen}" } };
        using var process = Process.Start(start)!;
        process.WaitForExit();
    }

    string Within(string part) => Foreign(Path.Combine(folder, part));

    string Foreign(string path) => usesWine ? "Z:" + path.Replace('/', '\\') : path;

    void Say(string what) => Console.WriteLine($"{DateTime.Now:HH:mm:ss} {name} {what}");
}
