namespace Lyr;

/// <summary>One step: what it does while it is shown, and what ends it.</summary>
public sealed class TutorialState
{
    public string stateId = "";

    /// <summary>The step that follows; none ends the tutorial.</summary>
    public string exitStateId = "";

    public List<BaseAction> actions = [];
    public List<EndActionListener> listeners = [];

    /// <summary>Whether the player can end the step right now: what is to be pressed is there and can be pressed.</summary>
    internal bool CanBeEnded => listeners.Exists(listener => listener.CanComplete);

    internal bool ShowsTint => actions.Exists(action => action.showTint);

    public void OnEnter()
    {
        foreach (var action in actions) action.OnEnter();
        foreach (var listener in listeners) listener.OnEnter();
    }

    /// <summary>Ends the step through the first listener that has completed.</summary>
    public void Update()
    {
        foreach (var action in actions) action.Update();
        foreach (var listener in listeners)
        {
            if (!listener.IsCompleted)
            {
                listener.Update();
                continue;
            }
            if (listener.overrideStateId.HasValue()) exitStateId = listener.overrideStateId;
            OnExit(forced: false);
            return;
        }
    }

    /// <param name="forced">No step follows.</param>
    public void OnExit(bool forced)
    {
        foreach (var action in actions) action.OnExit();
        foreach (var listener in listeners) listener.OnExit();
        if (!forced) TutorialManager.Instance.CompleteState(stateId, exitStateId);
    }
}
