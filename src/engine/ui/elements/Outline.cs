namespace Kite;

/// <summary>Surrounds the element on its node with a line, as wide and as high as the offset.</summary>
public sealed class Outline : Shadow
{
    const float Slant = 0.7071f;

    static readonly Vector2[] Around =
    [
        new(1, 0), new(-1, 0), new(0, 1), new(0, -1),
        new(Slant, Slant), new(-Slant, Slant), new(Slant, -Slant), new(-Slant, -Slant),
    ];

    public Outline() => Offset = new Vector2(3, 3);

    internal override Vector2[] Directions => Around;
}
