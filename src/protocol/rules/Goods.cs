namespace Quillon;

/// <summary>Amounts by key: a balance, or a song or ball with its id, as in "SONG_104".</summary>
public sealed class Goods : Dictionary<string, int>
{
    public const string Gems = nameof(EconomyType.DIAMONDS), Coins = nameof(EconomyType.COINS),
        Stars = nameof(EconomyType.STARS), Slots = nameof(EconomyType.SONGSLOT);

    public const string Powerup = "POWERUP", Song = "SONG", Ball = "BALL";

    public static Goods Of(string key, int amount = 1) => new() { [key] = amount };

    public static string Key(string kind, object id) => $"{kind}_{id}";

    public static (string Kind, string Id) Split(string key) => key.Split('_', 2) is [var kind, var id] ? (kind, id) : (key, "");

    public Dictionary<string, long> Widened() => this.ToDictionary(item => item.Key, item => (long)item.Value);
}
