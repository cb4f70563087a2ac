namespace Quillon;

/// <summary>The player of a row, on any board.</summary>
public class LeaderboardData
{
    public string? userId;
    public string? userName;
    public string? userImgUrl;
    public int venue;
    public string? userLeaderBoardBackground;
    public string? userProfileBorder;
}

/// <summary>A row of the global board, the friends' or an event's.</summary>
public sealed class UserLeaderboard : LeaderboardData
{
    public long score;

    /// <summary>From 1; a row without a place shows its top percentage instead.</summary>
    public int rank;

    public int topPercentage;
}

/// <summary>A row of a song's mastery board.</summary>
public sealed class SongMasteryLeaderboardData : LeaderboardData
{
    public string? medalName;
    public int rank;
    public int topPercentage;
    public long score;
}

/// <summary>A friend's row on a song.</summary>
public sealed class FriendsSongLeaderboard : LeaderboardData
{
    public int bestScore;
    public bool isbragged;
}

/// <summary>A row on one song of a tournament.</summary>
public sealed class SongLeaderboardData : LeaderboardData
{
    public int score;
}

/// <summary>A row of a tournament.</summary>
public sealed class PlayerLeaderboardData : LeaderboardData
{
    public List<int>? allRanks;
    public int leaderboardRank;
    public int points;
    public int stars;
}
