using System.Collections;
using System.Globalization;
using Quillon.UI;

namespace Quillon;

/// <summary>One of the lobby's cases: the coins of songs fill it, then it counts down, and then it can be opened.</summary>
public sealed class NextRewardUI : Component
{
    const float FillSeconds = 0.6f;

    /// <summary>So many stand for all that were won.</summary>
    const int Coins = 5;

    static readonly Color Filling = Color.Hex(0x8B6CDB);

    public int indexValue;

    ProgressCell cell = null!;
    Image songMark = null!;
    Countdown countdown = null!;

    /// <summary>The coins that the cell shows, which run after those that were won.</summary>
    int shownCoins;

    /// <summary>The case as the server knows it; none while the place is empty.</summary>
    public LobbyRewardsConfig? Held { get; private set; }

    /// <summary>The id of the case that is here, or was when the lobby showed last.</summary>
    public int LastId => Prefs.GetInt(requestidkey);

    /// <summary>The end of the countdown; none while the case is not full.</summary>
    public DateTime? Opening { get; private set; }

    /// <summary>How far the case is, as the player sees it.</summary>
    public RewardStatus currentrewardstate =>
        Held is null ? RewardStatus.EMPTY
        : Opening is null || HasNewCoins ? RewardStatus.INPROGRESS
        : Held.rewardStatus == RewardStatus.CLAIM || SecondsLeft <= 0 ? RewardStatus.CLAIM
        : RewardStatus.UNLOCKED;

    public double SecondsLeft => Opening is { } end ? (end - NetworkUtils.Getglobaltime.ToUniversalTime()).TotalSeconds : 0;

    /// <summary>It holds a song of the player's choice, and no cards.</summary>
    public bool HasSong => Held?.rewardType == nameof(RewardTypes.WISHLIST);

    /// <summary>When it was full, from where its time runs.</summary>
    public DateTime? FullSince => Opening?.AddHours(-Held!.rewardTime);

    public bool HasNewCoins => Held is not null && shownCoins < Math.Min(Held.currentCoins, Held.coinsToUnlock);

    string requestidkey => $"requestidkey{indexValue}";

    string localCurrentCoins => $"{requestidkey}_local_coins";

    public static NextRewardUI AddTo(Node row, int index)
    {
        var cell = row.ProgressCell($"Case{index + 1}", "treasure-chest", Filling);
        cell.Node.PivotAt(Anchor.Centre).Pressable();
        return cell.Node.Add(new NextRewardUI
        {
            indexValue = index,
            cell = cell,
            songMark = cell.Icon.Node.Icon("Song", "music-note", 44).Place(Anchor.Centre, 0, 30),
            countdown = cell.Text.Node.Add(new Countdown { Form = Hours }),
        });
    }

    /// <summary>"01:12:09".</summary>
    public static string Hours(double seconds) =>
        $"{(int)(seconds / 3600):00}:{(int)(seconds / 60) % 60:00}:{(int)seconds % 60:00}";

    public void LoadrewardConfig(LobbyRewardsConfig? config)
    {
        Held = config;
        Opening = DateTimeOffset.TryParse(config?.unlockTs, CultureInfo.InvariantCulture, out var end) ? end.UtcDateTime : null;
        if (config is not null && LastId != config.rewardId)
        {
            Prefs.SetInt(requestidkey, config.rewardId);
            Prefs.SetInt(localCurrentCoins, 0);
        }
        shownCoins = Prefs.GetInt(localCurrentCoins);
        Show();
    }

    /// <summary>Lets the coins fly in that were won since the case was seen last.</summary>
    public IEnumerator FillCoins()
    {
        int goal = Math.Min(Held!.currentCoins, Held.coinsToUnlock);
        Prefs.SetInt(localCurrentCoins, goal);
        if (MainMenuUIScreen.instance.OrNull()?.cardgenerator is { } songs)
        {
            float seconds = Flight.Fly(EconomyType.COINS, Coins, songs.Node, cell.Icon.Node, () => { });
            yield return Wait.Seconds(seconds / 2);
            Lyr.Utils.EventAsync(new AppEvents.CoinsCollectedEvent());
        }
        cell.Node.ScaleTo(1.06f, FillSeconds / 2).Looped(2, LoopKind.ThereAndBack);
        yield return Tween.Between(this, shownCoins, goal, FillSeconds, coins =>
        {
            shownCoins = (int)coins;
            Show();
        });
    }

    /// <summary>The cell does not answer while the server opens the case.</summary>
    public void Lock(bool waits) => cell.Node.Get<Button>()!.Interactable = !waits;

    public void Show()
    {
        countdown.Stop();
        songMark.Node.Active = HasSong;
        var state = currentrewardstate;
        cell.Icon.Color = state switch
        {
            RewardStatus.EMPTY => Palette.Unlit.WithAlpha(0.16f),
            RewardStatus.CLAIM => Palette.Gold,
            RewardStatus.UNLOCKED => Palette.Sky,
            _ => Filling,
        };
        if (state == RewardStatus.CLAIM) cell.ShowText("ID_CASE_OPEN", isReady: true);
        else if (state == RewardStatus.EMPTY) cell.ShowText("");
        else if (state == RewardStatus.INPROGRESS)
            cell.ShowProgress(Math.Min(shownCoins, Held!.coinsToUnlock), Held.coinsToUnlock);
        else
        {
            cell.ShowText("");
            countdown.CountTo(Opening!.Value, Show);
        }
    }
}
