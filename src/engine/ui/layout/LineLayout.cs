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
        float slack = 0;
        foreach (var child in members)
        {
            float length = FlexOf(child) > 0 ? 0 : Wanted(child, across);
            lengths.Add(length);
            spare -= length;
            if (FlexOf(child) == 0 && Shrinks(child)) slack += length - Least(Layout.HintOf(child));
        }

        float share = ShareIn(spare, members);
        for (int i = 0; i < members.Count; i++)
        {
            if (FlexOf(members[i]) is not (> 0 and var flex)) continue;
            lengths[i] = MathF.Max(Least(Layout.HintOf(members[i])), share * flex);
            spare -= lengths[i];
        }

        float shrink = spare < 0 && slack > 0 ? MathF.Min(1, -spare / slack) : 0;
        for (int i = 0; shrink > 0 && i < members.Count; i++)
        {
            if (FlexOf(members[i]) > 0 || !Shrinks(members[i])) continue;
            float change = shrink * (lengths[i] - Least(Layout.HintOf(members[i])));
            lengths[i] -= change;
            spare += change;
        }
        return lengths;
    }

    /// <summary>How long flexible children are for each share that they have. Who needs more leaves less to the others.</summary>
    float ShareIn(float room, List<Node> members)
    {
        float share = float.MaxValue;
        while (true)
        {
            float free = room, shares = 0;
            foreach (var child in members)
            {
                float flex = FlexOf(child), least = Least(Layout.HintOf(child));
                if (flex > 0 && least > share * flex) free -= least;
                else shares += flex;
            }
            if (shares == 0) return 0;
            if (free / shares >= share) return share;
            share = free / shares;
        }
    }

    float FlexOf(Node child) => ShareEqually ? 1 : Layout.HintOf(child)?.Flex ?? 0;
}
