namespace Quillon.SongTool;

/// <summary>The drums by their General MIDI keys. Those that the tool makes itself borrow the key of a near relative.</summary>
public enum Drum
{
    Kick = 36,
    Rim = 37,
    Snare = 38,
    Clap = 39,
    Hat = 42,
    LowTom = 43,
    OpenHat = 46,
    HighTom = 48,
    Crash = 49,
    Ride = 51,
    Tambourine = 54,
    Shaker = 70,
    Triangle = 81,

    /// <summary>The kick of dance music. This and all that follow come from <see cref="Percussion"/>.</summary>
    Thump = 35,
    NoiseSnare = 40,
    NoiseHat = 44,
    Riser = 52,

    /// <summary>Tabla: the dry slap. Then the ringing rim, the open middle and the bending bass.</summary>
    Ke = 60,
    Na = 62,
    Tin = 63,
    Ge = 64,
}
