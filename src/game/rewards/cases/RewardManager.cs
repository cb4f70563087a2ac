using System.Collections;
using Quillon.AppEvents;
using static SequenceOrganizer;

namespace Quillon;

/// <summary>The lobby's cases: fetches them, gives each its place, and lets them be opened.</summary>
public sealed partial class RewardManager : Component
{
    /// <summary>The id of the case that the coins of the next song fill; the report of a run names it.</summary>
    public const string GetCurrentreward = "GetCurrentrewardkey";

    /// <summary>When the player last chose to play, though a case could be opened.</summary>
    const string PlayedKey = "NoCoinsVisitedTime";

    const int Places = 3;

    /// <summary>Seconds by which the coins for one case fly off after those for the case before it.</summary>
    const float Gap = 0.15f;

    public static RewardManager? instance;

    public NextRewardUI[] TotalRewards = [];

    /// <summary>
    /// A case can be opened, if only for gems or a video, and the player has not yet preferred to play. Without a connection none can.
    /// </summary>
    public bool GetUnlockedItem => NetworkUtils.IsConnected && WaitingCase is not null;

    NextRewardUI? WaitingCase => Array.Find(TotalRewards, slot =>
        slot.currentrewardstate is RewardStatus.UNLOCKED or RewardStatus.CLAIM && slot.FullSince > LastPlayed);

    static DateTime LastPlayed => ExtensionMethod.GetDateTime(PlayedKey).ToUniversalTime();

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

    /// <summary>Asks whether to open the case that waits, before a song that was to be played.</summary>
    public void AskBeforePlaying(Action play)
    {
        var waiting = WaitingCase!;
        NocoinsPopup.Open(openCase: () => OnCase(waiting), play: () =>
        {
            ExtensionMethod.SaveDateTime(PlayedKey, NetworkUtils.Getglobaltime);
            play();
        });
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
        if (slot.currentrewardstate == RewardStatus.CLAIM)
        {
            Action open = () => Openrewardrequest(slot, UnlockMode.TIMER);
            if (slot.HasSong && NetworkUtils.IsConnected) WishlistRewardPopupUIScreen.Open(open);
            else open();
        }
        else if (slot.currentrewardstate == RewardStatus.UNLOCKED) InvokeCardCasePopup(slot);
        else if (slot.currentrewardstate == RewardStatus.INPROGRESS)
        {
            // Above the cases lies the play button, but below them a landscape window ends.
            HUDScreenUI.instance.OrNull()?.ShowComingSoonPopUp(
                slot.Node, slot.HasSong ? "ID_CASE_LOCKED_SONG" : "ID_CASE_LOCKED", hangs: !Page.IsWide);
        }
    }
}
