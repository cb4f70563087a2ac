using ProductReward;

namespace Quillon.Server;

/// <summary>The only place where a player's balances and belongings change.</summary>
static class Wallet
{
    /// <summary>Returns the song among the goods, if there is one.</summary>
    public static Song? Grant(this Call call, Goods goods)
    {
        var player = call.Player;
        Song? song = null;
        foreach (var (key, amount) in goods)
        {
            switch (Goods.Split(key))
            {
                case (Goods.Song, var id):
                    song = call.Song(id);
                    var owned = player.Song(id);
                    if (!owned.Owned) (owned.Owned, owned.OwnedDay) = (true, call.Today);
                    owned.Wished = false;
                    break;
                case (Goods.Ball, var id):
                    player.Balls.Add(int.Parse(id));
                    break;
                default:
                    // Games read gems and stars as 32 bits.
                    player.Balances[key] = (player.Balance(key) + amount).Capped();
                    break;
            }
        }

        var levels = call.Economy.Journey;
        while (player.Level < Ladder.Reached(levels.Select(level => level.Stars), player.Balance(Goods.Stars)))
            call.Grant(levels[player.Level++].Gives);
        return song;
    }

    public static void Take(this Call call, string key, int amount)
    {
        Refusal.Unless(amount >= 0, "An amount cannot be negative.");
        Refusal.Unless(call.Player.Balance(key) >= amount, $"Not enough {NameOf(call, key).ToLowerInvariant()}.");
        call.Player.Balances[key] = call.Player.Balance(key) - amount;
    }

    /// <summary>What a claim still costs, if the game was cut off after gems had been deducted for another.</summary>
    public static int LeftToPay(this Call call, int gems) => (int)Math.Max(0, gems - call.Player.Payments.Gems);

    /// <summary>Uses gems that the game has had deducted before the claim.</summary>
    public static void TakePrepaid(this Call call, int gems)
    {
        Refusal.Unless(call.Player.Payments.Gems >= gems, "This has not been paid for.");
        call.Player.Payments.Gems -= gems;
    }

    /// <summary>Hands back what was deducted for a claim that costs nothing any more.</summary>
    public static void GiveBackPrepaid(this Call call, int gems)
    {
        int paid = gems - call.LeftToPay(gems);
        call.Player.Payments.Gems -= paid;
        call.Grant(Goods.Of(Goods.Gems, paid));
    }

    /// <summary>Uses the ads reported for the product; the last of them may have been reported without it.</summary>
    public static void TakeAds(this Call call, int count = 1, int product = 0)
    {
        var payments = call.Player.Payments;
        if (payments.AdsByProduct.GetValueOrDefault(product) + (payments.HasLooseAd ? 1 : 0) < count) throw new AdNotReported();

        // Store cards report one ad twice, with and without the product.
        payments.AdsByProduct.Remove(product);
        payments.HasLooseAd = false;
    }

    /// <summary>Whether the key names a song or a ball, and the player has it.</summary>
    public static bool Has(this Player player, string key) => Goods.Split(key) switch
    {
        (Goods.Song, var id) => player.Owns(id),
        (Goods.Ball, var id) => player.Balls.Contains(int.Parse(id)),
        _ => false,
    };

    /// <summary>The goods as reward popups show them.</summary>
    public static List<RewardData> Describe(this Call call, Goods goods) =>
    [
        .. goods.Select((item, index) =>
            new RewardData { rewardId = index + 1, rewardProductInfo = Describe(call, item.Key, item.Value) }),
    ];

    // The game finds a reward's icon by its display name, or by its type when it has none.
    static RewardProductInfo Describe(Call call, string key, int amount)
    {
        var (kind, id) = Goods.Split(key);
        int number = call.Economy.BalanceKeys.ToList().IndexOf(key) + 1;
        var reward = new RewardProductInfo { productType = kind, quantity = amount, optionalValue = id };
        (reward.productId, reward.displayName, reward.imgUrl) = kind switch
        {
            Goods.Song when call.Song(id) is var song => (song.ProductId, song.Title, call.Url(song.CoverPath)),
            Goods.Ball when call.Economy.Products.First(ball => $"{ball.Id}" == id) is var ball =>
                (ball.Id, ball.Title, call.Url(Pictures.PathOf("ball", ball.Colors!))),
            Goods.Powerup or Goods.Slots => (number, NameOf(call, key), null),
            _ => (number, null, null),
        };
        return reward;
    }

    static string NameOf(Call call, string key) =>
        key == Goods.Slots ? RewardProductInfo.SongSlot
            : call.Economy.Store.Powerups.FirstOrDefault(powerup => powerup.Key == key)?.Name ?? key;
}
