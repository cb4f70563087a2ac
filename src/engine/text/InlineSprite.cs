namespace Kite;

/// <summary>A picture that stands in a line like a letter; without a tint it takes the colour of the text around it.</summary>
public readonly record struct InlineSprite(Sprite? Sprite, Color? Tint = null);
