/// <summary>Reads a song's colour text.</summary>
public static class SongColors
{
    /// <summary>The song's second colour (1) or its first; a colour that the text does not name stays grey.</summary>
    public static Color GetSongColors(this SongDetails song, int index)
    {
        if (!song.colorsIdentified)
        {
            string[] texts = (song.color ?? "").Split(',', 2);
            song.hasMultipleColors = texts.Length > 1;
            if (texts[0] != "") song.primaryColor = Parse(texts[0]);
            if (texts is [_, not ""]) song.secondaryColor = Parse(texts[1]);
            song.colorsIdentified = true;
        }
        var color = index == 1 ? song.secondaryColor : song.primaryColor;
        return new Color(color.r, color.g, color.b, color.a);
    }

    public static Color GetSongPrimaryColor(this SongDetails song) => song.GetSongColors(0);

    public static Color GetSongSecondaryColor(this SongDetails song) => song.GetSongColors(1);

    /// <summary>Every colour that the text names.</summary>
    public static List<Color> GetColors(this SongDetails song) =>
        [.. (song.color ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Quillon.Constants.HexToColor)];

    static SongColor Parse(string text)
    {
        var (red, green, blue, alpha) = Quillon.Constants.HexToColor(text);
        return new SongColor(red, green, blue, alpha);
    }
}
