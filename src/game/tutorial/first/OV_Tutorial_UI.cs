namespace Quillon;

/// <summary>The first songs in a plain list, where the carousel would be. A test finds out with which more players begin.</summary>
public sealed class OV_Tutorial_UI : Component
{
    const int totaltutcards = 4;
    const float Gap = 28;

    readonly List<TutorialSongCard> songCards = [];

    public static OV_Tutorial_UI AddTo(Node screen)
    {
        var column = screen.Column("SongList", Gap, Anchor.Centre);
        column.Stretch(Places.Margin, 400, Places.Margin, 300);
        return column.Node.Add<OV_Tutorial_UI>();
    }

    /// <param name="songs">Only the first of them are shown.</param>
    /// <param name="play">Gets the song with which the player begins.</param>
    public void InitializeSongCards(List<SongDetails> songs, Action<SongDetails> play)
    {
        if (songCards.Count > 0) return;
        foreach (var song in songs.Take(totaltutcards)) songCards.Add(TutorialSongCard.AddTo(Node, song, play));
    }
}
