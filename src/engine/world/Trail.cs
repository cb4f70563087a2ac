namespace Kite;

/// <summary>A ribbon along the way that its object has just come, thinner and fainter towards its end.</summary>
public sealed class Trail : Drawable
{
    const int MaxPoints = 64;

    public float Seconds = 0.3f;
    public float Width = 0.1f;
    public Color EndColor = Color.White.WithAlpha(0);

    /// <summary>Carries the ribbon off, in units a second: for an object that stands still while the world passes it.</summary>
    public Vector3 Wind;

    /// <summary>Fades from its middle to its sides.</summary>
    public bool IsSoft;

    readonly List<(Vector3 Place, float Age)> way = new(MaxPoints);

    public void Clear() => way.Clear();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Clear();
    }

    protected internal override void OnLateStep()
    {
        if (Time.Delta == 0) return;
        for (int i = 0; i < way.Count; i++)
            way[i] = (way[i].Place + Wind * Time.Delta, way[i].Age + Time.Delta);
        while (way.Count == MaxPoints || way.Count > 0 && way[^1].Age > Seconds)
            way.RemoveAt(way.Count - 1);
        way.Insert(0, (Node.Position, 0));
    }

    protected override void Draw(Painter painter, in Lens lens)
    {
        Span<StrokePoint> points = stackalloc StrokePoint[MaxPoints];
        int count = 0;
        foreach (var (place, age) in way)
        {
            if (!lens.Sees(place)) break;
            float t = age / Seconds;
            var point = new StrokePoint(lens.Project(place), Width * (1 - t) * lens.Scale(place), Color.Lerp(Tint, EndColor, t));
            if (count == 0 || Vector2.Distance(point.Place, points[count - 1].Place) > 2) points[count++] = point;
        }
        painter.Stroke(points[..count], IsSoft);
    }
}
