namespace Quillon;

/// <summary>Dates that travel as texts, in UTC: "24/12/2026 03:30:00 PM".</summary>
public static class DateText
{
    public const string Format = "dd/MM/yyyy hh:mm:ss tt";

    public static string Of(DateTimeOffset time) => time.UtcDateTime.ToString(Format);
}
