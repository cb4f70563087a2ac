/// <summary>
/// The languages of the interface. A name is a column of the text table, a value the position of the language's font.
/// </summary>
public enum Languages
{
    English,
    Hindi,
    Telugu,
    Tamil,
    Marathi,
    Punjabi,
    Kannada,
    Malayalam,
}
