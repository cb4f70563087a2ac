namespace Quillon;

/// <summary>How often ads may come by themselves.</summary>
public sealed class AdsInfo
{
    public int maxNoofAdsperDay;

    /// <summary>In minutes.</summary>
    public int minDurationNextAd;

    public List<LocData>? visitCond;
}

/// <summary>The visits to a place that go before an ad, and the kind of that ad.</summary>
public sealed class LocData
{
    public int visitCount;

    /// <summary>An <see cref="AdLocation"/>.</summary>
    public int adLocEnum;

    public ServeAdType adType;

    public LocData() { }

    public LocData(int location) => adLocEnum = location;

    public LocData(int count, int location, ServeAdType type) => (visitCount, adLocEnum, adType) = (count, location, type);
}

/// <summary>The places where an ad may come by itself.</summary>
public enum AdLocation
{
    None,
    Lobby,
    ResultsScreen,
}

/// <summary>The kinds of ad that come by themselves.</summary>
public enum ServeAdType
{
    FullScreen = 1,
    VideoAd = 2,
}
