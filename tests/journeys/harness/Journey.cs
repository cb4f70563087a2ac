using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Lyr;
using Lyr.LiveEvents;
using Lyr.UI;

namespace Quillon.Journeys;

/// <summary>
/// The whole game and its server, without a window, played as a player would. It needs a process of its own:
/// <c>Isolated.Run(() => Journey.Play(game => { game.ReachMenu(); game.Tap("Play"); }))</c>.
/// Any error that the game or the server logs ends the journey, unless it was allowed.
/// </summary>
public sealed partial class Journey
{
    /// <summary>Seconds of game time after which a wait gives up.</summary>
    public const double Patience = 60;

    readonly ConcurrentQueue<string> errors = [];
    readonly List<string> allowedErrors = [];

    /// <summary>Joins a game that runs already, and has its files in this folder.</summary>
    public Journey(string folder)
    {
        Journal.Written += (severity, line) =>
        {
            if (severity == Severity.Error) errors.Enqueue(line);
        };
        Device.AddressOpener = place => OpenedAddresses.Add(new(place));
        AudioPicker.Folders = [MusicFolder = Path.Combine(folder, "music")];
        serverOptions = new(Path.Combine(folder, "server"));
        WebRequest.Interceptor = Carry;
    }

    Journey(string folder, JourneyOptions options) : this(folder)
    {
        Headless.Resize(options.Window[0], options.Window[1]);
        Device.DataFolder = Path.Combine(folder, "player");
        Time.ClockOffset += JourneyClock.Lead;
        if (!options.ReadsTerms) TermsConditions.Accept();
        if (!options.ChoosesLanguage) Prefs.SetText(LocalizationManager.LanguageChosenKey, "true");
        if (!options.IsNewcomer) UIScreenTutorial.AreWanted = false;
        serverOptions = serverOptions with
        {
            Clock = new JourneyClock(),
            OnFault = fault => Journal.Error("The server", fault),
            HasNewcomers = options.IsNewcomer,
            SendsMessages = options.GetsMessages,
            IntroducesEvents = options.MeetsEvents,
            ShowsEventsAfter = options.IsNewcomer ? 3 : 0,
        };
        serverOptions = options.Server?.Invoke(serverOptions) ?? serverOptions;

        TestPort.ChooseFor(serverOptions.DataFolder);

        // Also when it is to be off: the game has to know the address where it will be.
        if (options.ServerAt is null) StartServer();
        QuillonGame.Start(options.ServerAt ?? Server.ConfigUrl);
        if (options.ServerIsOff) StopServer();
    }

    /// <summary>What the game has handed to the player's browser or mail program.</summary>
    public List<Uri> OpenedAddresses { get; } = [];

    /// <summary>Where the player keeps his own music. It is there once a test puts something into it.</summary>
    public string MusicFolder { get; }

    /// <summary>The errors that were logged and allowed, up to the last frame.</summary>
    public List<string> SeenErrors { get; } = [];

    /// <summary>Starts the game at its splash, plays the body, and quits as a closed window would.</summary>
    public static void Play(Action<Journey> body, JourneyOptions? options = null, [CallerMemberName] string name = "")
    {
        using var fresh = new TempFolder();
        var game = new Journey(options?.Folder ?? fresh.Path, options ?? new JourneyOptions());
        try
        {
            body(game);
            Engine.Shutdown();
            game.CheckErrors();
        }
        catch
        {
            Console.WriteLine($"In the scene {Scenes.ActiveName}, pictured in {game.Picture($"failed-{name}")}");
            Console.WriteLine($"Texts: {string.Join(" | ", game.Texts)}");
            throw;
        }
        finally
        {
            game.StopServer();
        }
    }

    /// <summary>From now on, errors that contain one of these texts are part of the story.</summary>
    public void AllowErrors(params string[] parts) => allowedErrors.AddRange(parts);

    public void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            Headless.Step();
            CheckErrors();
        }
    }

    /// <summary>Lets so many seconds of frames pass.</summary>
    public void Wait(double seconds) => Step((int)Math.Round(seconds / Time.FixedStep));

    /// <summary>Steps until the condition holds, and fails with its text if it never does.</summary>
    public void Until(
        Func<bool> condition, double seconds = Patience, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (!Comes(condition, seconds)) throw new TimeoutException($"Not within {seconds} s: {what}");
    }

    /// <summary>Steps until nothing is on its way. What has come may lead to the next request only a frame or two later.</summary>
    public void UntilIdle()
    {
        int frames = 0;
        Until(() => (frames = Background.IsBusy ? 0 : frames + 1) > 3, what: "the end of all requests");
    }

    /// <summary>Steps until the scene is the active one and no loading bar covers it.</summary>
    public void ReachScene(SceneType scene) => Until(
        () => Scenes.ActiveName == scene.ToString() && Scenes.Find<LoadingSceneProgress>() == null, what: $"the scene {scene}");

    /// <summary>Also puts away what the menu tells of the last run, and of events that have ended before that.</summary>
    public void ReachMenu()
    {
        ReachScene(SceneType.MainMenu);
        Until(() =>
        {
            if (Shows("MedalAlert") || Shows("LevelUpPanel")) PressBack();
            else EventUIManager.Instance.OrNull()?.CloseActiveDialog<EventEndDialog>();
            return !SequenceOrganizer.HasSequenceInList(SequenceOrganizer.SequenceOrder.MedalChangeAlert)
                && !SequenceOrganizer.HasSequenceInList(SequenceOrganizer.SequenceOrder.LevelUpAlert);
        }, what: "the end of the news");
    }

    /// <summary>Takes what the game gives once its popup is up.</summary>
    public void Claim()
    {
        Until(() => Shows("Claim"), what: "something to claim");
        // It takes no press while it fades in, so that a double click on the way there does not claim unseen.
        Wait(0.7);
        Tap("Claim");
        Until(() => !Shows("ProductRewardPopup(Clone)"), what: "the end of the popup");
    }

    bool Comes(Func<bool> condition, double seconds)
    {
        for (double end = Time.Real + seconds; !condition(); Step())
            if (Time.Real >= end) return false;
        return true;
    }

    void CheckErrors()
    {
        while (errors.TryDequeue(out string? error))
        {
            if (!allowedErrors.Exists(error.Contains)) throw new InvalidOperationException($"An error was logged: {error}");
            SeenErrors.Add(error);
        }
    }
}
