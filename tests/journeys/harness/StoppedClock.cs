namespace Quillon.Journeys;

/// <summary>A clock for the server that only the test moves. The game's own goes on from what the server told it last.</summary>
sealed class StoppedClock : TimeProvider
{
    public DateTime Now { get; set; }

    public override DateTimeOffset GetUtcNow() => Now;
}
