using Lyr;

namespace Quillon.AppEvents;

/// <summary>Asks for a pause, or tells that its cause is gone.</summary>
public sealed record GamePausedEvent(bool isPaused, bool internetAvailable) : GameEvent;

/// <summary>The pause panel was left.</summary>
public sealed record GameResumeEvent(bool isResume, bool internetAvailable) : GameEvent;

/// <summary>The run's clock is going, and counts the song in.</summary>
public sealed record GameStartedEvent : GameEvent;

/// <summary>The ball has reached the last tile.</summary>
public sealed record GameCompletedEvent(bool isGameCompleted) : GameEvent;

public sealed record StageCompletedEvent : GameEvent;

/// <summary>The track starts rewinding, or a rewind or pause has ended.</summary>
public sealed record OnRewindEvent(bool isRewinding) : GameEvent;

/// <summary>The track is prepared.</summary>
public sealed record OnTrackInitialised : GameEvent;

public sealed record OnTrackResumed : GameEvent;

/// <summary>The run's first touch has set the ball going.</summary>
public sealed record FirstimeLAunchedEvent : GameEvent;

public sealed record OnInGameBallSelectionOpnenEvent(bool hasOpened) : GameEvent;

/// <summary>The streak has reached the milestone with this index.</summary>
public sealed record UpdateStreakEvent(int streakMilestoneLevel) : GameEvent;

/// <summary>The object is to follow the camera sideways.</summary>
public sealed record GetCameraFocusedObjectEvent(Node? obj) : GameEvent;
