using System.Collections;

namespace PluginManager.Ads;

/// <summary>
/// Stands in for the library of an ad network: it loads and shows ads as one does, but they are pictures of this game, and
/// nobody earns from them. How a unit's ads turn out can be read from its id: see the constants.
/// </summary>
static class StandInNetwork
{
    /// <summary>A unit with this in its id never has an ad.</summary>
    public const string NoFill = "no-fill";

    /// <summary>A unit whose ads load, but do not open.</summary>
    public const string FailsToOpen = "fails-to-open";

    /// <summary>A unit whose ads are closed before they have brought their reward.</summary>
    public const string ClosedEarly = "closed-early";

    /// <summary>Answers in a later frame, with an ad or with the reason why there is none.</summary>
    public static void Load(string unit, AdPlacementTypes kind, Action<StandInAd?, string> loaded) =>
        Routine.Start(Answer(unit, kind, loaded));

    static IEnumerator Answer(string unit, AdPlacementTypes kind, Action<StandInAd?, string> loaded)
    {
        yield return null;
        if (!NetworkUtils.IsConnected) loaded(null, "No connection");
        else if (unit.Contains(NoFill)) loaded(null, "No fill");
        else loaded(new StandInAd(unit, kind), "");
    }
}
