using Lyr.GameEvents;

namespace Lyr;

/// <summary>States known by number, one of them current, and a history to which a back request returns.</summary>
public abstract class StateMachine
{
    protected IState? currentState;
    protected List<IState>? states;
    protected readonly List<IState> previousStates = [];

    public IState? CurrentState => currentState;

    /// <summary>The current state's number, or −1.</summary>
    public int CurrentStateID => currentState?.GetStateID() ?? -1;

    public virtual void Initialize()
    {
        states = [];
        previousStates.Clear();
    }

    /// <summary>Adds and initialises the state; the first one becomes current.</summary>
    public virtual void AddState(IState? state)
    {
        if (states is null) return;
        if (state is null)
        {
            Log.Error("Trying to add NULL state");
            return;
        }
        if (!states.Contains(state))
        {
            state.Initialize();
            states.Add(state);
        }
        if (states.Count == 1) ChangeState(state);
    }

    public IState? GetState(int id) => states?.Find(state => state.GetStateID() == id);

    /// <summary>
    /// Returns to the state that the history names last, if the current one allows it. Both leave the history, so that
    /// repeated requests lead ever further back.
    /// </summary>
    public virtual void GoToPreviousState()
    {
        if (currentState is not { CanGoBack: true } left) return;
        if (previousStates.FindLast(state => state != left) is not { } last) return;
        ChangeState(last.GetStateID());
        previousStates.RemoveAll(state => state == left || state == last);
    }

    public virtual void ChangeState(IState? state)
    {
        if (state is null || state == currentState)
        {
            Log.Error(state is null ? "Changing State to null State is not allowed" : "trying to switch to same state");
            return;
        }
        if (currentState is { } left)
        {
            left.DoBeforeLeaving();
            AddToPreviousStates(left);
        }
        currentState = state;
        Utils.EventSync(new UIManagerScreenChanged(state.GetStateID()));
        state.DoBeforeEntering();
    }

    public virtual void ChangeState(int id) => ChangeState(GetState(id));

    public virtual void Update() => currentState?.UpdateState();

    public virtual void Release()
    {
        states?.ForEach(state => state.Release());
        states?.Clear();
        currentState = null;
    }

    /// <summary>Makes the state the history's last entry; if it is in there already, what came after it is forgotten.</summary>
    protected void AddToPreviousStates(IState state)
    {
        if (!state.AddToPreviousStack) return;
        int known = previousStates.IndexOf(state);
        if (known < 0) previousStates.Add(state);
        else previousStates.RemoveRange(known + 1, previousStates.Count - known - 1);
    }
}
