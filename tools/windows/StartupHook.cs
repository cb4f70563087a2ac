using System.Net;
using System.Net.Sockets;
using Quillon;
using Quillon.Journeys;

/// <summary>
/// The tool's eyes in a published game: the runtime loads them before the game starts, and they tell where things are drawn. The
/// tool presses there on the real window. Only runs, which need a look at every frame, are steered from in here.
/// </summary>
static class StartupHook
{
    public const string Port = "QUILLON_EYES";

    static readonly TestPlayer Hand = new();

    public static void Initialize()
    {
        Engine.At(Phase.EndOfFrame, Steer);
        new Thread(Answer) { IsBackground = true }.Start();
    }

    static void Answer()
    {
        using var line = new TcpClient();
        line.Connect(IPAddress.Loopback, int.Parse(Environment.GetEnvironmentVariable(Port)!));
        using var questions = new StreamReader(line.GetStream());
        using var answers = new StreamWriter(line.GetStream()) { AutoFlush = true };
        while (questions.ReadLine() is { } question)
        {
            var answer = new TaskCompletionSource<string>();
            Background.Post(() => answer.SetResult(question[0] == '?' ? TextOf(question[1..]) : PlaceOf(question)));
            answers.WriteLine(answer.Task.Result);
        }
    }

    static void Steer()
    {
        if (GameManager.Instance.OrNull() is not { gameMode: GameModes.Playing, isPaused: false } run)
        {
            Hand.Release();
            return;
        }
        if (run.trackPlayer is { CurrentState: MusicState.PAUSE_ALLOW_INPUT, isGameBegin: true }) Hand.Press();
        Hand.Steer();
    }

    static string TextOf(string name) => Named(name).FirstOrDefault()?.InChildren<Label>(hiddenToo: false)?.Text ?? "";

    /// <summary>Where the thing can be pressed, in shares of the window from its top left; empty if it cannot.</summary>
    static string PlaceOf(string name)
    {
        Vector2? place = name.StartsWith('@') ? PlaceOfTile(name)
            : Named(name).Where(CanBePressed).Select(node => (Vector2?)node.ScreenBox().Center).FirstOrDefault();
        return place is { } at ? FormattableString.Invariant($"{at.X / Screen.Width} {1 - at.Y / Screen.Height}") : "";
    }

    static Vector2? PlaceOfTile(string name) => Scenes.Find<Starter>() is { CanStart: true } && Scenes.Find(name) is { } tile
        ? Camera.Main!.WorldToScreen(tile.Position) is var at ? new(at.X, at.Y) : null
        : null;

    static bool CanBePressed(Node node) => node.Get<Control>() is not { IsUsable: false }
        && Pointers.Under(node.ScreenBox().Center).FirstOrDefault()?.Node is { } front && front.IsWithin(node);

    /// <summary>The shown nodes of this name, which may be narrowed by those of nodes above them: "Popup/Close".</summary>
    static IEnumerable<Node> Named(string name)
    {
        IEnumerable<Node> found = Scenes.Roots;
        foreach (string part in name.Split('/')) found = found.SelectMany(Shown).Where(node => node.Name == part);
        return found;
    }

    static IEnumerable<Node> Shown(Node node) => node.Active ? node.Children.SelectMany(Shown).Prepend(node) : [];
}
