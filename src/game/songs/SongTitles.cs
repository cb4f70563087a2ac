/// <summary>A song's name in the player's language.</summary>
public static class SongTitles
{
    /// <summary>For what takes an id or a plain text.</summary>
    public static string TitleOf(SongDetails song)
    {
        string id = LocalizationManager.TitleIdOf(song.songId);
        return LocalizationManager.Instance.GetMultiLangText(id) is null ? song.songName ?? "" : id;
    }

    /// <summary>The name as the cards show it.</summary>
    public static string Shown(SongDetails song) =>
        LocalizationManager.Instance.GetMultiLangText(LocalizationManager.TitleIdOf(song.songId)) ?? song.songName ?? "";

    /// <summary>A song that the text table does not know, such as an imported one, keeps its own name.</summary>
    public static void ShowTitleOf(this UITextLocalize words, SongDetails song)
    {
        string id = LocalizationManager.TitleIdOf(song.songId);
        bool isKnown = LocalizationManager.Instance.GetMultiLangText(id) is not null;
        words.UpdateKeyword(isKnown ? id : song.songName, localize: isKnown);
    }
}
