using System.Collections;
using Quillon.AppEvents;

namespace Quillon;

public sealed partial class TrackPlayer
{
    /// <summary>The track's time at which an endless round begins: it has no intro.</summary>
    const double RoundStart = -0.5;

    /// <summary>Seconds of the track for which a round is heard coming. It is there with the song's first beat.</summary>
    const double RoundComing = 1;

    /// <summary>Seconds between the end of the track and the results.</summary>
    public float levelCompleteTime = 1;

    /// <summary>Seconds of the track for each second of play, and the song's pitch.</summary>
    public float trackSpeed = 1;

    public int roundNo = 1;
    public bool songCompleted, isGameCompleted;

    /// <summary>The speed that each round adds.</summary>
    float[] maxSpeeddiffernce = [];

    float minTrackSpeed = 1, maxTrackSpeed = 1;
    float eachRoundScoreMultiplier;

    void SetUpRounds(SongDetails? song)
    {
        maxSpeeddiffernce = Constants.GetTrackSpeedValueBasedOnSongType(song?.songType);
        if (Constants.endlessTrackMode) UpdateTrackSpeed();
    }

    void UpdateTrackSpeed()
    {
        minTrackSpeed = maxTrackSpeed;
        maxTrackSpeed += OfRound(maxSpeeddiffernce);
        trackManager.GetTileGapFactor(OfRound(Constants.tileGapMultiplier));

        float OfRound(float[]? table) => table is { Length: > 0 } ? table[Math.Min(roundNo, table.Length) - 1] : 0;
    }

    void RampSpeed()
    {
        trackSpeed = Maths.Lerp(minTrackSpeed, maxTrackSpeed, (float)timer / trackManager.tileEndTime);
        audioPlayer.ChangeAudioPitch(trackSpeed);
    }

    /// <summary>The song dies away a moment before its round is over. What leads into the next one bridges that.</summary>
    void AnnounceRound(double before)
    {
        // The moment must not move with the speed, or it could fall between two frames.
        double start = trackManager.tileEndTime - RoundStart - RoundComing, order = start - Ahead * maxTrackSpeed;
        if (before < order && timer >= order)
            Utils.EventAsync(new RoundComingEvent((float)((start - timer) / trackSpeed) - headSetDelay));
    }

    /// <summary>Whether the run is over. An endless run starts its next round instead.</summary>
    bool CheckGameOver()
    {
        // A long frame can carry the clock past the end while the ball falls at the last row.
        if (timer <= trackManager.tileEndTime || trackManager.player is { isHopFailed: true }) return false;
        if (!Constants.endlessTrackMode) return true;

        gm.isSongCompletelyPlayed = true;

        // The end of the song plays on until the new round reaches its first moment.
        songIsInStep = false;
        trackManager.timer = timer = RoundStart;
        trackManager.RestartTrack();
        trackManager.roundno = ++roundNo;
        Hud?.ShowRoundStrip(roundNo);
        UpdateTrackSpeed();
        Constants.songMaxScore += eachRoundScoreMultiplier;
        return false;
    }

    IEnumerator GameOver()
    {
        gm.inputHandler.PlayLevelCompleteFX();
        songCompleted = isGameCompleted = gm.isSongCompletelyPlayed = true;
        SocialUtils.SendAnalytics(AnalyticEventType.af_level_achieved);
        audioPlayer.Run(audioPlayer.SongCompleted());
        CurrentState = MusicState.NONE;
        yield return Wait.Seconds(levelCompleteTime);
        gm.GameOver();
    }
}
