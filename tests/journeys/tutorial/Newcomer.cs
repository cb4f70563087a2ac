/*
 * Plays the part of a new player by looking at the screen again and again and doing one thing that
 * fits. ReachLobby repeats Act until the lobby is ready, and Act takes the first deed in its list
 * that the screen allows, then lets the game step on. TakeTour comes after that and answers the
 * lobby's tour state by state. The habit given at the start changes what both do, and the pointer
 * held by the player object stays down between calls until it is released.
 */
using Lyr;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>What a newcomer does differently from one who does as told.</summary>
public enum Habit { DoesAsTold, PressesAtOnce, Skips, PressesElsewhere, LosesTheLine, Swipes, Falls, UsesKeys }

/// <summary>Somebody who has never seen the game, and goes by what is on the screen alone.</summary>
sealed class Newcomer(Journey game, Habit habit)
{
    /// <summary>What leads on, wherever it shows.</summary>
    static readonly string[] WaysOn = ["CloseBtn", "NextBtn", "nextTutBtn", "GotItLong", "GotItDouble", "Home_grp"];

    /// <summary>
    /// Seeding with the habit's number makes each habit press the same places in each run.
    /// </summary>
    readonly Random random = new((int)habit);
    readonly TestPlayer player = new();
    int falls, pictures;

    /// <summary>
    /// The scene's name alone is not enough, as the loading screen may still cover it or the menu
    /// may not be active yet.
    /// </summary>
    public static bool IsInLobby => Scenes.ActiveName == nameof(SceneType.MainMenu) && Scenes.Find<LoadingSceneProgress>() == null
        && MainMenuUIScreen.instance.OrNull() is { ActiveAndEnabled: true };

    static bool IsPlaying =>
        Scenes.ActiveName == nameof(SceneType.Game) && GameManager.Instance.OrNull() is { gameMode: GameModes.Playing };

    static bool IsPicking => Scenes.Find<TutorialUI>() != null;

    /// <summary>Plays until the lobby stands there, and says how many seconds that has taken.</summary>
    public double ReachLobby()
    {
        double began = Time.Real;
        while (!IsInLobby)
        {
            if (Time.Real > began + 600) throw new TimeoutException("The lobby is never reached.");
            Act();
        }
        // A run may have left the pointer down, which would disturb the taps that follow.
        player.Release();
        return Time.Real - began;
    }

    /// <summary>Follows the tour to its end, or skips it, and sees that it has left nothing behind.</summary>
    public void TakeTour(string picture = "")
    {
        game.Until(() =>
        {
            // The second song may have brought a level.
            if (game.Shows("LevelUpPanel")) game.PressBack();
            // The tour has not begun while the name is "N/A", and the loop below would end at
            // once.
            return TutorialManager.Instance.CurrentStateName != "N/A";
        });
        game.Wait(0.6);
        if (habit == Habit.Skips) game.Tap("TutorialUI(Clone)/Skip");
        if (habit == Habit.UsesKeys) game.PressBack();
        for (int step = 1; TutorialManager.IsRunning; step++)
        {
            string state = TutorialManager.Instance.CurrentStateName;
            if (picture != "") game.Picture($"{picture}-{step}");
            if (habit == Habit.PressesElsewhere) PressElsewhere();
            // Pressing about may have led on already. The new state is then looked at afresh, so
            // that a tap meant for the old one does not land on it.
            if (TutorialManager.Instance.CurrentStateName != state) continue;
            if (habit == Habit.Swipes) game.Drag("Carousel", new Vector2(-260, 0));
            if (state is "FirstTimeLobby") game.Tap("Lobby/Play");
            else game.Tap(new Vector2(540, 400));
            game.Until(() => TutorialManager.Instance.CurrentStateName != state);
            game.Wait(0.6);
        }
        Assert.False(game.Shows("TutorialUI(Clone)"));
        Assert.Equal(1, Time.Scale);
    }

    void Act()
    {
        // The line is gone for the first seven of every twenty seconds: at 45 the rest is 5 and it
        // is cut, at 50 the rest is 10 and it is back.
        if (habit == Habit.LosesTheLine && Time.Real % 20 < 7) game.CutConnection();
        else game.RestoreConnection();

        if (Scenes.Find<Starter>() is { CanStart: true }) PressStartTiles();
        else if (IsPlaying) Play();
        else if (!player.IsPressing && game.Shows("TouchHint")) player.Press();
        else if (habit == Habit.Skips && (game.Shows("NextBtn") || IsPicking)) game.PressBack();
        else if (habit == Habit.Swipes && game.Shows("NextBtn")) game.Drag(new Vector2(900, 900), new(300, 900));
        else if (WaysOn.FirstOrDefault(way => game.PlaceOf(way) is not null) is { } way) Press(way);
        else if (IsPicking && game.Shows("Play")) PickSong();
        game.Step(habit == Habit.PressesAtOnce ? 1 : 20);
    }

    void Press(string name)
    {
        Remember(name);
        if (habit == Habit.PressesElsewhere) PressElsewhere();
        if (habit == Habit.UsesKeys) game.PressBack();
        // The place is looked up again, because the presses or the back key just before may have
        // taken the button away.
        if (game.PlaceOf(name) is { } place) game.Tap(place);
    }

    void PickSong()
    {
        // About two times in three the cards are dragged on, and otherwise the song is played.
        if (habit == Habit.Swipes && random.Next(3) > 0) game.Drag(new Vector2(800, 900), new(400, 900));
        else Press("Play");
    }

    void PressElsewhere()
    {
        for (int i = 0; i < 6; i++) game.Tap(new Vector2(random.Next(20, 1060), random.Next(700, 1700)));
    }

    /// <summary>Keeps a picture of what the player sees before the press.</summary>
    void Remember(string name)
    {
        // Only this habit pays for the waits and pictures, and they count towards the time that
        // ReachLobby gives back.
        if (habit != Habit.DoesAsTold) return;
        game.Wait(1.5);
        game.Picture($"newcomer-{++pictures}-{name}");
    }

    void PressStartTiles()
    {
        Remember("StartTiles");
        if (habit == Habit.UsesKeys)
        {
            // Both keys have to be down together for some steps, as the two tiles want both hands.
            Headless.HoldKey(Key.A);
            Headless.HoldKey(Key.D);
            game.Step(5);
            Headless.ReleaseKey(Key.A);
            Headless.ReleaseKey(Key.D);
            return;
        }
        foreach (string tile in (string[])[Starter.LeftName, Starter.RightName])
            if (Scenes.Find(tile) is { } there) game.Tap(OnScreen(there));
        Remember("Countdown");
    }

    void Play()
    {
        while (IsPlaying)
        {
            if (Clock.CurrentState == MusicState.PAUSE_ALLOW_INPUT && Clock.isGameBegin) player.Press();
            // One who falls does not steer while falls is 0 to 3, which makes four runs, and
            // steers from the fifth so that the lobby is reached in the end.
            if (habit != Habit.Falls || falls > 3) player.Steer();
            // Remember counts in the same number, so this is taken at most once, and not at all by
            // one who already has pictures.
            if (pictures == 0 && game.Shows("MissedLane/Message")) game.Picture($"newcomer-missed-{++pictures}");
            game.Step();
        }
        falls++;
    }
}
