namespace Quillon.Art;

/// <summary>A row of hills on the horizon. They part in the middle, to let a road through.</summary>
static class Hills
{
    /// <summary>For each unit of width.</summary>
    const int Points = 48;

    /// <param name="painter">Draws it.</param>
    /// <param name="left">Where the row begins.</param>
    /// <param name="right">Where it ends.</param>
    /// <param name="horizon">How far down it stands.</param>
    /// <param name="unit">The hills leave about half of that free in the middle.</param>
    /// <param name="height">Of the highest.</param>
    /// <param name="waves">Hills in a unit.</param>
    /// <param name="shift">How far they have moved to the left, in waves.</param>
    /// <param name="color">Of all of them.</param>
    public static void Draw(
        Painter painter, float left, float right, float horizon, float unit, float height, float waves, float shift, Color color)
    {
        // Points that keep their places, so that the outline does not tremble when the hills move.
        float middle = (left + right) / 2, reach = (right - left) / 2 / unit;
        int last = (int)MathF.Ceiling((reach + 0.5f) * Points), first = Points - last;
        Span<Vector2> skyline = stackalloc Vector2[last - first + 1];
        for (int i = 0; i < skyline.Length; i++)
        {
            float along = (float)(first + i) / Points;
            float valley = Ease.InOutSine.At(Maths.Clamp01(MathF.Abs(along - 0.5f) * 3.2f));
            float swell = 0.7f + 0.3f * MathF.Sin((along * waves + shift) * MathF.Tau);
            skyline[i] = new(middle + (along - 0.5f) * unit, horizon - 0.004f * unit - height * swell * valley);
        }
        painter.Ridge(skyline, horizon + 1, color);
    }
}
