namespace Quillon;

/// <summary>One kind of tile: how it is made, and how many of it a run gets.</summary>
public sealed record TileData(TileType type, Template prefab, Template? ripplePrefab, int poolSize);

/// <summary>The content asset that lists the kinds of tile.</summary>
public sealed record TileDatabase(IReadOnlyList<TileData> tiles)
{
    public const string Path = "uiprefabs/Tiles/Tile Database";

    public Dictionary<TileType, TileData> TilesDict => tiles.ToDictionary(kind => kind.type);

    public static TileDatabase? GetDatabase() => RunAssets.Load<TileDatabase>(Path);
}
