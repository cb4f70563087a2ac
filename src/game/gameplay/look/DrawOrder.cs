/*
 * Names the sorting orders that the run's drawables take, the lowest lying furthest back, so that
 * what counts is how the numbers compare: Ripples at -10 lie under Tiles at 0, and Ball at 50 over
 * Trails at 40.
 */
namespace Quillon;

/// <summary>The sorting orders of the run's picture, from the back.</summary>
public static class DrawOrder
{
    public const int Sky = -100;
    public const int SkyLights = -90;
    public const int Land = -80;
    public const int Roadside = -60;
    public const int Road = -40;
    public const int Belts = -30;
    public const int RoadMarks = -20;
    public const int Ripples = -10;
    public const int MissedLane = -5;
    public const int Tiles = 0;
    public const int TileMarks = 10;
    public const int Shadows = 20;
    public const int Prizes = 30;
    public const int Trails = 40;
    public const int Ball = 50;
    public const int Confetti = 60;
}
