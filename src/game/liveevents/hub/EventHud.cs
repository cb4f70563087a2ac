namespace Lyr.LiveEvents;

/// <summary>The list of running events. No screen has it yet.</summary>
public sealed partial class EventHud : Component
{
    public static EventHud? Instance { get; private set; }

    /// <summary>Opens the dialog of the event with this id as soon as the list is there.</summary>
    public static Action<string>? OnOpenEventCell;

    /// <summary>Takes an event that has ended off the list.</summary>
    public void RemoveEvent(string id) { }
}
