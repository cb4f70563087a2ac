namespace Quillon;

/// <summary>The best players of one song. It lists none yet.</summary>
public sealed partial class SongMasteryLeaderboard : Component, Lyr.IBackKeyTarget
{
    public void Initialize(SongDetails song) { }

    /// <summary>Closes the board.</summary>
    public void OnBackKeyPressed() { }
}
