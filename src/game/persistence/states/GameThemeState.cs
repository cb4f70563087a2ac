using Quillon;

/// <summary>The picture behind the menus; without one they keep their own.</summary>
public sealed class GameThemeState : UserBaseState
{
    public string? bgUrl;

    public void SetThemeData(string? address) => bgUrl = address;

    public string? GetThemeData() => bgUrl;
}

[SameForAllPlayers]
public sealed class GameThemeStateHandler : BaseStateHandler<GameThemeState>;
