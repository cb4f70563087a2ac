using Lyr.GameEvents;
using Lyr.GameEvents.Save;
using Quillon;

namespace Lyr.UI;

/// <summary>
/// Explains some buttons of a screen, one after the other, each once on a device. Add it to the screen's node in <c>Build</c>:
/// <code>
/// Node.Add(new UIScreenTutorial
/// {
///     tutorialButtonsInfo = [new("", balls.Node, "ID_PRODUCTTYPE_BALL", "ID_TOUR_BALLS_TEXT")],
/// });
/// </code>
/// For tours that lead over several screens there are the tables of the <see cref="TutorialManager"/>.
/// </summary>
public sealed class UIScreenTutorial : Component
{
    const string playerPrefKeyPrefix = "Tuto_0_", WantedKey = "TipsAreWanted";

    /// <summary>Between what a screen opens and what the tutorials of the runner raise.</summary>
    const int PanelOrder = 90;

    public TutorialButtonInfo[] tutorialButtonsInfo = [];

    bool isTutorialStartedInCurrentSession;
    int currentActiveTutorialButtonIndex;
    Node? tutorialPanel;

    /// <summary>When an entry shows: as soon as it is its turn, or only as the first since the screen was made.</summary>
    public enum ShowType { InCurrentFlow, OnNextSceneLaunch }

    /// <summary>What ends an entry.</summary>
    public enum TapType { OnObject, AnywhereOnScreen, OnlyOKButton }

    /// <summary>False once the player has asked for no more tips.</summary>
    public static bool AreWanted
    {
        get
        {
            bool wanted = true;
            Utils.EventAsync(new GetSettingEvent(
                SettingsType.Tutorial, value => wanted = value is 1, defaultValue: Prefs.GetInt(WantedKey, 1)));
            return wanted;
        }
        set
        {
            // The setting is forgotten when the game ends, and the player does not want to say it again.
            Prefs.SetInt(WantedKey, value ? 1 : 0);
            Utils.EventAsync(new SetSettingEvent(SettingsType.Tutorial, value ? 1 : 0));
        }
    }

    protected override void OnStart() => startTutorial();

    protected override void OnEnabled()
    {
        if (!isTutorialStartedInCurrentSession) return;
        currentActiveTutorialButtonIndex = 0;
        startTutorial();
    }

    /// <summary>A press on what is explained ends the entry like any other, and does what it always does.</summary>
    protected override void OnStep()
    {
        if (tutorialPanel != null && Input.PointerReleased
            && tutorialButtonsInfo[currentActiveTutorialButtonIndex].tapType == TapType.AnywhereOnScreen) OnTap();
    }

    // A screen that is left takes its explanation along, and shows it again the next time.
    protected override void OnDisabled() => Clear();

    static string KeyOf(TutorialButtonInfo entry) => playerPrefKeyPrefix + entry.tutorialButton.Name + entry.playerPrefID;

    static bool IsDone(TutorialButtonInfo entry)
    {
        bool isDone = false;
        Utils.EventAsync(new SaveManagerEventBool(value => isDone = value, KeyOf(entry), false));
        return isDone;
    }

    void startTutorial()
    {
        currentActiveTutorialButtonIndex = checkAnyPendingTutorials();
        if (currentActiveTutorialButtonIndex < 0) return;
        isTutorialStartedInCurrentSession = true;
        if (tutorialButtonsInfo[currentActiveTutorialButtonIndex].m_NotifyOnTutorialReady is { } ask) ask(ResumeTutorial);
        else ResumeTutorial(true);
    }

    /// <summary>The place of the next entry to show, or −1.</summary>
    int checkAnyPendingTutorials()
    {
        for (int i = currentActiveTutorialButtonIndex; i < tutorialButtonsInfo.Length; i++)
        {
            var entry = tutorialButtonsInfo[i];
            if (AreWanted && !IsDone(entry))
                return entry.showType == ShowType.OnNextSceneLaunch && isTutorialStartedInCurrentSession ? -1 : i;
            entry.OnTutorialCompleted();
        }
        return -1;
    }

