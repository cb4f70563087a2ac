using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Starts the run when both start tiles are held. Two fingers can do that at once; a mouse has only one, so its press
/// stays on its tile, and the keys left and right, or A and D, stand for the two fingers.
/// </summary>
public sealed class Starter : Component
{
    public const string LeftName = "@LeftTile", RightName = "@RightTile";

    const float HeldDepth = -0.03f;

    Side? left, right;
    GameManager gm = null!;
    bool isSceneReady;

    /// <summary>A hint shows what pressing the tiles does.</summary>
    bool isPressed;

    /// <summary>The start tiles lie there and take presses.</summary>
    public bool CanStart => left is not null && isSceneReady && !gm.isLoadingActive && !gm.isPaused && !gm.isIngameBallSelectionEnabled
        && !Constants.IsPowerUpScreenActive && !Constants.RestrictTap;

    public void SetData(BeatView leftTile, BeatView rightTile)
    {
        left = new Side(leftTile, Key.Left, Key.A);
        right = new Side(rightTile, Key.Right, Key.D);
    }

    protected override void OnWake()
    {
        gm = Node.InParents<GameManager>()!;
        Utils.EM.AddListener<SceneHandlerCompleteEvent>(OnSceneReady);
        Utils.EM.AddListener<ButtonPressedAction>(OnHint);
    }

    protected override void OnStep()
    {
        if (!CanStart) return;

        // Asked for every frame, since the pause panel switches it off when it closes.
        Input.MultiTouch = true;
        foreach (var touch in Input.Touches)
        {
            var tile = InputHandler.TileAt(touch.Position);
            left!.Follow(touch, tile);
            right!.Follow(touch, tile);
        }
        if (left!.Show(isPressed) & right!.Show(isPressed)) StartGame();
    }

    protected override void OnDestroyed()
    {
        Utils.EM.RemoveListener<SceneHandlerCompleteEvent>(OnSceneReady);
        Utils.EM.RemoveListener<ButtonPressedAction>(OnHint);
    }

    void OnHint(ButtonPressedAction hint) => isPressed = hint.isPressed;

    void OnSceneReady(SceneHandlerCompleteEvent message)
    {
        if (message.sceneName != SceneType.Game) return;
        After(0.5f, () => isSceneReady = true);
        APIManager.instance.OrNull()?.FlushLeaderBoardImageDetailsDictionary();
    }

    void StartGame()
    {
        // Before the countdown uses up one of its repeats.
        bool countsDown = Constants.InGameCountDownRepeatValue > 0;
        GameHUDScreen.OnGameStart?.Invoke();

        // A pause still holds them if the last run was left from it.
        Utils.EventAsync(new StopAudioChannel(AudioChannelType.SFX));
        Utils.EventAsync(new StopAudioChannel(AudioChannelType.Voice));
        left!.Tile.Node.Destroy();
        right!.Tile.Node.Destroy();
        left = right = null;
        Input.MultiTouch = false;

        // The very first run always has a countdown.
        if (!countsDown && Constants.IsTutorialCompleted) StartGameNow();
    }

    /// <summary>Any countdown is over: from now on a touch sets the track going.</summary>
    public void StartGameNow()
    {
        gm.tileGenerator.StartGame();
        Node.Destroy(0.5f);
    }

    sealed class Side(BeatView tile, Key arrow, Key letter)
    {
        int? finger;
        bool isLatched;

        public BeatView Tile => tile;

        public void Follow(Touch touch, BeatView? touched)
        {
            if (touch.Phase == TouchPhase.Began && touched == tile)
            {
                if (touch.IsMouse) isLatched = true;
                else finger = touch.Id;
            }
            else if (touch.Id == finger && (touch.IsOver || touched is null))
            {
                finger = null;
            }
        }

        /// <summary>Marks the tile while it is held, and says whether it is. It also sinks under a hint, but unmarked.</summary>
        public bool Show(bool isHinted)
        {
            bool held = isLatched || finger is not null || Input.IsHeld(arrow) || Input.IsHeld(letter);
            tile.Node.LocalPosition = tile.Node.LocalPosition with { Y = held || isHinted ? HeldDepth : 0 };
            if (held == tile.isHolding) return held;
            tile.isHolding = held;
            tile.tileMesh?.Node.Active = !held;
            return held;
        }
    }
}
