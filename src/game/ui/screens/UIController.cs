using Lyr.Events;
using Lyr.GameEvents;
using Lyr.UI;

namespace Lyr;

/// <summary>
/// Makes the screens below a scene's interface root the states of one machine, and serves screen and popup requests.
/// </summary>
public abstract class UIController : IController
{
    /// <summary>The input blocker that all scenes share.</summary>
    protected static UIBlocker? blocker;

    protected UIStateMachine? uiManager;
    protected bool isBlockedRequired = true;

    /// <summary>A screen that is left fades over the next one, in place of motions of their own.</summary>
    protected bool doScreensFade = true;

    DynamicScreenData[] dynamicScreenData = [];
    Node? rootUIObject;

    public virtual void Initialize() { }

    public virtual void RegisterListener() => Listen(on: true);

    public virtual void UnRegisterListener() => Listen(on: false);

    public virtual void Update() => uiManager?.Update();

    public virtual void Release() { }

    public bool HasScreen(int screenId) =>
        uiManager?.GetState(screenId) is not null || Array.Exists(dynamicScreenData, data => data.screenId == screenId);

    public void GoToScreen(int screenId)
    {
        if (uiManager is null) return;
        if (uiManager.GetState(screenId) is null && Array.Find(dynamicScreenData, data => data.screenId == screenId) is { } entry)
            uiManager.AddState(entry.template.Make(rootUIObject).Get<IMonoState>());
        if (uiManager.GetState(screenId) is null) Log.Warning($"This scene has no screen {screenId}: no class has it in a [Screen].");
        uiManager.ChangeState(screenId);
    }

    /// <summary>As if the player had left the present screen and come back.</summary>
    public void OpenAnew()
    {
        if (uiManager?.CurrentState is not IMonoState screen) return;
        screen.Node.Active = false;
        screen.Node.Active = true;
    }

    /// <summary>Keeps all presses from the screens for some seconds of real time.</summary>
    public virtual void EnableBlocker(float seconds)
    {
        if (seconds > 0 && blocker != null) blocker.TurnOn(seconds);
    }

    protected abstract void OnEvent(UIEvent message);

    /// <summary>The first screen found is entered and hidden again at once, so it must not be the scene's start screen.</summary>
    protected virtual void PrepareScreens(Node root)
    {
        uiManager = new UIStateMachine();
        uiManager.SetPopUp(new UIPopUp());
        UIPopupPanel.Rehearse();
        var screens = root.AllInChildren<IMonoState>();
        uiManager.Initialize();
        screens.ForEach(uiManager.AddState);

        dynamicScreenData = root.Get<DynamicScreenContainer>()?.dynamicScreens ?? [];
        if (blocker == null && isBlockedRequired)
            blocker = UIBlocker.Instance ?? Content.Load<Template>(UIBlocker.TemplatePath)?.Make().Get<UIBlocker>();
    }

    protected virtual void OnScreenEvent(UIScreenEvent message)
    {
        // Who presses twice asks twice.
        if (uiManager?.CurrentStateID == message.screenID) return;
        if (message.operationType == GameConsts.UIScreenEventType.Switch) GoToScreen(message.screenID);
        else Log.Error($"{message.operationType} : not handled");
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<UIEvent>(OnEvent, on);
        Utils.EM.Listen<UIScreenEvent>(OnScreenEvent, on);
        Utils.EM.Listen<UIPrefabLoadedEvent>(OnUIObjctLoadedListener, on);
        Utils.EM.Listen<UIPopUPEvent>(OnPopUpListener, on);
    }

    void OnUIObjctLoadedListener(UIPrefabLoadedEvent message)
    {
        if (message.uiGameObject == null) return;
        rootUIObject = message.uiGameObject;
        PrepareScreens(rootUIObject);
        GoToScreen(message.intialScreenID);

        // The first one has shown nothing that could.
        if (doScreensFade) uiManager!.Fades = screen => screen != message.intialScreenID;
    }

    void OnPopUpListener(UIPopUPEvent message) => uiManager?.popUp?.ShowPopUp(message);
}
