namespace Kite;

/// <summary>What rows and columns share.</summary>
public abstract class LineLayout : LayoutGroup
{
    readonly List<float> lengths = [];

    public float Spacing;

    /// <summary>Every child is made as wide as a column, or as high as a row.</summary>
    public bool StretchAcross;

    /// <summary>Every child gets the same share of the line's length.</summary>
    public bool ShareEqually;

    private protected override int Settings => HashCode.Combine(Spacing, StretchAcross, ShareEqually);

    /// <summary>The length that a child asks for along the line, when the line is this thick.</summary>
    private protected abstract float Wanted(Node child, float across);

    private protected abstract float Least(LayoutHint? hint);

    /// <summary>Whether the child gives way when the line is too short.</summary>
    private protected abstract bool Shrinks(Node child);

    private protected float Gaps(int count) => Spacing * Math.Max(0, count - 1);

    /// <summary>The length of all children and gaps; what a flexible child was given before does not count.</summary>
    private protected float WantedInAll(float across)
    {
        var members = Members();
        float total = Gaps(members.Count);
        foreach (var child in members)
            total += FlexOf(child) > 0 && Layout.MeasureOf(child) is null ? Least(Layout.HintOf(child)) : Wanted(child, across);
        return total;
    }

    /// <summary>Divides the room among the members; <paramref name="spare"/> is what nobody took.</summary>
    private protected List<float> Divide(List<Node> members, float room, float across, out float spare)
    {
        lengths.Clear();
        spare = room - Gaps(members.Count);
        float shares = 0, slack = 0;
        foreach (var child in members)
        {
            float least = Least(Layout.HintOf(child));
            float length = FlexOf(child) > 0 ? least : Wanted(child, across);
            lengths.Add(length);
            spare -= length;
            shares += FlexOf(child);
            if (Shrinks(child)) slack += length - least;
        }

        float grow = spare > 0 && shares > 0 ? spare / shares : 0;
        float shrink = spare < 0 && slack > 0 ? MathF.Min(1, -spare / slack) : 0;
        for (int i = 0; i < members.Count; i++)
        {
            float change = grow * FlexOf(members[i]);
            if (Shrinks(members[i])) change -= shrink * (lengths[i] - Least(Layout.HintOf(members[i])));
            lengths[i] += change;
            spare -= change;
        }
        return lengths;
    }

    float FlexOf(Node child) => ShareEqually ? 1 : Layout.HintOf(child)?.Flex ?? 0;
}
