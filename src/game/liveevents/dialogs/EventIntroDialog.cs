namespace Lyr.LiveEvents;

/// <summary>Introduces an event. No scene has it yet, so events begin without one.</summary>
public sealed partial class EventIntroDialog : BaseEventDialog;
