namespace Quillon;

/// <summary>What all song cards say of a song in the same way.</summary>
public static class SongFace
{
    /// <summary>By difficulty, from easy to hard.</summary>
    static readonly Color[] DifficultyColors = [Palette.Mint, Palette.Sky, Palette.Gold];

    /// <summary>From 0 for easy to 2 for hard; what is unknown counts as easy.</summary>
    public static int DifficultyOf(SongDetails song) => song.songType switch
    {
        { } type when type.Contains("HARD") => 2,
        { } type when type.Contains("NORMAL") => 1,
        _ => 0,
    };

    public static Color DifficultyColor(SongDetails song) => DifficultyColors[DifficultyOf(song)];

    /// <summary>The difficulty's id in the text table. The server can have another word shown in its place, or none.</summary>
    public static string DifficultyWord(SongDetails song) => Constants.DifficultyText switch
    {
        Constants.DIFFICULTY_TAG_MARKER => string.IsNullOrEmpty(song.songType) ? "" : $"ID_{song.songType}",
        var word => word ?? "",
    };

    /// <summary>How hard the song is in per cent, by tens; none when the catalogue does not say.</summary>
    public static int? DifficultyShare(SongDetails song) =>
        song.attributes?.Find(each => each.key == Constants.DIFFICULTY_ATTRIBUTE_KEY) is not { } entry ? null
        : float.TryParse(entry.value, out float value) ? Math.Clamp(10 * (int)MathF.Ceiling(value / 10), 0, 100)
        : 0;

    /// <summary>
    /// Played to the end, and still without a star. Only the very first run ends so: its tiles carry none, though its score counts.
    /// </summary>
    public static bool AwaitsStars(SongDetails song) => song is { totalTimePlayed: > 0, starsEarned: 0 };

    /// <summary>Whether the song is of a kind, such as a category of the lobby.</summary>
    public static bool IsOf(this SongDetails song, string kind) =>
        song.tags?.Contains(kind, StringComparison.OrdinalIgnoreCase) == true;

    /// <summary>Has the picture show a song's cover once it has come, if the card has got no other song by then.</summary>
    public static void FetchCover(
        this RawImage art, SongDetails song, ImageResolutionType size, Func<bool> isWanted, Action<Texture>? then = null)
    {
        if (!song.HasArt())
        {
            art.ShowCover(song.PlainArt());
            return;
        }

        // The lobby's small one will do until then.
        var small = MainMenuUIScreen.instance.OrNull()?.GetPoster(song.songId ?? "");
        if (small is null) art.AwaitCover();
        else art.ShowCover(small);
        long asked = Time.Frame;
        APIManager.instance?.CheckTimeStamp_DownloadImage(song.GetUrl(size, getOnline: true), song, cover =>
        {
            if (cover != null) APIManager.instance.ShowInTurn(cover, () => Show(cover));
        });

        void Show(Texture cover)
        {
            if (cover == null || art == null || !isWanted()) return;
            if (small is not null || Time.Frame == asked) art.ShowCover(cover);
            else art.RevealCover(cover);
            then?.Invoke(cover);
        }
    }

    /// <summary>Plum until the cover comes, which then fades in.</summary>
    public static void AwaitCover(this RawImage art)
    {
        (art.Texture, art.Color) = (null, Palette.Plum);
    }

    /// <summary>Shows one that has been awaited.</summary>
    public static void RevealCover(this RawImage art, Texture cover)
    {
        art.Color = Color.White;
        art.Reveal(cover);
    }

    /// <summary>Shows one that is at hand, at once: what the player saw a moment ago must not vanish.</summary>
    public static void ShowCover(this RawImage art, Texture cover) => (art.Texture, art.Color) = (cover, Color.White);
}
