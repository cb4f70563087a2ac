namespace Quillon;

/// <summary>Asks for the standings of all players.</summary>
public sealed class GloballeaderboardRequest : BaseRequest<GloballeaderboardRequest>
{
    public GloballeaderboardRequest() => packetType = (int)GamePacketType.UserLeaderboard;
}

/// <summary>The answer to <see cref="GloballeaderboardRequest"/>.</summary>
public sealed class GlobalLeadboardResponse : BaseResponse<GlobalLeadboardResponse>
{
    public List<UserLeaderboard>? global;
    public List<UserLeaderboard>? friends;
}

/// <summary>Asks for the standings among friends.</summary>
public sealed class FriendsLeaderBoardRequest : BaseRequest<FriendsLeaderBoardRequest>
{
    public FriendsLeaderBoardRequest() => packetType = (int)GamePacketType.FriendsLeaderBoardData;
}

/// <summary>The answer to <see cref="FriendsLeaderBoardRequest"/>.</summary>
public sealed class FriendsLeaderBoardResponse : BaseResponse<FriendsLeaderBoardResponse>
{
    public List<UserLeaderboard>? friendLeaderboard;
}

/// <summary>Asks for the friends' best scores on a song.</summary>
public sealed class FriendsSongLeaderboardRequest : BaseRequest<FriendsSongLeaderboardRequest>
{
    public string? songId;

    public FriendsSongLeaderboardRequest() => packetType = (int)GamePacketType.FriendSongLeaderboard;
}

/// <summary>The answer to <see cref="FriendsSongLeaderboardRequest"/>.</summary>
public sealed class FriendsSongLeaderboardResponse : BaseResponse<FriendsSongLeaderboardResponse>
{
    public string? songId;
    public List<FriendsSongLeaderboard>? friendsLeaderboard;
}

/// <summary>Asks for the total scores and medals on a song.</summary>
public sealed class SongMasteryLeaderboardRequest : BaseRequest<SongMasteryLeaderboardRequest>
{
    public string? songId;

    public SongMasteryLeaderboardRequest() => packetType = (int)GamePacketType.SongMasteryLeaderboard;

    public SongMasteryLeaderboardRequest(string? songId) : this() => this.songId = songId;
}

/// <summary>The answer to <see cref="SongMasteryLeaderboardRequest"/>.</summary>
public sealed class SongMasteryLeaderboardResponse : BaseResponse<SongMasteryLeaderboardResponse>
{
    public List<SongMasteryLeaderboardData>? leaderboardInfo;
}
