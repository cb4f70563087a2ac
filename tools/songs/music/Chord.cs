namespace Quillon.SongTool;

/// <summary>A root, in semitones above C, and the intervals that stand on it.</summary>
public sealed record Chord(int Root, int[] Intervals)
{
    public static Chord Parse(string name) => new(Notation.PitchClass(name, out var kind), kind switch
    {
        "" => [0, 4, 7],
        "m" => [0, 3, 7],
        "6" => [0, 4, 7, 9],
        "m6" => [0, 3, 7, 9],
        "7" => [0, 4, 7, 10],
        "m7" => [0, 3, 7, 10],
        "maj7" => [0, 4, 7, 11],
        "add9" => [0, 4, 7, 2],
        "sus2" => [0, 2, 7],
        "sus4" => [0, 5, 7],
        "aug" => [0, 4, 8],
        _ => throw new FormatException($"Not a chord: {name}"),
    });

    public bool Holds(int key) => Intervals.Contains(Wrap(key - Root));

    /// <summary>
    /// The chord tones in the octave from the floor upwards; from chord to chord the voices then move little. The root of a
    /// major seventh is left to the bass, because this close it would rub against the seventh.
    /// </summary>
    public IEnumerable<int> Voicing(int floor) => Enumerable.Range(floor, 12).Where(key => Holds(key) && !Holds(key - 1));

    /// <summary>A degree (1, 3, 5, 8, 10, 12, 15) above the first root from the floor upwards.</summary>
    public int Degree(int degree, int floor) =>
        floor + Wrap(Root - floor) + 12 * ((degree - 1) / 7) + Intervals[(degree - 1) % 7 / 2];

    /// <summary>
    /// The chord tone for a second voice under a key: the nearest to that voice's last one, so that it sings a line of its
    /// own, and of two as near the sweeter. Thirds and sixths are sweetest.
    /// </summary>
    public int Under(int key, int last) => ((int[])[3, 4, 8, 9, 5, 7, 12]).Select(interval => key - interval)
        .Where(Holds).DefaultIfEmpty(key - 12).MinBy(under => Math.Abs(under - last));

    static int Wrap(int semitones) => (semitones % 12 + 12) % 12;
}
