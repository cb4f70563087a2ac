namespace Quillon;

/// <summary>Remembers the song played last and, while the program runs, which venue tournament a run belongs to.</summary>
public sealed class SaveManager : Component
{
    const string LastSongKey = "lastplayedsong", LastSongIdKey = "lastplayedsongID";

    public static SaveManager? instance;

    public bool isVenueModePlayed;
    public int tounamentid;
    public bool isTournamentGamePlayStars;

    public static string LastPlayedSong { get => Prefs.GetString(LastSongKey, ""); set => Prefs.SetString(LastSongKey, value); }

    public static string LastPlayedSongID
    {
        get => Prefs.GetString(LastSongIdKey, "");
        set => Prefs.SetString(LastSongIdKey, value);
    }

    protected override void OnWake()
    {
        if (instance != null)
        {
            Remove();
            return;
        }
        instance = this;
        Node.KeepAcrossScenes();
    }
}
