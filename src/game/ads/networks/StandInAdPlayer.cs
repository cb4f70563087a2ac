/*
 * Shows one of the built-in pictures as the ad and passes its end to the callback given to Open:
 * true if it played out, false if it was skipped.
 */
using Quillon;

namespace PluginManager.Ads;

/// <summary>The picture of a <see cref="StandInAd"/>. One with a reward has to be watched; others can be skipped.</summary>
sealed class StandInAdPlayer : AdPlayer
{
    const float Length = 8, SkippableAfter = 3, EarlyEnd = 1;

    static int shown;

    bool mustBeWatched, closesEarly;
    Action<bool> ended = null!;

    public static void Open(AdPlacementTypes kind, bool closesEarly, Action<bool> ended) => Build(new StandInAdPlayer
    {
        mustBeWatched = kind == AdPlacementTypes.RewardVideo,
        closesEarly = closesEarly,
        ended = ended,
    });

    protected override void OnStart()
    {
        var ads = CustomVideoPlayer.BuiltIn();
        // The counter is static, so it runs on from ad to ad: three pictures come as 0, 1, 2, 0.
        string? picture = ads.Count == 0 ? null : CustomVideoPlayer.FileOf(ads[shown++ % ads.Count]);
        if (!Play(picture, Length, mustBeWatched ? float.PositiveInfinity : SkippableAfter))
        {
            Node.Destroy();
            ended(false);
        }
        // Leaving as skipped ends in ended(false), so the ad closes without its reward.
        if (closesEarly) AfterRealTime(EarlyEnd, () => Leave(isSkipped: true));
    }

    protected override void OnEnd(bool isSkipped) => ended(!isSkipped);
}
