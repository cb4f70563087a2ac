using System.Runtime.CompilerServices;

/// <summary>The beats of a clip as a listener would tap them, also where players drift or the tempo changes.</summary>
public sealed class HeardBeats
{
    /// <summary>
    /// Seconds from a beat to the attacks that are taken for its own. What begins further off is heard as another note, and a tile there
    /// seems to miss it.
    /// </summary>
    const double Early = 0.02, Late = 0.04;

    /// <summary>A tempo is named in whole numbers, and players drift.</summary>
    const double SameTempo = 0.02;

    /// <summary>The halves of a beat, even and in swing: there so many times as much begins after two thirds as after a half.</summary>
    static readonly double[] Even = [0, 1 / 2.0, 1], Swung = [0, 2 / 3.0, 1];
    const double ClearlySwung = 1.4;

    // Both the tempo and the track are made of it.
    static readonly ConditionalWeakTable<AudioClip, HeardBeats> Known = [];

    readonly double[] seconds;
    readonly float[] attacks;
    readonly Harmony harmony;
    readonly int[] originals;
    readonly double[] halves;

    HeardBeats(AudioClip clip, Action<float>? progress, int namedTempo)
    {
        var onsets = new Onsets(clip, progress);
        seconds = new BeatSearch(onsets, namedTempo).Find();
        (attacks, harmony) = (onsets.Growth, onsets.Harmony);
        originals = Repeats.Originals(onsets, [.. seconds.Select(second => second * Onsets.Rate)]);
        halves = Begins(Swung[1]) > ClearlySwung * Begins(Even[1]) ? Swung : Even;
        if (Math.Abs(Tempo / Math.Max(1, namedTempo) - 1) < SameTempo) NamedTempo = namedTempo;
    }

    public int Count => seconds.Length;

    /// <summary>What the file itself gives for its tempo, if the music bears it out; else 0.</summary>
    public int NamedTempo { get; }

    /// <summary>Beats a minute, of the usual step between two; 0 without beats.</summary>
    public double Tempo
    {
        get
        {
            double[] steps = [.. seconds.Zip(seconds.Skip(1), (before, now) => now - before).Order()];
            return steps.Length > 0 ? 60 / steps[steps.Length / 2] : 0;
        }
    }

    /// <summary>What was heard in the clip before; else listens now. That takes a second, on the calling thread.</summary>
    public static HeardBeats In(AudioClip clip) => Known.GetValue(clip, clip => new HeardBeats(clip, null, 0));

    /// <summary>Listens anew, and <see cref="In"/> answers at once from then on.</summary>
    /// <param name="clip">The music.</param>
    /// <param name="progress">Hears from the listening thread how much is done, from 0 to 1.</param>
    /// <param name="namedTempo">What the file gives for its tempo; 0 if nothing.</param>
    public static HeardBeats Listen(AudioClip clip, Action<float>? progress, int namedTempo)
    {
        var heard = new HeardBeats(clip, progress, namedTempo);
        Known.AddOrUpdate(clip, heard);
        return heard;
    }

    /// <summary>Half a beat lies where the music has it; beyond the ends the beats' steps go on.</summary>
    public double SecondOf(double beat)
    {
        double whole = Math.Floor(beat);
        return Series.Between(seconds, whole + Series.Between(halves, 2 * (beat - whole)));
    }

    /// <summary>The earlier beat of which this one is a repetition, as in a refrain that comes again; else itself.</summary>
    public int OriginalOf(int beat) => originals[beat];

    /// <summary>How much a new note stands out at a moment, as those of the tune do.</summary>
    public float NoteAt(double second) => harmony.NewAt(second * Onsets.Rate);

    /// <summary>How hard something begins at a moment.</summary>
    /// <param name="second">The moment.</param>
    /// <param name="window">1 counts what a listener takes for one with the moment; 2 also what begins twice as far off.</param>
    public float AttackAt(double second, float window) =>
        Series.Highest(attacks, (second - window * Early) * Onsets.Rate, (second + window * Late) * Onsets.Rate);

    /// <summary>The same from moment to moment, on average.</summary>
    public float MeanAttack(double from, double to)
    {
        int first = Math.Clamp((int)(from * Onsets.Rate), 0, attacks.Length);
        return attacks[first..Math.Clamp((int)(to * Onsets.Rate), first, attacks.Length)].DefaultIfEmpty().Average();
    }

    /// <summary>How much begins in the whole song at a share of its beats.</summary>
    double Begins(double share) => Enumerable.Range(0, Math.Max(0, Count - 1))
        .Sum(beat => (double)Series.At(attacks, (float)(Series.Between(seconds, beat + share) * Onsets.Rate)));
}
