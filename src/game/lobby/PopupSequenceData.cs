/// <summary>Something that waits to be shown in the lobby.</summary>
public sealed record PopupSequenceData(int sequenceId, int priority, Action action);
