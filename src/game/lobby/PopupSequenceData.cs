/// <summary>Something that waits to be shown in the lobby.</summary>
public sealed class PopupSequenceData(int sequenceId, int priority, Action action)
{
    public readonly int sequenceId = sequenceId, priority = priority;
    public readonly Action action = action;
}
