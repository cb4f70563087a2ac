namespace Kite;

/// <summary>The addresses with which others call the program: at its start, and while it runs.</summary>
public static class Links
{
    /// <summary>Heard on the main thread.</summary>
    public static event Action<string>? Opened;

    /// <summary>For who asks later: a program is often started by a link long before anybody can act on it.</summary>
    public static string? Latest { get; private set; }

    public static void Open(string address)
    {
        Latest = address;
        Engine.Guarded(() => Opened?.Invoke(address));
    }
}
