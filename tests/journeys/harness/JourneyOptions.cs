using Quillon.Server;

namespace Quillon.Journeys;

/// <summary>How a <see cref="Journey"/> begins. By default: a new player, and a running server with its usual settings.</summary>
public sealed record JourneyOptions
{
    /// <summary>
    /// Width and height of the window. Any journey can be played in a window of another shape, with WINDOW=1920x1080 in the environment.
    /// </summary>
    public int[] Window { get; init; } = [.. WindowSize.Split('x').Select(int.Parse)];

    /// <summary>A folder that outlives the journey, so that a later one meets the same player and the same server.</summary>
    public string? Folder { get; init; }

    public bool ServerIsOff { get; init; }

    /// <summary>The configuration of a server that runs elsewhere, for several players at once.</summary>
    public string? ServerAt { get; init; }

    /// <summary>The player meets the terms. Otherwise they count as accepted.</summary>
    public bool ReadsTerms { get; init; }

    /// <summary>The player meets the first-run language screen. Otherwise the choice counts as made.</summary>
    public bool ChoosesLanguage { get; init; }

    /// <summary>
    /// New players meet the welcome, the first songs and the guided tours. Otherwise the server has them down as done with all
    /// tutorials, and they begin in the lobby.
    /// </summary>
    public bool IsNewcomer { get; init; }

    /// <summary>The server's messages come up in the lobby.</summary>
    public bool GetsMessages { get; init; }

    /// <summary>New events introduce themselves in the lobby.</summary>
    public bool MeetsEvents { get; init; }

    /// <summary>Changes the server's options: its clock, its content, its configuration.</summary>
    public Func<ServerOptions, ServerOptions>? Server { get; init; }

    // A terminal that is shared through GNU screen has a variable of that name too, with a mere number.
    static string WindowSize => Environment.GetEnvironmentVariable("WINDOW") is { } size && size.Contains('x')
        ? size
        : $"{Screen.Width}x{Screen.Height}";
}
