namespace Lyr.LiveEvents;

/// <summary>
/// The statistics of play that events, achievements and daily missions count. They travel and are stored by name. Nothing counts
/// <see cref="DIAMONDS_SPEND"/>, <see cref="SONGS"/>, <see cref="MISSED_TILES"/>, <see cref="AVG_TILES"/>, since every landing
/// is at least good, and <see cref="COINS"/>, of which none lie on the tracks.
/// </summary>
public enum Accumulators
{
    SCORE, STARS, DIAMONDS_EARNED, DIAMONDS_SPEND, SONGS,
    GOOD_TILES, AVG_TILES, PERFECT_TILES, MISSED_TILES,
    LONG_TILES, PERFECT_LONG_TILES, DOUBLE_TILES, PERFECT_DOUBLE_TILES, SWIPE_TILES, PERFECT_SWIPE_TILES,
    COMPLETELY_PLAYED,
    BRONZE_SHIELD, SILVER_SHIELD, GOLD_SHIELD, COINS, MAX_SCORE, PLATINUM_SHIELD,
    BRONZE_SCORE, SILVER_SCORE, GOLD_SCORE, PLATINUM_SCORE,
    BRONZE_MEDAL, SILVER_MEDAL, GOLD_MEDAL, PLATINUM_MEDAL,
    CONTINUE_MODAL, TILES,
}
