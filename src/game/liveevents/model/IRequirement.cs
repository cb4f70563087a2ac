/// <summary>A condition under which an event can run.</summary>
public interface IRequirement
{
    bool ValidateRequirement(string value);
}

/// <summary>A condition by the name of its class, with its value.</summary>
public sealed record FilterRequirements(string requirement, string value);

/// <summary>Holds after a moment, in Unix milliseconds.</summary>
public sealed class StartDateRequirement : IRequirement
{
    public bool ValidateRequirement(string value) =>
        long.TryParse(value, out long start) && NetworkUtils.Getglobaltime.ToTimeStamp() > start;
}

/// <summary>Holds before a moment, in Unix milliseconds.</summary>
public sealed class EndDateRequirement : IRequirement
{
    public bool ValidateRequirement(string value) =>
        long.TryParse(value, out long end) && NetworkUtils.Getglobaltime.ToTimeStamp() < end;
}
