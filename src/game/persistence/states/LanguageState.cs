using Newtonsoft.Json;
using Quillon;

/// <summary>The languages that the server offers, and whether a new player is asked for one.</summary>
public sealed class LanguageState : UserBaseState
{
    public bool isLanguageScreenEnabled;
    public List<string> gameLanguageList = [];

    /// <summary>Whether there is a choice. It is known from the last start until the server says it anew.</summary>
    [JsonIgnore]
    public bool LanguagesScreenActive => isLanguageScreenEnabled && gameLanguageList.Count > 1;
}

[SameForAllPlayers]
public sealed class LanguageStateHandler : BaseStateHandler<LanguageState>;
