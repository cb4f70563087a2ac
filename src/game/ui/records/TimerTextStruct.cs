namespace Lyr.Engine.UI;

/// <summary>A countdown to a date and a time of day that come from a record's data.</summary>
public sealed class TimerTextStruct
{
    const double MinutesOfADay = 1440;

    public TimerComponent timerComponent;

    /// <summary>The keys of the date and of the time, and the patterns that they are written in.</summary>
    public List<string> keyNames = [], dateTimePatterns = [];

    readonly Dictionary<string, string> keyValues = [];
    TimerComponentEvent? timerComponentEvent;
    Action<Node?>? onTimerCompletedCallback;
    Node? callbackGameobject;

    public void Take(string key, string value)
    {
        if (keyNames.Contains(key)) keyValues[key] = value;
    }

    /// <summary>Starts the countdown once the server's time is known; the action gets the record.</summary>
    public void SetTarget(Action<Node?> completed, Node record)
    {
        (onTimerCompletedCallback, callbackGameobject) = (completed, record);
        Utils.EventSync(new GetCurrentTimeEvent(OnReceivedCurretTime));
    }

    /// <summary>A day or more ahead the target itself is shown, later the time that is left.</summary>
    public void OnReceivedCurretTime(DateTime now)
    {
        // Else two countdowns would write into the same label.
        if (timerComponentEvent is not null) Utils.EventSync(new RemoveTimerComponentEvents(timerComponentEvent));

        var target = Utils.ParseDateTime(ValueOf(0), ValueOf(1), dateTimePatterns.ElementAtOrDefault(0),
            dateTimePatterns.ElementAtOrDefault(1));
        var left = target - now;
        timerComponent.targetTime = target;
        timerComponent.remainingTime = left.TotalSeconds;
        timerComponent.timerType = left.TotalMinutes >= MinutesOfADay ? TimerType.targetTime : TimerType.remainingTime;
        timerComponentEvent = new(timerComponent, callbackGameobject, onTimerCompletedCallback);
        Utils.EventSync(timerComponentEvent);
    }

    string? ValueOf(int key) => keyNames.Count > key ? keyValues.GetValueOrDefault(keyNames[key]) : null;
}
