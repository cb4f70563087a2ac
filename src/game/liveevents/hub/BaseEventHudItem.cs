using System.Globalization;
using Quillon;
using Quillon.AppEvents;

namespace Lyr.LiveEvents;

/// <summary>An event in a list: its name, the time left and how far the player has come. A tap opens its dialog.</summary>
public abstract class BaseEventHudItem : Component
{
    public UITextLocalize titleText = null!;
    public Button hudButton = null!;

    /// <summary>Takes the event's colours.</summary>
    public Shape? ground;

    public Label? timerText;
    public Node? timerContainer, progressContainer;

    /// <summary>Stands in the timer's place once everything is done.</summary>
    public Node? completedTag;

    public Bar? progressFill;
    public Label? progressText;

    public RawImage? eventIcon;

    /// <summary>Covers the colours, for events that bring a picture of their own for it.</summary>
    public RawImage? backgroundImage;

    public BaseEvent baseEvent = null!;

    /// <summary>The task that is shown; without one the event as a whole is.</summary>
    public BaseTask? baseTask;

    public EventRewardsResponse? rewardsDetails;

    bool isInitialized, hasTimer;
    long? secondsShown;

    /// <summary>"4D 6H", "14H 20M", "3M 5S" or "9S".</summary>
    public static string FormatTime(double seconds) => Constants.GetTimeLabel(seconds).TrimEnd().ToUpperInvariant();

    /// <summary>Shows an event. Later calls only bring its newest state.</summary>
    public void Setup(BaseEvent shown, BaseTask? task, EventRewardsResponse? rewards)
    {
        if (isInitialized) baseEvent.OnEventProgressUpdate -= OnEventProgressUpdate;
        (baseEvent, baseTask, rewardsDetails) = (shown, task, rewards);
        baseEvent.OnEventProgressUpdate += OnEventProgressUpdate;
        if (!isInitialized)
        {
            titleText.Show(shown.eventData.eventTitleKey ?? shown.eventData.eventTitle ?? "");
            hudButton.Reacts(-1, OnHUDButtonClicked);
            ShowLooks(EventDialogsData.Instance.eventWidgetsTable.GetValueOrDefault(shown.eventData.eventWidgetID ?? ""));
            isInitialized = true;
        }
        OnEventProgressUpdate(baseEvent.eventProgress);
    }

    /// <summary>Opens the event's dialog.</summary>
    public virtual void OnHUDButtonClicked()
    {
        Utils.EventAsync(new LobbyeventButtonPressedEvent(false));
        if (rewardsDetails is null) return;

        Log.Print("HUD Button Clicked", LogFilter.GameEvent);
        EventUIManager.Instance.OrNull()?.OpenDialog<EventProgressDialog>(baseEvent.eventData, baseEvent, rewardsDetails);
    }

    /// <summary>Shows how far the task has come, or the event as a whole.</summary>
    /// <param name="percent">The event's progress.</param>
    protected virtual void OnEventProgressUpdate(float percent)
    {
        bool isDone = percent >= 100;
        completedTag?.Active = isDone;
        timerContainer?.Active = hasTimer && !isDone;

        progressFill?.Value = baseTask is null ? percent / 100 : (float)baseTask.TaskProgress / baseTask.TaskTarget;
        progressText?.Node.Active = baseTask is not null;
        progressText?.Text = $"{baseTask?.TaskProgress}/{baseTask?.TaskTarget}";
    }

    protected override void OnStep()
    {
        if (timerText is null || !isInitialized) return;
        long left = baseEvent.CalculateTimeLeftForEvent();
        if (left == secondsShown) return;
        secondsShown = left;
        if (left < 0) timerText.Node.Get<UITextLocalize>()?.Show("ID_DAILY_EVENT_ENDED");
        else timerText.Text = FormatTime(left);
    }

    protected override void OnDestroyed()
    {
        if (isInitialized) baseEvent.OnEventProgressUpdate -= OnEventProgressUpdate;
    }

    void ShowLooks(EventWidget? widget)
    {
        hasTimer = widget is { canShowTimer: true };
        progressContainer?.Active = widget is { canShowMileStoneProgress: true } && baseEvent.CountTasks().Total > 0;
        ground?.Fill = widget?.Fill ?? ground.Fill;
        if (Color.TryParse(widget?.progressbarColor, out var barColor)) progressFill?.Fill.Color = barColor;
        if (!string.IsNullOrEmpty(baseEvent.eventData.timerPosition)) PlaceTimer(baseEvent.eventData.timerPosition);
        if (eventIcon is not null) ImageHelper.SetImage(widget?.eventIconUrl, eventIcon);
        if (backgroundImage is not null)
            ImageHelper.SetImage(widget?.btnBgUrl, backgroundImage, () => backgroundImage.Node.Active = true);
    }

    /// <param name="place">Fractions of the item's width and height, from its lower left.</param>
    void PlaceTimer(string place)
    {
        if (timerContainer is null) return;
        var center = new Vector2(0.5f, 0.75f);
        string[] parts = place.Split(',');
        for (int i = 0; i < parts.Length; i++)
            if (float.TryParse(parts[i], CultureInfo.InvariantCulture, out float share)) center[Math.Min(i, 1)] = share;
        var rect = timerContainer.Rect;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.AnchoredPosition) = (center, center, new Vector2(0.5f), Vector2.Zero);
    }
}
