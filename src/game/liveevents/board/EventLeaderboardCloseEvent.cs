using Lyr;

namespace Quillon.AppEvents;

/// <summary>The leaderboard of a live event has closed itself.</summary>
public sealed record EventLeaderboardCloseEvent : GameEvent;
