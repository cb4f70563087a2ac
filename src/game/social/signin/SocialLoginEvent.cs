using Lyr;

namespace Quillon.AppEvents;

/// <summary>A guest goes on with an account at one of the services.</summary>
public sealed record SocialLoginEvent : GameEvent;
