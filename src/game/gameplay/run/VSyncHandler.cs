namespace Quillon;

/// <summary>
/// Finds out, once for each device, whether its runs are smoother with vertical sync. The first run is watched without it, and
/// if that jerks, with it too.
/// </summary>
public sealed class VSyncHandler : Component
{
    const int FramesPerSecond = 60, maxToggleCount = 2;

    /// <summary>Seconds before an observation counts: a song's start and a change of the sync have long frames of their own.</summary>
    const float SettlingSeconds = 2;

    /// <summary>The frames that came late, for each observation.</summary>
    readonly List<int> jerksCount = new(maxToggleCount);

    bool starttracking;
    float threshold;
    int counter;
    double begin, last;

    /// <summary>Applies the device's decision, or begins to look for one.</summary>
    public void Examine()
    {
        if (starttracking) return;
        Window.VerticalSync = Constants.VsyncResult == 1;
        if (Constants.IsVysncTestEnabled && Constants.VsyncResult == -1) StartTracking();
    }

    public void StartTracking()
    {
        Reset();
        starttracking = true;
        threshold = Constants.VsyncThreshold / FramesPerSecond;
        begin = last = Time.Real;
    }

    public void StopTracking(bool skipCalculation)
    {
        starttracking = false;
        if (!skipCalculation) Decide();
    }

    public void Reset() => counter = 0;

    // In real time: the run's own follows the sound, which hides a late picture.
    protected override void OnStep()
    {
        if (!starttracking) return;
        double length = Time.Real - last;
        last = Time.Real;
        if (last - begin < SettlingSeconds) return;
        if (length > threshold) counter++;
        if (last - begin >= SettlingSeconds + Constants.VsyncObservatioDuration) StopTracking(skipCalculation: false);
    }

    protected override void OnDestroyed() => Window.VerticalSync = false;

    void Decide()
    {
        jerksCount.Add(counter);
        bool isRough = counter >= (int)(Constants.VsyncObservatioDuration * 0.5f);
        if (jerksCount.Count < maxToggleCount && isRough)
        {
            Window.VerticalSync = true;
            StartTracking();
            return;
        }
        Window.VerticalSync = jerksCount.Count == maxToggleCount && jerksCount[1] < jerksCount[0];
        Constants.VsyncResult = Window.VerticalSync ? 1 : 0;
    }
}
