using Lyr.Events;
using Lyr.Net.Transactions;
using Quillon;

// The two ways to pay for going on: gems, and watching an ad.
public sealed partial class TileMissOutUIScreen
{
    /// <summary>
    /// Seconds in which the server may refuse the payment. By then it lies safe on disk and is settled once, so the run that
    /// it is for goes on, as it does without a connection.
    /// </summary>
    const double PaymentPatience = 4;

    void YesButtonClicked()
    {
        if (!StopTheClock()) return;
        isPayingGem = true;
        if (!CostsGems)
        {
            RewindTiles();
        }
        else if (!Shortage.IsOf(CurrencyType.GEMS, diamondCount))
        {
            List<Attributes> attributes =
                songdetail is null ? [] : [new(Attributes.Song, songdetail.songId), new(Attributes.Scene, Attributes.Continue)];
            var request = new DeductDiamondsRequest(diamondCount) { attributes = attributes };
            Run(APIManager.AskImpatiently<IBaseResponseDefination>(answered => Constants.CallApi(request, answer =>
            {
                answered(answer);

                // An answer from before the payment may still be on its way, and would bring the gems back.
                if (answer.SucceededOnline) Sale.RefreshBalances();
            }), Diamondscallback, PaymentPatience));
        }
        else
        {
            Tell("Id_Pop_Not Enough Diamonds", "Id_Pop_notenoughdiamondstorewind", InfoIconType.NoDiamonds, OfferAgain);
        }
    }

    void Diamondscallback(IBaseResponseDefination? answer)
    {
        if (answer?.Status is null or ResponseStatus.Success or ResponseStatus.TimeOut)
        {
            UserProfileState.Spend(EconomyType.DIAMONDS, diamondCount);
            RewindTiles();
        }
        else if (!IsRunOver)
        {
            Tell("ID_POP_TRANSACTIONFAILED", "ID_POP_INSUFFICIENT DIAMONDS", InfoIconType.NoDiamonds, GoToResultScreen);
        }
    }

    void OfferAgain()
    {
        isPayingGem = false;
        Node.ShowCard(true);
        RunTimer(waitTime);
    }

    void CallVideoAd()
    {
        if (!StopTheClock()) return;
        isPlayingAds = true;
        LocalAdInfoManager.ShowFullScreenVideoAd(nameof(AdType.GAMEPLAYCONTINUE), OnAdOutcome, 0, songdetail?.songId, null);
    }

    /// <summary>The other codes only say that the ad layer moves on along its chain.</summary>
    void OnAdOutcome(statusType status)
    {
        if (status is statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess)
        {
            After(Breath, RewindTiles);
            Constants.CallApi(new UserSessionRequest(EventScreen.GamePlayContinue_AdWatched));
        }
        else if (status == statusType.localAdfail)
        {
            Tell("Id_Pop_aAdFailed", "Id_Pop_Noadsavailable", InfoIconType.TryAgainLater, GoToResultScreen);
        }
    }

    // Two cards on top of each other would be hard to read.
    void Tell(string title, string message, InfoIconType icon, Action onClose)
    {
        Node.ShowCard(false);
        Constants.ShowError(new UIPopUPEvent(title, message, onClose), icon);
    }
}
