using Lyr;

/// <summary>
/// The sale of a ball has ended, or waits for the next of several videos. Successful is also a video that was watched.
/// </summary>
public sealed record GetAdOrGemUseStatusEvent(bool isTransactionSuccess) : GameEvent;
