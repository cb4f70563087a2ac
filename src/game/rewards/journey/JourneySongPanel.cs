/*
 * Builds one sheet in AddTo and refills it on each call of SpawnJourneySongs, so the panel can
 * serve one level after another. Each call rewrites the texts, opens the sheet, clears the old
 * cards and makes new ones from a template. Whether the level is reached is worked out once per
 * call, and decides both the opening line and the prices.
 */
using Quillon.UI;

namespace Quillon;

/// <summary>
/// A sheet with the songs that a level brings. A tap on one lets it be heard; once the level is reached, it has its price.
/// </summary>
public sealed class JourneySongPanel : Component
{
    const float Height = 960;

    SelfClosingDialog sheet = null!;
    UITextLocalize opening = null!;
    Node scrollParent = null!;
    ScrollView scrollRect = null!;

    public static JourneySongPanel AddTo(Node screen)
    {
        var sheet = SelfClosingDialog.OnSheet(screen, "JourneySongs", "", Height);
        var opening = sheet.Card.Words("Opening", "", TextStyle.Body.Left).Band(Anchor.Top, -150, 60, Places.Margin);
        var list = sheet.Card.ScrollList("Songs").Stretch(top: 236);
        sheet.FitTo(list);
        var tiles = list.Content!.AddChild("Tiles");
        tiles.Add(new GridLayout { Spacing = new Vector2(Tiles.Gap), CellSize = new Vector2(Tiles.WidthOf(2), 474) });
        tiles.Add<FitToContent>();
        return sheet.Node.Add(new JourneySongPanel { sheet = sheet, opening = opening, scrollParent = tiles, scrollRect = list });
    }

    public void SpawnJourneySongs(JourneyDetails level, long progress)
    {
        sheet.Head!.Title.Show("ID_JOURNEY_LEVEL", level.venueId);
        // Meeting the count exactly is enough: at 50 of 50 the level is open, at 49 it is not.
        bool isReached = progress >= level.countForLevelUp;
        if (!isReached) opening.Show("ID_JOURNEY_ATSTARS", level.countForLevelUp);
        else opening.Show("ID_JOURNEY_OPENNOW");
        sheet.Open();
        scrollRect.VerticalPosition = 1;
        // The tiles outlive a call, so without this the last level's cards would stay among the
        // new ones.
        Constants.DestroyAllChildren(scrollParent);
        Constants.GetJournetsongcard(template =>
        {
            foreach (var each in level.songs ?? [])
            {
                // A song that the lookup does not find still gets a card, made from what the level
                // itself tells of it.
                var song = SongSelectionUIScreen.GetSongBySongID(each.songId!) ?? new SongItem
                {
                    songId = each.songId,
                    songName = each.name,
                    songImageUrl = each.imageUrl,
                    songType = SongSelectionUIScreen.Getsongtype(each.songId!),
                };
                var card = template!.Make(scrollParent).Get<UniversalSongcard>()!;
                card.Initializesongcard(
                    song, UniversalSongcard.Cardtype.Journetysongcard, ImageResolutionType.SongCollectionAlbumArt);
                if (isReached) AddPrice(card.Node, song);
            }
        });
    }

    /// <summary>
    /// Called only for a reached level, so other cards carry no price button.
    /// </summary>
    void AddPrice(Node card, SongItem song)
    {
        var price = card.PriceButton("Get", Candy.Violet);
        price.Button!.Place(Anchor.TopRight, -20, -20, 210, 96);
        price.Sell(song);
    }
}
