using System.Collections;
using Quillon;

public sealed partial class GameHUDScreen
{
    /// <summary>The call-out of a perfect landing, and that of any other.</summary>
    Callout[] popUpEffectsObj = [];

    Callout streakMessage = null!, missMessage = null!, stageStrip = null!, readyMessage = null!, countDown = null!;
    UITextLocalize chapterName = null!;

    public void PopStreak(string text, int streakcount, bool streakena) =>
        (streakena ? streakMessage : missMessage).Show(text, streakcount);

    public void ShowLevelStrip(string chapName, bool isSongCompleted)
    {
        VFXController.OnStageChangeAction?.Invoke(isSongCompleted);
        stageStrip.Show(chapName, gm.trackPlayer.GetCurrentStageIndex() + 1);
    }

    public void ShowRoundStrip(int roundCount) => stageStrip.Show("ID_GAMEHUD_ROUND", roundCount);

    public void UpdateChapterName(string chapName, int chapInd)
    {
        // A catalogue song's one chapter is named like the song, whose title the text table has in every language.
        // An id that the table lacks leaves the plain name standing.
        var song = gm.trackPlayer.trackManager.songDetails;
        chapterName.Node.Get<Label>()!.Text = chapName;
        chapterName.UpdateKeyword(chapName == song?.songName ? LocalizationManager.TitleIdOf(song.songId) : chapName, true);
    }

    // The tile to start from scores nothing, so it earns no praise.
    void DisplayRangePopUp(BeatView tile, int strip, TimingType timing)
    {
        if (tile.beatNo == 0) return;
        foreach (var callout in popUpEffectsObj) callout.Hide();
        popUpEffectsObj[timing == TimingType.Perfect_plus ? 0 : 1].Show();
    }

    void ShowCountdown()
    {
        if (Constants.InGameCountDownRepeatValue < 1) return;
        Constants.InGameCountDownRepeatValue--;
        FocusTutorial(null, false, 0, ScoreMode.Null);
        Run(CountDown());
    }

    IEnumerator CountDown()
    {
        yield return Wait.Seconds(0.5f);
        readyMessage.Show("ID_GET_READY");
        yield return Wait.Seconds(0.5f);
        for (int count = 3; count > 0; count--)
        {
            countDown.Show(count);
            yield return Wait.Seconds(1);
        }
    }
}
