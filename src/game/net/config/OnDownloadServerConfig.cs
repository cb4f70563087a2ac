using Lyr;

namespace Quillon.AppEvents;

/// <summary>The server's configuration is in force.</summary>
public sealed record OnDownloadServerConfig : GameEvent;
