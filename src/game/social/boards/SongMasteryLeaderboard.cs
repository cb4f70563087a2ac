namespace Quillon;

/// <summary>The best players of one song. It lists none yet.</summary>
public sealed partial class SongMasteryLeaderboard : Component
{
    public void Initialize(SongDetails song) { }

    /// <summary>Closes the board. The screen that has opened it hands the key on.</summary>
    public void OnBackKeyPressed() { }
}
