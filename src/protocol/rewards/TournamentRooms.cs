namespace Quillon;

/// <summary>Enters a tournament.</summary>
public sealed class TournamentBeginRequest : BaseRequest<TournamentBeginRequest>
{
    public int tournamentId;

    public TournamentBeginRequest() => packetType = (int)GamePacketType.TournamentBegin;
}

/// <summary>The answer to <see cref="TournamentBeginRequest"/>.</summary>
public sealed class TournamentBeginResponse : BaseResponse<TournamentBeginResponse>
{
    public int roomId;
    public List<PlayerLeaderboardData>? tournamentLeaderboard;
    public string? playableTime;
}

/// <summary>Asks for the standings in a tournament's room.</summary>
public sealed class TournamentPlayerLeaderboardRequest : BaseRequest<TournamentPlayerLeaderboardRequest>
{
    public int roomId;
    public int tournamentId;
    public bool isTournamentEnded;

    public TournamentPlayerLeaderboardRequest() => packetType = (int)GamePacketType.TournamentLeaderboard;
}

/// <summary>The answer to <see cref="TournamentPlayerLeaderboardRequest"/>.</summary>
public sealed class TournamentPlayerLeaderboardResponse : BaseResponse<TournamentPlayerLeaderboardResponse>
{
    public List<PlayerLeaderboardData>? leaderboardInfo;
}

/// <summary>Asks for the standings on one song of a tournament.</summary>
public sealed class SongLeaderboardRequest : BaseRequest<SongLeaderboardRequest>
{
    public int roomId;
    public string? songId;
    public int tournamentId;

    public SongLeaderboardRequest() => packetType = (int)GamePacketType.SongLeaderboard;
}

/// <summary>The answer to <see cref="SongLeaderboardRequest"/>.</summary>
public sealed class SongLeaderboardResponse : BaseResponse<SongLeaderboardResponse>
{
    public string? songId;
    public List<SongLeaderboardData>? songLeaderboardInfo;
}
