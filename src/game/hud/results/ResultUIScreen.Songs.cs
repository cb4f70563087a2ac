using Quillon;

// A few songs to go on with, below the buttons.
public sealed partial class ResultUIScreen
{
    const int MAX_RESULT_SONGS_COUNT = 5;

    /// <summary>Fills the row anew, after a song of it has become the player's.</summary>
    public static Action? OnResultSongListUpdate;

    /// <summary>Makes a song that was got here the player's. In the lobby its lists would ask the server how it stands.</summary>
    public static void Savesong(SongItem song)
    {
        SongSelectionUIScreen.Savesong(song);
        APIManager.instance.SendSongCollectionRequest();
    }

    /// <summary>Songs that the player does not have yet, and when these are few, others of his own after them.</summary>
    void InitializeSongList()
    {
        if (songCardContainer == null) return;
        var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        var others = SongSelectionUIScreen.GetCompleteSongList(catalogue)
            .DistinctBy(song => song.songId).Where(song => song.songId != songDetail.songId).ToList();
        var toGet = others.Where(song => !song.owned);

        Constants.DestroyAllChildren(songCardContainer);
        foreach (var song in toGet.Concat(others.Where(song => song.owned).Shuffle()).Take(MAX_RESULT_SONGS_COUNT))
        {
            var card = Template.Build(() => AddSongCard(songCardContainer));
            card.Node.Name = $"Row{song.songId}";
            card.SetSongCard(new SongCardModel { SongCardType = SongCardType.AllSongs, songDetails = song }, null, -1);
            // The usual price beside today's needs more room, and so does a slot.
            if (card.Row.Buy.IsLong) card.Row.Buy.Button!.Place(Anchor.BottomLeft, CardTextStart, 18, 244, 76);
            float words = CardTextStart + card.Row.Look.Title.Node.Get<Label>()!.PreferredWidth + 24;
            card.Sized(CardWidth, CardHeight).Flex().Node.Get<LayoutHint>()!.MinWidth = Math.Max(CardWidth, words);
        }
    }
}
