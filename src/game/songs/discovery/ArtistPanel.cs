using Quillon;

/// <summary>The songs of an artist, album, language, genre or row.</summary>
public sealed class ArtistPanel : SidePage, IListSource
{
    RecycledList recyclableScrollRect = null!;
    List<SongCardModel> songsList = [];

    public static ArtistPanel AddTo(Node parent) => Template.Build(() =>
    {
        var panel = parent.AddChild("ArtistPanel").Add<ArtistPanel>();
        panel.Build("BackBtn");
        var list = SongCollectionSongCard.ListIn(panel.Node).Stretch(top: Top);
        list.Padding = new Insets(Places.Margin, 0, Places.Margin, Places.Margin);
        Gathered.AddTo(list);
        panel.recyclableScrollRect = list;
        return panel;
    });

    /// <param name="color">Of the row that the songs come from; none leaves the page as it is.</param>
    public void Open(string title, Color? color, List<SongItem> songs)
    {
        Open(title, color);
        songsList = songs.ConvertAll(song => new SongCardModel { songDetails = song, Songitem = song });
        recyclableScrollRect.Initialize(this);
    }

    public int GetItemCount() => songsList.Count;

    public void SetCell(Node cell, int index)
    {
        cell.Name = $"Row{songsList[index].songDetails!.songId}";
        cell.Get<SongCollectionSongCard>()!.SetSongCard(songsList[index], callback: null, index);
    }
}
