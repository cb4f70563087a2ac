/*
 * Opens a dialog for a full case that holds a song, with one button to open the case and one to
 * choose another song. The dialog appears at once, and the wished song is added when the server's
 * answer comes. Either button closes the dialog before its action runs.
 */
using Lyr;
using Lyr.LiveEvents;
using Quillon.UI;

namespace Quillon;

/// <summary>A case with a song can be opened: shows the song that the player wishes for, who may still choose another.</summary>
static class WishlistRewardPopupUIScreen
{
    public static void Open(Action openCase)
    {
        var dialog = SelfClosingDialog.OnCard(MainMenuUIScreen.instance!.Node.Parent!, "WishlistRewardPopup");
        var card = dialog.Card;
        card.Medallion("Medallion", "treasure-chest", Candy.Gold).OnTheRim();
        card.Words("Title", "ID_CASE_WAITING", TextStyle.Title.Sized(68).Wrapped);
        var place = card.AddChild("Wish").Prefer(height: 440);
        var wish = place.SongTile("Song", TileSize.Half).Place(Anchor.Centre, 0, 0, 440, 440);
        wish.Clear();
        // Hidden until a song is known; without one the dialog still works with its two buttons.
        place.Active = false;
        var ways = card.Column("Ways", 28).Node;
        ways.PrimaryButton("OpenTab", "ID_CASE_OPENBOX").Reacts(-1, () => Choose(openCase));
        ways.SecondaryButton("EditTab", "ID_CASE_CHOOSESONG").Reacts(-1, () => Choose(ChooseSong));
        dialog.Closed += () => dialog.After(1, dialog.Node.Destroy);
        dialog.Open();

        dialog.CallApi<UserWishlistResponse>(new UserWishlistRequest(), answer =>
        {
            // Takes the first wished song that the player does not own yet. A failed answer, a
            // missing list or only owned songs leave the place hidden.
            if (answer?.userWishlists?.Find(song => !song.owned) is not { } song) return;
            wish.Title.Show(song.songName ?? "");
            ImageHelper.SetImage(song.GetUrl(ImageResolutionType.SongCollectionAlbumArt, getOnline: true), wish.Art);
            place.Active = true;
        });

        void Choose(Action way)
        {
            // Once one way is chosen, a further tap on either button does nothing.
            if (!dialog.IsOpen) return;
            dialog.Close();
            way();
        }
    }

    /// <summary>Leads to the songs, of which the player marks the one that the next case is to hold.</summary>
    public static void ChooseSong()
    {
        SongSelectionUIScreen.SetState(SongSelectionUIScreen.states.ClaimEdit);
        var menu = MenuScreenUIController.instance!;
        // The player may already be on the song panel, which is then opened anew in the state set
        // above.
        if (menu.GetActiveScreenId() == (int)MainMenuScreenType.SongSelectionPanel) menu.OpenAnew();
        else MainMenuUIScreen.instance!.GoToScreen(MainMenuScreenType.SongSelectionPanel);
    }
}
