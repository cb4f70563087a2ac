namespace Quillon;

public sealed partial class TrackPlayer
{
    /// <summary>A hit completes a hint if it lies within so many seconds of the tile that the hint was about.</summary>
    const float HintTolerance = 0.05f;

    /// <summary>The kind of tile whose hint is showing.</summary>
    ScoreMode tutorialTileType = ScoreMode.Null;

    bool IsSingleTileThumbCompleted;

    /// <summary>Called at every hit.</summary>
    public void ResetTileMissCount(float beatNo)
    {
        Hud?.ResetToolTip();
        CompleteHint(trackManager.TimeOf(beatNo));
        tutorialTileType = ScoreMode.Null;
        trackMode = Constants.enableCheatMode ? TrackMode.Forgive : TrackMode.ExpertPay;
    }

    // A player beyond the first level needs no hints, also on a device that has never shown them.
    void ReadHintFlags()
    {
        if (UserStates.Read<UserProfileState>().userVenue > 1)
            Constants.IsSingleTileThumbCompleted =
                Constants.IsDoubleTileThumbCompleted = Constants.IsLongTileThumbCompleted = true;
        IsSingleTileThumbCompleted = Constants.IsSingleTileThumbCompleted;
    }

    void CheckFirstHint()
    {
        if (IsSingleTileThumbCompleted || tutorialTileType != ScoreMode.Null || state != MusicState.PLAY) return;
        if (Hud is not { } hud || hud.IsToolTipActive()) return;
        if (timer < trackManager.firstSingleTileTime - Constants.TotalToolTipTimerDuration) return;
        tutorialTileType = ScoreMode.SingleTap;
        hud.StartGameStartToolTip(false);
    }

    void CompleteHint(float time)
    {
        switch (tutorialTileType)
        {
            case ScoreMode.SingleTap when Math.Abs(time - trackManager.firstSingleTileTime) < HintTolerance:
                Constants.IsSingleTileThumbCompleted = IsSingleTileThumbCompleted = true;
                break;
            case ScoreMode.DoubleTap when Math.Abs(time - trackManager.firstDoubleTileTime) < HintTolerance:
                Constants.IsDoubleTileThumbCompleted = true;
                break;
            case ScoreMode.LongTile:
                Constants.IsLongTileThumbCompleted = true;
                break;
            case ScoreMode.SINGLE_SWIPE:
                Constants.IsSwipeTileTipCompleted = true;
                break;
            case ScoreMode.LONG_SWIPE:
                Constants.IsSwipeLongTileTipCompleted = true;
                break;
        }
    }
}
