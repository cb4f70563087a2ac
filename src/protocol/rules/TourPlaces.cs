namespace Quillon;

/// <summary>Where the player's progress has the guided tours of which the server knows. The game alone has to do with the others.</summary>
public static class TourPlaces
{
    public const int SecondLobby = 3, Goals = 5, Medals = 6;
}
