using Quillon;

/// <summary>Reads a song's colour text.</summary>
public static class SongColors
{
    /// <summary>
    /// Reads the text into the record, and gives the second colour (1) or the first. One that it does not name stays grey.
    /// </summary>
    public static Color GetSongColors(this SongDetails song, int index)
    {
        string[] texts = (song.color ?? "").Split(',', 2);
        song.hasMultipleColors = texts.Length > 1;
        if (texts[0] != "") song.primaryColor = Parse(texts[0]);
        if (texts is [_, not ""]) song.secondaryColor = Parse(texts[1]);
        song.colorsIdentified = true;
        return ToColor(index == 1 ? song.secondaryColor : song.primaryColor);
    }

    public static Color GetSongPrimaryColor(this SongDetails song) =>
        song.colorsIdentified ? ToColor(song.primaryColor) : song.GetSongColors(0);

    /// <summary>Whether the song has two colours; without a second one the colour is black.</summary>
    public static bool GetSongSecondaryColor(this SongDetails song, out Color color)
    {
        if (song is not { colorsIdentified: true, hasMultipleColors: true }) song.GetSongColors(1);
        color = song.hasMultipleColors ? ToColor(song.secondaryColor) : Color.Black;
        return song.hasMultipleColors;
    }

    /// <summary>A colour for every part of the text; an empty part gives a random one.</summary>
    public static Color[] GetColors(this SongDetails song) => [.. (song.color ?? "").Split(',').Select(song.HexToColor)];

    public static Color HexToColor(this SongDetails song, string? text) => Constants.HexToColor(text);

    static Color ToColor(SongColor color) => new(color.r, color.g, color.b, color.a);

    static SongColor Parse(string text)
    {
        var (red, green, blue, alpha) = Constants.HexToColor(text);
        return new SongColor(red, green, blue, alpha);
    }
}
