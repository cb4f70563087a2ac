using System.Net;

namespace Quillon.Server;

/// <summary>How a <see cref="GameServer"/> runs. Only the folder for its data has to be given.</summary>
public sealed record ServerOptions(string DataFolder)
{
    /// <summary>By default the nearest folder "content" at or above the program's own.</summary>
    public string? ContentFolder { get; init; }

    /// <summary>A player's id is the only proof of who is asking, so think before opening this to a network.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>By default the port of the last start.</summary>
    public int? Port { get; init; }

    /// <summary>
    /// Whether any other port will do when that is taken. To games elsewhere another address is another server, where their
    /// players would begin anew.
    /// </summary>
    public bool CanMove { get; init; } = true;

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>
    /// Whether new players are newcomers, whom the game leads through the first minutes. Otherwise they count as done with all
    /// tutorials, for tests and measurements that begin in the lobby.
    /// </summary>
    public bool HasNewcomers { get; init; } = true;

    /// <summary>Whether others than the real players live on the boards.</summary>
    public bool HasResidents { get; init; } = true;

    /// <summary>Whether the lobby shows messages of the server, which would lie over what a test wants to press.</summary>
    public bool SendsMessages { get; init; } = true;

    /// <summary>Whether new events introduce themselves in the lobby, over what a test wants to press.</summary>
    public bool IntroducesEvents { get; init; } = true;

    /// <summary>After how many finished runs events introduce themselves to a player, who has enough to look at until then.</summary>
    public int ShowsEventsAfter { get; init; } = 3;

    /// <summary>
    /// Whether a game that has reported trouble is asked for its logs at its next start. They lie in "uploads/logs" then. On the
    /// player's own machine they would only be there twice.
    /// </summary>
    public bool WantsLogs { get; init; }

    /// <summary>Has the last word on the start-up configuration.</summary>
    public Action<ServerConfig>? Configure { get; init; }

    /// <summary>How long a claim waits for its ad's report: the game sends both at once, and either may arrive first.</summary>
    public TimeSpan AdReportPatience { get; init; } = TimeSpan.FromSeconds(2);

    /// <summary>How often the players' database is copied while it changes: the most that a damage costs them.</summary>
    public TimeSpan CopyPause { get; init; } = TimeSpan.FromMinutes(1);

    /// <summary>Hears of faults of the server itself. A bad request is none.</summary>
    public Action<Exception> OnFault { get; init; } = Console.Error.WriteLine;
}
