using Quillon;

/// <summary>The languages that the server offers, and whether a new player is asked for one.</summary>
public sealed class LanguageState : UserBaseState
{
    public bool isLanguageScreenEnabled;
    public List<string> gameLanguageList = [];
}

[SameForAllPlayers]
public sealed class LanguageStateHandler : BaseStateHandler<LanguageState>;
