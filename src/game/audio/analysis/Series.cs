/// <summary>Reads what was measured frame by frame, or beat by beat, at the places between.</summary>
static class Series
{
    /// <summary>The curve's height between two frames; 0 beyond its ends.</summary>
    public static float At(float[] curve, float frame)
    {
        int before = (int)MathF.Floor(frame);
        if (before < 0 || before >= curve.Length - 1) return 0;
        return Maths.Lerp(curve[before], curve[before + 1], frame - before);
    }

    /// <summary>The highest value from one frame to another, both included; 0 beyond the curve's ends.</summary>
    public static float Highest(float[] curve, double from, double to)
    {
        int first = Math.Clamp((int)from, 0, curve.Length), end = Math.Clamp((int)to + 1, first, curve.Length);
        float highest = first < end ? curve[first] : 0;
        foreach (float value in curve.AsSpan(first..end)) highest = Math.Max(highest, value);
        return highest;
    }

    /// <summary>Where a place between two marks lies. Beyond the ends their steps go on.</summary>
    public static double Between(double[] marks, double place)
    {
        int before = Math.Clamp((int)Math.Floor(place), 0, marks.Length - 2);
        return double.Lerp(marks[before], marks[before + 1], place - before);
    }
}
