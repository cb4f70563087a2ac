using System.Collections;
using Lyr.GameEvents;

namespace Quillon;

// What opens a case: time, a video or gems. The server opens it and says what was inside.
public sealed partial class RewardManager
{
    /// <summary>Tells that an answer is late, and that the player need not wait for it.</summary>
    const string Settling = "ID_STORE_SETTLING";

    const string VideoPurpose = nameof(AdType.LOBBYREWARD);

    CardCasePopup? CardCasePopup;

    /// <summary>Offers the ways to open a case before its time, on whichever page the player wanted to play.</summary>
    public void InvokeCardCasePopup(NextRewardUI slot)
    {
        CardCasePopup ??= Quillon.CardCasePopup.AddTo(MainMenuUIScreen.instance!.Node.Parent!, this);
        CardCasePopup.Open(slot);
    }

    /// <summary>Pays first: a case is opened only for what the server has taken.</summary>
    public void UnlockByDiamonds(NextRewardUI slot)
    {
        int price = slot.Held!.diamondsToUnlock;
        if (!IsOnline()) return;
        if (price == 0)
        {
            Openrewardrequest(slot, UnlockMode.GEMS);
            return;
        }
        if (Shortage.IsOf(CurrencyType.GEMS, price))
        {
            Shortage.Tell(CurrencyType.GEMS, price);
            return;
        }
        slot.Lock(true);
        Constants.CallApi<DeductDiamondsResponse>(new DeductDiamondsRequest(price), answer =>
        {
            if (!answer.Succeeded)
            {
                Refuse(slot, answer);
                return;
            }
            UserProfileState.Spend(EconomyType.DIAMONDS, price);
            OpenPaid(slot, UnlockMode.GEMS);
        });
    }

    /// <summary>Asks whether there is a video that opens the case.</summary>
    public static void ValidateAd(Component asker, NextRewardUI slot, Action<UserWatchAdResponse?> callback) => asker.CallApi(
        new UserWatchAdRequest((int)GamePacketType.ValidateWatchAd, slot.Held!.rewardId, VideoPurpose, ""), callback);

    /// <param name="slot">The case that the video opens.</param>
    /// <param name="ended">Run once the video has been watched, or cannot be.</param>
    public void CallVideoAd(NextRewardUI slot, Action ended)
    {
        if (!IsOnline())
        {
            ended();
            return;
        }
        slot.Lock(true);
        ValidateAd(this, slot, answer =>
        {
            if (LocalAdInfoManager.CanOffer(answer))
            {
                LocalAdInfoManager.ShowRewardVideo(VideoPurpose, status => OnVideo(slot, status, ended), 0, "", null);
                return;
            }
            ended();
            Release(slot);
            SocialUtils.ShowNoVideo(answer);
        });
    }

    void OnVideo(NextRewardUI slot, statusType status, Action ended)
    {
        bool isWatched = status is statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess;
        if (isWatched || status == statusType.localAdfail) ended();
        if (isWatched) OpenPaid(slot, UnlockMode.WATCHAD);
        else if (status == statusType.localAdfail) Release(slot);
    }

    /// <summary>
    /// Books the payment on this case before anything else. Should the line have gone, that waits in the queue behind the payment
    /// itself, and the case is open to the player when the line is back.
    /// </summary>
    void OpenPaid(NextRewardUI slot, UnlockMode mode)
    {
        var booking = new RewardUnlockedModeRequest { rewardId = slot.Held!.rewardId, unlockedMode = $"{mode}" };
        Constants.CallApi(booking, _ => Openrewardrequest(slot, mode));
    }

    void Openrewardrequest(NextRewardUI slot, UnlockMode mode)
    {
        // What has been paid for is only late.
        if (!IsOnline(mode == UnlockMode.TIMER ? "" : Settling))
        {
            Release(slot);
            return;
        }
        slot.OrNull()?.Lock(true);
        var request = new OpenRewardReqest { rewardId = slot.Held!.rewardId, unlockMode = $"{mode}" };
        bool isAnswered = false;
        Constants.CallApi<OpenRewardResponse>(request, answer =>
        {
            isAnswered = true;
            if (answer.Succeeded) OnOpened(slot, answer);
            else Refuse(slot, answer);
        });
        // The question before a song is asked on any page.
        Lyr.Utils.EventAsync(new StartCoroutineEvent(TellOfDelay()));

        IEnumerator TellOfDelay()
        {
            yield return Wait.Until(() => isAnswered || NetworkUtils.IsSurelyOffline);
            if (!isAnswered && this != null) IsOnline(Settling);
        }
    }

    void OnOpened(NextRewardUI slot, OpenRewardResponse answer)
    {
        if (answer.songDetails is { } song) SongSelectionUIScreen.Savesong(song);
        if (this == null)
        {
            Lyr.Utils.EventAsync(new StartCoroutineEvent(ShowInLobby(answer)));
            return;
        }
        Release(slot);
        Sendrequesttoserver();
        CardUnlockedUIScreen.Open(answer);
    }

    /// <summary>The line was gone for so long that the player has played a song meanwhile.</summary>
    static IEnumerator ShowInLobby(OpenRewardResponse answer)
    {
        yield return Wait.Until(() => MainMenuUIScreen.IsSeen);
        instance!.Sendrequesttoserver();
        CardUnlockedUIScreen.Open(answer);
    }

    /// <summary>The price may have been paid already, so the case is fetched with what it costs now.</summary>
    void Refuse(NextRewardUI slot, Lyr.Net.Transactions.IBaseResponseDefination? answer)
    {
        if (this == null) return;
        Release(slot);
        Sendrequesttoserver();
        TopHUD.OnUpdateTopHUD?.Invoke();
        Constants.ShowError(answer, null);
    }

    static void Release(NextRewardUI slot)
    {
        if (slot != null) slot.Lock(false);
    }

    static bool IsOnline(string elseSay = "")
    {
        if (!NetworkUtils.IsConnected) Constants.ShowNotAvailable(null, elseSay);
        return NetworkUtils.IsConnected;
    }
}
