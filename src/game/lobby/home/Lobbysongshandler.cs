namespace Quillon;

/// <summary>Keeps the ids of the songs that the server has picked for the player, of which the lobby opens with one.</summary>
public sealed class Lobbysongshandler : Component
{
    /// <summary>Fetches the ids, unless they are stored: after a sign-in, and when the menu has loaded.</summary>
    public static Action? Sendrequestforlobbysongs;

    protected override void OnWake()
    {
        // What a card of the scene before has asked to play must not start now.
        UniversalSongcard.Onsongupdated = null;
        Sendrequestforlobbysongs = () =>
        {
            if (Constants.IsTutorialCompleted && UserStates.Read<LobbySongsState>().lobbySongCardIds.Count == 0)
                APIManager.instance.SendLobbysongsRequest();
        };
    }
}
