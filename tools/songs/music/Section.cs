namespace Quillon.SongTool;

/// <summary>A part of a song: as many bars as it has chords for, and what everyone plays in them.</summary>
public sealed record Section(string Name, string Chords, params Line[] Lines)
{
    /// <summary>A factor on the force of every note.</summary>
    public double Energy { get; init; } = 1;

    /// <summary>The finest grid, in beats, on which rows lie.</summary>
    public double Pace { get; init; } = 1;

    /// <summary>Semitones by which the whole section is moved.</summary>
    public int Transpose { get; init; }

    /// <summary>Beats at the end in which the band holds its breath; written upbeats of the next section still sound.</summary>
    public double Stop { get; init; }
}
