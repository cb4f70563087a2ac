/// <summary>
/// The kinds of rewards and statistics that have an icon. The player has a balance of COINS, DIAMONDS, STARS and SONGSLOT, which
/// the server and the stored profile keep by these names.
/// </summary>
public enum EconomyType
{
    COINS,
    DIAMONDS,
    STARS,
    SONG,
    POWERUP,
    PACKAGE,
    BRONZE_SHIELD,
    SILVER_SHIELD,
    GOLD_SHIELD,
    PLATINUM_SHIELD,
    BRONZE_BOOSTER,
    SILVER_BOOSTER,
    GOLD_BOOSTER,
    PLATINUM_BOOSTER,
    SCORE,
    MAX_SCORE,
    DIAMONDS_EARNED,
    DIAMONDS_SPEND,
    GOOD_TILES,
    AVG_TILES,
    PERFECT_TILES,
    MISSED_TILES,
    SONGSLOT,
}
