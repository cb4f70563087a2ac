namespace Lyr.Engine;

/// <summary>The sink that passes warnings and errors on to the engine's journal and keeps trace lines off the console.</summary>
public class EngineLogger : ILogger
{
    public virtual void Error(object? message) => Journal.Error($"{message}");

    public virtual void Print(object? message, object? context, LogFilter filter) { }

    public virtual void Print(object? message, LogFilter filter) { }

    public virtual void Warning(object? message) => Journal.Warning($"{message}");
}
