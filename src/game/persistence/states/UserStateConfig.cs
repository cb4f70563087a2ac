using Quillon;

/// <summary>One kind of user state. Kinds that belong to the player are dropped when the account changes.</summary>
public sealed record UserStateConfigData(
    string type, Func<IUserStateHandler> create, bool belongsToPlayer, bool isEnabled = true);

/// <summary>The table of the kinds of user state. A new kind adds its line here.</summary>
public sealed record UserStateConfig(IReadOnlyList<UserStateConfigData> data)
{
    public const string Path = "uiprefabs/UserStateConfig";

    public static UserStateConfig? GetConfig() => Content.Load<UserStateConfig>(Path);

    public static void Register() => Content.Register(Path, () => new UserStateConfig(
    [
        Kind<AchievementsUserStateHandler>(),
        Kind<CurrentSongStateHandler>(),
        Kind<CustomSongCollectionStateHandler>(),
        Kind<EventProgressStateHandler>(),
        Kind<EventRewardsStateHandler>(),
        Kind<GameThemeStateHandler>(belongsToPlayer: false),
        Kind<GlobalConfigStateHandler>(belongsToPlayer: false),
        Kind<JourneyStateHandler>(),
        Kind<LanguageStateHandler>(belongsToPlayer: false),
        Kind<LiveEventsStateHandler>(),
        Kind<LobbySongsStateHandler>(),
        Kind<MasteryMedalStateHandler>(),
        Kind<PowerupStateHandler>(),
        Kind<ResultSreenRewardStateHandler>(),
        Kind<SelectedBallStateHandler>(),
        Kind<SongsCollectionStateHandler>(),
        Kind<SongsTabStateHandler>(),
        Kind<StoreStateHandler>(),
        Kind<UserEventRewardsStateHandler>(),
        Kind<UserProfileStateHandler>(),
    ]));

    public static UserStateConfigData Kind<T>(bool belongsToPlayer = true) where T : IUserStateHandler, new() =>
        new(typeof(T).Name, () => new T(), belongsToPlayer);
}
