using Lyr;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>All songs of the player's with what he has reached on them, the best first. Each medal opens the song's board.</summary>
[Screen(MainMenuScreenType.SongCollectionPanel)]
public sealed class SongCollectionScreenUI : BaseScreenUI<MainMenuScreenType>, IListSource
{
    RecycledList recyclableScrollRect = null!;
    List<SongCardModel> songsList = [];
    SongMasteryLeaderboard? leaderboardPanel;

    public override void Build()
    {
        Node.Backdrop();
        recyclableScrollRect = SongCollectionSongCard.ListIn(Node).Stretch(top: 176);
        var head = Node.ScreenHead("Head", "ID_SONGTABNAME_MYSONGS");
        head.Balance("Stars", "star").Counting("star");
        head.HeadButton("Back", "x");
    }

    public int GetItemCount() => songsList.Count;

    public void SetCell(Node cell, int index)
    {
        cell.Name = $"Row{songsList[index].songDetails!.songId}";
        cell.Get<SongCollectionSongCard>()!.SetSongCard(songsList[index], callback: null, index);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Utils.EM.AddListener<SongLeaderboardOpenEvent>(OpenBoard);
        var songs = SongSelectionUIScreen.GetOwnedSongsOptimized(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse());
        songsList = [.. (songs ?? []).Order(new SongDataSort()).Select(song => new SongCardModel { songDetails = song, Songitem = song })];
        recyclableScrollRect.Initialize(this);
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<SongLeaderboardOpenEvent>(OpenBoard);

    void OpenBoard(SongLeaderboardOpenEvent message)
    {
        leaderboardPanel = leaderboardPanel.OrNull() ?? SongMasteryLeaderboard.AddTo(Node);
        leaderboardPanel.Initialize(message.songDetails);
    }
}
