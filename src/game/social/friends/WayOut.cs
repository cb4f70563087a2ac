using Quillon.AppEvents;

namespace Quillon;

/// <summary>Leads from a sheet or page to another part of the menu, by the links that the game follows.</summary>
static class WayOut
{
    /// <summary>The lobby with the song, or its offer for a player who does not have it.</summary>
    public static void ToSong(string? id) => Follow(DeepLinkType.playSong, ("songID", id));

    /// <summary>The page of friends. From elsewhere than the menu it opens once the menu has been loaded.</summary>
    public static void ToFriends() => Follow(DeepLinkType.openScreen,
        ("screen", $"{(int)Lyr.MainMenuScreenType.OptionsPanel}"), ("page", $"{(int)OptionsPanelUIScreen.OptionScreenType.FRIENDHUB}"));

    static void Follow(DeepLinkType type, params ReadOnlySpan<(string Key, string? Value)> arguments)
    {
        Dictionary<string, string> link = new() { ["type"] = $"{type}" };
        foreach (var (key, value) in arguments) link[key] = value ?? "";
        Utils.EventAsync(new SetDeepLinkEvent(link));
    }
}
