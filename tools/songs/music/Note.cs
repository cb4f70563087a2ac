namespace Quillon.SongTool;

/// <summary>One note of one player. Place and length are in beats; the key is a MIDI key, or a <see cref="Drum"/>.</summary>
public sealed record Note(Player Player, double Beat, double Length, int Key)
{
    /// <summary>How hard it is played, from 0 to 1.</summary>
    public double Force { get; init; } = 0.8;

    /// <summary>The dB by which it is mixed louder than its player's level says.</summary>
    public double Gain { get; init; }

    /// <summary>Part of the melody, which the tiles follow.</summary>
    public bool IsTune { get; init; }

    /// <summary>Semitones from which the note slides into its pitch.</summary>
    public int Glide { get; init; }

    public double End => Beat + Length;

    public bool IsDrum => Player.Instrument.IsKit;
}
