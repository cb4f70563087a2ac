namespace Quillon;

/// <summary>
/// What speaks in the lobby without being asked: a tour, a message, news of an event. There is room for one after each run, and
/// for none once the player has looked at another screen.
/// </summary>
static class Interruption
{
    public static bool IsFree { get; private set; }

    /// <summary>The player comes from a run or from the start-up.</summary>
    public static void Allow() => IsFree = true;

    /// <summary>Says whether it may show. Whoever asks later has to wait for the next run.</summary>
    public static bool Take()
    {
        bool wasFree = IsFree;
        IsFree = false;
        return wasFree;
    }
}
