namespace Quillon;

/// <summary>A kind of collectable and its picture.</summary>
public sealed record CollectableNames(string collectableName, Sprite? collectableIcon);

/// <summary>The content asset that lists the kinds of collectable.</summary>
public sealed record SOCollectablesList(IReadOnlyList<CollectableNames> collectables)
{
    public const string Path = "uiprefabs/CollectablesList";
}
