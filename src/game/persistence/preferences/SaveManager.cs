namespace Quillon;

/// <summary>Remembers the song played last and, while the program runs, which venue tournament a run belongs to.</summary>
public sealed class SaveManager : Component
{
    const string LastSongKey = "lastplayedsong", LastSongIdKey = "lastplayedsongID";

    public static SaveManager? instance;

    /// <summary>Frame times are measured, scene by scene.</summary>
    public static bool enablePerformaceTuner;

    public bool isVenueModePlayed;
    public int tounamentid;
    public bool isTournamentGamePlayStars;

    public static string LastPlayedSong { get => Prefs.GetText(LastSongKey, ""); set => Prefs.SetText(LastSongKey, value); }

    public static string LastPlayedSongID
    {
        get => Prefs.GetText(LastSongIdKey, "");
        set => Prefs.SetText(LastSongIdKey, value);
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
        if (!enablePerformaceTuner) return;
        var gamePerformanceManager = new GamePerformanceManager();
        Run(gamePerformanceManager.Initialize());
        Scenes.Loaded += (scene, _) => gamePerformanceManager.MarkAsLoading(scene == nameof(Lyr.SceneType.Loading));
    }
}
