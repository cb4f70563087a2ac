using Quillon;
using Quillon.UI;

/// <summary>What is found while the player types: artists side by side, and below them the songs.</summary>
public sealed class DiscoverySearchPannel : Component, IListSource
{
    const float StripHeight = 340;

    /// <summary>How far beyond the screen's edge artists stand ready to be scrolled in.</summary>
    const float Ahead = 300;

    readonly List<GroupButton> groupButtons = [];

    ArtistPanel artistPanel = null!;
    SideScroll searchArtist = null!;
    RecycledList searchSong = null!;
    Empty noResult = null!;
    List<DiscoveryGroup> artists = [];
    List<SongCardModel> songs = [];
    int shownArtists;

    /// <param name="noResult">Stands behind the whole screen when nothing is found.</param>
    public static DiscoverySearchPannel AddTo(Node parent, ArtistPanel artistPanel, Empty noResult) => Template.Build(() =>
    {
        var node = parent.AddChild("SearchPanel").Stretch();
        var strip = node.AddChild("Artists");
        strip.Add<PointerArea>();
        var row = strip.Row("Content", 4, Anchor.TopLeft).Place(Anchor.TopLeft, 0, 0, 0, StripHeight);
        row.Padding = new Insets(24, 28, 24, 0);
        row.Node.Add(new FitToContent { Width = true, Height = false });
        var list = SongCollectionSongCard.ListIn(node);
        list.Padding = new Insets(Places.Margin, 8, Places.Margin, Places.Margin);
        var panel = node.Add(new DiscoverySearchPannel
        {
            artistPanel = artistPanel,
            searchArtist = strip.Add(new SideScroll { Content = row.Node }),
            searchSong = list,
            noResult = noResult,
        });
        node.Arranged(panel.Arrange);
        return panel;
    });

    public void Show(DiscoveryIndex index, string text)
    {
        artists = index.SearchArtists(text);
        songs = index.SearchSongs(text).ConvertAll(song => new SongCardModel { songDetails = song, Songitem = song });
        noResult.Node.Active = songs.Count == 0;

        searchArtist.Node.Active = artists.Count > 0;
        Arrange();
        searchSong.Initialize(this);
        searchArtist.HorizontalPosition = shownArtists = 0;
        foreach (var button in groupButtons) button.Node.Active = false;
        ShowNextArtist();
    }

    public int GetItemCount() => songs.Count;

    public void SetCell(Node cell, int index)
    {
        cell.Name = $"Row{songs[index].songDetails!.songId}";
        cell.Get<SongCollectionSongCard>()!.SetSongCard(songs[index], callback: null, index);
    }

    protected override void OnDisabled() => noResult.Node.Active = false;

    /// <summary>The artists are as large as in the rows that the search covers, and the songs begin below them.</summary>
    void Arrange()
    {
        float height = MenuGroupSetection.Scale * StripHeight;
        searchArtist.Band(Anchor.Top, 0, height);
        searchArtist.Content!.LocalScale = new Vector3(MenuGroupSetection.Scale);
        searchSong.Stretch(top: artists.Count > 0 ? height : 0);
    }

    // One letter can find hundreds of artists: only those are made that are about to be seen, one in each frame.
    protected override void OnStep()
    {
        var content = searchArtist.Content!.Rect;
        if (content.AnchoredPosition.X + MenuGroupSetection.Scale * content.Width < searchArtist.Node.Rect.Width + Ahead) ShowNextArtist();
    }

    void ShowNextArtist()
    {
        if (shownArtists == artists.Count) return;
        if (shownArtists == groupButtons.Count) groupButtons.Add(GroupButton.AddTo(searchArtist.Content!, GroupKind.Artist));
        var button = groupButtons[shownArtists];
        button.Node.Active = true;
        button.SetDetails(artists[shownArtists++], artistPanel);
    }
}
