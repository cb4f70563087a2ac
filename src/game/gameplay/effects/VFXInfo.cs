/// <summary>One of the effects that the results play in turn, each after its delay.</summary>
public sealed class VFXInfo
{
    public Node? vfx;
    public PlaceVFXType placeType;
    public float delay;
    public bool isMinimumScoreRequired;
}
