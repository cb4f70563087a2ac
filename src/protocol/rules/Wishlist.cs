namespace Quillon;

/// <summary>The songs that the player wishes for.</summary>
public static class Wishlist
{
    /// <summary>A wish beyond them takes the place of the oldest.</summary>
    public const int Places = 6;
}
