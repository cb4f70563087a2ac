/// <summary>How many slips of a finger lie between two texts.</summary>
public static class StringDistance
{
    /// <summary>
    /// A character too many, too few or wrong counts one, and so do two neighbours in the wrong order. Upper and lower case differ.
    /// </summary>
    public static int LevenshteinDistance(ReadOnlySpan<char> source, ReadOnlySpan<char> target)
    {
        const int Short = 128;
        int width = target.Length + 1;
        Span<int> rows = width <= Short ? stackalloc int[3 * width] : new int[3 * width];
        Span<int> before = rows[..width], last = rows[width..(2 * width)], row = rows[(2 * width)..];
        for (int j = 0; j < width; j++) last[j] = j;

        for (int i = 1; i <= source.Length; i++)
        {
            row[0] = i;
            for (int j = 1; j < width; j++)
            {
                int cost = source[i - 1] == target[j - 1] ? 0 : 1;
                row[j] = Math.Min(Math.Min(row[j - 1], last[j]) + 1, last[j - 1] + cost);
                if (i > 1 && j > 1 && source[i - 1] == target[j - 2] && source[i - 2] == target[j - 1])
                    row[j] = Math.Min(row[j], before[j - 2] + cost);
            }
            var free = before;
            before = last;
            last = row;
            row = free;
        }
        return last[^1];
    }
}
