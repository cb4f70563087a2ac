using Lyr;

namespace Quillon.AppEvents;

/// <summary>A guest links the game to an account; songs of the guest's own are forgotten.</summary>
public sealed record SocialLoginEvent : GameEvent;
