using System.Globalization;
using System.Runtime.CompilerServices;

namespace Quillon.Journeys;

/// <summary>
/// The time in which journeys take place: from noon of the same Monday on, whatever day it is. Songs of the day, offers and
/// events are others tomorrow, and a test would then find something else than it did today.
/// </summary>
sealed class JourneyClock : TimeProvider
{
    const string BeginKey = "JOURNEYS_BEGAN";

    static readonly DateTime FirstNoon = new(2026, 12, 28, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>How far it is ahead of the machine's clock.</summary>
    public static readonly TimeSpan Lead =
        FirstNoon - new DateTime(long.Parse(Environment.GetEnvironmentVariable(BeginKey)!, CultureInfo.InvariantCulture));

    public static DateTime Now => DateTime.UtcNow + Lead;

    public override DateTimeOffset GetUtcNow() => Now;

    // The processes that a test starts inherit it. With a noon of their own, a second start of the game would be before the first.
    [ModuleInitializer]
    internal static void Begin()
    {
        if (Environment.GetEnvironmentVariable(BeginKey) is null)
            Environment.SetEnvironmentVariable(BeginKey, DateTime.UtcNow.Ticks.ToString(CultureInfo.InvariantCulture));
    }
}
