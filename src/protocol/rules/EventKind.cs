namespace Quillon;

/// <summary>The kinds of events. They travel and are stored by these names.</summary>
public enum EventKind
{
    LiveEvent,
    DailyEvent,
    WeeklyEvent,
    SeasonalEvent,
    CollectionEvent,
}

/// <summary>
/// What sets a kind of events apart. Server and game ask here and nowhere else. When an event runs, its prizes, its board and
/// its pass are its own, and stand in the economy's files.
/// </summary>
/// <param name="Panel">What the event's dialog shows, and with it how the tasks count.</param>
/// <param name="Songs">Where the tasks count.</param>
/// <param name="HowTo">How it is played: for each line an icon and an id of the text table.</param>
public sealed record EventTraits(EventPanel Panel, TaskSongs Songs, params (string Icon, string Text)[] HowTo)
{
    /// <summary>Every run counts, since the tasks have no target. The event's own sentence says how, before <see cref="HowTo"/>.</summary>
    public bool IsRace => Panel == EventPanel.Race;

    /// <summary>All tasks count the same, and fill one after the other as if they were one long task.</summary>
    public bool HasTiers => Panel == EventPanel.Tiers;

    /// <summary>Whether a group of tasks opens the next one only when its rewards have been collected.</summary>
    public bool WaitsForCollecting => Panel != EventPanel.Sections;
}

public enum EventPanel
{
    /// <summary>Tasks in any order.</summary>
    Tasks,

    /// <summary>Sections of songs that open one after the other.</summary>
    Sections,

    /// <summary>The board and the songs that count for it.</summary>
    Race,

    /// <summary>A long way of rewards, with a second one at each step for owners of the pass.</summary>
    Tiers,
}

public enum TaskSongs
{
    Any,

    /// <summary>Each task has one of its own, out of those that the player has.</summary>
    OneForEachTask,

    /// <summary>The same three for everybody, the first of which is a gift.</summary>
    ThreeWithAGift,
}

public static class EventKinds
{
    public static EventTraits Traits(this EventKind kind) => kind switch
    {
        EventKind.LiveEvent or EventKind.CollectionEvent => new(
            EventPanel.Tasks, TaskSongs.Any, ("music-notes", "ID_EVENTHELP_ANYSONG"), ("gift", "ID_EVENTHELP_COLLECT")),
        EventKind.DailyEvent => new(
            EventPanel.Sections, TaskSongs.OneForEachTask,
            ("music-notes", "ID_EVENTHELP_SECTIONS"), ("gift", "ID_EVENTHELP_COLLECT")),
        EventKind.WeeklyEvent => new(
            EventPanel.Race, TaskSongs.ThreeWithAGift, ("ranking", "ID_EVENTHELP_RANK")),
        EventKind.SeasonalEvent => new(
            EventPanel.Tiers, TaskSongs.Any,
            ("music-notes", "ID_EVENTHELP_ANYSONG"), ("gift", "ID_EVENTHELP_TIERS"), ("crown", "ID_EVENTHELP_PASS")),
    };
}
