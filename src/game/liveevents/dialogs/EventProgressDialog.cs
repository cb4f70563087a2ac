namespace Lyr.LiveEvents;

/// <summary>The frame in which an event is played. No scene has it yet.</summary>
public sealed partial class EventProgressDialog : BaseEventDialog;
