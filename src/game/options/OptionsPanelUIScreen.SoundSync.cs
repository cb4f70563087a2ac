using System.Collections;
using Lyr;
using Quillon;
using Quillon.AppEvents;

// By how much the sound is late: a bar sweeps along a line and ticks, and the player puts the marker where it ticks.
public sealed partial class OptionsPanelUIScreen
{
    /// <summary>The part of a sweep, and so of a second, after which the tick leaves the game.</summary>
    const float playSoundAt = 0.1f;

    /// <summary>Seconds that the tick is handed over ahead of its time, since a sound cannot begin at once.</summary>
    const float SoundLead = 0.06f;

    const int LeastDelay = -100, diffVal = 10;

    const float timetodisplaytxt = 1.8f;

    /// <summary>A button that is held moves the marker on, first after this time and then this often.</summary>
    const float HoldDelay = 0.4f, HoldPeriod = 0.07f;

    SyncAudioUI sync = null!;

    /// <summary>The marker's value in milliseconds.</summary>
    int syncVal;

    float timer, heldFor;
    bool isPlayedInCurrentLoop;
    Routine? audioSyncIndicator, audioSyncCompleteProcess;
    int audioSyncFlowPageIndex;

    /// <summary>In a tutorial the page can only be left by its end.</summary>
    bool audiosyncScreenEntered;

    /// <summary>The tutorial's first page, on which the back key asks whether to leave the game.</summary>
    bool audiosyncfirstScreen;

    bool isTheGameComingFromTutorialScreen, isTheGameComingFromMainMenuScreen;

    /// <summary>Opens the page from a tutorial.</summary>
    public void EnableBluetoothSync()
    {
        Node.Active = true;
        isTheGameComingFromTutorialScreen = true;
        Open(OptionScreenType.SYNCAUDIO);
    }

    public void ClickedToChangeNote() => ShowSyncPage(audioSyncFlowPageIndex + 1);

    public void ResetSyncValue() => ModifySyncLine(0);

    void OnSyncClick(string button)
    {
        switch (button)
        {
            case "LetsSyncButton": StartSync(); break;
            case "Button_TaptoContinue": ClickedToChangeNote(); break;
            case "Button_Up": ModifySyncLine(syncVal - diffVal); break;
            case "Button_Down": ModifySyncLine(syncVal + diffVal); break;
            case "Button_Reset": ResetSyncValue(); break;
            case "Button_Done": SaveSync(); break;
        }
    }

    void BeginSync()
    {
        audiosyncScreenEntered = audiosyncfirstScreen = isTheGameComingFromTutorialScreen;
        if (isTheGameComingFromMainMenuScreen)
            Constants.mainmenuScreenAudioSyncPanel = Constants.tutorialScreenOptionsPanel = false;
        Shell?.Dontcheckaudioconfiguration = true;
        Shell?.PauseAudio();

        ShowSyncPart(sync.letsSyncPanel);
        sync.blueToothInfo.Active = Constants.IsBluetoothHeadsetConnected;
        ModifySyncLine((int)MathF.Round(1000 * Constants.HeadSetDelayInSec));
        syncBack.Node.Active = !audiosyncScreenEntered;
    }

    void StartSync()
    {
        audiosyncfirstScreen = false;
        ShowSyncPart(sync.syncPanel);
        ShowSyncPage(0);
        sync.tapToContinueButton.Node.Active = false;
        After(timetodisplaytxt, () => sync.tapToContinueButton.Node.Active = audioSyncFlowPageIndex < SyncAudioUI.Sentences.Length - 1);
        audioSyncIndicator?.Stop();
        audioSyncIndicator = Run(Sweep());
    }

    void ShowSyncPage(int page)
    {
        if (page >= SyncAudioUI.Sentences.Length) return;
        audioSyncFlowPageIndex = page;
        bool moves = page == SyncAudioUI.Sentences.Length - 1;
        sync.syncAudioTopText.Show(SyncAudioUI.Sentences[page]);
        sync.barcenter.Active = page > 0;
        foreach (var part in (Node[])[sync.lineMark, sync.delaylineinfo, sync.syncAudioTopGreenText.Node, sync.upBtn.Node,
            sync.downBtn.Node, sync.reset.Node, sync.done.Node]) part.Active = moves;
        sync.tapToContinueButton.Node.Active = !moves;
    }

