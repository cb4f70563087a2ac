namespace Quillon;

// How many more songs the player can get.
public sealed partial class SongSelectionUIScreen
{
    /// <summary>The number of song slots has changed.</summary>
    public static Action? SlotCountAction;

    /// <summary>Slots appear when the player's level knows of them. Who has all songs needs neither them nor boxes.</summary>
    void SetSongCardsCount()
    {
        var profile = UserStates.Read<UserProfileState>();
        slots.Node.Active = Constants.isSongSlotDisplay && NoSongsSlotPopup.CountsSlots;
        boxes.Node.Active = UserStates.Read<SongsCollectionState>().HasSongsToGet;
        slots.Ground.Color = profile.SongSlot < 1 ? Palette.Pink : Palette.DarkGlass;
    }

    void SongSlotFunctionality()
    {
        if (NoSongsSlotPopup.IsDue) NoSongsSlotPopup.Show();
        else Open(Constants.AllSongs);
    }
}
