/*
 * Shows one song on a card of its own until the offer ends or the player leaves. UnlockedSong
 * builds a new tree for each offer, Show fills it from newSongDetails, which all later steps read,
 * and PurchaseSong picks the way to pay. A video first has to succeed and gems have to suffice,
 * while a free song goes straight on; all of them end in Unlock, which asks the server. Closing
 * the dialog destroys the node, so answers that come late must check for it before they touch the
 * card.
 */
using Lyr.Events;
using Quillon;
using Quillon.UI;

/// <summary>Offers a new song for a while: for gems, for a video or for nothing.</summary>
public sealed class SongUnlockUI_BaseScreenUI : Component
{
    const float CoverSize = 452, VanishingSeconds = 0.3f;

    SelfClosingDialog Popup = null!;
    RawImage genericsongImg = null!;
    SongPreview preview = null!;
    Pill TimerText = null!, songType = null!;
    Price BuyButton = null!;
    NewSongDetails newSongDetails = new();

    /// <summary>
    /// When neither this nor IsForVideo holds, the offer is treated as free: the button shows 0,
    /// and 0 is sent as the agreed price.
    /// </summary>
    bool IsForGems => newSongDetails is { isPaidSong: true, currencyType: nameof(CurrencyType.GEMS) };

    bool IsForVideo => newSongDetails is { isPaidSong: true, currencyType: nameof(CurrencyType.AD) };

    /// <summary>Opens the offer over whatever shows.</summary>
    /// <param name="cover">The one that the song's card shows, if it has come.</param>
    /// <param name="offer">The song, its price and its end.</param>
    public static void UnlockedSong(Texture? cover, NewSongDetails offer)
    {
        if (NetworkUtils.IsConnected) Template.Build(Build).Show(cover, offer);
        else Constants.ShowNotAvailable(null);
    }

    protected override void OnWake()
    {
        Lyr.UI.UIUtil.AddButtonListener(BuyButton.Button!, _ => PurchaseSong());
        // A refusal, a lack of gems and a purchase all close the dialog, so the clean-up stands
        // here once. The node outlives the closing by VanishingSeconds.
        Popup.Closed += () =>
        {
            preview.Stop();
            Node.Destroy(VanishingSeconds);
        };
    }

    static SongUnlockUI_BaseScreenUI Build()
    {
        var root = new Node("SongOffer");
        root.Add(new Canvas { Order = CanvasOrders.Dialog });
        var dialog = SelfClosingDialog.OnCard(root, "Popup");
        var card = dialog.Card;
        // The cover hangs over the card's upper edge, so the column starts below its lower half:
        // 452 / 2 + 70 = 296.
        card.Get<ColumnLayout>()!.Padding = new Insets(72, CoverSize / 2 + 70, 72, 60);
        var art = card.Art("Cover", 88).Place(Anchor.Top, 0, 0, CoverSize, CoverSize).OnTheRim();
        var offer = root.Add(new SongUnlockUI_BaseScreenUI
        {
            Popup = dialog,
            preview = dialog.Node.Add<SongPreview>(),
            genericsongImg = art,
            TimerText = art.Node.Badge("Timer", "ID_SONG_AVAILABLE", Color.White, Palette.Pink, 66).Place(Anchor.Bottom, 0, -33),
        });
        card.Words("Name", "", TextStyle.Heading.Wrapped with { LineSpacing = 1.1f });
        offer.songType = card.Row("Difficulty", 0).Node.Badge("Type", "", Color.White, height: 58);
        // Set only after the component was added, yet OnWake reads it, so OnWake must not run
        // before this method is through.
        offer.BuyButton = card.PriceButton("BuyBtn", Candy.Gold, textSize: 62).Sized(-1, 164);
        card.SecondaryButton("MayBeLaterButton", "ID_NOT_NOW").Sized(-1, 142).OnClick.Add(dialog.Close);
        return offer;
    }

