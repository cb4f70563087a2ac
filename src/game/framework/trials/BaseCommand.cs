namespace Lyr.Commands;

/// <summary>
/// Something that a test changes on a screen. The screen hands in what it may touch; without that nothing happens.
/// </summary>
public abstract record BaseCommand(string name)
{
    public abstract void Execute(Dictionary<string, object> parameters);
}

public sealed record LogCommand(string name, string message, LogFilter logFilter) : BaseCommand(name)
{
    public override void Execute(Dictionary<string, object> parameters) => Log.Print(message, logFilter);
}
