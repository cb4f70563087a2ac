using Newtonsoft.Json;

namespace Quillon;

/// <summary>What is kept of the ads that came by themselves.</summary>
public sealed class AdLocationInfo
{
    /// <summary>When the last one was shown. It is not stored: a new start counts as a new visit.</summary>
    [JsonIgnore]
    public DateTime lastVisitedTime;

    public int numberOfAdsServedToday;

    /// <summary>The visits to each place since its last ad.</summary>
    public List<LocData> visitData = [];

    public LocData VisitsTo(AdLocation location)
    {
        if (visitData.Find(place => place.adLocEnum == (int)location) is { } known) return known;
        var place = new LocData((int)location);
        visitData.Add(place);
        return place;
    }
}
