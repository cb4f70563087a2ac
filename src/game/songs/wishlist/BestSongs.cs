/*
 * Reads the owned songs from the stored collection each time it is enabled, sorts them and hands
 * itself to the recycled list, which gets its rows through GetItemCount and SetCell. Only while
 * enabled does it answer the event that opens a board.
 */
using Quillon.AppEvents;

namespace Quillon;

/// <summary>All songs of the player's with what he has reached on them, the best first. Each medal opens the song's board.</summary>
public sealed class BestSongs : Component, IListSource
{
    Node page = null!;
    RecycledList list = null!;
    List<SongCardModel> songsList = [];
    SongMasteryLeaderboard? leaderboardPanel;

    /// <param name="page">The boards lie over it.</param>
    public static BestSongs AddTo(Node page)
    {
        var list = SongCollectionSongCard.ListIn(page);
        return list.Node.Add(new BestSongs { page = page, list = list });
    }

    public int GetItemCount() => songsList.Count;

    public void SetCell(Node cell, int index)
    {
        // The index is a place in the sorted list, so 0 is the song that SongDataSort puts first.
        cell.Name = $"Row{songsList[index].songDetails!.songId}";
        cell.Get<SongCollectionSongCard>()!.SetSongCard(songsList[index], callback: null, index);
    }

    protected override void OnEnabled()
    {
        Utils.EM.AddListener<SongLeaderboardOpenEvent>(OpenBoard);
        var songs = SongSelectionUIScreen.GetOwnedSongsOptimized(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse());
        // No stored songs give an empty list. It must be filled before Initialize, as the cells
        // are set from it.
        songsList = [.. (songs ?? []).Order(new SongDataSort()).Select(song => new SongCardModel { songDetails = song, Songitem = song })];
        list.Initialize(this);
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<SongLeaderboardOpenEvent>(OpenBoard);

    void OpenBoard(SongLeaderboardOpenEvent message)
    {
        // The first request makes the board, and later ones fill the same one with another song.
        leaderboardPanel = leaderboardPanel.OrNull() ?? SongMasteryLeaderboard.AddTo(page);
        leaderboardPanel.Initialize(message.songDetails);
    }
}
