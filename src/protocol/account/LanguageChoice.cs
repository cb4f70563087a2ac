/// <summary>Asks for the song languages and the player's choice among them.</summary>
public sealed class LanguageRequest : BaseRequest<LanguageRequest>
{
    public LanguageRequest() => packetType = (int)GamePacketType.LanguagesUpdated;
}

/// <summary>The older form of the language choice.</summary>
public sealed class LanguageResponce : BaseResponse<LanguageResponce>
{
    public List<PrimaryLanguages>? primaryLanguages;
    public List<string>? secondaryLanguages;
    public List<string>? remaininglanguages;
    public int maxLanguages;
}

/// <summary>A language that can be the primary one.</summary>
public sealed class PrimaryLanguages
{
    public string? languageName;
    public bool isSelected;
}

/// <summary>The answer to <see cref="LanguageRequest"/>.</summary>
public sealed class NewLanguageResponce : BaseResponse<NewLanguageResponce>
{
    public List<LanguagesInfo>? languages;
    public int maxLanguages;
}

/// <summary>A language and what the player thinks of it.</summary>
public sealed class LanguagesInfo
{
    public string? name;

    /// <summary>1 for the primary language, 2 for another preferred one.</summary>
    public int userPreference;

    public bool canBePrimary;
    public bool isEnabled;
}
