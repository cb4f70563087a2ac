namespace Quillon;

/// <summary>
/// Orders songs by what the player has achieved: most stars first, and among equals the higher sum of all scores.
/// </summary>
public sealed class SongDataSort : IComparer<SongItem>
{
    public int Compare(SongItem? x, SongItem? y) =>
        (y?.starsEarned, y?.accumulatedScore).CompareTo((x?.starsEarned, x?.accumulatedScore));
}
