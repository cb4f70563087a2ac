using Quillon;

/// <summary>What screens of different scenes leave for one another.</summary>
public sealed class ReferenceManager : Component
{
    public static ReferenceManager? instance;

    public List<SongDetails> availableSongs = [];

    /// <summary>The panel that covers the lobby while a song is downloaded.</summary>
    public Node? LoadingPanel;

    SongLeaderboardInitData? songLeaderboardData;

    public SongLeaderboardInitData? GetSongLeaderboardData() => songLeaderboardData;

    public void SetSongLeaderboardData(
        SongDetails? songDetail, List<FriendsSongLeaderboard>? friends, bool fromVenue, bool status) =>
        songLeaderboardData = new(songDetail, friends, fromVenue, status);

    protected override void OnWake() => instance = this;

    /// <summary>The song whose board is to open, and those on it.</summary>
    public sealed record SongLeaderboardInitData(
        SongDetails? songDetail, List<FriendsSongLeaderboard>? friends, bool fromVenue, bool status);
}
