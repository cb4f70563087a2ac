using Lyr;

namespace Quillon.Journeys;

/// <summary>The steps of a run, for journeys that begin at the menu.</summary>
public static class Playing
{
    public static GameManager Run => GameManager.Instance!;

    public static TrackPlayer Clock => Run.trackPlayer;

    public static TrackManager Track => Clock.trackManager;

    public static BasePlayerController Ball => Track.player!;

    public static float Score => Run.inputHandler.scoreSystem.GetScore();

    public static Vector2 OnScreen(Node node) => Camera.Main!.WorldToScreen(node.Position).XY();

    /// <summary>
    /// Asks for a song of the catalogue, as the menu's button does; an endless one as if it had been played before.
    /// </summary>
    public static void AskForSong(this Journey game, string songId, bool endless = false, Action<SongDetails>? change = null)
    {
        // The lobby makes the song of its front card the current one when that comes to rest.
        game.ReachMenu();
        game.Wait(1);
        for (int patience = 300; patience > 0 && Background.IsBusy; patience--) game.Step();
        var song = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(songId)!;
        (song.totalTimePlayed, Constants.IsEndlessModeActive, Constants.IsTutorialCompleted) = (1, endless, true);
        change?.Invoke(song);
        Constants.ChangeMainSong(song);
        APIManager.instance.PlayGame();
    }

    /// <summary>Waits for the start tiles, and puts away the cards that explain new kinds of tile.</summary>
    public static void ReachStartTiles(this Journey game)
    {
        game.ReachScene(SceneType.Game);
        while (true)
        {
            game.Until(() => Scenes.Find<Starter>() is { CanStart: true } || Scenes.Find<GameTutorialMessage>() != null);
            if (Scenes.Find<GameTutorialMessage>() is not { } card) return;
            game.Tap(card.button.Node.Name);
            game.Until(() => !card.Node.Active);
        }
    }

    /// <summary>Clicks both start tiles and puts the pointer down: the intro is running when this returns.</summary>
    public static TestPlayer StartRun(this Journey game)
    {
        game.ReachStartTiles();
        foreach (string tile in (string[])[Starter.LeftName, Starter.RightName])
            game.Tap(OnScreen(Scenes.Find(tile)!));

        game.Until(() => Clock.isGameBegin && Run.gameMode == GameModes.Playing);
        var player = new TestPlayer();
        game.GoOn(player);
        return player;
    }

    public static TestPlayer StartSong(this Journey game, string songId, bool endless = false)
    {
        game.AskForSong(songId, endless);
        return game.StartRun();
    }

    /// <summary>Waits until the run wants a touch, as after a pause or a rewind, and gives it.</summary>
    public static void GoOn(this Journey game, TestPlayer player)
    {
        player.Release();
        game.Step(2);
        game.Until(() => Clock.CurrentState == MusicState.PAUSE_ALLOW_INPUT && Run.gameMode == GameModes.Playing);
        player.Press();
        game.Until(() => Clock.CurrentState == MusicState.PLAY, 1);
    }

    /// <summary>Plays until the condition holds; a miss before that fails the journey.</summary>
    public static void PlayUntil(this Journey game, TestPlayer player, Func<bool> done, double seconds = 900) => game.Until(() =>
    {
        if (done()) return true;
        if (Run.gameMode == GameModes.Suspended)
            throw new InvalidOperationException($"Missed at {Clock.timer:0.00} s of round {Clock.roundNo}.");
        player.Steer();
        return false;
    }, seconds, "the end of this stretch of play");

    public static void PlayToTheEnd(this Journey game, TestPlayer player)
    {
        game.PlayUntil(player, () => Run.gameMode == GameModes.Completed);
        player.Release();
    }

    /// <summary>Takes the focus away for a moment, which pauses a run.</summary>
    public static void Blink(this Journey game)
    {
        Headless.SetFocus(false);
        game.Step(10);
        Headless.SetFocus(true);
    }

    /// <summary>Stops steering until the ball falls.</summary>
    public static void Miss(this Journey game, TestPlayer player)
    {
        game.Until(() => Run.gameMode == GameModes.Suspended, 120);
        player.Release();
    }
}
