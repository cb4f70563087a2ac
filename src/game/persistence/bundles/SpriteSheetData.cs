namespace AssetBundleSystem.Data;

public sealed record SheetData(string Name, Sprite Sprite);

/// <summary>The sprites that are cut out of one texture, by name or place. What there is not shows as nothing.</summary>
public sealed class SpriteSheetData
{
    public Texture? texture;
    public List<SheetData>? spritesTable;

    static Sprite Default => new(Texture.White, new Rect(0, 0, 0, 0), Vector2.Zero);

    public IEnumerator<SheetData>? GetEnumerator() => spritesTable?.GetEnumerator();

    public Sprite[] GetSprites() => [.. (spritesTable ?? []).Select(entry => entry.Sprite)];

    public Sprite GetSprite(string name) => spritesTable?.Find(entry => entry.Name == name)?.Sprite ?? Default;

    public Sprite GetSprite(int index) => spritesTable?.ElementAtOrDefault(index)?.Sprite ?? Default;
}
