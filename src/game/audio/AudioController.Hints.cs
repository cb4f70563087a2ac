using System.Collections;
using Quillon.AppEvents;

namespace Quillon;

public sealed partial class AudioController
{
    /// <summary>Seconds before the start tiles. In the last of them the menu's music dies away, unless it is the run's own song.</summary>
    const float WaitBeforeSilence = 0.7f, WaitBeforeStartTiles = 0.3f;

    const float WaitBeforeHint = 0.5f;

    /// <summary>Explains each of the track's kinds of tile that is new to the player, then lays the start tiles.</summary>
    public IEnumerator PositionStartTiles()
    {
        yield return Wait.Until(() => gm.trackPlayer.isLoaded);
        yield return Wait.Seconds(WaitBeforeSilence);

        // The kinds of tile are known only once the track is prepared, for which a slow server is waited.
        while (!gm.trackPlayer.trackManager.isInitialized || gm.isLoadingActive) yield return null;

        Utils.EventAsync(new GetMusicSourceEvent(music =>
        {
            if (music.Clip?.Name != audioSource.Clip?.Name) music.Stop();
        }));
        yield return Wait.Seconds(WaitBeforeStartTiles);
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
