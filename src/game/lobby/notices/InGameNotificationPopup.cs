using System.Collections;
using Lyr;
using Lyr.Events;
using Lyr.GameEvents;
using Lyr.Net;
using Lyr.Net.Transactions;
using ProductReward;

namespace Quillon;

/// <summary>
/// Shows the server's messages over the lobby, one at a time, and tells the server which button the player has pressed. A message
/// can hold a gift, an offer for gems or a video, or the address of a page.
/// </summary>
public sealed partial class InGameNotificationPopup : Component, IBackKeyTarget
{
    const float NextDelay = 0.25f;

    /// <summary>Addresses that lead to a place in the game itself.</summary>
    const string OwnLinks = "quillon:";

    /// <summary>Seconds after which a message comes without the picture that it waits for.</summary>
    const float PicturePatience = 8;

    Queue<GameNotificationData> inGameNotificationDataList = [];
    GameNotificationData? currentNotificationData;
    List<Attributes> _attributes = [];

    /// <summary>Of the present message. Each has one of its own.</summary>
    SequenceOrganizer.SequenceOrder turn;

    /// <summary>The address that opens when the message closes.</summary>
    string? redirectUrl;

    /// <summary>The player has decided, and what follows has not ended yet.</summary>
    bool processingRequest;

    /// <summary>What was asked for the present message has failed once already.</summary>
    bool hasFailed;

    /// <summary>
    /// Asks what the server has to say. All that costs nothing has a turn, and of the rest the most important.
    /// </summary>
    /// <param name="visits">How often the player has come to the lobby.</param>
    public static void GetData(int visits)
    {
        var request = new GameNotificationRequest { attributes = [new(Attributes.LobbyVisits, $"{visits}")] };
        Constants.CallApi<GameNotificationResponse>(request, answer =>
        {
            if (!answer.SucceededOnline) return;
            var messages = (answer.gameNotificationDatas ?? []).OrderBy(message => message.priorityOrder).ToLookup(IsGift);
            Queue(SequenceOrganizer.SequenceOrder.Gift, new(messages[true]), answer.attributes);
            Queue(SequenceOrganizer.SequenceOrder.InGameNotification, new(messages[false].Take(1)), answer.attributes);
        });
    }

    /// <summary>The same as its quietest button.</summary>
    public void OnBackKeyPressed()
    {
        if (processingRequest) return;
        SetBusy(true);
        CancelButtonAction();
    }

    /// <summary>Looks up whether buttons of this type lead to a page, which opens when the message has closed.</summary>
    public void OnButtonClick(string? buttonType)
    {
        redirectUrl = _attributes.Find(each => each.key == buttonType && !string.IsNullOrEmpty(each.value))?.value;
        if (redirectUrl is null) return;
        var visit = new UserSessionRequest(EventScreen.NotificationUrlClick);
        if (currentNotificationData is { } current) visit.attributes = [new("notificationId", $"{current.notificationId}")];
        Constants.CallApi(visit);
    }

    public void SendAcknowledgementToServer(int buttonId)
    {
        if (IsOnline()) ClaimRewardByBtnid(buttonId);
    }

    /// <summary>Claims what is paid for. Should the line have gone, the claim waits in the queue behind the payment.</summary>
    public void ClaimRewardByBtnid(int buttonId)
    {
        currentNotificationData?.clickedButtonId = buttonId;
        ClaimReward();
    }

    /// <summary>Deducts the price first. The server remembers it, should the game end before the claim.</summary>
    public void CollectUsingDiamonds(int buttonId)
    {
        if (!IsOnline()) return;
        var message = currentNotificationData!;
        if (Shortage.IsOf(CurrencyType.GEMS, message.price))
        {
            // Who goes to get gems has not declined, and finds the message again when he comes back.
            Hide();
            Shortage.Tell(CurrencyType.GEMS, message.price, getsMore =>
            {
                if (getsMore) CloseButtonAction();
                else CancelButtonAction();
            });
            return;
        }
        if (message.price <= 0)
        {
            ClaimRewardByBtnid(buttonId);
            return;
        }

        var request = new DeductDiamondsRequest(message.price) { attributes = [new(Attributes.Scene, "NotificationSongPurchase")] };
        if (message.song?.songId is { } song) request.attributes.Insert(0, new(Attributes.Song, song));
        Constants.CallApi<IBaseResponseDefination>(request, answer =>
        {
            if (!answer.Succeeded)
            {
                TryAgain(answer, () => CollectUsingDiamonds(buttonId));
                return;
            }
            UserProfileState.Spend(EconomyType.DIAMONDS, message.price);
            ClaimRewardByBtnid(buttonId);
        });
    }

    public void WatchAdButtonAction(int buttonId)
    {
        SetBusy(true);
        var request = new UserWatchAdRequest(
            (int)GamePacketType.ValidateWatchAd, nameof(AdType.INGAMENOTIFICATION), 0, "", "", "", "");
        Constants.CallApi<UserWatchAdResponse>(request, answer =>
        {
            SetBusy(false);
            if (!answer.Succeeded) TryAgain(answer, () => WatchAdButtonAction(buttonId));
            else if (LocalAdInfoManager.CanOffer(answer)) WatchVideoAd(buttonId);
            else SocialUtils.ShowNoVideo(answer);
        });
    }

