namespace Quillon;

/// <summary>Counts the visits of a screen over all runs of the game.</summary>
public sealed class ScreenVisitCounter(string preferencekey)
{
    bool started;

    public int Counter { get; private set; }

    /// <summary>Reads the stored count; the first visit does so by itself.</summary>
    public void Start() => (Counter, started) = (Prefs.GetInt(preferencekey), true);

    public void OnVisit()
    {
        if (!started) Start();
        Prefs.SetInt(preferencekey, ++Counter);
    }

    public void ResetCounter() => Prefs.SetInt(preferencekey, Counter = 0);
}
