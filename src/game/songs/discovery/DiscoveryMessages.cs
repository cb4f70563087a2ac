using Lyr;

namespace Quillon.AppEvents;

/// <summary>A row's "see all" was pressed; the panel that opens takes over the row's colours.</summary>
public sealed record SeeAllButtonEvent(string buttonName, GradientEffect? gradient) : GameEvent;

/// <summary>The songs for the panel that was just opened.</summary>
public sealed record GetDiscoveryPanelSongEvent(List<SongItem> songItems) : GameEvent;
