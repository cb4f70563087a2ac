namespace Quillon.SongTool;

/// <summary>
/// An instrument with its place in the mix. The level is its measured loudness against the melody's, in dB, when it does
/// not lead.
/// </summary>
public sealed record Player(Instrument Instrument, double Level)
{
    /// <summary>The dB by which it is louder than other players when it leads. Pure tones carry far, and need less.</summary>
    public double Solo { get; init; }

    /// <summary>From -1 (left) to 1 (right).</summary>
    public double Pan { get; init; }

    /// <summary>The share sent to the reverb.</summary>
    public double Reverb { get; init; } = 0.2;

    /// <summary>The strength of the first echo, a dotted eighth later.</summary>
    public double Echo { get; init; }

    /// <summary>How far the player gives way to each kick, from 0 to 1.</summary>
    public double Duck { get; init; }

    /// <summary>Frequencies below this, in Hz, are left to the bass and the kick.</summary>
    public double LowCut { get; init; } = 100;

    /// <summary>Frequencies above this, in Hz, are taken away.</summary>
    public double HighCut { get; init; } = 18000;

    /// <summary>The share of its written length for which a note is held.</summary>
    public double Hold { get; init; } = 0.94;

    /// <summary>The lowest note of the chords and figures that it plays.</summary>
    public string Floor { get; init; } = "G3";

    public static Player Bass(Instrument instrument, double level) =>
        new(instrument, level) { Reverb = 0, LowCut = 30, Floor = "A1", Hold = 0.88 };

    public static Player Drums(Instrument kit, double level) => new(kit, level) { Reverb = 0.12, LowCut = 30 };
}
