namespace Quillon;

/// <summary>A record of the user-state store.</summary>
public interface IUserState
{
    /// <summary>Unix seconds of the last save in this run, by the device's clock.</summary>
    string? Timestamp { get; set; }
}
