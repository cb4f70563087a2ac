using Quillon.AppEvents;

namespace Quillon;

/// <summary>The run's set-up: it lays the two start tiles, and turns the clock's states into rewind notices and hints.</summary>
public sealed class TileGenerator : Component
{
    /// <summary>Before the tutorial is done, the start tiles stand so much deeper and slide in under its overlay.</summary>
    const float FirstPlayDepth = 3;

    public Template tileObj = null!;
    public Starter starter = null!;

    /// <summary>The landing line.</summary>
    public Node perfectStrip = null!;

    /// <summary>The sideways place of each strip.</summary>
    public float[] tileSideOff = [];

    GameManager gm = null!;

    static GameHUDScreen? Hud => GameHUDScreen.Instance.OrNull();

    public void Initialize(GameManager manager)
    {
        gm = manager;
        gm.trackPlayer.OnMusicStateChanged += OnMusicStateChaneged;
    }

    public void SetTutorialTiles()
    {
        var (left, right) = (MakeStartTile(Starter.LeftName, tileSideOff[0]), MakeStartTile(Starter.RightName, tileSideOff[2]));
        starter.SetData(left, right);
        if (gm.gameMode == GameModes.Playing) gm.gameMode = GameModes.Loading;
        if (Hud is not { } hud) return;

        (hud.lt, hud.rt, hud.perfect) = (left.Node, right.Node, perfectStrip);
        if (Constants.IsTutorialCompleted) hud.FocusTutorial(perfectStrip, true, 0, ScoreMode.Null);
    }

    public void StartGame()
    {
        Hud?.FocusTutorial(null, false, 0, ScoreMode.Null);
        gm.trackPlayer.GameStarted();
        if (gm.gameMode == GameModes.Loading) gm.gameMode = GameModes.Playing;

        // The clock has been waiting since the track was prepared, but only now does a touch set it going.
        ShowTouchHint();
    }

    BeatView MakeStartTile(string name, float x)
    {
        var tile = tileObj.Make(Node, new Vector3(x, 0, Constants.IsTutorialCompleted ? 0 : FirstPlayDepth)).Get<BeatView>()!;
        tile.Initialize();
        tile.Node.Name = name;
        tile.Node.Active = true;
        tile.EnableHighlight(true);
        tile.SetTutorialTiles();
        return tile;
    }

    void OnMusicStateChaneged(MusicState old, MusicState state)
    {
        Hud?.EnablePauseButton(state != MusicState.REWIND);
        if ((old == MusicState.REWIND || state == MusicState.REWIND) && gm.gameMode != GameModes.Paused)
            Utils.EventAsync(new OnRewindEvent(state == MusicState.REWIND && gm.trackPlayer.trackManager.RewindAllowed()));

        if (state == MusicState.PAUSE_ALLOW_INPUT && gm.trackPlayer.isGameBegin) ShowTouchHint();
        else if (old == MusicState.PAUSE_ALLOW_INPUT && state == MusicState.PLAY)
            Hud?.FocusTutorial(null, false, 1, ScoreMode.Null);
    }

    void ShowTouchHint() => Hud?.FocusTutorial(perfectStrip, true, 1, gm.trackPlayer.missedTileType);
}
