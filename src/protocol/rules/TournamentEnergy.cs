namespace Quillon;

/// <summary>What runs in a tournament take. Each device keeps its own, so the server only says how fast it comes back.</summary>
public static class TournamentEnergy
{
    public const int Most = 5;
}
