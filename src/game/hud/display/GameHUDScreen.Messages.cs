using System.Collections;
using Lyr;
using Quillon;
using Quillon.AppEvents;

public sealed partial class GameHUDScreen
{
    /// <summary>The call-out of a perfect landing, and that of any other.</summary>
    Callout[] popUpEffectsObj = [];

    Callout streakMessage = null!, missMessage = null!, stageStrip = null!;
    Callout readyMessage = null!, countDown = null!, roundMessage = null!;
    Pill chapter = null!;
    int perfectsInARow;

    public void PopStreak(string text, int streakcount, bool streakena) =>
        (streakena ? streakMessage : missMessage).Show(text, streakcount);

    public void ShowLevelStrip(string chapName, bool isSongCompleted)
    {
        VFXController.OnStageChangeAction?.Invoke(isSongCompleted);
        stageStrip.Show(chapName, gm.trackPlayer.GetCurrentStageIndex() + 1);
    }

    public void ShowRoundStrip(int roundCount) => roundMessage.Show("ID_GAMEHUD_ROUND", roundCount);

    public void UpdateChapterName(string chapName, int chapInd)
    {
        chapter.Node.Active = chapName != "";
        chapter.Label.Node.Get<UITextLocalize>()!.Show(chapName);
    }

    // The tile to start from scores nothing, so it earns no praise.
    void DisplayRangePopUp(BeatView tile, int strip, TimingType timing)
    {
        if (tile.beatNo == 0) return;
        foreach (var callout in popUpEffectsObj) callout.Hide();
        bool isPerfect = timing == TimingType.Perfect_plus;

        // A miss has ended the streak, and the row with it.
        perfectsInARow = isPerfect ? Math.Min(perfectsInARow, gm.inputHandler.streakCount - 1) + 1 : 0;
        popUpEffectsObj[0].Size = SizeOfPraise(perfectsInARow);
        popUpEffectsObj[isPerfect ? 0 : 1].Show();
    }

    /// <summary>It grows a little with every tenth in a row, and the tenth itself is news.</summary>
    static float SizeOfPraise(int inARow) => inARow > 0 && inARow % 10 == 0 ? 1.5f : 1 + 0.06f * Math.Min(inARow / 10, 4);

    void ShowCountdown()
    {
        if (Constants.InGameCountDownRepeatValue < 1) return;
        Constants.InGameCountDownRepeatValue--;
        Run(CountDown());
    }

    /// <summary>"Get ready", then 3, 2, 1 to the song that plays on, and the run can begin.</summary>
    internal IEnumerator CountDown()
    {
        FocusTutorial(perfect, true, 1, ScoreMode.Null);
        readyMessage.Show("ID_GET_READY");
        yield return Wait.Seconds(UntilStrongBeat());
        for (int count = 3; count > 0; count--)
        {
            countDown.Show(count);
            Utils.EventAsync(new CountedEvent());
            yield return Wait.Seconds(UntilStrongBeat());
        }
        gm.tileGenerator.starter.StartGameNow();
    }

    /// <summary>Every second beat is strong, so they are about a second apart. Half of one is the least to wait.</summary>
    static float UntilStrongBeat()
    {
        AudioSource music = null!;
        Utils.EventAsync(new GetMusicSourceEvent(source => music = source));
        const float least = 0.5f;
        var track = gm.trackPlayer.trackManager;
        float gap = track.TimeOf(2);
        return least + gap - music.Since(gap, ahead: least - track.songStartPos);
    }
}
