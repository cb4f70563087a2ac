namespace Quillon.Server;

/// <summary>Counts watched ads, which other operations then take as payment.</summary>
static class Ads
{
    const string Watched = "ads", Paying = "storeAds";

    /// <summary>Asked before an ad, so that nobody watches one for nothing.</summary>
    [Answers(Packet.ValidateWatchAd)]
    public static UserWatchAdResponse Validate(Call call, UserWatchAdRequest request)
    {
        if (request.adType == nameof(AdType.USERUPLOADSONG)) OwnSongs.CheckRoom(call);
        return Allowance(call, request);
    }

    static UserWatchAdResponse Allowance(Call call, UserWatchAdRequest request)
    {
        int left = Left(call, ProductOf(call, request));
        if (request.adType == nameof(AdType.DAILYREWARD))
            left = Math.Min(left, Gifts.AdClaimsLeft(call, isDaily: call.Attribute(Attributes.ForDailyDiamonds) != null));
        return new() { remaingAdCount = left, isCoolDownPeriodOver = left > 0 };
    }

    /// <summary>Games report every step of an ad; one without a status has been watched.</summary>
    [Applies(Packet.WatchedAd)]
    public static UserWatchAdResponse Report(Call call, UserWatchAdRequest request)
    {
        // A second try has been given in the run already: it neither pays for anything else nor uses up the day's ads.
        if (request.adType == nameof(AdType.GAMEPLAYCONTINUE)) return Allowance(call, request);

        var offer = ProductOf(call, request);
        if (request.adStatus is null or "" or nameof(AdStatus.AdSuccess) && Left(call, offer) > 0)
        {
            call.CountToday(Watched);
            var payments = call.Player.Payments;
            if (offer == null) payments.HasLooseAd = true;
            else
            {
                call.CountToday(Paying);
                payments.AdsByProduct[offer.Id] = payments.AdsByProduct.GetValueOrDefault(offer.Id) + 1;
            }
        }
        return Allowance(call, request);
    }

    [Answers(Packet.LocalAdInfo)]
    public static LocalAdInfoResponse OwnAds(Call call)
    {
        var ads = Json.Copy(call.Economy.OwnAds);
        foreach (var ad in ads) (ad.adVideoUrl, ad.gameLink) = (call.Url(ad.adVideoUrl!), call.Url(ad.gameLink!));
        return new() { localAdsList = ads };
    }

    /// <summary>Whether another ad can be watched for it today, or one was and waits for its goods.</summary>
    public static bool CanStillPayFor(Call call, Offer offer) =>
        Left(call, offer) > 0 || call.Player.Payments.AdsByProduct.ContainsKey(offer.Id);

    /// <summary>Whether another ad can be watched today for something that is not sold.</summary>
    public static bool AreLeft(Call call) => Left(call, offer: null) > 0;

    static int Left(Call call, Offer? offer)
    {
        int left = call.Economy.Rewards.AdsPerDay - call.TimesToday(Watched);
        return Math.Max(0, offer == null ? left : Math.Min(left, call.Economy.Store.AdsPerDay - call.TimesToday(Paying)));
    }

    /// <summary>What the ad pays for, if that is sold for ads.</summary>
    static Offer? ProductOf(Call call, UserWatchAdRequest request)
    {
        // The ad for a continue names its song too, but does not pay for it.
        bool isForSong = request.adType == nameof(AdType.SONGPURCHASE) && request.id <= 0;
        var offer = isForSong && call.Economy.FindSong(request.songId) is { } song
            ? Offers.Of(call, song)
            : Offers.Find(call, request.id);
        return offer?.Price.ContainsKey(Price.Ads) == true ? offer : null;
    }
}
