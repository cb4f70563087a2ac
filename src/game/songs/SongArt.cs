using Lyr;
using Quillon;

/// <summary>Where a song's album art is to be had.</summary>
public static class SongArt
{
    public static bool HasArt(this SongDetails song) =>
        !string.IsNullOrEmpty(song.imageArtId) || !string.IsNullOrEmpty(song.songImageUrl);

    /// <summary>The picture on the content host, or else the best that the device has. Null when the song has no art.</summary>
    public static string? GetUrl(this SongDetails song, ImageResolutionType imageType, bool getOnline)
    {
        if (OwnSongs.IsOwn(song.songId)) return song.songImageUrl;
        string size = imageType == ImageResolutionType.LobbyMainCardArt ? "128X128" : "256X256";
        string? address = getOnline && NetworkUtils.IsConnected ? OnTheHost(song, size) : OnTheDevice(song, size);
        if (string.IsNullOrEmpty(address))
            Log.Error($"for song ID: {song.songId}, imageType : {imageType}, test Image URL generated was empty");
        return address;
    }

    /// <summary>A blend of the song's colours, which stands in until its art has come, or if it never does.</summary>
    public static Texture PlainArt(this SongDetails song)
    {
        var first = song.GetSongPrimaryColor();
        var last = song.GetSongSecondaryColor(out var second) ? second : first;
        var pixels = from y in Enumerable.Range(0, 8) from x in Enumerable.Range(0, 8) select (x + 7 - y) / 14f;
        return Texture.FromPixels(8, 8, [.. pixels.Select(share => Color.Lerp(first, last, share))]);
    }

    static string FileName(SongDetails song, string size) => $"{song.imageArtId}_{size}.jpg";

    static string? OnTheHost(SongDetails song, string size) =>
        UserStates.Read<GlobalConfigState>().albumCoverRootURL is { Length: > 0 } root && !string.IsNullOrEmpty(song.imageArtId)
            ? $"{root}{size}/{FileName(song, size)}"
            : song.songImageUrl;

    static string? OnTheDevice(SongDetails song, string size)
    {
        if (string.IsNullOrEmpty(song.imageArtId))
        {
            Log.Error($"ImageArdId is empty for a song id {song.songId}");
            return null;
        }

        string name = FileName(song, size);
        if (ImageFiles.PathOf(name) is { } exact && File.Exists(exact)) return ImageFiles.AddressOf(exact);

        // By the name's start: "art1" is also a part of "art10", which is another song's picture.
        string[] files = Directory.Exists(ImageFiles.Folder) ? Directory.GetFiles(ImageFiles.Folder) : [];
        song.localImageCollection =
            [.. files.Where(path => Path.GetFileName(path).StartsWith($"{song.imageArtId}_", StringComparison.Ordinal))];
        return song.localImageCollection.Where(path => WidthOf(path) is not null).MinBy(WidthOf) ?? name;
    }

    /// <summary>128 of "art9_128X128.jpg".</summary>
    static int? WidthOf(string path)
    {
        string size = Path.GetFileNameWithoutExtension(path).Split('_')[^1];
        return int.TryParse(size[..(size.Length / 2)], out int width) ? width : null;
    }
}
