using Lyr;
using Quillon;

/// <summary>Marks the handler of a state that is the same for every player, and so outlives a change of the account.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SameForAllPlayersAttribute : Attribute;

/// <summary>One kind of user state. Kinds that belong to the player are dropped when the account changes.</summary>
public sealed record UserStateConfigData(
    string type, Func<IUserStateHandler> create, bool belongsToPlayer, bool isEnabled = true);

/// <summary>The kinds of user state: one for every handler class in the game.</summary>
public sealed record UserStateConfig(IReadOnlyList<UserStateConfigData> data)
{
    public const string Path = "uiprefabs/UserStateConfig";

    public static UserStateConfig? GetConfig() => Content.Load<UserStateConfig>(Path);

    public static void Register() =>
        Content.Register(Path, () => new UserStateConfig([.. Kinds.Of<IUserStateHandler>().Select(Describe)]));

    static UserStateConfigData Describe(Type handler) => new(handler.Name,
        () => (IUserStateHandler)Activator.CreateInstance(handler)!,
        belongsToPlayer: !handler.IsDefined(typeof(SameForAllPlayersAttribute), inherit: false));
}
