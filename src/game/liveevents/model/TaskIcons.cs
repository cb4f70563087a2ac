/*
 * Turns the name of a counted statistic into a drawing's name and a colour by two separate,
 * stateless switches, which match exactly, case included, and give a default for null or an
 * unknown name instead of failing.
 */
namespace Lyr.LiveEvents;

/// <summary>The drawings and colours that stand for what a task counts.</summary>
public static class TaskIcons
{
    /// <param name="element">The name of one of the <see cref="Accumulators"/>.</param>
    public static string Of(string? element) => element switch
    {
        nameof(Accumulators.SCORE) => "shooting-star",
        nameof(Accumulators.MAX_SCORE) => "crown",
        nameof(Accumulators.STARS) => "star",
        nameof(Accumulators.PERFECT_TILES) => "sparkle",
        nameof(Accumulators.GOOD_TILES) => "thumbs-up",
        nameof(Accumulators.DIAMONDS_EARNED) => "diamonds-four",
        nameof(Accumulators.COMPLETELY_PLAYED) => "flag-checkered",
        _ => "music-note",
    };

    /// <summary>
    /// SCORE and MAX_SCORE share Coral, so only their drawings tell them apart. GOOD_TILES has no
    /// arm here and comes out Violet, like null.
    /// </summary>
    public static Candy ColorsOf(string? element) => element switch
    {
        nameof(Accumulators.COMPLETELY_PLAYED) => Candy.Sky,
        nameof(Accumulators.PERFECT_TILES) => Candy.Gold,
        nameof(Accumulators.DIAMONDS_EARNED) => Candy.Mint,
        nameof(Accumulators.STARS) => Candy.Pink,
        nameof(Accumulators.SCORE) or nameof(Accumulators.MAX_SCORE) => Candy.Coral,
        _ => Candy.Violet,
    };
}
