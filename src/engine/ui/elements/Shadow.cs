namespace Kite;

/// <summary>Draws the element on its node once more behind itself, shifted and in one colour.</summary>
public class Shadow : Component
{
    static readonly Vector2[] Once = [Vector2.One];

    public Color Color = new(0, 0, 0, 0.5f);

    /// <summary>In canvas units, y up.</summary>
    public Vector2 Offset = new(0, -4);

    internal virtual Vector2[] Directions => Once;
}
