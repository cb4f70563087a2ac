/// <summary>Fetches the songs of a player's first run. The game has no such songs yet.</summary>
public static class TutorialSongsLoader
{
    public static void ReloadTutorials() { }
}
