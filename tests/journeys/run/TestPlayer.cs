namespace Quillon.Journeys;

/// <summary>
/// Plays a run as a person does: it sees where tiles and ball are drawn, and has nothing but the pointer.
/// Call <see cref="Steer"/> once before every frame.
/// </summary>
public sealed class TestPlayer
{
    /// <summary>Where the pointer goes down: in the sky, where a touch meets no tile and no button.</summary>
    static readonly Vector2 Rest = new(Screen.Width / 2f, Screen.Height * 0.76f);

    float pointerX, ballWhenPressed;
    float aimedAt, setOutFrom;
    double setOutAt;
    bool stands;

    /// <summary>How far beside a tile's middle it aims, in world units.</summary>
    public float Aim { get; set; }

    /// <summary>Seconds that the hand takes from tile to tile. A person's needs about a fifth of one.</summary>
    public double Reach { get; set; }

    /// <summary>Without this it holds the pointer still, and so the ball.</summary>
    public bool Steers { get; set; } = true;

    public bool IsPressing { get; private set; }

    static TrackManager Track => GameManager.Instance!.trackPlayer.trackManager;

    /// <summary>Puts the pointer down, which sets a waiting run going.</summary>
    public void Press()
    {
        Release();
        (pointerX, ballWhenPressed, aimedAt, IsPressing) = (Rest.X, Track.player!.Node.Position.X, 0, true);
        Headless.Press(Rest);
    }

    public void Release()
    {
        if (IsPressing) Headless.Release(Rest with { X = pointerX });
        IsPressing = false;
    }

    public void Steer()
    {
        if (!IsPressing) return;

        // A finger that was down before sets the run going too, from wherever the ball is by then.
        bool stood = stands;
        stands = GameManager.Instance!.trackPlayer.CurrentState != MusicState.PLAY;
        if (stands || stood) ballWhenPressed = Track.player!.Node.Position.X - (pointerX - Rest.X) * Track.player!.speed;
        if (stands) return;
        if (!Steers || NextTile() is not { } tile) return;

        if (tile.beatNo != aimedAt) (aimedAt, setOutFrom, setOutAt) = (tile.beatNo, pointerX, Time.Now);
        float done = Reach > 0 ? Ease.InOutQuad.At(Maths.Clamp01((float)((Time.Now - setOutAt) / Reach))) : 1;

        // A hand soon learns how far the ball goes for a drag.
        float goal = Rest.X + (tile.Node.Position.X + Aim - ballWhenPressed) / Track.player!.speed;
        pointerX = float.Lerp(setOutFrom, goal, done);
        Headless.Move(Rest with { X = pointerX });
    }

    /// <summary>The tile that the ball is rolling along, or else the lowest one on the screen that can be landed on.</summary>
    static BeatView? NextTile()
    {
        var (camera, ball, tiles) = (Camera.Main!, Track.player!, Track.GetAllActiveTiles());
        if (!ball.OnAir && ball.currentView is LongBeatView riding) return riding;

        BeatView? next = null;
        float lowest = Screen.Height;
        for (int i = 0; i < tiles.Count; i++)
        {
            var tile = tiles[i];
            if (tile is DecoyBeatView || tile.IsRowPlayed || !tile.Node.Active || tile.Node.Position.Z < 0) continue;
            float height = camera.WorldToScreen(tile.Node.Position).Y;
            if (height < lowest) (next, lowest) = (tile, height);
        }
        return next;
    }
}
