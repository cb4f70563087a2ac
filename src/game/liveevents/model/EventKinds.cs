using Lyr.LiveEvents;

// The kinds that have had a class of their own. What a kind is like says EventKind.

/// <summary>Songs with a leaderboard.</summary>
public sealed class WeeklyEvent(EventData eventData) : BaseEvent(eventData);

/// <summary>Sections of songs that open one after the other.</summary>
public sealed class DailyEvent(EventData eventData) : BaseEvent(eventData);

/// <summary>Tiers with two rewards each, one of them for owners of the pass.</summary>
public sealed class SeasonalEvent(EventData eventData) : BaseEvent(eventData);

/// <summary>Tasks in any order.</summary>
public sealed class LiveEvent(EventData eventData) : BaseEvent(eventData);

public sealed class CollectionEvent(EventData eventData) : BaseEvent(eventData);
