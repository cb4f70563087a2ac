namespace Lyr;

/// <summary>Where the lines of <see cref="Log"/> end up.</summary>
public interface ILogger
{
    void Warning(object? message);

    void Print(object? message, LogFilter filter);

    /// <summary>A trace line about the scene object given as the context.</summary>
    void Print(object? message, object? context, LogFilter filter);

    void Error(object? message);
}
