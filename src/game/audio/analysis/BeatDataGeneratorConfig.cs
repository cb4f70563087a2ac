using Quillon;

/// <summary>The ranges of decoy and moving tiles that hold while the server has sent none.</summary>
public sealed class BeatDataGeneratorConfig
{
    public Vector2 numberOfDecoyTiles = new(1, 3);
    public Vector2 numberOfMovingTiles = new(1, 3);

    public static BeatDataGeneratorConfig Instance =>
        field ??= Content.Load<BeatDataGeneratorConfig>("uiprefabs/BeatDataGeneratorConfig") ?? new();

    public Vector2 NumberOfDecoyTiles =>
        Constants.numberOfDecoyTiles == default ? numberOfDecoyTiles : Constants.numberOfDecoyTiles;

    public Vector2 NumberOfMovingTiles =>
        Constants.numberOfMovingTiles == default ? numberOfMovingTiles : Constants.numberOfMovingTiles;
}
