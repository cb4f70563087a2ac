using Lyr.LiveEvents;
using ProductReward;
using Quillon;
using Quillon.UI;

/// <summary>Sells the pass of a season: a strip at the foot of the page, and the dialog that it opens.</summary>
public sealed class SeasonPassOffer : Component
{
    /// <summary>What the strip takes of the page.</summary>
    public const float Height = 290;

    /// <summary>Tells the server where the pass was sold.</summary>
    const string Transaction = "3728424627";

    PassData pass = null!;
    Action bought = null!;
    SelfClosingDialog dialog = null!;
    OfferStrip strip = null!;
    UITextLocalize title = null!, text = null!;
    Price price = null!;
    Button goOn = null!;

    /// <param name="page">The event's page.</param>
    /// <param name="pass">A pass that the player does not own.</param>
    /// <param name="bought">Called once the pass is the player's.</param>
    public static SeasonPassOffer AddTo(Node page, PassData pass, Action bought)
    {
        var dialog = SelfClosingDialog.OnCard(page.Parent!.Parent!, "SeasonPass");
        var card = dialog.Card;
        card.Medallion("Medallion", "crown", Candy.Gold).OnTheRim();
        var strip = page.OfferStrip("Pass", "crown", "ID_PRODUCTTYPE_PASS", "ID_PRODUCTTYPE_PASS_DES", "ID_GET");
        var rewards = EventRewards.Of(pass.eventId!);
        SpreadOut(strip, rewards);
        var offer = page.Add(new SeasonPassOffer
        {
            pass = pass,
            bought = bought,
            dialog = dialog,
            strip = strip,
            title = card.Words("Title", "ID_PRODUCTTYPE_PASS", TextStyle.Title),
            text = card.Words("Text", "ID_PRODUCTTYPE_PASS_DES", TextStyle.Body with { LineSpacing = 1.5f }),
            price = card.PriceButton("Buy", Candy.Gold, textSize: 64),
            goOn = card.PrimaryButton("GoOn", "ID_CONTINUE").Sized(-1, 168).Hidden(),
        });
        offer.price.Sized(-1, 168).Show(CurrencyType.GEMS, pass.priceMap?.GetValueOrDefault(nameof(CurrencyType.GEMS)) ?? 0);
        AddContents(card, rewards).SiblingIndex = offer.price.Node.SiblingIndex;
        strip.Action.Reacts(-1, dialog.Open);
        offer.price.Button!.Reacts(-1, offer.PurchaseVIPPass);
        offer.goOn.Reacts(-1, dialog.Close);
        return offer;
    }

    /// <summary>Takes the offer back when the season is over.</summary>
    public void Withdraw()
    {
        strip.Node.Active = false;
        if (price.Node.Active) dialog.Close();
    }

    /// <summary>In a landscape window the strip goes across the page, and has the room to show what the pass brings.</summary>
    static void SpreadOut(OfferStrip strip, Dictionary<string, List<EventRewardsPojo>> rewards)
    {
        const float Larger = 1.15f;
        strip.ShowContents(rewards.OnTrack(isFree: false));
        strip.Node.Arranged(() =>
        {
            strip.Action.Node.Get<ButtonBody>()!.Candy = Page.IsWide ? Candy.Gold : Candy.Violet;
            float width = Page.IsWide ? (strip.Node.Parent!.Rect.Width - 2 * Places.Margin) / Larger : Tiles.WidthOf(1);
            strip.Place(Anchor.Bottom, 0, 44, width, strip.Node.Rect.Height).Node.LocalScale = new Vector3(Page.IsWide ? Larger : 1);
        });
    }

    /// <summary>A tile for each of the contents.</summary>
    static Node AddContents(Node card, Dictionary<string, List<EventRewardsPojo>> rewards)
    {
        const float Height = 262;
        var row = card.Row("Contents", 12);
        row.ShareEqually = row.StretchAcross = true;
        foreach (var kind in rewards.OnTrack(isFree: false).Contents())
        {
            string name = kind.Key switch
            {
                "lightning" => "ID_EVENTS_PASSBOOSTERS",
                "shield-check" => "ID_PRODUCTTYPE_SHIELDPOWERUP",
                _ => kind.First().Item()!.TextId,
            };
            var tile = row.Node.RewardTile(kind.Key, kind.Key, kind.Amount(), Tiles.Purple, Height, Height, name);
            tile.State = RewardState.Shown;
        }
        row.Node.Active = row.Node.ChildCount > 0;
        return row.Node.Prefer(height: Height);
    }

    void PurchaseVIPPass()
    {
        price.Button!.Wait();
        var product = new ProductInfo
        {
            productId = pass.productId,
            priceMap = pass.priceMap,
            attributesMap = new() { [Attributes.Event] = pass.eventId! },
        };
        new Sale(this, product, CurrencyType.GEMS)
        {
            TransactionId = Transaction,
            Sold = _ => OnSold(),
            Failed = _ => price.Button!.Wait(false),
        }.Start();
    }

    void OnSold()
    {
        pass.isPassOwned = true;
        UserStates.Change<LiveEventsState>(state =>
            state.passDataList?.Find(each => each.eventId == pass.eventId)?.isPassOwned = true);
        price.Button!.Wait(false);
        price.Node.Active = strip.Node.Active = false;
        goOn.Node.Active = true;
        title.Show("ID_GIFTS_YOURS");
        text.Show("ID_EVENTS_PASSBOUGHTTEXT");
        bought();
    }
}
