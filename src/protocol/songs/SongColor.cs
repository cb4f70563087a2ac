/// <summary>A colour in a record, each part from 0 to 1.</summary>
public struct SongColor(float r, float g, float b, float a = 1)
{
    public static readonly SongColor Grey = new(0.5f, 0.5f, 0.5f);

    public float r = r;
    public float g = g;
    public float b = b;
    public float a = a;
}
