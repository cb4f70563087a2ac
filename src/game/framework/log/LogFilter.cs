namespace Lyr;

/// <summary>The categories of trace lines. A line passes when every bit of its category is in the mask.</summary>
[Flags]
public enum LogFilter : byte
{
    Default = 0,
    UI = 1,
    Game = 2,
    GameEvent = 4,
    Error = 8,
    Network = 16,
    Data = UI | Network,
    All = UI | Game | GameEvent | Error | Network,
}
