using Quillon;

/// <summary>An effect of the results, and the seconds after the one before it at which it plays.</summary>
public sealed class VFXInfo
{
    public Node? vfx;
    public PlaceVFXType placeType;
    public float delay;
    public bool isMinimumScoreRequired;

    public bool SuitsDevice => placeType != (Constants.IsLowEndDevice ? PlaceVFXType.HighEnd : PlaceVFXType.LowEnd);
}
