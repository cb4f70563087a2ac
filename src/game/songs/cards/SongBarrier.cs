namespace Quillon;

/// <summary>What can stand between a player and a song, besides its price.</summary>
public enum SongBarrier
{
    None,

    /// <summary>The song opens at a higher level.</summary>
    Level,

    /// <summary>It would need a song slot, and none is left.</summary>
    Slot,
}
