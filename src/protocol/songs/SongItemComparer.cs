/// <summary>Takes two catalogue items for the same when they are the same song.</summary>
public sealed class SongItemComparer : IEqualityComparer<SongItem>
{
    public bool Equals(SongItem? x, SongItem? y) => x is null || y is null ? x == y : x.songId == y.songId;

    public int GetHashCode(SongItem item) => item.songId?.GetHashCode() ?? 0;
}
