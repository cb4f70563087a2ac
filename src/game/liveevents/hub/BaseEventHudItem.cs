using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;
using Quillon.UI.Kit;

namespace Lyr.LiveEvents;

/// <summary>An event in a list: its name, the time left and how far the player has come. A tap opens its dialog.</summary>
public abstract class BaseEventHudItem : Component
{
    public UITextLocalize titleText = null!;
    public Button hudButton = null!;
    public Label? timerText;
    public Node? timerContainer, progressContainer;
    public Bar? progressFill;
    public Label? progressText;

    /// <summary>The event's pictures; each keeps what it shows until they come.</summary>
    public RawImage? eventbannerImg, eventIcon, backgroundImage;

    public BaseEvent baseEvent = null!;

    /// <summary>The task that is shown; without one the event as a whole is.</summary>
    public BaseTask? baseTask;

    public EventRewardsResponse? rewardsDetails;

    bool isInitialized;
    long? secondsShown;

    /// <summary>"4D 6H", "14H 20M", "3M 5S" or "9S".</summary>
    public static string FormatTime(long seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return time.TotalDays > 1 ? $"{time.Days}D {time.Hours}H"
            : time.TotalHours > 1 ? $"{time.Hours}H {time.Minutes}M"
            : time.TotalMinutes > 1 ? $"{time.Minutes}M {time.Seconds}S"
            : $"{time.Seconds}S";
    }

    /// <summary>Shows an event. Later calls only bring its newest state.</summary>
    public void Setup(BaseEvent shown, BaseTask? task, EventRewardsResponse? rewards)
    {
        if (isInitialized) baseEvent.OnEventProgressUpdate -= OnEventProgressUpdate;
        (baseEvent, baseTask, rewardsDetails) = (shown, task, rewards);
        baseEvent.OnEventProgressUpdate += OnEventProgressUpdate;
        OnEventProgressUpdate(baseEvent.eventProgress);
        if (isInitialized) return;

        isInitialized = true;
        titleText.Show(shown.eventData.eventTitleKey ?? shown.eventData.eventTitle ?? "");
        hudButton.Reacts(-1, OnHUDButtonClicked);
        ShowLooks(EventDialogsData.Instance.eventWidgetsTable.GetValueOrDefault(shown.eventData.eventWidgetID ?? ""));
    }

    /// <summary>Opens the event's dialog.</summary>
    public virtual void OnHUDButtonClicked()
    {
        Utils.EventAsync(new LobbyeventButtonPressedEvent(false));
        if (rewardsDetails is null) return;

        Log.Print("HUD Button Clicked", LogFilter.GameEvent);
        Constants.JoinEventFirstTime(baseEvent.eventData.eventID);
        EventUIManager.Instance.OrNull()?.OpenDialog<EventProgressDialog>(baseEvent.eventData, baseEvent, rewardsDetails);
    }

    /// <summary>Shows how far the task has come, or the event as a whole.</summary>
    /// <param name="percent">The event's progress.</param>
    protected virtual void OnEventProgressUpdate(float percent)
    {
        progressFill?.Value = baseTask is null ? percent / 100
            : baseTask.TaskTarget > 0 ? (float)baseTask.TaskProgress / baseTask.TaskTarget : 0;
        progressText?.Text = baseTask is null ? $"{percent:0} %" : $"{baseTask.TaskProgress}/{baseTask.TaskTarget}";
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
        timerContainer?.Active = widget is { canShowTimer: true };
        progressContainer?.Active = widget is { canShowMileStoneProgress: true };
        if (eventbannerImg is not null) ImageHelper.SetImage(baseEvent.eventData.eventBanner, eventbannerImg);
        if (eventIcon is not null) ImageHelper.SetImage(widget?.eventIconUrl, eventIcon);
        if (backgroundImage is not null) ImageHelper.SetImage(widget?.btnBgUrl, backgroundImage);
    }
}
