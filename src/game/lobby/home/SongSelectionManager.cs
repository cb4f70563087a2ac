namespace Quillon;

/// <summary>Hands songs that were won or challenged to the lobby. No scene has it yet, so none arrives.</summary>
public sealed class SongSelectionManager : Component
{
    public static SongSelectionManager? instance;

    /// <summary>The lobby's song was changed from outside.</summary>
    public static Action<SongDetails?>? OnMainScreenSongChanged;

    /// <summary>Makes the song the current one at once.</summary>
    public void BoxOpenSong(SongDetails song) { }
}
