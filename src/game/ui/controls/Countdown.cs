namespace Quillon.UI;

/// <summary>Writes on the label beside it, once a second, how long it is until a moment on the server's clock.</summary>
public sealed class Countdown : Component
{
    DateTime end;
    Action? whenOver;
    double? shown;
    bool runs;

    /// <summary>How seconds are written: "12d 4h", "4h 59m" or "12m 40s", unless another form is set.</summary>
    [Copied]
    public Func<double, string> Form = seconds => Constants.GetTimeLabel(seconds).TrimEnd();

    /// <summary>A text with room for the time, as an id of the text table: "Event ends in: {0}".</summary>
    public string? Words;

    /// <summary>Below zero once the moment has passed.</summary>
    public double SecondsLeft => (end.ToUniversalTime() - NetworkUtils.Getglobaltime.ToUniversalTime()).TotalSeconds;

    /// <summary>Starts to count, also anew. When the time is over the last text stays, for the caller to replace.</summary>
    /// <param name="moment">A time that is not marked as UTC counts as local time.</param>
    /// <param name="over">Called once, at the first frame after the moment in which the label is shown.</param>
    public void CountTo(DateTime moment, Action? over = null)
    {
        (end, whenOver, shown, runs) = (moment, over, null, true);
        Write();
    }

    public void Stop() => runs = false;

    protected override void OnStep()
    {
        if (!runs) return;
        if (SecondsLeft >= 0)
        {
            Write();
            return;
        }
        runs = false;
        whenOver?.Invoke();
    }

    void Write()
    {
        double seconds = Math.Floor(Math.Max(0, SecondsLeft));
        if (seconds == shown) return;
        shown = seconds;
        string time = Form(seconds);
        if (Node.Get<UITextLocalize>() is not { } words) Node.Get<Label>()!.Text = time;
        else if (Words is null) words.Show(time);
        else words.Show(Words, time);
    }
}
