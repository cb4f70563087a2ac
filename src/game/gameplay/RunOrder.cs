namespace Quillon;

/// <summary>The order of the run's steps within a frame: each works with what the one before has just done.</summary>
public static class RunOrder
{
    public const int Clock = 10;
    public const int Track = 20;
    public const int Ball = 30;
    public const int Tiles = 40;
    public const int Camera = 50;

    /// <summary>Scenery and displays that follow the track's motion of this frame.</summary>
    public const int Followers = 60;
}
