namespace Quillon.Bench;

/// <summary>A source's position against what is really played, through pauses, seeks, a changing pitch and collections.</summary>
internal sealed class AudioPosition : Measurement
{
    const int ClipRate = 44100, Seconds = 40;

    public override void Run()
    {
        // One turn a second, the sine on the left and the cosine on the right: each frame's angle tells its position.
        float[] turn = [.. Enumerable.Range(0, 2 * ClipRate)
            .Select(i => 0.8f * float.SinPi(2f * (i / 2) / ClipRate + i % 2 / 2f))];
        var clip = new AudioClip("turn", Pcm.From(turn, 2, ClipRate));
        var song = new Node().Add(new AudioSource { Clip = clip, Loop = true, KeepsTime = true });
        var speaker = new DiskSpeaker();
        for (int frame = 0; frame < 90; frame++) Engine.Step(speaker.AwaitFrame());

        List<(double Time, double Position, float Pitch)> claims = [];
        for (int frame = 0; frame < Seconds * 60; frame++)
        {
            Engine.Step(speaker.AwaitFrame());
            int inRound = frame % 300;
            if (song.IsPlaying && inRound % 100 > 2) claims.Add((speaker.FrameTime, song.Position, song.Pitch));
            song.Pitch = 1.5f - float.CosPi(frame / 600f);
            if (inRound == 0) song.Play();
            if (inRound is 100 or 280) song.Position += 0.37;
            if (inRound == 200) GC.Collect();
            if (inRound == 270) song.Pause();
        }

        var played = speaker.Stop();
        double[] errors = [.. claims.Select(claim =>
        {
            int at = 2 * (int)speaker.FrameAt(claim.Time);
            double heard = Math.Atan2(played.Samples[at], played.Samples[at + 1]) / Math.Tau;
            return 1000 * Math.Abs(Math.IEEERemainder(claim.Position - heard, 1)) / claim.Pitch;
        })];
        Report("Audio position against what is played, median", Median(errors), "ms", 5);
        Report("Audio position against what is played, 99th percentile", Percentile(errors, 99), "ms", 5);
    }
}
