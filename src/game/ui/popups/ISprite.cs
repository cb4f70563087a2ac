namespace Lyr.UI;

/// <summary>The icon of a popup request.</summary>
public interface ISprite
{
    Sprite? GetSprite();
}

public sealed record EngineSprite(Sprite? sprite) : ISprite
{
    public Sprite? GetSprite() => sprite;
}
