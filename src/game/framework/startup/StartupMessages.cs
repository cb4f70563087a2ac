using Lyr;

namespace Quillon.AppEvents;

/// <summary>The start-up configuration could not be had; <paramref name="Retry"/> asks for it again.</summary>
public sealed record NoInterntInSplash(string Title, string Message, Action? Retry) : GameEvent
{
    /// <summary>Format arguments.</summary>
    public object?[]? MessageParam { get; init; }
}
