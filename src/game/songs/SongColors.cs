/// <summary>Reads a song's colour text.</summary>
public static class SongColors
{
    /// <summary>The song's first colour (0) or its second; one with a single colour has it twice, one without is grey.</summary>
    public static Color GetSongColors(this SongDetails song, int index)
    {
        if (!song.colorsIdentified && !string.IsNullOrEmpty(song.color))
        {
            string[] texts = song.color.Split(',', StringSplitOptions.TrimEntries);
            song.hasMultipleColors = texts.Length > 1;
            song.primaryColor = Parse(texts[0]);
            song.secondaryColor = song.hasMultipleColors ? Parse(texts[1]) : song.primaryColor;
            song.colorsIdentified = true;
        }
        var color = index == 0 ? song.primaryColor : song.secondaryColor;
        return new Color(color.r, color.g, color.b, color.a);
    }

    static SongColor Parse(string text)
    {
        var (red, green, blue, alpha) = Quillon.Constants.HexToColor(text);
        return new SongColor(red, green, blue, alpha);
    }
}
