namespace Lyr.LiveEvents;

/// <summary>The drawings that stand for what a task counts.</summary>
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
}
