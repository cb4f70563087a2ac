using Lyr;

/// <summary>One of several ads that a ball costs was watched, and more remain.</summary>
public sealed record GetAdOrGemUseStatusEvent(bool isTransactionSuccess) : GameEvent;
