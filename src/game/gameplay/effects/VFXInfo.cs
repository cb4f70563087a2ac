/// <summary>An effect and the delay after which it plays, for screens that play several in turn. None does yet.</summary>
public sealed class VFXInfo
{
    public Node? vfx;
    public PlaceVFXType placeType;
    public float delay;
    public bool isMinimumScoreRequired;
}
