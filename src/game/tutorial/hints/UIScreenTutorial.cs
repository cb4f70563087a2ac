using Lyr.GameEvents;
using Lyr.GameEvents.Save;

namespace Lyr.UI;

/// <summary>
/// Explains some buttons of a screen, one after the other, each once on a device. Add it to the screen's node in <c>Build</c>:
/// <code>
/// Node.Add(new UIScreenTutorial
/// {
///     tutorialButtonsInfo = [new("", balls.Node, "ID_TOUR_BALL", "ID_TOUR_BALL_TEXT")],
/// });
/// </code>
/// For tours that lead over several screens there are the tables of the <see cref="TutorialManager"/>.
/// </summary>
public sealed class UIScreenTutorial : Component
{
    const string playerPrefKeyPrefix = "Tuto_0_", SwitchName = "DisableTutorial", OkName = "OK_Tutorial",
        WantedKey = "TipsAreWanted";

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

    // A screen that is left takes its explanation along, and shows it again the next time.
    protected override void OnDisabled() => Clear();

    protected override void OnEnabled()
    {
        if (isTutorialStartedInCurrentSession) startTutorial();
    }

    static string KeyOf(TutorialButtonInfo entry) => playerPrefKeyPrefix + entry.tutorialButton.Name + entry.playerPrefID;

    static bool IsDone(TutorialButtonInfo entry)
    {
        bool isDone = false;
        Utils.EventAsync(new SaveManagerEventBool(value => isDone = value, KeyOf(entry), false));
        return isDone;
    }

    void startTutorial()
    {
        currentActiveTutorialButtonIndex = AreWanted ? checkAnyPendingTutorials() : -1;
        if (currentActiveTutorialButtonIndex < 0) return;
        isTutorialStartedInCurrentSession = true;
        var entry = tutorialButtonsInfo[currentActiveTutorialButtonIndex];
        After(entry.delay, () =>
        {
            if (ActiveAndEnabled && tutorialPanel == null) setUpTutorial(entry);
        });
    }

    int checkAnyPendingTutorials()
    {
        int next = Array.FindIndex(tutorialButtonsInfo, entry => !IsDone(entry));
        bool hasToWait = next >= 0 && isTutorialStartedInCurrentSession
            && tutorialButtonsInfo[next].showType == ShowType.OnNextSceneLaunch;
        return hasToWait ? -1 : next;
    }

    void setUpTutorial(TutorialButtonInfo entry)
    {
        // A button that is not there or locked is explained another time.
        if (!entry.tutorialButton.ActiveInHierarchy || entry.tutorialButton.Get<Button>() is { IsUsable: false }) return;
        tutorialPanel = Node.AddChild("TutorialPanel").Stretch();
        tutorialPanel.Add(new Canvas { OverridesOrder = true, Order = PanelOrder });
        var dark = tutorialPanel.Box("Dark", Color.Hex(0x04020B, 0.86f), 0);
        dark.CatchesPointer = dark.FillsWindow = true;
        entry.tutorialButton.GetOrAdd<TutorialTarget>().SetLayer(PanelOrder + 1);

        var front = tutorialPanel.AddChild("Front").Stretch();
        front.Add(new Canvas { OverridesOrder = true, Order = PanelOrder + 2 });
        var speech = front.Speech("Message", entry.title, entry.highlightMessage);
        AddFoot(speech.Node, entry);
        speech.PointAt(entry.tutorialButton);
        if (entry.tapType == TapType.AnywhereOnScreen)
        {
            var anywhere = front.AddChild("Anywhere").Stretch();
            anywhere.MoveToBack();
            anywhere.Pressable().OnClick.Add(End);
        }
        if (entry.tapType != TapType.OnObject) return;
        entry.tutorialButton.Get<Button>()?.OnClick.Add(End);
        var box = entry.tutorialButton.ScreenBox();
        front.Hand("Hand").Node.Rect.AnchoredPosition = front.FromScreen(new(box.Right, box.Bottom)) + new Vector2(-50, 60);
    }

    void AddFoot(Node box, TutorialButtonInfo entry)
    {
        box.Get<ColumnLayout>()!.Spacing = 14;
        if (entry.tapType == TapType.OnlyOKButton)
            box.PrimaryButton(OkName, "ID_HINT_GOTIT", textSize: 44).Sized(360, 116).OnClick.Add(End);
        var line = box.Row("Foot", 20).Node.Prefer(height: 100);
        line.Words("Words", "ID_TOUR_NOMORE", TextStyle.Small);
        var noMore = line.Switch(SwitchName).Sized(144, 80);
        noMore.OnValueChanged.Add(isOn =>
        {
            AreWanted = !isOn;
            if (isOn) End();
        });
    }

    /// <summary>The entry counts as done, and the next may come.</summary>
    void End()
    {
        if (tutorialPanel == null) return;
        var entry = tutorialButtonsInfo[currentActiveTutorialButtonIndex];
        Utils.EventAsync(new SaveManagerEventBool(KeyOf(entry), true));
        Clear();
        startTutorial();
    }

    void Clear()
    {
        if (tutorialPanel == null) return;
        var target = tutorialButtonsInfo[currentActiveTutorialButtonIndex].tutorialButton;
        if (target != null)
        {
            target.Get<TutorialTarget>()?.SetLayer(0);
            target.Get<Button>()?.OnClick.Remove(End);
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
        TapType tapType = TapType.OnObject, ShowType showType = ShowType.InCurrentFlow, float delay = 0.4f);
}