    /// <summary>The screen is ready for the entry, or has no use for it at this visit.</summary>
    void ResumeTutorial(bool resumeTutorial)
    {
        // The player may have left meanwhile.
        if (!ActiveAndEnabled || tutorialPanel != null) return;
        if (!resumeTutorial)
        {
            endTutorial(isTutorialCompleted: false);
            return;
        }
        CancelCalls(setUpTutorial);
        After(tutorialButtonsInfo[currentActiveTutorialButtonIndex].delay, setUpTutorial);
    }

    void setUpTutorial()
    {
        var entry = tutorialButtonsInfo[currentActiveTutorialButtonIndex];

        // A button that is not there or locked is explained another time.
        if (!entry.tutorialButton.ActiveInHierarchy || entry.tutorialButton.Get<Button>() is { IsUsable: false }) return;
        Afterimage.Show();
        tutorialPanel = Node.AddChild("TutorialPanel").Stretch();
        tutorialPanel.Add(new Canvas { OverridesOrder = true, Order = PanelOrder });
        tutorialPanel.Scrim().Color = Color.Hex(0x04020B, 0.86f);
        entry.tutorialButton.GetOrAdd<TutorialTarget>().SetLayer(PanelOrder + 1);

        var front = tutorialPanel.AddChild("Front").Stretch();
        front.Add(new Canvas { OverridesOrder = true, Order = PanelOrder + 2 });
        tutorialPanel.Add(UIScreenTutorialMessageBox.Build(front, entry, OnClick));
        if (entry.tapType == TapType.OnObject) entry.tutorialButton.Get<Button>()?.OnClick.Add(OnTap);
    }

    void OnTap()
    {
        tutorialButtonsInfo[currentActiveTutorialButtonIndex].m_OnClick?.Invoke();
        OnClick();
    }

    void OnClick()
    {
        // What the tap has done may have led to another screen.
        if (tutorialPanel != null) endTutorial(isTutorialCompleted: true);
    }

    /// <param name="isTutorialCompleted">The entry was shown, and does not come again.</param>
    void endTutorial(bool isTutorialCompleted)
    {
        var entry = tutorialButtonsInfo[currentActiveTutorialButtonIndex];
        if (isTutorialCompleted)
        {
            Utils.EventAsync(new SaveManagerEventBool(KeyOf(entry), true));
            Afterimage.Show();
        }
        Clear();
        entry.OnTutorialCompleted();
        currentActiveTutorialButtonIndex++;
        startTutorial();
    }

    void Clear()
    {
        if (tutorialPanel == null) return;
        var target = tutorialButtonsInfo[currentActiveTutorialButtonIndex].tutorialButton;
        if (target != null)
        {
            target.Get<TutorialTarget>()?.SetLayer(0);
            target.Get<Button>()?.OnClick.Remove(OnTap);
        }
        tutorialPanel.Destroy();
        tutorialPanel = null;
    }

    /// <summary>A button to explain.</summary>
    /// <param name="playerPrefID">Tells apart what is done for buttons of the same name.</param>
    /// <param name="tutorialButton">The button's node, below the screen's.</param>
    /// <param name="title">An id of the text table.</param>
    /// <param name="highlightMessage">An id of the text table.</param>
    /// <param name="tapType">What ends the entry.</param>
    /// <param name="showType">When it shows.</param>
    /// <param name="delay">Seconds that the screen is seen before.</param>
    public sealed record TutorialButtonInfo(string playerPrefID, Node tutorialButton, string title, string highlightMessage,
        TapType tapType = TapType.OnObject, ShowType showType = ShowType.InCurrentFlow, float delay = 0.4f)
    {
        /// <summary>The button is only there to be explained, and goes when the entry is over.</summary>
        public bool hasToBeDisabledOnTutorialCompleted;

        /// <summary>What the tap does besides, except that on an OK button.</summary>
        public Action? m_OnClick;

        /// <summary>Asked before the entry shows.</summary>
        public TutorialReadyEvent? m_NotifyOnTutorialReady;

        /// <summary>Has to answer as soon as the entry can show, or with false that it is not to come at this visit.</summary>
        public delegate void TutorialReadyEvent(Action<bool> resumeTutorial);

        public void OnTutorialCompleted()
        {
            if (hasToBeDisabledOnTutorialCompleted) tutorialButton.OrNull()?.Active = false;
        }
    }
}