    IEnumerator Sweep()
    {
        for (timer = 0; ;)
        {
            float before = timer;
            timer = (timer + Time.Delta) % 1;
            if (timer < before) isPlayedInCurrentLoop = false;
            sync.syncLine.LocalPosition = Vector3.Lerp(sync.start.LocalPosition, sync.end.LocalPosition, timer);
            if (!isPlayedInCurrentLoop && timer > playSoundAt - SoundLead)
            {
                isPlayedInCurrentLoop = true;
                Utils.EventAsync(new SettingSyncAudioPlayEvent { Delay = Math.Max(0, playSoundAt - timer) });
            }

            // Where the marker stands the tick should be heard now, so that a wrong delay is both heard and seen.
            float due = Fraction(syncVal);
            if (due > (timer < before ? -1 : before) && due <= timer) Flash();
            MoveWhileHeld();
            yield return null;
        }
    }

    void MoveWhileHeld()
    {
        int step = sync.upBtn.IsPressed ? -diffVal : sync.downBtn.IsPressed ? diffVal : 0;
        heldFor = step == 0 ? 0 : heldFor + Time.Delta;
        if (heldFor < HoldDelay) return;
        heldFor -= HoldPeriod;
        ModifySyncLine(syncVal + step);
    }

    void Flash()
    {
        sync.markGround.Color = Palette.Gold;
        sync.markGround.TintTo(Palette.Mint, 0.3f);
        sync.lineMark.LocalScale = new Vector3(1.25f, 1.08f, 1);
        sync.lineMark.ScaleTo(1, 0.3f);
    }

    /// <summary>Where on the line a delay stands.</summary>
    float Fraction(int delay) => Maths.Clamp01((float)(delay - LeastDelay) / (sync.totalMSec - LeastDelay));

    void ModifySyncLine(int delay)
    {
        syncVal = Math.Clamp(delay, LeastDelay, sync.totalMSec);
        sync.lineMark.LocalPosition = Vector3.Lerp(sync.start.LocalPosition, sync.end.LocalPosition, Fraction(syncVal));
        sync.syncSecond.Text = $"{syncVal} ms";
    }

    void SaveSync()
    {
        Constants.HeadSetDelayInSec = syncVal / 1000f;
        audioSyncIndicator?.Stop();
        if (audioSyncCompleteProcess is null or { IsDone: true }) audioSyncCompleteProcess = Run(Complete());
    }

    IEnumerator Complete()
    {
        ShowSyncPart(sync.syncCompletedPanel);
        (sync.syncCompletedPanelHeadSetIcon.Active, sync.syncCompletedPanelTickIcon.Active) = (true, false);
        yield return Wait.RealSeconds(0.5f);
        (sync.syncCompletedPanelHeadSetIcon.Active, sync.syncCompletedPanelTickIcon.Active) = (false, true);
        sync.syncCompletedPanelTickIcon.LocalScale = new Vector3(0.7f);
        sync.syncCompletedPanelTickIcon.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
        yield return Wait.RealSeconds(1.5f);
        audiosyncScreenEntered = false;
        if (!isTheGameComingFromTutorialScreen)
        {
            Close(OptionScreenType.SYNCAUDIO);
            yield break;
        }
        Constants.tutorialScreenOptionsPanel = false;
        SwitchScreen((int)MainMenuScreenType.Tutorial);
    }

    /// <summary>However the page is left, the lobby's music comes back.</summary>
    void EndSync()
    {
        audioSyncIndicator?.Stop();
        audioSyncCompleteProcess?.Stop();
        audiosyncScreenEntered = audiosyncfirstScreen = false;
        isTheGameComingFromTutorialScreen = isTheGameComingFromMainMenuScreen = false;
        if (Shell is not { } shell) return;
        shell.Dontcheckaudioconfiguration = false;
        if (shell.isDeviceChangedStatus) shell.ReloadAudioClip();
        else shell.ResumeAudio();
        shell.isDeviceChangedStatus = false;
    }

    void OnBackWhileCalibrating()
    {
        if (audiosyncfirstScreen) AskToQuit();
    }

    void ShowSyncPart(Node part)
    {
        foreach (var each in (Node[])[sync.letsSyncPanel, sync.syncPanel, sync.syncCompletedPanel]) each.Active = each == part;
    }
}
