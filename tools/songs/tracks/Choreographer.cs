namespace Quillon.SongTool;

/// <summary>
/// Gives every step its lane and its kind of tile. The ball keeps its heading while the melody keeps its direction and
/// turns when the melody turns or the road ends, so a scale sweeps from side to side and a leap crosses the road.
/// </summary>
public sealed class Choreographer(Score score)
{
    const int Middle = 1;
    const int StraightRowsAtStart = 3;
    const int MostInOneLane = 3;
    const int LeapSemitones = 5;
    const int LongestHold = 6;

    /// <summary>Seconds into the song before the first decoy or moving tile.</summary>
    const double WarmUp = 12;

    /// <summary>Seconds that a player needs after a landing to tell a decoy from its neighbour.</summary>
    const double DecoyNotice = 0.35;

    readonly Song song = score.Song;
    readonly Demands demands = Demands.Of(score.Song.Difficulty);
    readonly List<Row> rows = [];
    int lane = Middle, heading = 1, contour, rowsInLane;
    bool turnOwed, turnedLast;
    double movedAt, decoyAt, movingAt;

    public Row[] Lay(List<Note> steps)
    {
        foreach (var (index, step) in steps.Index())
        {
            var time = song.SecondsAt(step.Beat);
            var code = index == 0 || index == steps.Count - 1 ? Tile.Normal : KindOf(steps[index - 1], step, steps[index + 1]);
            var before = lane;
            var ends = index == steps.Count - 1 && FreeTime(step) >= demands.OneLane;
            if (index < StraightRowsAtStart || ends || code is Tile.Wide or Tile.Moving) lane = Middle;
            else Steer(steps[index - 1], step);
            (movedAt, rowsInLane) = lane == before ? (movedAt, rowsInLane + 1) : (time, 1);
            if (code == Tile.Moving) movingAt = time;

            var tiles = new int[3];
            tiles[lane] = code;
            if (code == Tile.Normal && index < steps.Count - 1 && WantsDecoy(step, before))
            {
                // The lane that the ball neither comes from nor goes to.
                tiles[3 - lane - before] = Tile.Decoy;
                decoyAt = time;
            }
            rows.Add(new Row(Math.Round(song.Played(step.Beat), 4), tiles, code == Tile.Moving ? Row.MovingData : []));
        }
        return [.. rows];
    }

    int KindOf(Note before, Note step, Note after)
    {
        if (score.SectionAt(before.Beat) != score.SectionAt(step.Beat)) return Tile.Wide;

        var time = song.SecondsAt(step.Beat);
        var canCross = demands.Reach(FreeTime(step)) == 2 && demands.Reach(song.SecondsAt(after.Beat) - time) == 2;
        var isDue = time >= WarmUp && time - movingAt >= demands.MovingEvery * Rarity(step);
        if (canCross && isDue && step.Length < 3) return Tile.Moving;

        // Two short holds in a row feel like wading; the second is a plain hop.
        var beats = (int)Math.Min(Math.Min(step.Length, song.Played(after.Beat) - song.Played(step.Beat)), LongestHold);
        return StepPicker.IsLong(step, song) && beats >= (rows[^1].Code > Tile.Normal ? 3 : 2) ? beats : Tile.Normal;
    }

    void Steer(Note before, Note step)
    {
        var interval = before.IsTune && step.IsTune ? step.Key - before.Key : (int?)null;
        turnOwed |= interval * contour < 0;
        if (interval is { } semitones and not 0) contour = Math.Sign(semitones);

        var free = FreeTime(step);
        var reach = demands.Reach(free);
        var sinceMove = song.SecondsAt(step.Beat) - movedAt + Demands.Slack;
        if (reach == 0 || sinceMove < demands.Dwell || (interval == 0 && rowsInLane < MostInOneLane - 1)) return;

        // At most every other passage through the middle is a turn, or a wavering tune would pin the ball to one side.
        var mayTurn = turnOwed && !turnedLast && free >= demands.Quick;
        var wanted = lane == Middle ? (mayTurn ? -heading : heading) : Middle - lane;
        if (wanted != heading && sinceMove < demands.Quick) return;

        if (lane == Middle) turnedLast = mayTurn;
        (heading, turnOwed) = (wanted, false);
        var leaps = Math.Abs(interval ?? 0) >= LeapSemitones
            || (song.Difficulty == Difficulty.Hard && score.Weight(step.Beat) == 4);
        lane += heading * (lane != Middle && reach == 2 && leaps ? 2 : 1);
    }

    bool WantsDecoy(Note step, int laneBefore)
    {
        var time = song.SecondsAt(step.Beat);
        return Math.Abs(lane - laneBefore) == 1 && time >= WarmUp && time - decoyAt >= demands.DecoyEvery * Rarity(step)
            && FreeTime(step) >= DecoyNotice && rows[^1].Code != Tile.Moving;
    }

    /// <summary>A factor on the time between two tricks, which come more often towards the end.</summary>
    double Rarity(Note step) => 1.4 - 0.6 * step.Beat / score.Beats;

    double FreeTime(Note step) => TrackRules.FreeBeats(rows[^1], song.Played(step.Beat)) * song.BeatSeconds;
}
