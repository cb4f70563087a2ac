using System.Collections;
using Lyr;
using Lyr.Net.Transactions;
using PluginManager.Ads;
using Quillon;

/// <summary>
/// Lies over the results before and after a video: the next reward of the track, and how many videos it still needs. The server
/// counts them; when enough have been watched, the reward is the player's.
/// </summary>
public sealed partial class SurpriseRewardUIScreen : Component, IBackKeyTarget
{
    /// <summary>The time at which the next day's rewards begin, in milliseconds, once all of today's have been taken.</summary>
    const string ResetKey = "Claim_T";

    /// <summary>Minutes for which that time is kept after it has passed.</summary>
    const double ResetGrace = 2;

    /// <summary>Minutes from one day's rewards to the next. A time further ahead comes from a clock that was wrong.</summary>
    const double LongestWait = 24 * 60;

    /// <summary>Seconds for which the server may be silent.</summary>
    const double Patience = 12;

    /// <summary>The card has closed, or its reward has come: whether there is another is to be shown anew.</summary>
    public event Action? Changed;

    /// <summary>
    /// The player has seen what there is to win, and wants to watch a video for it. The card stays until the listener has it count
    /// one, or closes it.
    /// </summary>
    public event Action? Wanted;

    /// <summary>The results have been counted, so the player may go back to them.</summary>
    public bool isDataInitialized;

    ResultScreenReward currentRewardData = new();
    bool isAnswered;

    /// <summary>A video was watched, but the line had gone before the server could count it. No other is needed.</summary>
    public static bool HasUncountedVideo { get; private set; }

    /// <summary>Minutes until rewards can be won again; below 0 they can be.</summary>
    public static double LastClaimTimeDiff
    {
        get
        {
            if (!long.TryParse(Prefs.GetText(ResetKey), out long reset)) return -1;
            double minutes = (reset - NetworkUtils.Getglobaltime.ToTimeStamp()) / 60_000.0;
            if (minutes is >= -ResetGrace and <= LongestWait) return minutes;
            Prefs.Delete(ResetKey);
            return -1;
        }
    }

    /// <summary>Shows what the next videos are for.</summary>
    public void Open()
    {
        if (HasUncountedVideo) Offer();
        else Node.Active = true;
    }

    /// <summary>Counts a video that was watched to its end, unless the day's rewards have all been taken.</summary>
    public void Offer()
    {
        bool isOver = LastClaimTimeDiff >= 0;
        HasUncountedVideo = !isOver && !NetworkUtils.IsConnected;
        if (isOver || HasUncountedVideo)
        {
            Close();
            return;
        }
        Node.Active = true;
        isAnswered = false;
        Await();
        Run(GetAdRewardData());
    }

    public void OnBackKeyPressed()
    {
        if (closeBtn.Node.Active) Close();
    }

    // Its buttons are made only now, so that the screen round it does not take them for its own.
    protected override void OnWake() => Build();

