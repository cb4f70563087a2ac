namespace Lyr.LiveEvents;

/// <summary>Loads the live events whenever the lobby is ready. No scene has it yet, so they never are.</summary>
public sealed partial class ServiceBinder : Component
{
    /// <summary>The live events are loaded.</summary>
    public static bool IsInitialized;

    /// <summary>Loads them anew, from what is stored if that is fresh.</summary>
    public static Action? RefreshEventAction;

    /// <summary>Loads them anew from the server.</summary>
    public static Action? ForceRefreshEventAction;
}
