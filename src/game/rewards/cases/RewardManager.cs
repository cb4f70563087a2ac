using System.Collections;
using Quillon.AppEvents;
using static SequenceOrganizer;

namespace Quillon;

/// <summary>The lobby's cases: fetches them, gives each its place, and lets them be opened.</summary>
public sealed partial class RewardManager : Component
{
    /// <summary>The id of the case that the coins of the next song fill; the report of a run names it.</summary>
    public const string GetCurrentreward = "GetCurrentrewardkey";

    /// <summary>When the player was last asked whether to open a case before playing.</summary>
    const string AskedKey = "NoCoinsVisitedTime";

    const int Places = 3;

    /// <summary>Seconds by which the coins for one case fly off after those for the case before it.</summary>
    const float Gap = 0.15f;

    public static RewardManager? instance;

    public NextRewardUI[] TotalRewards = [];

    /// <summary>
    /// A case has become ready since the player was last asked whether to open it. One that still costs time or gems is no reason
    /// to hold up a song, and without a connection none can be opened.
    /// </summary>
    public bool GetUnlockedItem => NetworkUtils.IsConnected && ReadyCase is not null;

    NextRewardUI? ReadyCase => Array.Find(TotalRewards, slot => slot.IsReady && slot.ReadySince > LastAsked);

    static DateTime LastAsked
    {
        get => ExtensionMethod.GetDateTime(AskedKey).ToUniversalTime();
        set => ExtensionMethod.SaveDateTime(AskedKey, value);
    }

    public static RewardManager AddTo(Node row)
    {
        var slots = Enumerable.Range(0, Places).Select(place => NextRewardUI.AddTo(row, place));
        var manager = row.Add(new RewardManager { TotalRewards = [.. slots] });
        foreach (var slot in manager.TotalRewards) slot.Node.Get<Button>()!.Reacts(-1, () => manager.OnCase(slot));
        return manager;
    }

    public void Sendrequesttoserver() => Ask(refused: answer =>
    {
        // Told once: a player whom the server refuses for good has to get at his songs.
        Action tryAgain = () => Ask(refused: null);
        if (answer is not { isOffline: true }) Constants.ShowError(answer, tryAgain);
    });

    /// <summary>Asks whether to open the case that has become ready, before a song that was to be played.</summary>
    public void AskBeforePlaying(Action play)
    {
        var ready = ReadyCase;
        LastAsked = NetworkUtils.Getglobaltime;
        if (ready is not null) NocoinsPopup.Open(openCase: () => OnCase(ready), play);
        else play();
    }

    protected override void OnWake() => instance = this;

    protected override void OnStart()
    {
        Utils.EventAsync(new Getcurrentrewardevent(last =>
        {
            if (last?.lobbyRewardsConfigs is { } cases) Load(cases);
        }));
        Sendrequesttoserver();
    }

    void Ask(Action<CurrentRewardResponse?>? refused) => this.CallApi<CurrentRewardResponse>(
        new CurrentRewardRequest(Prefs.GetInt(GetCurrentreward)), answer =>
        {
            if (answer is not { HasResponseSucceeded: true, lobbyRewardsConfigs: { } cases })
            {
                refused?.Invoke(answer);
                return;
            }
            Utils.EventAsync(new Setcurrentrewardevent(answer));
            Load(cases);
        });

    /// <summary>
    /// Each case keeps its cell, also while somebody pays for it. What finds none waits at the server until one is free.
    /// </summary>
    void Load(List<LobbyRewardsConfig> cases)
    {
        foreach (var gone in TotalRewards.Where(slot => !cases.Exists(each => each.rewardId == slot.Held?.rewardId)))
            gone.LoadrewardConfig(null);
        foreach (var each in cases.OrderBy(each => PlaceOf(each) is null))
        {
            (PlaceOf(each) ?? Array.Find(TotalRewards, slot => slot.Held is null))?.LoadrewardConfig(each);
            if (each.rewardStatus == RewardStatus.INPROGRESS) Prefs.SetInt(GetCurrentreward, each.rewardId);
        }

        // The oldest first, as coins fill them.
        TotalRewards = [.. TotalRewards.OrderBy(slot => slot.Held?.rewardId ?? int.MaxValue)];
        foreach (var slot in TotalRewards) slot.Node.SiblingIndex = Node.ChildCount - 1;

        if (Array.Exists(TotalRewards, slot => slot.Held is { currentCoins: > 0 })) HUDScreenUI.instance.OrNull()?.QueueCoinTip();
        if (Array.Exists(TotalRewards, slot => slot.HasNewCoins))
            Initialize?.Invoke(SequenceOrder.CoinProgression, () => Run(FillCases()), (int)SequenceOrder.CoinProgression);
    }

    NextRewardUI? PlaceOf(LobbyRewardsConfig held) => Array.Find(TotalRewards, slot => slot.LastId == held.rewardId);

    IEnumerator FillCases()
    {
        List<Routine> fillings = [];
        foreach (var slot in TotalRewards.Where(slot => slot.HasNewCoins))
        {
            fillings.Add(Run(slot.FillCoins()));
            yield return Wait.Seconds(Gap);
        }
        foreach (var filling in fillings) yield return filling;
        SequenceComplete?.Invoke(SequenceOrder.CoinProgression);
    }

    /// <summary>The lobby was left while the coins were flying in, and others wait for their end.</summary>
    protected override void OnDisabled() => SequenceComplete?.Invoke(SequenceOrder.CoinProgression);

    protected override void OnEnabled()
    {
        foreach (var slot in TotalRewards) slot.Show();
    }

    void OnCase(NextRewardUI slot)
    {
        // A song that was tapped just before would close what opens now.
        UniversalSongcard.Cancelbuttonfunctionality?.Invoke();
        if (slot.IsReady && slot.HasSong && NetworkUtils.IsConnected)
            WishlistRewardPopupUIScreen.Open(openCase: () => OpenReady(slot));
        else if (slot.IsReady) OpenReady(slot);
        else if (slot.currentrewardstate == RewardStatus.UNLOCKED) InvokeCardCasePopup(slot);
        else if (slot.currentrewardstate == RewardStatus.INPROGRESS)
        {
            // Above the cases lies the play button, but below them a landscape window ends.
            HUDScreenUI.instance.OrNull()?.ShowComingSoonPopUp(
                slot.Node, slot.HasSong ? "ID_CASE_LOCKED_SONG" : "ID_CASE_LOCKED", hangs: !Page.IsWide);
        }
    }
}
