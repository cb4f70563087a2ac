namespace Quillon;

/// <summary>The names of the song collection's tabs. A song stands in one of the first two, never in both.</summary>
public static class SongTab
{
    public const string Mine = "My Songs", Others = "All Songs";

    /// <summary>The game fills it by itself, from the player's wishes.</summary>
    public const string Wishes = "Wishlist";
}
