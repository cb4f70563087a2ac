namespace Quillon.Journeys;

/// <summary>Lets the server go by the game's clock, which a test can put forward.</summary>
sealed class GameClock : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => Time.UtcNow;
}
