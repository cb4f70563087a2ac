/*
 * Economy deserializes its JSON files into these records, from the root record of a file down to
 * single tasks, boxes and prices. Parameter names are the files' member names in camel case, as
 * AdsPerDay is "adsPerDay", so renaming one here means renaming it there. A parameter with a
 * default may be left out of the file, and any other must be present. What has to agree between
 * records is checked in Economy.Check.
 */
using Lyr.LiveEvents;

namespace Quillon.Server;

// The shapes of the files in content/economy, which say what the members mean.

sealed record ScoringRules(
    int[] Points, int[] PointsWithShield, float[] ScoreFactors, int[] StreakMultipliers, StageRule[] Stages, int CoinsPerStar,
    Dictionary<string, int> Collectables, int MostRounds, Dictionary<string, Dictionary<string, int>> Medals);

sealed record StageRule(int Coins, float Multiplier, float PerfectRange);

sealed record PlayerRules(
    Goods Welcome, Goods LinkReward, string AbTests, int GiftsFromLevel, int MostImportedSongs, int BoardPlaces,
    string[] Languages, DecorationRule[] Decorations, string[] Residents);

sealed record DecorationRule(int Level, string Colors);

/// <summary>
/// SongPrices goes by difficulty and needs an entry for that of each song.
/// </summary>
sealed record StoreRules(
    Dictionary<string, Price> SongPrices, int AdsPerDay, int SlotsFromLevel, int FeaturedPercent, PowerupRule[] Powerups,
    ShelfRule[] Shelves, SpecialRule LibrarySpecial, ChestRule[] LibraryChests, PackRule[] LibraryPacks);

sealed record PowerupRule(int Id, string Tier, PowerupKind Type, int Strength, int Seconds)
{
    /// <summary>
    /// Only the first letter of the kind is raised: the tier "Big" and a kind named "magnet" would
    /// give "Big Magnet".
    /// </summary>
    public string Name => $"{Tier} {char.ToUpperInvariant($"{Type}"[0])}{$"{Type}"[1..]}";

    public string TextId => $"ID_ECONOMY_{Tier}_{Type}".ToUpperInvariant();

    public string Key => Goods.Key(Goods.Powerup, Id);
}

sealed record ShelfRule(ProductType Type, string Card, ProductRule[] Products);

/// <summary>
/// The id may not recur among products or event passes. A product that gives several things needs a
/// price in gems.
/// </summary>
sealed record ProductRule(
    int Id, string Title, Goods Gives, Price Price, Price? Sale = null, string? Card = null, string? Colors = null,
    string? Icon = null);

sealed record SpecialRule(int Id, int CoinsPerGem, int Gems);

sealed record ChestRule(int Id, string Category, int Percent);

sealed record PackRule(int Id, int Gems, int Coins);

/// <summary>
/// A level's number is its place in the file, counted from 1. Unlocks holds bare song ids, not
/// keys.
/// </summary>
sealed record LevelRule(int Stars, string Brings, string[] Unlocks, Goods Gives, BoxRule[] Boxes);

sealed record BoxRule(int Stars, Goods Gives);

sealed record RewardRules(
    int AdsPerDay, GiftRule Gift, GiftRule DailyDiamonds, int CaseSlots, CaseRule[] Cases, int CardsPerBox,
    SurpriseRule Surprise);

/// <summary>
/// Gives may hold gems and nothing else, or Check throws.
/// </summary>
sealed record GiftRule(Goods Gives, double Hours, int AdsPerDay);

sealed record CaseRule(int Coins, float Hours, int Price, int Diamonds, int Cards);

sealed record SurpriseRule(string[] Track, int Gems, int Ads, int ClaimsPerDay);

sealed record EventRules(EventRule[] Events, TournamentRule Tournament);

/// <summary>
/// Icon and Colors become part of a picture's address, so they must fit the pattern in
/// EventPictures: lower-case words joined by hyphens, and two colours such as "0A1B2C-FFCC00".
/// Groups, if given, replace those of the event.
/// </summary>
sealed record OccasionRule(string Text, string Icon, string Colors, GroupRule[]? Groups = null);

sealed record GroupRule(TaskRule[] Tasks, Goods? Gives = null);

sealed record TaskRule(Accumulators Counts, int Target, Goods? Gives = null, Goods? WithPass = null);

sealed record PassRule(int Id, int Gems);

sealed record PlaceRule(int From, int To, Goods Gives);

/// <summary>Groups of songs, by name: the ids of those in it.</summary>
sealed record DiscoveryRules(Dictionary<string, string[]> Albums, Dictionary<string, string[]> Languages)
{
    /// <summary>
    /// Album names come first, then languages; a song in no group gives an empty sequence.
    /// </summary>
    public IEnumerable<string> GroupsOf(string songId) =>
        Albums.Concat(Languages).Where(group => group.Value.Contains(songId)).Select(group => group.Key);
}

sealed record TournamentRule(
    int Stars, int Songs, int[] Prizes, int RestHours, int MinutesPerEnergy, int OwnedSongEnergy, int OtherSongEnergy);

sealed record MessageRules(NotificationRule[] Notifications, NewsRule[] News, EmojiRule[] Emojis);

sealed record NotificationRule(
    int Id, int FromVisit, string Title, string Message, Goods Gives, Price Price, string? Link = null, string? Picture = null,
    string[]? Days = null, bool AfterLastSong = false);

sealed record NewsRule(DateOnly Day, string Title, string[] Paragraphs);

sealed record EmojiRule(int Id, string Name, int Avatar);
