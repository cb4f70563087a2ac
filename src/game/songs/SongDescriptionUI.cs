namespace Quillon;

/// <summary>A small panel that names a song and says whether the player owns it.</summary>
public sealed class SongDescriptionUI : Component
{
    public Label songName = null!, ownedStatus = null!;

    public void ShowSongDescription(SongDetails song) =>
        (songName.Text, ownedStatus.Text) = (song.songName ?? "", song.owned ? "OWNED" : "NOT OWNED");
}
