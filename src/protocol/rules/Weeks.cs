namespace Quillon;

/// <summary>Weeks begin on Mondays at midnight, UTC.</summary>
public static class Weeks
{
    /// <summary>In days since the first of January 1970, which was a Thursday.</summary>
    public const int FirstMonday = 4;

    /// <summary>The number of a day's week.</summary>
    public static int Of(int day) => (day - FirstMonday) / 7;

    public static int FirstDayOf(int week) => FirstMonday + 7 * week;
}
