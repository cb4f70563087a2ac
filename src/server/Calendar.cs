namespace Quillon.Server;

/// <summary>
/// The machine's clock, which stands still before the first Monday of 1970: days, weeks and the turns of events count from there,
/// and a machine without a battery can begin anywhere.
/// </summary>
sealed class Calendar(TimeProvider machine) : TimeProvider
{
    static readonly DateTimeOffset Begin = new(1970, 1, 5, 0, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => machine.LocalTimeZone;

    public override DateTimeOffset GetUtcNow() => machine.GetUtcNow() is var now && now > Begin ? now : Begin;
}
