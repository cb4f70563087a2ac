namespace Quillon;

/// <summary>What the command line says.</summary>
sealed record Options
{
    public const string Usage = """
        quillon [options]
          --data FOLDER     where the player's and the local server's files are kept
          --server ADDRESS  play against the server at this address instead of a local one
          --music FOLDER    where your own MP3 files are, besides the system's music folder
          --height PIXELS   the window's height
          --software        draw without OpenGL
          --link ADDRESS    go to a song, an event or a screen; a game that runs already does so itself
          --developer       for developers: F3 shows frame rate and tuning values
          --plugins         for developers: try the ads and accounts by hand instead of playing
          --help            show this
        """;

    public string DataFolder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Quillon");

    /// <summary>The address of another server's configuration; null for a local server.</summary>
    public string? ConfigUrl { get; init; }

    /// <summary>Each server gets its own: to another one the player's id is a deleted account, which would be wiped.</summary>
    public string PlayerFolder => Path.Combine(
        DataFolder, ConfigUrl is { } server ? $"player-{Uri.EscapeDataString(new Uri(server).Authority)}" : "player");

    public string ServerFolder => Path.Combine(DataFolder, "server");

    /// <summary>Searched for the player's own music like the system's folder for it.</summary>
    public string? MusicFolder { get; init; }

    public int Height { get; init; }

    public bool Software { get; init; }

    /// <summary>What the game is to open, such as "quillon://open?type=playSong&amp;songID=104".</summary>
    public string? Link { get; init; }

    public bool IsForDevelopers { get; init; }

    /// <summary>Opens the panel that drives the plug-ins.</summary>
    public bool TriesPlugins { get; init; }

    /// <summary>Null when the arguments make no sense.</summary>
    public static Options? Read(ReadOnlySpan<string> arguments) => arguments switch
    {
        [] => new Options(),
        ["--software", .. var rest] when Read(rest) is { } others => others with { Software = true },
        ["--plugins", .. var rest] when Read(rest) is { } others => others with { TriesPlugins = true },
        ["--developer", .. var rest] when Read(rest) is { } others => others with { IsForDevelopers = true },
        ["--link", var address, .. var rest] when Read(rest) is { } others => others with { Link = address },
        ["--data", not "" and var folder, .. var rest] when Read(rest) is { } others => others with { DataFolder = folder },
        ["--music", not "" and var folder, .. var rest] when Read(rest) is { } others => others with { MusicFolder = folder },
        ["--height", var text, .. var rest] when int.TryParse(text, out int height) && height > 0 && Read(rest) is { } others =>
            others with { Height = height },
        ["--server", var text, .. var rest] when ConfigUrlOf(text) is { } address && Read(rest) is { } others =>
            others with { ConfigUrl = address },
        _ => null,
    };

    static string? ConfigUrlOf(string server) =>
        Uri.TryCreate(server, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
            ? (address.AbsolutePath == "/" ? new Uri(address, "config") : address).AbsoluteUri
            : null;
}
