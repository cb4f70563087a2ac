/// <summary>The rules for the names that players give themselves.</summary>
public static class UserNameValidator
{
    const int _minimumRequiredCharacters = 3, LongestName = 20;

    /// <param name="name">Loses the blanks at its end.</param>
    /// <param name="hint">What is wrong with it, or that it cannot get longer; empty when there is nothing to say.</param>
    /// <param name="shouldLocalize">The hint is an id of the text table.</param>
    public static bool Validate(ref string name, out string hint, bool shouldLocalize)
    {
        name = name.TrimEnd();
        var (isValid, id, english) = name switch
        {
            "" => (false, "ID_EDITPROFILE_NAMEHINT1", "Mandatory"),
            _ when !char.IsLetter(name[0]) =>
                (false, "ID_EDITPROFILE_LOCATIONNAME3", "First character should be an alphabet!"),
            { Length: < _minimumRequiredCharacters } =>
                (false, "ID_EDITPROFILE_NAMEHINT2", $"Minimum {_minimumRequiredCharacters} characters are necessary!"),
            _ when !name.All(sign => char.IsAsciiLetterOrDigit(sign) || char.IsWhiteSpace(sign)) =>
                (false, "ID_EDITPROFILE_LOCATIONNAME2", "Special characters are not allowed!"),
            _ when ProfanityFilter.ContainsProfanityWord(name) => (false, "ID_EDITPROFILE_NAMENOTVALID", "Name not valid!"),
            { Length: >= LongestName } => (true, "ID_EDITPROFILE_LOCATIONNAME1", "Reached maximum characters limit!"),
            _ => (true, "", ""),
        };
        hint = shouldLocalize ? id : english;
        return isValid;
    }
}
