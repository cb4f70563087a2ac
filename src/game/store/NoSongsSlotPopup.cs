using Quillon;

/// <summary>Tells that there is no room for another song.</summary>
public static class NoSongsSlotPopup
{
    /// <summary>From a level on, every song from the catalogue takes a slot, as long as there is one to get.</summary>
    public static bool CountsSlots => UserStates.Read<UserProfileState>().userVenue >= Constants.slotCount_DisplayUnlockLevel
        && UserStates.Read<SongsCollectionState>().HasSongsToGet;

    /// <summary>The next song would need a slot, and none is left.</summary>
    public static bool IsDue => CountsSlots && UserStates.Read<UserProfileState>().SongSlot < 1;

    public static void Show() => Shortage.Ask(
        new("ID_POP_TITLE_SONGSLOT", "ID_POP_DES_NOSLOTSAVAILABLE"), InfoIconType.NoSongSlots, "ID_STORE_GETSLOT", GetSlots);

    /// <summary>Leads to the store's shelf with slots.</summary>
    public static void GetSlots() => StoreRedesignUI.Visit(ProductType.SONGSLOT);
}
