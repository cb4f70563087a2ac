using Lyr;
using Quillon.Journeys.Net;
using Quillon.Server;
using Quillon.UI.Kit;
using static Quillon.UniversalSongcard;

namespace Quillon.Journeys.Songs;

/// <summary>Pages on top of the menu, on which the song cards stand with the real catalogue.</summary>
static class SongCards
{
    /// <summary>What a newcomer is offered on his first day. The next day it is Canon in D.</summary>
    public const string OfTheDay = "108";

    static Node? page;

    public static List<SongItem> Catalogue
    {
        get
        {
            var state = UserStates.Read<SongsCollectionState>();
            return [.. state.orderedSongIds!.Select(state.CreateSongItemWithSongID).OfType<SongItem>()];
        }
    }

    public static SongItem Owned => Catalogue.Find(song => song.owned)!;

    /// <summary>A song at its usual price, which that of the day does not have.</summary>
    public static SongItem ForSale(int gems) => Catalogue.Find(
        song => !song.owned && song.productInfo is { endTimeStamp: 0 } product && product.priceMap!["GEMS"] == gems)!;

    /// <summary>A day allows only a few videos for songs, so all but the last one of each were watched before.</summary>
    public static void LeaveOneVideo(Journey game)
    {
        EditOnTheServer(player =>
        {
            foreach (var song in Catalogue.Where(song => song.productInfo?.priceMap?.ContainsKey("AD") == true))
                player.Payments.AdsByProduct[song.productInfo!.productId] = song.productInfo.priceMap!["AD"] - 1;
        });
        var prices = game.AskLive<SongsPriceDetailsResponse>(new SongsPriceDetailsRequest { songIds = [] });
        UserStates.Change<SongsCollectionState>(state => state.OnUpdateSongPrices(prices));
    }

    /// <summary>Buys a song by one of its prices, which begins a run of it.</summary>
    public static void Buy(this Journey game, string price, string currency = "GEMS")
    {
        game.Tap(price);
        game.Tap($"SongStorePopup/{currency}");
        game.Until(() => Scenes.ActiveName == nameof(SceneType.Loading));
    }

    public static void EditOnTheServer(Action<Player> edit)
    {
        using var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System);
        var player = database.LoadPlayer(AppNetController.Getuserid)!;
        edit(player);
        database.Save(player);
    }

    /// <summary>An empty page in place of the one before.</summary>
    public static Node Page()
    {
        page.OrNull()?.DestroyNow();
        page = new Node("Cards").Add(new Canvas { Order = 20 }).Node;
        page.Backdrop();
        return page;
    }

    /// <summary>A card at a place that is counted from the page's upper left corner.</summary>
    public static T At<T>(this T card, float x, float y) where T : Component
    {
        var size = card.Node.Rect.Size;
        card.Node.Rect.Set(new(0, 1), new(0, 1), new(0.5f), new(x + size.X / 2, -y - size.Y / 2), size);
        return card;
    }

    public static UniversalSongcard Fill(this UniversalSongcard card, SongItem song, Cardtype kind, string eventId = "")
    {
        card.Initializesongcard(song, kind, ImageResolutionType.SongCollectionAlbumArt, eventId, songItem: song);
        return card;
    }

    public static SongCollectionSongCard Row(Node page, string name, float y, SongItem song)
    {
        // Lists make their cards by copying one.
        var cell = SongCollectionSongCard.AddTo(page, name).Hidden();
        var card = cell.Node.Copy(page).Get<SongCollectionSongCard>()!.At(40, y);
        (card.Node.Name, card.Node.Active) = (name, true);
        cell.Node.DestroyNow();
        card.SetSongCard(new SongCardModel { songDetails = song }, callback: null, index: 0);
        return card;
    }
}