    void Show(Texture? cover, NewSongDetails offer)
    {
        newSongDetails = offer;
        Popup.Card.Find("Name")!.Get<UITextLocalize>()!.ShowTitleOf(offer);
        if (cover != null) genericsongImg.ShowCover(cover);
        else genericsongImg.FetchCover(offer, ImageResolutionType.unlockedSongArt, isWanted: () => true);

        songType.Node.Active = SongFace.DifficultyWord(offer) != "";
        songType.Label.Node.Get<UITextLocalize>()!.Show(SongFace.DifficultyWord(offer));
        songType.Label.Color = SongFace.DifficultyColor(offer);

        // The last argument is the usual price. With a price of 50 and 100 diamonds the button
        // shows 50 against 100; a free song shows 0 against 100.
        if (IsForVideo) BuyButton.Show(CurrencyType.AD, "ID_WATCH_AD");
        else BuyButton.Show(CurrencyType.GEMS, IsForGems ? offer.price : 0, offer.diamonds);
        // Without a readable end there is no countdown, and the offer does not expire while it is
        // open.
        if (DateTime.TryParse(offer.endTimestamp, out var end))
        {
            var timer = TimerText.Label.Node.GetOrAdd<Countdown>();
            // Hours are not wrapped at 24: 90061 seconds read 25:01:01.
            timer.Form = Clock;
            timer.CountTo(end, Expire);
        }
        Popup.Open();
        preview.Song = offer;
        preview.PlayUnasked();
    }

    /// <summary>A day and more is told in hours.</summary>
    static string Clock(double seconds) =>
        $"{(int)seconds / 3600:00}:{(int)seconds / 60 % 60:00}:{(int)seconds % 60:00}";

    /// <summary>
    /// The card stays open so that the player sees why he can no longer buy. A request already on
    /// its way is not called back.
    /// </summary>
    void Expire()
    {
        TimerText.Label.Node.Get<UITextLocalize>()!.Show("ID_SONG_EXPIRED");
        BuyButton.Button!.Interactable = false;
    }

    void PurchaseSong()
    {
        // Keeps a second press from buying twice. OnVideo and Unlock release the button after a
        // failure; the other ways close the dialog.
        BuyButton.Button!.Wait();
        if (IsForVideo)
        {
            LocalAdInfoManager.ShowRewardVideo($"{AdType.SONGPURCHASE}", OnVideo, songId: newSongDetails.songId);
        }
        else if (IsForGems && Shortage.IsOf(CurrencyType.GEMS, newSongDetails.price))
        {
            // The offer gives way before the shortage is told, and does not come back afterwards.
            Popup.Close();
            Shortage.Tell(CurrencyType.GEMS, newSongDetails.price);
        }
        else
        {
            Unlock();
        }
    }

    /// <summary>At midnight the song may cost more than the player has agreed to.</summary>
    UnlockSongRequest Request() => new()
    {
        songId = newSongDetails.songId,
        attributes = [new(Attributes.AgreedPrice, $"{(IsForGems ? newSongDetails.price : 0)}")],
    };

    /// <summary>The other codes only say that the ad layer moves on along its chain.</summary>
    void OnVideo(statusType status)
    {
        // Any one of the three successes pays for the song. Until one of them or localAdfail
        // arrives, the button goes on waiting.
        if (status is statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess) Unlock();
        if (status != statusType.localAdfail) return;
        BuyButton.Button!.Wait(false);
        Constants.ShowError(
            new UIPopUPEvent("Id_Pop_Purchasefail", "Id_Pop_Watch Ad Failed", cancelEvent: null), InfoIconType.TryAgainLater);
    }

    void Unlock() => Constants.CallApi(Request(), answer =>
    {
        if (answer.Succeeded)
        {
            // The song and the spent gems are booked before the check for the node, since the
            // purchase counts even if the player has closed the offer meanwhile.
            SongSelectionUIScreen.Savesong(newSongDetails);
            if (IsForGems) UserProfileState.Spend(EconomyType.DIAMONDS, newSongDetails.price);
            Sale.RefreshBalances();
            if (Node == null) return;
            Popup.Close();
            RewardBoxOpeningAnimation.Reveal(newSongDetails);
            return;
        }
        // With the card gone there is no button to release, and the error is not shown either.
        if (Node == null) return;
        BuyButton.Button!.Wait(false);
        Constants.ShowError(answer, null);
    });
}
