namespace Quillon.SongTool;

/// <summary>A General MIDI program with the range in which it sounds natural.</summary>
public sealed record Instrument(string Name, int Program, string Lowest, string Highest)
{
    public int Bank { get; init; }

    public bool IsKit { get; init; }

    /// <summary>A drone keeps to the tonic and its fifth, whatever the chord.</summary>
    public bool IsDrone { get; init; }

    /// <summary>
    /// Seconds by which a note starts early, so that it speaks on the beat: about when its sample reaches a third of its
    /// peak.
    /// </summary>
    public double Early { get; init; }

    /// <summary>When set, the tool makes the sound itself, and the program only stands in for it in the MIDI file.</summary>
    public Synth? Synth { get; init; }

    public bool Reaches(int key) => key >= Notation.Key(Lowest) && key <= Notation.Key(Highest);
}
