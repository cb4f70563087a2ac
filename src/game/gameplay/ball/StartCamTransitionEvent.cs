using Lyr;

namespace Quillon.AppEvents;

/// <summary>The ball is there, and the camera is to follow it.</summary>
public sealed record StartCamTransitionEvent(BasePlayerController playerController) : GameEvent;
