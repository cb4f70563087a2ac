namespace Quillon;

// Kinds of tile that differ from others only by their templates.

/// <summary>A stage's final tile, for tracks that mark it.</summary>
public sealed class LastTileBeatView : LongBeatView;

public sealed class HalfBeatView : BeatView;

public sealed class ThreeForthBeatView : BeatView;
