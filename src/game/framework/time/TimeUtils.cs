using System.Collections;
using System.Globalization;
using Lyr.Engine;
using Lyr.GameEvents;
using Quillon;

namespace Lyr;

/// <summary>
/// The clock of the screens that are made of data: a time service sets it, and each second of game time it ticks and moves their
/// countdowns. All other screens go by <see cref="NetworkUtils.Getglobaltime"/>.
/// </summary>
public sealed class TimeUtils : Engine.SingleTon<TimeUtils>
{
    const float RetryAfter = 120;

    /// <summary>Seconds in which a slider covers its way of one tick, and the share of the whole way that this is.</summary>
    const float Glide = 0.9f, Share = 1 / 20f;

    readonly List<TimerComponentEvent> timerComponentEvents = [];

    /// <summary>Answers with the seconds since 1970, as plain text.</summary>
    public string url = AppNetController.config.baseUrl.Replace("/processRequest", "/seconds");

    /// <summary>The earliest date there is, until the service has answered.</summary>
    public DateTime currentUTCTime { get; private set; }

    public bool isTimeReceived { get; private set; }

    protected override void OnWake()
    {
        // It ends with its scene, and the next one may want another.
        CheckForAppQuitting = false;
        Utils.EM.AddListener<TimerComponentEvent>(OnAddTimer);
        Utils.EM.AddListener<RemoveTimerComponentEvents>(OnRemoveTimer);
        Utils.EM.AddListener<ApplicationFocusEvent>(OnFocus);
        Utils.EM.AddListener<GetCurrentTimeEvent>(OnAskTheTime);
    }

    protected override void OnStart() => GetTime();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Utils.EM.RemoveListener<TimerComponentEvent>(OnAddTimer);
        Utils.EM.RemoveListener<RemoveTimerComponentEvents>(OnRemoveTimer);
        Utils.EM.RemoveListener<ApplicationFocusEvent>(OnFocus);
        Utils.EM.RemoveListener<GetCurrentTimeEvent>(OnAskTheTime);
    }

    /// <summary>Asks the service, and after a failure again until it answers.</summary>
    public void GetTime() => Run(FetchTime());

    /// <summary>Sets the clock; the next tick comes a second later.</summary>
    public void setTimeData(double timeInSeconds)
    {
        (currentUTCTime, isTimeReceived) = (DateTime.UnixEpoch.AddSeconds(timeInSeconds), true);
        CancelCalls(UpdateTime);
        Every(1, UpdateTime, firstAfter: 1);
    }

    IEnumerator FetchTime()
    {
        var request = WebRequest.Get(url);
        yield return request.Send();
        if (!request.Succeeded)
        {
            CancelCalls(GetTime);
            After(RetryAfter, GetTime);
        }
        else if (double.TryParse(request.Text, CultureInfo.InvariantCulture, out double seconds) && IsDate(seconds))
        {
            setTimeData(seconds);
        }
    }

    /// <summary>Within the years that a date can have, and with room to run on.</summary>
    static bool IsDate(double seconds) => Math.Abs(seconds) < TimeSpan.FromDays(365 * 1900).TotalSeconds;

    void UpdateTime()
    {
        currentUTCTime = currentUTCTime.AddSeconds(1);
        for (int i = 0; i < timerComponentEvents.Count; i++)
        {
            var timer = timerComponentEvents[i];
            if (GoesOn(ref timer.timerComponent)) continue;
            timerComponentEvents.RemoveAt(i--);
            timer.onTimerCompleted?.Invoke(timer.callBackGameobject);
        }
    }

    bool GoesOn(ref TimerComponent timer)
    {
        if (timer.timerType == TimerType.targetTime)
        {
            if (timer.targetTime.Date == currentUTCTime.Date)
            {
                timer.remainingTime = Math.Max(0, (timer.targetTime - currentUTCTime).TotalSeconds);
                timer.timerType = TimerType.remainingTime;
            }
            else
            {
                timer.text.OrNull()?.Text = Format(timer.targetTime, timer.ttDisplayPattern?.Replace(@"\n", "\n"));
            }
            return true;
        }

        if (--timer.remainingTime <= 0) return false;
        timer.text.OrNull()?.Text = Format(timer.targetTime - currentUTCTime, timer.rtDisplayPattern);
        if (timer.slider.OrNull() is not { } slider) return true;
        if (slider.Value <= slider.Min) return false;
        float value = slider.Value;
        Tween.Between(slider, value, value - (value - timer.toSliderValue) * Share, Glide, next => slider.Value = next);
        return true;
    }

    /// <summary>Patterns come with the data, and a wrong one must not stop the other countdowns.</summary>
    static string Format(IFormattable time, string? pattern)
    {
        try
        {
            return time.ToString(pattern, CultureInfo.InvariantCulture);
        }
        catch (FormatException)
        {
            return "";
        }
    }

    void OnAddTimer(TimerComponentEvent timer)
    {
        timer.initTime = currentUTCTime;
        timerComponentEvents.Add(timer);
    }

    void OnRemoveTimer(RemoveTimerComponentEvents request)
    {
        var timer = request.removeTimerComponentEvent;
        if (timerComponentEvents.RemoveAll(known => ReferenceEquals(known, timer)) == 0) return;
        if (timer.timerComponent.slider is { } slider) Tween.KillAll(slider);
    }

    void OnFocus(ApplicationFocusEvent change)
    {
        if (change.focus) GetTime();
    }

    void OnAskTheTime(GetCurrentTimeEvent question) => question.callbackWithCurrentTime?.Invoke(currentUTCTime);
}