    /// <summary>Declines by the quietest button. A message that can only be taken is taken.</summary>
    public void CancelButtonAction()
    {
        var ways = currentNotificationData?.buttons ?? [];
        string[] order = [ButtonData.Cancel, ButtonData.Ok, ButtonData.Collect];
        if (order.Select(type => ways.Find(way => way.type == type)).FirstOrDefault(way => way is not null) is { } quietest)
            Decline(quietest.buttonId);
        else
            CloseButtonAction();
    }

    /// <summary>The next, if there is one, waits for its turn.</summary>
    public void CloseButtonAction()
    {
        if (currentNotificationData is null) return;
        currentNotificationData = null;
        Hide();
        if (redirectUrl?.StartsWith(OwnLinks) == true) Links.Open(redirectUrl);
        else if (redirectUrl is not null) WebPages.Open(redirectUrl);
        redirectUrl = null;
        Calls.After(NextDelay, () =>
        {
            if (this == null) return;
            SequenceOrganizer.SequenceComplete?.Invoke(turn);
            Queue(turn, inGameNotificationDataList, _attributes);
        });
    }

    static bool IsGift(GameNotificationData message) => message is { rewardProduct: not null, price: 0 };

    static void Queue(SequenceOrganizer.SequenceOrder turn, Queue<GameNotificationData> due, List<Attributes>? addresses)
    {
        if (due.Count == 0) return;
        SequenceOrganizer.Initialize?.Invoke(turn, () =>
        {
            var popup = Scenes.Find<InGameNotificationPopup>(hiddenToo: true) ?? Build(MainMenuUIScreen.instance!.Node.Parent!);
            (popup.turn, popup.inGameNotificationDataList, popup._attributes) = (turn, due, addresses ?? []);
            popup.ShowFirst();
        }, (int)turn);
    }

    void ShowFirst()
    {
        currentNotificationData = inGameNotificationDataList.Dequeue();
        hasFailed = false;
        Utils.EventAsync(new StartCoroutineEvent(ShowWhenReady(currentNotificationData)));
    }

    /// <summary>The message comes with its pictures, and only where the player is in the lobby and has not just pressed Play.</summary>
    IEnumerator ShowWhenReady(GameNotificationData message)
    {
        int missing = 0;
        SetUp(message);
        Fetch(message.imageurl, ShowBackground);
        Fetch(message.fgImgUrl, ShowForeground);
        for (double end = Time.Real + PicturePatience; missing > 0 && Time.Real < end;) yield return null;
        yield return Wait.Until(() => this == null || MainMenuUIScreen.IsSeen);
        if (this == null || currentNotificationData != message) yield break;
        Show();
        if (IsGift(message)) Utils.EventAsync(new AppEvents.UnlockItemEvent());

        void Fetch(string? address, Action<Texture> show)
        {
            if (string.IsNullOrEmpty(address)) return;
            missing++;
            APIManager.instance.DownloadImage(address, picture =>
            {
                missing--;
                if (picture != null && this != null && currentNotificationData == message) show(picture);
            });
        }
    }

    void Decline(int buttonId)
    {
        currentNotificationData?.rewardType = NotificationRewardType.NONE;
        SendAcknowledgementToServer(buttonId);
    }

    void ClaimReward()
    {
        if (currentNotificationData is not { } message) return;
        Constants.CallApi<ClaimNotificationRewardResponse>(new ClaimNotificationRewardRequest
        {
            notificationId = message.notificationId,
            buttonId = message.clickedButtonId,
        }, answer =>
        {
            if (!answer.Succeeded)
            {
                TryAgain(answer, ClaimReward);
                return;
            }
            if (answer.isOffline && message.rewardType != NotificationRewardType.NONE)
            {
                Constants.ShowNotAvailable(CloseButtonAction, "ID_STORE_SETTLING");
                return;
            }
            if (answer.rewards is not { Count: > 0 })
            {
                // What was taken on the player's other machine is in a balance that this one has not seen.
                if (message.rewardType != NotificationRewardType.NONE) TopHUD.OnUpdateTopHUD?.Invoke();
                CloseButtonAction();
                return;
            }
            Hide();
            ProductRewardManager.Instance.ShowProductRewardPopup(
                [new() { rewardProductInfo = message.rewardProduct }], CloseButtonAction,
                autoCollct: false, callingFromEndEventDialouge: false);
        });
    }

    void WatchVideoAd(int buttonId)
    {
        SetBusy(true);
        LocalAdInfoManager.ShowRewardVideo(nameof(AdType.INGAMENOTIFICATION), status =>
        {
            if (status is statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess)
                ClaimRewardByBtnid(buttonId);
            else if (status == statusType.localAdfail) SetBusy(false);
        }, productId: 0);
    }

    /// <summary>Says what went wrong, and tries once more. A message that fails twice would keep the player for ever.</summary>
    void TryAgain(IBaseResponseDefination? answer, Action action)
    {
        var next = hasFailed ? CloseButtonAction : action;
        hasFailed = true;
        if (answer is { IsOffline: false }) Constants.ShowError(answer, next);
        else Constants.ShowNotAvailable(next);
    }

    bool IsOnline()
    {
        if (NetworkUtils.IsConnected || !SavingSystemConfigSO.Instance.enabled) return true;
        Constants.ShowNotAvailable(CloseButtonAction, "Id_Pop_SelectedFeaturenotavailableoffline");
        return false;
    }
}
