namespace Quillon.Journeys;

/// <summary>A clock for the server that only the test moves. The game's own goes on from what the server told it last.</summary>
sealed class StoppedClock : TimeProvider
{
    public DateTime Now { get; set; }

    public override DateTimeOffset GetUtcNow() => Now;

    /// <summary>Most players live elsewhere than their server.</summary>
    public override TimeZoneInfo LocalTimeZone { get; } =
        TimeZoneInfo.CreateCustomTimeZone("elsewhere", TimeSpan.FromHours(9), "elsewhere", "elsewhere");
}
