namespace Quillon;

/// <summary>The keys of the game's rules that the server works out itself. All others stand in its economy.</summary>
public static class GlobalKeys
{
    // What a landing scores. The two best classes are called one step grander here than elsewhere.
    public const string PerfectPoints = "POINTS_FOR_PERFECT+", GreatPoints = "POINTS_FOR_PERFECT", GoodPoints = "POINTS_FOR_GOOD";
    public const string FarPoints = "POINTS_FOR_NEAR_AND_FAR", MissPoints = "POINTS_FOR_MISSED_TILE";

    public const string CoverAddress = "ALBUM_ART_BASE_URI", LobbyCategories = "LOBBY_CATEGORY";

    /// <summary>The first of the <see cref="LobbyCategories"/>, in which all songs are.</summary>
    public const string AllSongs = "All";
}
