using Quillon.AppEvents;

namespace Quillon;

/// <summary>Leads from a sheet or page to another part of the menu, by the links that the game follows.</summary>
static class WayOut
{
    /// <summary>The lobby with the song, or its offer for a player who does not have it.</summary>
    public static void ToSong(string? id) => Follow(DeepLinkType.playSong, "songID", id);

    /// <summary>The page of friends. From outside the menu it opens once the menu has been loaded.</summary>
    public static void ToFriends() => Follow(DeepLinkType.openScreen, "screen", "friends");

    static void Follow(DeepLinkType type, string key, string? value) =>
        Utils.EventAsync(new SetDeepLinkEvent(new() { ["type"] = $"{type}", [key] = value ?? "" }));
}
