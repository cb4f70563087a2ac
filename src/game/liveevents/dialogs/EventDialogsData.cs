namespace Lyr.LiveEvents;

/// <summary>How the events look. The server describes that with each event, and an event names its looks by their ids.</summary>
public sealed class EventDialogsData
{
    public static EventDialogsData Instance { get; } = new();

    public Dictionary<string, EventProgressDialogData> eventProgressDialogsTable = [];
    public Dictionary<string, EventDialogData> eventIntroDialogsTable = [], eventEndDialogsTable = [];
    public Dictionary<string, EventWidget> eventWidgetsTable = [];

    public void ResetEventsTables() =>
        (eventProgressDialogsTable, eventIntroDialogsTable, eventEndDialogsTable, eventWidgetsTable) = ([], [], [], []);

    public EventWidget WidgetOf(string? id) => eventWidgetsTable.GetValueOrDefault(id ?? "") ?? new EventWidget("");
}
