namespace Quillon.SongTool;

/// <summary>A part of a song: as many bars as it has chords for, and what everyone plays in them.</summary>
public sealed record Section(string Name, string Chords, params Line[] Lines)
{
    public int Bars { get; } = Notation.CountBars(Chords);

    /// <summary>A factor on the force of every note.</summary>
    public double Energy { get; init; } = 1;

    /// <summary>The finest grid, in beats, on which rows lie.</summary>
    public double Pace { get; init; } = 1;

    /// <summary>Semitones by which the whole section is moved.</summary>
    public int Transpose { get; init; }

    /// <summary>
    /// The length of the first and of the last beat, against the song's. From (2, 1) the band runs up from half the tempo.
    /// </summary>
    public (double First, double Last) Stretch { get; init; } = (1, 1);

    /// <summary>Beats at the end in which the band holds its breath; written upbeats of the next section still sound.</summary>
    public double Stop { get; init; }
}
