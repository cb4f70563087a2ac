using Lyr.Events;
using Lyr.GameEvents;
using Quillon;

namespace Lyr.UI;

/// <summary>
/// The base of every screen. When it wakes it wires all buttons, toggles and scroll views below it to its hooks;
/// buttons are told apart by the names of their nodes. It fills the room between the anchors of its node.
/// </summary>
/// <typeparam name="T">The screen ids of one scene or panel.</typeparam>
public class BaseScreenUI<T> : IMonoState, IBackKeyTarget where T : struct, Enum
{
    const int ClickBlockFrames = 2;

    public T screenID;
    public bool requireAnimations = true;
    public string title = "";
    public UIPair[] uIPairs = [];

    protected IScreenTransition? screenTransition;
    protected CanvasGroup canvasGroup = null!;

    int onClickCoolDownCounter;

    /// <summary>Puts the screen's contents below its node, for a screen with a <see cref="ScreenAttribute"/>.</summary>
    public virtual void Build() { }

    public override int GetStateID() => Convert.ToInt32(screenID);

    public override void DoBeforeEntering()
    {
        base.DoBeforeEntering();
        Open();
    }

    public override void DoBeforeLeaving()
    {
        if (screenTransition?.IsClosing() ?? true) base.DoBeforeLeaving();
        else IsAnimationOpen(false);
    }

    public virtual void SetScreenTransition(IScreenTransition? transition)
    {
        screenTransition = transition;
        transition?.OnInitialize(Node, requireAnimations);
    }

    public virtual void checkGoToSubPanelDirectly(int subPanel) { }

    public virtual void Init()
    {
        if (alwaysVisible) Node.Active = true;
    }

    public virtual void OnClick(Button button)
    {
        string name = button.Node.Name;
        Log.Print($"UIButton Clicked : [{name}]", LogFilter.UI);
        DisableInteractableTemporarily(ClickBlockFrames);
        if (Array.Find(uIPairs, pair => pair.buttonName == name) is { eventType: UIEventType.SwitchScreen } way)
            SwitchScreen(way.screenID);
        if (name == "Back")
        {
            Log.Print("Back pressed", LogFilter.UI);
            Utils.EventAsync(new BackKeyPressed());
        }
        RaiseButtonEvent(button);
    }

    public virtual void OnValueChange(Toggle toggle, bool isOn)
    {
        if (isOn) Log.Print($"UIToggle : [{toggle.Node.Name}, {isOn}]", LogFilter.UI);
        Utils.EventSync(new UIEvent(GetStateID(), toggle.Node.Name, toggle.Node.Position, isOn));
    }

    public virtual void OnScrollValueChanged(ScrollView scrollView) { }

    /// <summary>Closes the screen: that over which it was opened comes back. One with parts to close first overrides this.</summary>
    public virtual void OnBackKeyPressed()
    {
        // A popup that leads back may be read when the player has long gone on.
        if (canGoBack && ActiveAndEnabled) Utils.EventAsync(new MainScreenBackHacked());
    }

    void IBackKeyTarget.OnBackKeyPressed()
    {
        if (!NetworkUtils.IsBackBlocked && !TutorialManager.IsRunning) OnBackKeyPressed();
    }

    /// <summary>Asks for another screen, which comes in a later frame.</summary>
    public void SwitchScreen(int screenId) => Utils.EventSync(new UIScreenEvent(screenId));

    public void RaiseButtonEvent(Button button) =>
        Utils.EventSync(new UIEvent(GetStateID(), button.Node.Name, button.Node.Position));

    public Button? GetButton(string name, bool includeInactive = true) =>
        Node.AllInChildren<Button>(includeInactive).Find(button => button.Node.Name == name);

    public void DisableInteractableTemporarily(int frames)
    {
        // A click's reaction comes late, and a screen that was hidden meanwhile could never count the frames.
        if (!ActiveAndEnabled) return;
        SetInteractable(false);
        onClickCoolDownCounter = frames;
    }

    /// <summary>Shows or hides the one input blocker that all screens share.</summary>
    public void SetInteractable(bool interactable) => UIBlocker.Instance?.Node.Active = !interactable;

    public void Enable(bool shown) => Node.Active = shown;

    public int GetScreenID() => Convert.ToInt32(screenID);

    public CanvasGroup? GetCanvasGroup() => Node.Get<CanvasGroup>();

    public bool CanGoToPreviousScreen() => canGoBack;

    public int GetSiblingIndex() => Node.SiblingIndex;

    public void SetSiblingIndex(int index) => Node.SiblingIndex = index;

    public void IsAnimationOpen(bool open) => screenTransition?.IsOpen = open;

    public Node? AddChild(string name, Template? template, Node parent)
    {
        var child = template?.Make(parent);
        child?.Name = name;
        return child;
    }

    /// <summary>Makes <see cref="OnClick"/> the only reaction of buttons that may have others.</summary>
    public void ReassignListenersToButtons(params Button[] buttons)
    {
        foreach (var button in buttons)
        {
            button.OnClick.RemoveAll();
            UIUtil.AddButtonListener(button, React);
        }
    }

    public void ReassignListenersToToggles(params Toggle[] toggles)
    {
        foreach (var toggle in toggles)
        {
            toggle.OnValueChanged.RemoveAll();
            Wire(toggle);
        }
    }

    /// <summary>
    /// Leads the buttons, toggles and scroll views of a part to the screen's hooks. Call it once for each part that is made
    /// after the screen woke, such as a row that an answer brings.
    /// </summary>
    protected void Wire(Node part)
    {
        foreach (var button in part.AllInChildren<Button>())
            if (!button.ReactsItself()) UIUtil.AddButtonListener(button, React);
        foreach (var toggle in part.AllInChildren<Toggle>()) Wire(toggle);
        foreach (var view in part.AllInChildren<ScrollView>()) view.OnValueChanged.Add(_ => OnScrollValueChanged(view));
    }

    protected override void OnWake()
    {
        Wire(Node);
        canvasGroup = Node.GetOrAdd<CanvasGroup>();
        Node.Rect.SetOffsets(Vector2.Zero, Vector2.Zero);
    }

    protected override void OnEnabled() => Open();

    protected override void OnStep()
    {
        if (onClickCoolDownCounter > 0 && --onClickCoolDownCounter == 0) SetInteractable(true);
        if (requireAnimations) screenTransition?.Update(Node, canvasGroup);
    }

    /// <summary>A click's reaction comes late, and the back key may have closed the screen meanwhile.</summary>
    void React(Button button)
    {
        if (ActiveAndEnabled) OnClick(button);
    }

    void Wire(Toggle toggle) => toggle.OnValueChanged.Add(isOn => OnValueChange(toggle, isOn));

    void Open()
    {
        if (screenTransition?.IsOpening() ?? true) SetInteractable(true);
        else IsAnimationOpen(true);
    }
}
