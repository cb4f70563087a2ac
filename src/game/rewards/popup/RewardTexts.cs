using Quillon;

namespace ProductReward;

/// <summary>How a reward is put into words and pictures, wherever one is shown.</summary>
public static class RewardTexts
{
    public static bool IsPackage(this RewardProductInfo reward) => reward.rewardProductList is [_, ..];

    /// <summary>Gems or coins and nothing else: their counter says all about them.</summary>
    public static bool IsMoney(this RewardProductInfo reward) =>
        !reward.IsPackage() && reward.Item() is { economyType: EconomyType.DIAMONDS or EconomyType.COINS };

    /// <summary>Cards of a song box.</summary>
    public static bool IsCards(this RewardProductInfo reward) => reward.productType == nameof(RewardTypes.CARD);

    /// <summary>A package counts what is in it.</summary>
    public static int ShownQuantity(this RewardProductInfo reward) =>
        reward.IsPackage() ? reward.rewardProductList!.Count : reward.quantity;

    public static EconomyIconItem? Item(this RewardProductInfo reward) =>
        ProductRewardManager.Instance.EconomyAsset.ItemOf(
            string.IsNullOrEmpty(reward.displayName) ? reward.productType : reward.displayName);

    /// <summary>An id of the text table, or the server's own words for what the table does not know.</summary>
    public static string NameId(this RewardProductInfo reward) =>
        LocalizationManager.Instance.CheckSongNameAvailable(reward.SongId()) ? LocalizationManager.TitleIdOf(reward.SongId())
        : reward.Ball() is { } ball ? ball.TitleId()
        : reward.Item() is { economyType: not EconomyType.PACKAGE } item ? item.TextId
        : reward.displayName ?? "ID_ECONOMY_PACKAGE";

    /// <summary>Names the reward, unless the server's own words for it tell name and amount in one.</summary>
    public static void ShowName(this RewardProductInfo reward, UITextLocalize text)
    {
        if (string.IsNullOrEmpty(reward.displayNameKey)) text.Show(reward.NameId());
        else text.Show(reward.displayNameKey, $"{reward.ShownQuantity()}");
    }

    public static void ShowAmount(this RewardProductInfo reward, UITextLocalize text) =>
        text.Show(string.IsNullOrEmpty(reward.displayNameKey) ? "ID_REWARD_ARG" : "", $"{reward.ShownQuantity()}");

    /// <summary>What a single shield is good for says more than that it is one.</summary>
    public static void ShowWorth(this RewardProductInfo reward, UITextLocalize text)
    {
        int falls = UserStates.Read<PowerupState>().FallsSavedBy(reward.displayName);
        if (falls > 0 && reward.quantity == 1) text.Show("ID_SHIELD_SAVES", falls);
        else reward.ShowAmount(text);
    }

    /// <summary>The drawing of its kind stands there until the reward's own picture has come, and stays when none comes.</summary>
    public static void ShowPicture(this RewardProductInfo reward, RawImage picture, Func<bool> isWanted)
    {
        if (reward.Ball() is { } ball)
        {
            picture.Texture = BallDesign.Of(ball.assetPath).Portrait;
            return;
        }
        picture.Texture = reward.Item()?.icon;
        if (string.IsNullOrEmpty(reward.imgUrl)) return;
        APIManager.instance?.DownloadImage(reward.imgUrl, art =>
        {
            if (art != null && picture != null && isWanted()) picture.Texture = art;
        });
    }

    /// <summary>Adds to a row what is given, and how much of it. There is only one of each ball.</summary>
    /// <param name="row">Takes it.</param>
    /// <param name="reward">What is given.</param>
    /// <param name="size">The picture's height, which the number follows.</param>
    public static RawImage Gift(this Node row, RewardProductInfo reward, float size)
    {
        var line = row.Row("Gift", 0.18f * size).Node;
        var picture = line.AddChild("Picture").Add(new RawImage { Fit = PictureFit.Inside }).Sized(size, size);
        reward.ShowPicture(picture, isWanted: () => true);
        if (reward.Ball() is null) line.Text("Amount", $"+{reward.ShownQuantity()}", TextStyle.Score.Sized(0.87f * size));
        return picture;
    }

    /// <summary>The ball that is given, if it is one.</summary>
    public static ProductInfo? Ball(this RewardProductInfo reward) => reward.productType != Goods.Ball ? null
        : Array.Find(UserStates.Read<StoreState>().products, product => $"{product.productId}" == $"{reward.productId}");

    static string? SongId(this RewardProductInfo reward) => reward.productType == Goods.Song ? reward.optionalValue : null;
}
