using Lyr;

namespace PluginManager.Ads;

/// <summary>Loads one kind of ad: when a unit has none, the next one is asked.</summary>
/// <param name="units">The units in the order in which they are tried.</param>
sealed class Waterfall(AdPlacementTypes kind, Func<string[]> units)
{
    int index;
    bool isLoading;

    /// <summary>The ad to show next.</summary>
    public StandInAd? Ad { get; private set; }

    public bool IsReady => Ad is { CanShow: true };

    /// <summary>Asks from where the last search has stopped. After the last unit it gives up until the next request.</summary>
    public void Request()
    {
        if (isLoading || units() is not [_, ..] ids) return;
        Ad = null;
        isLoading = true;
        index %= ids.Length;
        StandInNetwork.Load(ids[index], kind, (ad, error) =>
        {
            isLoading = false;
            Ad = ad;
            if (ad is not null) return;
            Log.Print($"{kind}, {ids[index]}: {error}", LogFilter.GameEvent);
            index = (index + 1) % ids.Length;
            if (index > 0) Request();
        });
    }
}
