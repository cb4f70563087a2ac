namespace Quillon;

/// <summary>Songs of the catalogue have numbers for ids.</summary>
public static class SongIds
{
    /// <summary>With this begin the ids of songs that players bring along, and no others.</summary>
    public const string OwnMark = "UUS";

    public static bool IsOfCatalogue(string? songId) => int.TryParse(songId, out _);

    public static bool IsOwn(string? songId) => songId?.StartsWith(OwnMark, StringComparison.Ordinal) == true;
}
