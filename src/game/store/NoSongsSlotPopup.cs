using Quillon;

/// <summary>Tells that there is no room for another song.</summary>
public static class NoSongsSlotPopup
{
    /// <param name="screen">The screen over which it opens.</param>
    /// <param name="get">Leads to the store.</param>
    public static void Setup(Node screen, Action get) => Shortage.Tell(
        screen, nameof(NoSongsSlotPopup), "playlist", Candy.Sky, "ID_POP_TITLE_SONGSLOT", "ID_POP_DES_NOSLOTSAVAILABLE",
        "ID_STORE_GETSLOT", get);
}
