using Lyr;

namespace Quillon.AppEvents;

/// <summary>The ball has fallen off the track.</summary>
public sealed record BallMissMPFEvent : GameEvent;

/// <summary>A countdown shows its next number.</summary>
public sealed record CountedEvent : GameEvent;

/// <summary>An endless run's next round is to be heard coming, in so many seconds.</summary>
public sealed record RoundComingEvent(float Delay) : GameEvent;

/// <summary>A power-up begins to help in a run, or its time is over.</summary>
public sealed record PoweredEvent(bool IsOn) : GameEvent;

/// <summary>The player wants to hear a song.</summary>
public sealed record FileSelectEvent : GameEvent;

/// <summary>The ball has landed on a stage marker.</summary>
public sealed record MileStoneHitMPFEvent : GameEvent;

public sealed record OnStarCollectedSFX : GameEvent;

public sealed record OnDiamondCollectedSFX : GameEvent;

/// <summary>Gems were granted outside a run.</summary>
public sealed record DiamondsCollectEvent : GameEvent;

public sealed record CoinsCollectedEvent : GameEvent;

/// <summary>A song was bought with coins or gems.</summary>
public sealed record SongPurchasedEvent : GameEvent;

public sealed record UnlockItemEvent : GameEvent;

public sealed record CollectedCollectableEvent(string collectableType = "") : GameEvent;

/// <summary>The line of the calibration page wants its tick.</summary>
public sealed record SettingSyncAudioPlayEvent : GameEvent
{
    /// <summary>Seconds until the sound is to leave the game: it can be met exactly only if it is told ahead.</summary>
    public float Delay { get; init; }
}

/// <summary>The results show a newly won star, counted from 1.</summary>
public sealed record ResultScreenStarsEvent(int stars) : GameEvent;

public sealed record ResultsVFXStartEvent(bool minimumScoreAcheived) : GameEvent;

/// <summary>Plays any clip as a sound effect, so many seconds from now.</summary>
public delegate void PlayFXAction(AudioClip? clip, float delay = 0);

/// <summary>Answered at once.</summary>
public sealed record GetPlayFXActionEvent(Action<PlayFXAction>? callback) : GameEvent;

public sealed record StopSFXevent : GameEvent;

/// <summary>From now on a change of the sound device no longer concerns the start-up music.</summary>
public sealed record UnregisteraudioconfigEvent : GameEvent;

public sealed record StopAudioChannel(AudioChannelType audioChannel) : GameEvent;

/// <summary>Answered at once with the source of all music that is not a run's. It outlives the scenes.</summary>
public sealed record GetMusicSourceEvent(Action<AudioSource> callback) : GameEvent;

/// <summary>Puts a clip on the music channel, paused at its start.</summary>
public sealed record SetMusicClip(AudioClip? clip) : GameEvent;

/// <summary>Pauses or resumes the music channel; a time above 0 is sought as well.</summary>
public sealed record SetMusicStateEvent(bool isPaused, float timer) : GameEvent;
