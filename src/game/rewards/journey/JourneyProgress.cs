namespace Quillon;

/// <summary>
/// The line that leads up to a level. Its boxes stand at equal distances, whatever lies between their counts, so that none
/// covers another; the gold reaches as far as the player has come between two of them.
/// </summary>
public sealed class JourneyProgress : Component
{
    public const float Width = 48;

    static readonly ShapeFill Gold = ShapeFill.Vertical(Palette.Gold, Palette.Coral);

    /// <summary>What the lower end, each box and the upper end ask for.</summary>
    long[] counts = [];

    Shape fill = null!;

    /// <summary>The line's lower end, above the foot of the path.</summary>
    public float Foot { get; private set; }

    public static JourneyProgress AddTo(Node path, float foot, float height, long[] counts)
    {
        var line = path.Box("Line", Color.Hex(0x38216D), 0).Edged(4, Color.Hex(0x4A2F8A))
            .Place(Anchor.Bottom, 0, foot, Width, height);
        var fill = line.Node.Box("Fill", Color.White, Width / 2);
        fill.Fill = Gold;
        return line.Node.Add(new JourneyProgress { Foot = foot, counts = counts, fill = fill });
    }

    /// <summary>Where on the path so much progress stands: within this line, or at one of its ends.</summary>
    public float HeightOf(float progress)
    {
        int steps = counts.Length - 1, step = Array.FindLastIndex(counts, count => count <= progress);
        if (step < 0) return Foot;
        float part = step == steps ? 0 : (progress - counts[step]) / (counts[step + 1] - counts[step]);
        return Foot + (step + part) / steps * Node.Rect.Height;
    }

    /// <summary>The gold begins below the line, where a level covers its round end.</summary>
    public void UpdateFillValue(float progress)
    {
        float height = HeightOf(progress) - Foot;
        fill.Node.Active = height > 0;
        fill.Band(Anchor.Bottom, -Width, height + 1.5f * Width);
    }
}
