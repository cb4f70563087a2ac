using Lyr.GameEvents;

namespace Lyr;

/// <summary>States known by number, one of them current, and those over which it was opened.</summary>
public abstract class StateMachine
{
    protected IState? currentState;
    protected List<IState>? states;

    /// <summary>
    /// The states below the current one, each opened over the one before it. Turning to one of them closes all above it: two
    /// that lead to each other, such as store and options, would else never let the player out.
    /// </summary>
    protected readonly List<IState> previousStates = [];

    public IState? CurrentState => currentState;

    /// <summary>The current state's number, or −1.</summary>
    public int CurrentStateID => currentState?.GetStateID() ?? -1;

    /// <summary>The current state has not been opened anew: the player has closed what lay over it.</summary>
    public bool HasComeBack { get; private set; }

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

    /// <summary>Closes the current state, if it allows that and lies over another.</summary>
    public virtual void GoToPreviousState()
    {
        if (currentState is { CanGoBack: true } && previousStates is [.., var below]) Turn(below, isBack: true);
    }

    public void ChangeState(IState? state) => Turn(state, isBack: false);

    public virtual void ChangeState(int id) => ChangeState(GetState(id));

    public virtual void Update() => currentState?.UpdateState();

    public virtual void Release()
    {
        states?.ForEach(state => state.Release());
        states?.Clear();
        currentState = null;
    }

    /// <param name="state">Becomes current.</param>
    /// <param name="isBack">The player leaves the current state for the one below it.</param>
    protected virtual void Turn(IState? state, bool isBack)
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
        HasComeBack = isBack;
        int known = previousStates.IndexOf(state);
        if (known >= 0) previousStates.RemoveRange(known, previousStates.Count - known);
        currentState = state;
        Utils.EventSync(new UIManagerScreenChanged(state.GetStateID()));
        state.DoBeforeEntering();
    }

    protected void AddToPreviousStates(IState state)
    {
        if (state.AddToPreviousStack) previousStates.Add(state);
    }
}