    protected override void OnEnabled()
    {
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.surpriserewards);
        var track = UserStates.Read<ResultSreenRewardState>();
        currentRewardData = Initialize();
        ShowReward(track);
    }

    protected override void OnDisabled()
    {
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.results);
        Changed?.Invoke();
    }

    /// <summary>The next reward that the player does not have yet. What was got elsewhere is taken off the track.</summary>
    ResultScreenReward Initialize()
    {
        ResultScreenReward? next = null;
        UserStates.Change<ResultSreenRewardState>(track =>
        {
            while (track.rewards is [var first, ..] && !CanBeWon(first))
            {
                track.lastClaimedRewardData = first;
                track.rewards.RemoveAt(0);
            }
            next = track.rewards.FirstOrDefault() ?? track.defaultReward;
        });
        return next is not null && CanBeWon(next) ? next : new() { productId = "0", productType = nameof(ProductType.GEMS) };
    }

    static bool CanBeWon(ResultScreenReward reward) => reward.productType switch
    {
        nameof(ProductType.SONG) => SongOf(reward) is { owned: false },
        nameof(ProductType.BALL) => BallOf(reward) is { } ball && !OwnedBalls().Exists(owned => owned.productId == ball.productId),
        nameof(ProductType.GEMS) => true,
        _ => false,
    };

    static SongItem? SongOf(ResultScreenReward reward) =>
        SongSelectionUIScreen.GetCompleteSongList(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse())
            .Find(song => $"{song.productInfo?.productId}" == reward.productId);

    static ProductInfo? BallOf(ResultScreenReward reward) => UserStates.Read<StoreState>().products
        .FirstOrDefault(product => product.productType == ProductType.BALL && $"{product.productId}" == reward.productId);

    static List<ProductInfo> OwnedBalls()
    {
        List<ProductInfo> owned = [];
        Utils.EventAsync(new GetUnlockedBallProductsEvents(balls => owned = balls));
        return owned;
    }

    IEnumerator GetAdRewardData()
    {
        // The server counts a video for this only when it has heard that it was watched.
        double patientUntil = Time.Real + Patience;
        yield return Wait.Until(() => LocalAdInfoManager.isWatchAdSuccessCallback || Time.Real > patientUntil);

        long now = new DateTimeOffset(Time.UtcNow).ToUnixTimeSeconds() * 1000;
        this.CallApi<ResultWatchAdRewardResponse>(new ResultWatchAdRewardRequest { deviceTimeStamp = now }, OnCounted);
        patientUntil = Time.Real + Patience;
        yield return Wait.Until(() => isAnswered || Time.Real > patientUntil);
        if (!isAnswered) OnCounted(null);
        yield return Wait.Until(() => isDataInitialized);
        closeBtn.Node.Active = true;
    }

    void OnCounted(ResultWatchAdRewardResponse? answer)
    {
        if (!Node.Active || isAnswered) return;
        isAnswered = true;
        HasUncountedVideo = answer is null or { isOffline: true };
        if (!answer.Succeeded)
        {
            Log.Warning($"The video was not counted: {answer?.message}");
            Close();
            return;
        }
        UserStates.Change<ResultSreenRewardState>(track =>
        {
            if (!answer.isOffline) track.ResultAdRewardData(answer);
            else track.watchAdCount = Math.Min(track.watchAdCount + 1, track.totalWatchAdCount);
            ShowProgress(track);
            watch.Wait(false);
            watch.Node.Active = track.watchAdCount < track.totalWatchAdCount;
            if (track.totalWatchAdCount > 0 && !watch.Node.Active) ClaimReward(currentRewardData);
        });
    }

    /// <summary>Only the server's word takes the reward off the track; without one it is claimed again after the next video.</summary>
    void ClaimReward(ResultScreenReward reward)
    {
        var request = new ClaimResultWatchAdRewardRequest
        {
            productId = reward.productId,
            productType = reward.productType,
            isFallBackRreward = reward.productType == nameof(ProductType.GEMS),
        };
        Constants.CallApi<ClaimResultWatchAdRewardResponse>(request, answer =>
        {
            if (answer is null or { isOffline: true }) return;
            UserStates.Change<ResultSreenRewardState>(track =>
            {
                track.rewards.Remove(reward);
                track.lastClaimedRewardData = null;
                if (!answer.Succeeded) return;
                track.ClaimResultWatchAdRewardData(answer);
                track.watchAdCount = 0;
            });
            if (!answer.Succeeded) return;
            if (answer.rewardClaimCount >= answer.maxRewardClaimCount) Prefs.SetText(ResetKey, $"{answer.resetTimeAfterAllClaims}");
            Grant(reward);
            if (this == null) return;
            Changed?.Invoke();
            if (Node.Active && reward == currentRewardData) ShowGranted(answer);
        });
    }

    /// <summary>What the server has granted becomes the player's on this device too.</summary>
    static void Grant(ResultScreenReward reward)
    {
        switch (reward.productType)
        {
            case nameof(ProductType.SONG) when SongOf(reward) is { } song:
                Constants.newsongpurchase = true;
                Utils.EventAsync(new Quillon.AppEvents.ClaimSongEvent(song));
                ResultUIScreen.Savesong(song);
                SongSelectionManager.OnMainScreenSongChanged?.Invoke(song);
                ResultUIScreen.OnResultSongListUpdate?.Invoke();
                break;
            case nameof(ProductType.BALL) when BallOf(reward) is { } ball:
                Utils.EventAsync(new SetUnlockedBallProductsEvents(ball));
                break;
            default:
                int gems = UserStates.Read<ResultSreenRewardState>().gemsCount;
                UserStates.Change<UserProfileState>(profile => profile.Diamonds += gems);
                TopHUD.OnUpdateTopHUD?.Invoke();
                break;
        }
    }

    /// <summary>Plays the song that was won, or any with the ball that was won.</summary>
    void UseReward()
    {
        Close();
        var results = Node.InParents<ResultUIScreen>();
        if (currentRewardData.productType == nameof(ProductType.SONG) && SongOf(currentRewardData) is { } song)
        {
            results?.PlaySong(song);
        }
        else if (currentRewardData.productType == nameof(ProductType.BALL) && BallOf(currentRewardData) is { } ball)
        {
            Utils.EventAsync(new SetCurrentBallProductEvent(ball));
            results?.AddSongsFromSection();
        }
    }
}
