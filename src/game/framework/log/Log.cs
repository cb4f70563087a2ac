namespace Lyr;

/// <summary>The game's log: filters trace lines by category and hands the rest to one exchangeable sink.</summary>
public static class Log
{
    static ILogger? logger;
    static LogFilter currentFilter;

    /// <summary>Replaces sink and mask. Until the first call every line is dropped.</summary>
    public static void Initialize(ILogger? sink, LogFilter filter) => (logger, currentFilter) = (sink, filter);

    public static void Print(object? message, LogFilter filter = LogFilter.Default)
    {
        if (Passes(filter)) logger?.Print(message, filter);
    }

    public static void Print(object? message, object? context, LogFilter filter)
    {
        if (Passes(filter)) logger?.Print(message, context, filter);
    }

    public static void Warning(object? message) => logger?.Warning(message);

    public static void Error(object? message) => logger?.Error(message);

    static bool Passes(LogFilter filter) => (currentFilter & filter) == filter;
}
