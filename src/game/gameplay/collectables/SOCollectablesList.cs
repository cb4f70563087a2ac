namespace Quillon;

/// <summary>The picture of a collectable that is worth up to so much.</summary>
public sealed record CollectableIcons(int multipliers, Sprite icon);

/// <summary>A kind of collectable and its picture.</summary>
public sealed record CollectableNames(string collectableName, Sprite? collectableIcon)
{
    /// <summary>Other pictures, from the least worth to the most; the last is also for all that is worth more.</summary>
    public List<CollectableIcons> collectableIcons = [];
}

/// <summary>The content asset that lists the kinds of collectable.</summary>
public sealed record SOCollectablesList(IReadOnlyList<CollectableNames> collectables)
{
    public const string Path = "uiprefabs/CollectablesList";
}
