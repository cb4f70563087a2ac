using ProductReward;

/// <summary>What a product is called, and the drawing of its kind.</summary>
public static class ProductTexts
{
    /// <summary>An id of the text table, or the server's own words when the table has no such row.</summary>
    public static string TitleId(this ProductInfo product) => Known(product.titleKey) ?? product.title ?? "";

    /// <summary>The same of what the product does. What lasts for a time tells it: "… every tile scores more for 10 seconds."</summary>
    public static string DescriptionText(this ProductInfo product)
    {
        if (Known(product.descriptionKey) is not { } id) return product.description ?? "";
        if (product.attributesMap?.GetValueOrDefault(Attributes.Seconds) is not { } seconds) return id;
        return LocalizationManager.Instance.Format(LocalizationManager.Instance.GetMultiLangText(id)!, [seconds]);
    }

    /// <summary>What is in a bundle: "Silver shield ×2 · A song slot".</summary>
    public static string? ContentsText(this ProductInfo product) =>
        product.combos is [_, ..] parts ? string.Join(" · ", parts.Select(NameAsPart)) : null;

    /// <summary>The same of one part.</summary>
    public static string NameAsPart(this ProductInfo part)
    {
        string name = LocalizationManager.Instance.GetMultiLangText(part.TitleId()) ?? part.TitleId();
        return part.quantity > 1 ? $"{name} ×{part.quantity}" : name;
    }

    /// <summary>Drawn here until the product's own picture has come.</summary>
    public static EconomyIconItem? Drawing(this ProductInfo product)
    {
        var icons = ProductRewardManager.Instance.EconomyAsset;
        return icons.ItemOf(icons.IsIconExist(product.description) ? product.description : product.productType switch
        {
            ProductType.GEMS or ProductType.BANNER_GEM => nameof(EconomyType.DIAMONDS),
            ProductType.SONG or ProductType.FEATURED => nameof(EconomyType.SONG),
            ProductType.SCOREPOWERUP or ProductType.SHIELDPOWERUP => nameof(EconomyType.POWERUP),
            ProductType.BANNER_COIN => nameof(EconomyType.COINS),
            var type => $"{type}",
        });
    }

    /// <summary>Shows what was bought, or what is in it, as something that the player was given.</summary>
    public static void Hand(this ProductInfo product) => ProductRewardManager.Instance.ShowProductRewardPopup(
        [.. (product.combos ?? [product]).Select(part => new RewardData { rewardProductInfo = part.AsReward() })], null, false, false);

    static RewardProductInfo AsReward(this ProductInfo product)
    {
        var reward = new RewardProductInfo
        {
            productType = product.Drawing()?.economyType.ToString(),
            imgUrl = product.image,
            quantity = (int)product.quantity,
        };
        // By a name of its own, money would not be known as such, and could not fly to its counter.
        if (!reward.IsMoney())
            reward.displayName = LocalizationManager.Instance.GetMultiLangText(product.TitleId()) ?? product.TitleId();
        return reward;
    }

    static string? Known(string? id) =>
        string.IsNullOrEmpty(id) || LocalizationManager.Instance.GetMultiLangText(id) is null ? null : id;
}
