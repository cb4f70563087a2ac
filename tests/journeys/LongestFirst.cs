using Quillon.Journeys.Net;
using Quillon.Journeys.Serving;
using Quillon.Journeys.Touring;
using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Quillon.Journeys.LongestFirst", "journeys")]

namespace Quillon.Journeys;

/// <summary>Begins with what takes longest: if it began last, it would go on alone when all others have ended.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    /// <summary>All that took more than half a minute, from two minutes down.</summary>
    static readonly string[] Longest =
    [
        nameof(NothingHangsJourney), nameof(WayIntoASongJourney), nameof(NewcomerJourney), nameof(HostJourney),
        nameof(EndlessJourney), nameof(PowerCutJourney), nameof(StoreLedgerJourney), nameof(AllSongsJourney),
        nameof(EveryTextJourney), nameof(LongLifeJourney), nameof(LateAnswerJourney), nameof(BadTrackJourney),
        nameof(WindowShapeJourney), nameof(LedgerJourney),
    ];

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(each => (uint)Array.IndexOf(Longest, each.DisplayName.Split('.')[0]));
}
