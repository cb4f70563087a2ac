namespace Quillon;

/// <summary>The most that a run can bring. The game plays by it, and the server believes no more.</summary>
public static class RunLimits
{
    public const int Stars = 3;

    /// <summary>What a round without a miss brings. With the strongest booster it would be the maximum.</summary>
    public static float ScoreWithoutBooster(float maximum, float strongestBooster) => maximum / Math.Max(1, strongestBooster);

    /// <summary>What each further round adds to a song's maximum score.</summary>
    public static float ScoreOfFurtherRound(float maximum, float multiplier) => maximum * multiplier;

    /// <summary>Of a song that the player has brought along, whose length is all that is known of it.</summary>
    public static int ScoreOfOwn(float seconds, int perSecond) => (int)(seconds * perSecond);

    public static int GemsOfOwn(float seconds, int perMinute) => (int)Math.Round(seconds / 60 * perMinute);

    /// <summary>
    /// On so many rows of tiles lie no more gems than this. Songs that come with the game have enough for all of theirs; a long
    /// recording that is mostly silence would otherwise pay best.
    /// </summary>
    public static int GemsOn(int rows) => (int)Math.Round(rows / 40.0);
}
