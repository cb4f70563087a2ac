namespace Kite;

public enum Severity { Information, Warning, Error }

/// <summary>The engine's log: one line for each thing worth knowing, on the console and to whoever listens.</summary>
public static class Journal
{
    /// <summary>Raised on the thread that wrote the line.</summary>
    public static event Action<Severity, string>? Written;

    /// <summary>Lines below this severity reach listeners, but not the console.</summary>
    public static Severity ConsoleLevel { get; set; } = Severity.Information;

    public static void Info(string line) => Write(Severity.Information, line);

    public static void Warning(string line) => Write(Severity.Warning, line);

    public static void Error(string line) => Write(Severity.Error, line);

    public static void Error(string where, Exception error) => Write(Severity.Error, $"{where}: {error}");

    static void Write(Severity severity, string line)
    {
        if (severity >= ConsoleLevel)
            Console.WriteLine(severity == Severity.Information ? line : $"{severity}: {line}");
        Written?.Invoke(severity, line);
    }
}
