/*
 * Watches the ball in each late step and starts a short countdown when its hop begins to fail.
 * While that runs, Alpha drives both the Alarm of the missed tiles and the strips that Draw lays
 * along their lanes.
 */
namespace Quillon;

/// <summary>
/// Shows what was missed: the tile that the ball needed and its lane flash in danger red while the ball falls.
/// </summary>
[StepOrder(RunOrder.Followers)]
public sealed class MissFlash : Drawable
{
    const float Seconds = 0.25f;

    readonly List<BeatView> row = [];
    bool wasFalling;
    float left;

    protected override void OnLateStep()
    {
        if (GameManager.Instance.OrNull()?.trackPlayer?.trackManager.player.OrNull() is not { } ball) return;
        // Only the step in which the hop turns to failed starts the flash; without wasFalling it
        // would start anew in each step of the fall.
        if (ball.isHopFailed && !wasFalling)
        {
            (left, Alpha) = (Seconds, 1);
            row.AddRange(ball.Row);
        }
        wasFalling = ball.isHopFailed;
        if (left <= 0) return;

        left -= Time.Delta;
        // Stays at 1 until a third of the time is left, about 0.083 seconds, and then falls evenly
        // to 0.
        Alpha = Maths.Clamp01(3 * left / Seconds);
        foreach (var tile in row) (tile.tileMesh as TileSlab)?.Alarm = Alpha;
        // By now Alpha is 0 and the loop above has handed it to the tiles, so no slab keeps its
        // alarm once the row is forgotten.
        if (left <= 0) row.Clear();
    }

    protected override void Draw(Painter painter, in Lens lens)
    {
        if (left <= 0) return;
        foreach (var tile in row)
        {
            // A decoy in the row still gets the alarm, but no strip, since the ball did not need
            // it.
            if (tile is DecoyBeatView) continue;
            float x = tile.centreLine_Xpos, half = TileSlab.WidthOf(TileShape.Normal) / 2 + 0.02f;
            Road.Strip(painter, lens, x - half, x + half, RunLook.Danger.Faded(0.55f * Alpha), end: 6);
        }
    }
}
