/// <summary>Shows what waits for the lobby one after the other. No scene has it yet, so nothing waits.</summary>
public sealed partial class SequenceOrganizer : Component
{
    /// <summary>What comes first has the lower number.</summary>
    public enum SequenceOrder
    {
        FTUE, Tutorial, StarProgression, CoinProgression, MedalChangeAlert, LevelUpAlert, InGameNotification, Bluetooth,
        DiamondsAdded, none,
    }

    /// <summary>Queues what the action shows, under an id or −1.</summary>
    public static Action<SequenceOrder, Action, int>? Initialize;

    /// <summary>Tells that it has gone, so that the next may come.</summary>
    public static Action<SequenceOrder>? SequenceComplete;

    public static bool HasSequenceInList(SequenceOrder order) => false;
}
