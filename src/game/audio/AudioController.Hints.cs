using System.Collections;

namespace Quillon;

public sealed partial class AudioController
{
    const float WaitBeforeStartTiles = 1, WaitBeforeHint = 0.5f;

    /// <summary>Explains each of the track's kinds of tile that is new to the player, then lays the start tiles.</summary>
    public IEnumerator PositionStartTiles()
    {
        yield return Wait.Until(() => gm.trackPlayer.isLoaded);

        // A song that had to be fetched first is heard only now.
        PlayAsMusic(audioSource.Clip);
        yield return Wait.Seconds(WaitBeforeStartTiles);

        // The kinds of tile are known only once the track is prepared, for which a slow server is waited.
        while (!gm.trackPlayer.trackManager.isInitialized || gm.isLoadingActive) yield return null;

        if (audioSource.Clip?.Name is { } playing) APIManager.instance.ReleaseAllBut(playing);

        var hud = GameHUDScreen.Instance!;
        yield return Hint(gm.trackPlayer.HasDoubleTap, () => Constants.IsDoubleTileThumbCompleted, hud.ShowDoubleTapTutorial);
        yield return Hint(gm.trackPlayer.HasLongTile, () => Constants.IsLongTileThumbCompleted, hud.ShowLongTutorial);
        yield return Hint(gm.trackPlayer.HasSwipeTile, () => Constants.IsSwipeTileTipCompleted, hud.ShowSwipeTutorial);

        if (Constants.IsTutorialCompleted) gm.tileGenerator.SetTutorialTiles();
        else hud.StartTutorialToolTips(gm.tileGenerator.SetTutorialTiles);
    }

    static IEnumerator Hint(bool occurs, Func<bool> isKnown, Action<bool> show)
    {
        if (Constants.IsTutorialCompleted && occurs && !isKnown())
        {
            yield return Wait.Seconds(WaitBeforeHint);
            show(true);
            // A card that cannot be made has no button to wait for.
            yield return Wait.Until(() => isKnown() || !GameHUDScreen.Instance!.ShowsHint);
        }
        show(false);
    }
}
