namespace Quillon;

/// <summary>The content asset that tunes the ball. Lengths are world units, times seconds.</summary>
public sealed class PlayerConfiguration
{
    public const string Path = "uiprefabs/Ball/PlayerConfiguration";

    // For trying out: a hop takes its height from the player's settings.
    public float maxHopHeight = 0.35f, minHopHeight = 0.05f, gravity = -9.8f;

    /// <summary>How fast the ball follows the finger. Each run begins with the speed that the server has set.</summary>
    public float lateralMoveSpeed = 12;

    /// <summary>The height that a falling ball sinks to.</summary>
    public float failDepth = -10;

    /// <summary>The longest rise of a hop.</summary>
    public float timeToPeak = 0.3f;

    /// <summary>The longest descent of a hop; a fall off the track takes a tenth of it.</summary>
    public float timeToLand = 0.3f;

    /// <summary>From the ball's centre to its foot.</summary>
    public float heightOffset = 0.2f;

    /// <summary>Added to a tile's distance: below 0 the ball comes down before the tile's middle is under it.</summary>
    public float landTolerance = -0.1f;

    /// <summary>Degrees of forward roll in a frame.</summary>
    public float rotationSpeed = 15;

    /// <summary>The radius of the sphere at the foot that feels for a tile.</summary>
    public float collisionRadius = 0.1f;
}
