namespace Lyr;

/// <summary>What the overlay looks like, and what tutorials can put on it.</summary>
public sealed class TutorialSetupConfig
{
    public const string Path = "TutorialSetup";

    public Vector2 canvasResolution = new(1080, 1920);
    public Color tintColor;
    public Template? skipPrefab;
    public TutorialAsset[] assets = [];

    public Template? GetAssetById(string? id) => Array.Find(assets, entry => entry.id == id)?.asset;
}

/// <summary>A template that the tables know by an id.</summary>
public sealed record TutorialAsset(string id, Template asset, string description);
