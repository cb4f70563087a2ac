using System.Collections;

namespace PluginManager.Ads;

/// <summary>An ad that is ready to be shown, once. All notices come in a later frame than the call.</summary>
sealed class StandInAd(string unit, AdPlacementTypes kind)
{
    /// <summary>Whether the player has seen enough of the ad for its reward; always before <see cref="Closed"/>.</summary>
    public Action? Rewarded;

    public Action? Closed;

    public Action<string>? FailedToOpen;

    public bool CanShow { get; private set; } = true;

    public void Show()
    {
        CanShow = false;
        if (unit.Contains(StandInNetwork.FailsToOpen)) Routine.Start(Fail());
        else StandInAdPlayer.Open(kind, closesEarly: unit.Contains(StandInNetwork.ClosedEarly), OnEnd);
    }

    void OnEnd(bool isWatched)
    {
        if (isWatched) Rewarded?.Invoke();
        Closed?.Invoke();
    }

    IEnumerator Fail()
    {
        yield return null;
        FailedToOpen?.Invoke("The ad does not open");
    }
}
