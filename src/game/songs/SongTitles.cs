/// <summary>A song's name in the player's language.</summary>
public static class SongTitles
{
    /// <summary>A song that the text table does not know, such as an imported one, keeps its own name.</summary>
    public static void ShowTitleOf(this UITextLocalize words, SongDetails song)
    {
        string id = LocalizationManager.TitleIdOf(song.songId);
        bool isKnown = LocalizationManager.Instance.GetMultiLangText(id) is not null;
        words.UpdateKeyword(isKnown ? id : song.songName, localize: isKnown);
    }
}
