using Lyr.LiveEvents;

/// <summary>Tells how an event ended. No scene has it yet, so events end without one.</summary>
public sealed partial class EventEndDialog : BaseEventDialog;
