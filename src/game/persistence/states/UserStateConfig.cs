using Lyr;
using Quillon;

/// <summary>
/// Marks what is the same for every player, and so outlives a change of the account: the handler of a state, the key of a
/// setting, the fetcher of an answer.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class SameForAllPlayersAttribute : Attribute;

/// <summary>
/// Marks the handler of a state that the server cannot bring back. It outlives an update of the game, and a server that has lost
/// the player.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class KnownOnlyHereAttribute : Attribute;

/// <summary>One kind of user state. What becomes of it with a new version or player, the marks of its handler say.</summary>
public sealed record UserStateConfigData(string type, Func<IUserStateHandler> create, bool isEnabled = true);

/// <summary>The kinds of user state: one for every handler class in the game.</summary>
public sealed record UserStateConfig(IReadOnlyList<UserStateConfigData> data)
{
    public const string Path = "uiprefabs/UserStateConfig";

    public static UserStateConfig? GetConfig() => Content.Load<UserStateConfig>(Path);

    public static void Register() =>
        Content.Register(Path, () => new UserStateConfig([.. Kinds.Of<IUserStateHandler>().Select(Describe)]));

    /// <summary>The kinds that carry a mark.</summary>
    public static IEnumerable<string> Marked<TMark>() where TMark : Attribute =>
        Kinds.Of<IUserStateHandler>().Where(kind => kind.IsDefined(typeof(TMark), inherit: false)).Select(kind => kind.Name);

    static UserStateConfigData Describe(Type handler) =>
        new(handler.Name, () => (IUserStateHandler)Activator.CreateInstance(handler)!);
}
