namespace Kite.Tests;

/// <summary>Plugs in a stepped device and keeps the last seconds of what it played.</summary>
sealed class Speaker
{
    const int Kept = 1 << 18;

    readonly Vector2[] tape = new Vector2[Kept];
    long recorded;

    public Speaker(int rate = 48000, int block = 256, double speed = 1)
    {
        Output = new SteppedOutput(rate, block) { Speed = speed };
        Output.Played += frames =>
        {
            foreach (var frame in frames) tape[recorded++ % Kept] = frame;
        };
        Audio.Use(Output);
    }

    public SteppedOutput Output { get; }

    /// <summary>What leaves the speaker at this moment.</summary>
    public Vector2 Now => tape[(long)Output.Playing % Kept];

    /// <summary>The left channel from the beginning on.</summary>
    public float[] Left => [.. tape[..(int)recorded].Select(frame => frame.X)];

    /// <summary>A sine on the left and its cosine on the right: each frame's angle tells its place in the period.</summary>
    public static AudioClip Tone(double hertz, double seconds, int rate = 44100, float level = 0.5f)
    {
        float[] values = [.. Enumerable.Range(0, 2 * (int)(seconds * rate))
            .Select(i => level * (float)Math.Sin(Math.Tau * hertz * (i / 2) / rate + i % 2 * Math.PI / 2))];
        return new AudioClip("tone", Pcm.From(values, 2, rate));
    }

    /// <summary>How many seconds a frame of a 1 Hz tone lies behind the given position.</summary>
    public static double Lag(Vector2 frame, double position) =>
        Math.IEEERemainder(position - Math.Atan2(frame.X, frame.Y) / Math.Tau, 1);
}
