namespace Quillon;

/// <summary>What one finger is doing.</summary>
public sealed class TouchData
{
    /// <summary>The tile that the finger went down on; for finger 0 also the one that the ball landed on last.</summary>
    public BeatView? selectedTile;

    /// <summary>Where the finger went down, while it is down.</summary>
    public Vector2? startPos;

    /// <summary>Seconds that the tile has been held.</summary>
    public float holdDur;

    /// <summary>False while a touch lasts that began on a tile.</summary>
    public bool isEmptyPlace = true;
}
