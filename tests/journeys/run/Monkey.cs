/*
 * Drives the game frame by frame for a given time, mixing steering, sensible taps and random
 * disturbances, while a referee watches the run. Play draws in each round of its loop whether to
 * disturb or to move on, steers if a run is on, and then steps. Input made here goes through Step,
 * so that the referee sees its frames as well. Choices come from one seeded generator, and the
 * finger is shared: a tap or drag lifts it from the ball, and MoveOn puts it down again.
 */
using Lyr;
using Lyr.UI;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>Plays run after run, and disturbs them at random moments in every way that a player or a machine can.</summary>
sealed class Monkey(Journey game, int seed)
{
    /// <summary>Every kind of tile, and short enough that many runs reach their end.</summary>
    static readonly string Document = OwnTracks.Document(
        (2, 0, 0, 1), (3, 0, 1, 0), (4, 1, 0, 0), (5, -2, 1, 0), (6, 0, 3, 0), (9, 0, -1, 0), (10, 1, 0, 1), (11, 0, 0, 1),
        (12, 0, -3, 0), (14, 0, 1, 0), (15, 0, 1, -2), (16, 2, 0, 0), (18, 0, 1, 0), (19, 0, 0, 1), (20, 0, 1, 0), (21, 1, 0, 0));

    /// <summary>
    /// A name that stands here several times is drawn more often: with only Resume and Quit on the
    /// screen, Resume is pressed five times out of six.
    /// </summary>
    static readonly string[] Buttons =
    [
        "GotItDouble", "GotItLong", "Resume", "Resume", "Resume", "Resume", "Resume", "Quit",
        "Gems_btn", "Gems_btn", "Gems_btn", "Reducetimer", "CloseBtn", "Retrybutton", "nextBtn",
        "Settingsbtn", "MusicToggleButton", "InGameCloseBtn", "InGameCloseBtn",
    ];

    readonly Random random = new(seed);
    readonly TestPlayer player = new();
    readonly Referee referee = new(game);
    /// <summary>
    /// True from asking for a track until the menu is left, so that no second track is asked for in
    /// between.
    /// </summary>
    bool hasAsked;

    public void Play(double seconds)
    {
        Dice.Seed(seed);
        for (double end = Time.Real + seconds; Time.Real < end;)
        {
            // A disturbance comes in one of 70 rounds on average; MoveOn gets a tenth of the
            // others.
            if (Chance(1 / 70.0)) Disturb();
            else if (Chance(1 / 10.0)) MoveOn();
            if (Referee.IsInRun) player.Steer();
            Step();
        }
        Console.WriteLine(referee);
    }

    bool Chance(double share) => random.NextDouble() < share;

    Vector2 Anywhere() => new(random.Next(1080), random.Next(1920));

    void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            game.Step();
            // Falls back to false as soon as another scene is active, which lets the next visit to
            // the menu ask again.
            hasAsked &= Scenes.ActiveName == nameof(SceneType.MainMenu);
            referee.Watch(isSteering: player is { IsPressing: true, Steers: true });
        }
    }

    void Disturb()
    {
        int deed = random.Next(8);
        Console.WriteLine($"{Time.Real:0.00} s, {Referee.Situation}: deed {deed}");
        // A deed whose condition does not hold matches no case and does nothing, such as cutting
        // the line outside a run.
        switch (deed)
        {
            case 0 when Scenes.ActiveName != nameof(SceneType.MainMenu):
                Type(Key.Escape);
                break;
            case 1:
                Press("PauseButton");
                break;
            case 2:
                player.Release();
                Headless.SetFocus(false);
                Step(random.Next(20));
                Headless.SetFocus(true);
                break;
            case 3:
                Audio.Use(Chance(0.5) ? new SteppedOutput() : null);
                break;
            case 4 when Referee.IsInRun:
                game.CutConnection();
                // The line comes back after 0 to 4 whole seconds of real time, so a paused game
                // does not hold it up.
                Calls.After(random.Next(5), game.RestoreConnection, realTime: true);
                break;
            case 5:
                // Lasts until MoveOn turns the steering on again, with a chance of one in ten each
                // time it gets there.
                player.Steers = false;
                break;
            case 6 when Referee.IsInRun:
                Drag(Anywhere(), Anywhere());
                break;
            case 7:
                // One long frame of 0.02 to 0.07 s. It goes past Step, so the referee has to be
                // told separately.
                Engine.Step(0.02 + random.NextDouble() * 0.05);
                referee.Watch(isSteering: false);
                break;
        }
    }

    /// <summary>Does what the screen asks for.</summary>
    void MoveOn()
    {
        // The order of the branches matters: a popup is answered first, and the listed buttons are
        // tried only when nothing else applies.
        if (Scenes.Find<UIPopupPanel>() is { } popup)
        {
            if (popup.Node.InChildren<Button>(hiddenToo: false) is { } button) Tap(button.Node.ScreenBox().Center);
        }
        else if (Scenes.ActiveName == nameof(SceneType.MainMenu) && !hasAsked)
        {
            game.AskForTrack(Document, endless: Chance(0.4));
            (hasAsked, Constants.InGameCountDownRepeatValue) = (true, random.Next(4));
            Constants.IsDoubleTileThumbCompleted = Constants.IsLongTileThumbCompleted = Chance(0.5);
        }
        else if (Scenes.Find<Starter>() is { CanStart: true })
        {
            Tap(OnScreen(Scenes.Find(Chance(0.5) ? Starter.LeftName : Starter.RightName)!));
        }
        else if (Referee.IsInRun && Run.gameMode == GameModes.Playing && Clock.isGameBegin)
        {
            // A run that waits for input needs a new press even when the finger is already down.
            if (!player.IsPressing || Clock.CurrentState == MusicState.PAUSE_ALLOW_INPUT) player.Press();
            player.Steers |= Chance(0.1);
        }
        else if (Buttons.Where(game.Shows).ToList() is { Count: > 0 } shown)
        {
            Press(shown[random.Next(shown.Count)]);
        }
    }

    void Press(string button)
    {
        if (game.Shows(button)) Tap(game.Find(button).ScreenBox().Center);
    }

    void Tap(Vector2 place) => Drag(place, place);

    void Drag(Vector2 from, Vector2 to)
    {
        // The player's finger is lifted first, and each change gets a frame of its own, so that
        // the game can see press, move and release one after the other.
        player.Release();
        Step();
        Headless.Press(from);
        Step();
        Headless.Move(to);
        Step();
        Headless.Release(to);
        Step();
    }

    void Type(Key key)
    {
        Headless.HoldKey(key);
        Step();
        Headless.ReleaseKey(key);
    }
}
