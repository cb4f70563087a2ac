using Lyr.Audio;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>
/// Compares what is heard in a run with what is seen. The song is exchanged for a click at each of its rows, on the left
/// only, and all other effects are silenced: so the right channel holds the landings, and left less right the song.
/// </summary>
public sealed class RowTiming
{
    const string SongId = "103";
    const int ClickRate = 44100;

    readonly List<(string Stretch, double Time)> crossings = [];
    readonly Dictionary<BeatView, (float Beat, float Depth)> lastSeen = [];
    string? stretch;
    double lastTime;

    /// <summary>Made before the journey's first frame. The clock tells when the present frame is seen.</summary>
    public RowTiming(Func<double> clock)
    {
        Content.Register("uiprefabs/AudioPlaylist", () => new AudioPlayList([new("Music", [null]), new("SFX", [null])]));
        Engine.At(Phase.EndOfFrame, () => Look(clock()));
    }

    /// <summary>How many milliseconds click and landing sound came after a tile crossed the landing line.</summary>
    public readonly record struct Row(string Stretch, double Song, double Landing);

    /// <summary>Plays an endless run through everything that stops and starts the song, into the given round.</summary>
    public void Play(Journey game, int rounds, Action? changeDevice = null)
    {
        game.ReachMenu();
        APIManager.instance.AddClipToMemory(ClickTrack());
        var player = game.StartSong(SongId, endless: true);
        Stretch("the start");

        game.PressBack();
        Resume("a pause");

        Headless.SetFocus(false);
        game.Wait(1.3);
        Headless.SetFocus(true);
        Resume("a lost focus");

        player.Aim = 0.6f;
        game.Until(() =>
        {
            player.Steer();
            return Run.gameMode == GameModes.Suspended;
        });
        player.Aim = 0;
        player.Release();
        game.Tap("Gems_btn");
        game.GoOn(player);
        Stretch("a continue");

        if (changeDevice is not null)
        {
            // The change frees the clip and fetches the song anew.
            APIManager.instance.AddClipToMemory(ClickTrack());
            changeDevice();
            Resume("a change of device");
        }

        for (int round = 2; round <= rounds; round++)
        {
            game.PlayUntil(player, () => Clock.roundNo == round);
            Stretch($"the change to round {round}");
        }

        void Resume(string after)
        {
            player.Release();
            game.Wait(0.7);
            game.Tap(GameHUDScreen.Instance!.Resumebutton!.Node.Name);
            game.GoOn(player);
            Stretch(after);
        }

        void Stretch(string after)
        {
            int enough = crossings.Count + 10;
            stretch = after;
            game.PlayUntil(player, () => crossings.Count >= enough);
            stretch = null;
            double end = Clock.timer + 0.1;
            game.PlayUntil(player, () => Clock.timer > end);
        }
    }

    /// <summary>Judges the rows by a stereo recording, given which of its frames was played at a time of the clock.</summary>
    public List<Row> Compare(Pcm played, Func<double, double> frameAt)
    {
        var clicks = Onsets(played, frame => played.Samples[2 * frame] - played.Samples[2 * frame + 1]);
        var landings = Onsets(played, frame => played.Samples[2 * frame + 1]);
        double After(List<int> onsets, double time) =>
            onsets.Select(onset => 1000 * (onset - frameAt(time)) / played.Rate).MinBy(Math.Abs);
        return [.. crossings.Select(row => new Row(row.Stretch, After(clicks, row.Time), After(landings, row.Time)))];
    }

    static AudioClip ClickTrack()
    {
        var track = Json.Read<TilePattern>(Content.Load<string>($"songs/{SongId}/track")!);
        int[] rows = [.. track.FirstStage!.patterns
            .Select(row => (int)((track.startPosition + row.beatNo * 60.0 / track.FirstStage.tempo) * ClickRate))];
        var values = new float[2 * (rows[^1] + 2 * ClickRate)];
        foreach (int row in rows)
            for (int i = 0; i < 200; i++) values[2 * (row + i)] = 0.2f;
        return new AudioClip(SongId, Pcm.From(values, 2, ClickRate));
    }

    /// <summary>The frames at which a sound begins after at least 10 ms of quiet.</summary>
    static List<int> Onsets(Pcm played, Func<int, int> sample)
    {
        List<int> onsets = [];
        for (int frame = 0, lastLoud = -played.Rate; frame < played.Frames; frame++)
        {
            if (Math.Abs(sample(frame)) < 0.02 * Pcm.FullScale) continue;
            if (frame - lastLoud > played.Rate / 100) onsets.Add(frame);
            lastLoud = frame;
        }
        return onsets;
    }

    void Look(double now)
    {
        if (stretch is null) lastSeen.Clear();
        foreach (var tile in stretch is null ? [] : Track.GetAllActiveTiles())
        {
            float depth = tile.Node.Position.Z;
            var before = lastSeen.GetValueOrDefault(tile);
            if (tile is not DecoyBeatView && tile.beatNo > 0 && before.Beat == tile.beatNo && before.Depth > 0 && depth <= 0)
                crossings.Add((stretch!, double.Lerp(lastTime, now, before.Depth / (before.Depth - depth))));
            lastSeen[tile] = (tile.beatNo, depth);
        }
        lastTime = now;
    }
}
