namespace Quillon;

/// <summary>One of the first songs: a tap on the cover lets it be heard, and the button begins the first run with it.</summary>
public sealed class TutorialSongCard : SongCard
{
    public static TutorialSongCard AddTo(Node list, SongDetails song, Action<SongDetails> play)
    {
        var row = SongRow.AddTo(list, $"Song {song.songId}");
        row.Node.Prefer(height: 184);
        var card = row.Node.Add(new TutorialSongCard { Row = row });
        card.SetSongCard(new() { songDetails = song }, callback: null, index: 0);
        card.addSongData(song);
        row.Whole.Enabled = false;
        row.Play.Reacts(-1, () => play(song));
        row.Hear.Reacts(-1, row.Preview.Toggle);
        return card;
    }

    /// <summary>There are no results yet, and nothing has a price.</summary>
    void addSongData(SongDetails song)
    {
        Row.Look.Detail.UpdateKeyword(song.singerName, localize: false);
        Row.Play.Node.Active = true;
        Row.Stars.Node.Active = Row.Medal.Node.Active = Row.Buy.Node.Active = false;
    }
}
