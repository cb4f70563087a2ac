namespace Quillon;

/// <summary>
/// The skins that the store's balls wear now. A player's balls are stored as they were when they were bought, and a skin may have
/// been replaced since.
/// </summary>
public sealed class BallDatabase
{
    const string Path = "uiprefabs/Ball/BallDatabase";

    public readonly List<BallData> balls = [];

    public static BallDatabase Instance => Content.Load<BallDatabase>(Path)!;

    public static void Register() => Content.Register(Path, () => new BallDatabase());

    /// <summary>Takes the balls over from the catalogue.</summary>
    public void Refill(IEnumerable<ProductInfo> products)
    {
        balls.Clear();
        foreach (var skin in products.Where(product => product.productType == ProductType.BALL).GroupBy(ball => ball.assetPath))
        {
            if (Content.Load<Template>(BallController.SkinFolder + skin.Key) is { } look)
                balls.Add(new([.. skin.Select(ball => ball.productId)], look));
        }
    }

    public Template? SkinOf(int productId) => balls.Find(ball => ball.ID.Contains(productId))?.ballPrefab;
}

/// <summary>A skin, and the products that show it.</summary>
public sealed record BallData(List<int> ID, Template ballPrefab);
