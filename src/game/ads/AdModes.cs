namespace Quillon;

/// <summary>The kinds of ad as the server's reports name them.</summary>
static class AdModes
{
    public const string Video = "RewardVideoAD", FullScreen = "FullScreenAD", OpenAd = "OpenAd", Own = "LocalVideoAD";
}
