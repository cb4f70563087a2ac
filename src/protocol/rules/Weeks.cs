namespace Quillon;

/// <summary>Weeks begin on Mondays at midnight, UTC.</summary>
public static class Weeks
{
    /// <summary>In days since the first of January 1970, which was a Thursday.</summary>
    public const int FirstMonday = 4;
}
