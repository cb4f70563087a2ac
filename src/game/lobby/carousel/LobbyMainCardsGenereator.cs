namespace Quillon;

/// <summary>The lobby's carousel of large song cards. No scene has it yet, so nobody listens to its hooks.</summary>
public sealed partial class LobbyMainCardsGenereator : Component
{
    /// <summary>Cleared by whoever changes the songs: the carousel is built anew when it shows next.</summary>
    public static bool isInitialized;

    /// <summary>A song is about to be played, so the carousel holds still.</summary>
    public static Action? OnPlayButtonClicked;

    /// <summary>Builds the carousel anew right now.</summary>
    public static Action? OnSongChanged;
}
