using Lyr;

/// <summary>The game ends, and loaded bundles are let go.</summary>
public sealed record ApplicationQuitSignal : GameEvent;
