using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The songs that the player has and those that he can get, in the tabs and sections of the server.</summary>
[Screen(MainMenuScreenType.SongSelectionPanel)]
public sealed partial class SongSelectionUIScreen : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>Where slots are not shown, the field stands in the head all the time.</summary>
    bool IsSearching => searchHead.Active && (Constants.isSongSlotDisplay || searchbar.Text != "");

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        var shell = HUDScreenUI.instance!;
        switch (button.Node.Name)
        {
            case "BackBtn": GoBack(SwitchToMainScreen); break;
            case "SearchIconHolder": SearchOpenAnim(); break;
            case "CloseSeachIconHolder": SearchCloseAnim(); break;
            case "SongSlotScrollPanel": SongSlotFunctionality(); break;
            case "BoxesBtn": shell.Open(MainMenuScreenType.BoxesPanel, button); break;
            case "FilterButton": dropdown.Open(); break;
            case "ProfileBtn": shell.Open(MainMenuScreenType.ProfileUI, button); break;
            case "OptionsButton": shell.Open(MainMenuScreenType.OptionsPanel, button); break;
            case "DiamondCurrencyBG" or "CoinBase": shell.Open(MainMenuScreenType.Store, button); break;
        }
    }

    public override void OnBackKeyPressed() => GoBack(base.OnBackKeyPressed);

    protected override void OnWake()
    {
        base.OnWake();
        tabs.Chosen += index => Switchsongstabs(index, reports: true);
        dropdown.Chosen += _ => ShowSongs(fromTop: true);
        searchbar.OnValueChanged.Add(_ => ShowSongs(fromTop: true));
        wishlist.Removed += Wish;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(on: true);
        dropdown.Close();
        SearchCloseAnim();
        SetSongCardsCount();
        EnterNextState();
        Getsongstabresopnse();
        FetchOffers();
        OfferLinkedSong();
        CallForTours();
    }

    protected override void OnDisabled()
    {
        Listen(on: false);
        Wishlistupdated = null;
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<OpenSongStorePopupEvent>(SongStorePopup.Ask, on);
        Utils.EM.Listen<UserStateUpdatedHandle>(OnSaved, on);
        Utils.EM.Listen<SongPricesEvent>(OnPrices, on);
        SlotCountAction -= SetSongCardsCount;
        Constants.OnToolTipFinish -= OnTourEnded;
        if (!on) return;
        SlotCountAction += SetSongCardsCount;
        Constants.OnToolTipFinish += OnTourEnded;
    }

    /// <summary>Closes what is open on the screen, or else leaves it: the key leads to the screen before, the arrow to the lobby.</summary>
    void GoBack(Action leave)
    {
        if (dropdown.IsOpen)
        {
            dropdown.Close();
        }
        else if (IsSearching)
        {
            SearchCloseAnim();
        }
        else if (currentState == states.WishList)
        {
            ShowWishlist();
        }
        else
        {
            SetDefaultSong();
            leave();
        }
    }

    void SearchOpenAnim()
    {
        (titleHead.Active, searchHead.Active) = (false, true);
        searchbar.Focus();

        // Code that runs for the first time is compiled, which the first letter would wait for.
        Background.Run(() => SongSearch.Search([new SongItem { songId = "", songName = "Any song" }], "another"));
    }

    void SearchCloseAnim()
    {
        (titleHead.Active, searchHead.Active) = (Constants.isSongSlotDisplay, !Constants.isSongSlotDisplay);
        searchbar.Text = "";
    }

    /// <summary>A link has named a song that the player does not have.</summary>
    void OfferLinkedSong()
    {
        if (Constants.OpenStoreSongWhenCollectionLoaded is not { } song) return;
        Constants.OpenStoreSongWhenCollectionLoaded = null;
        SongStorePopup.Ask(song, playsAtOnce: false);
    }
}
