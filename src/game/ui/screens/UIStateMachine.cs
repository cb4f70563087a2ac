using Lyr.GameEvents;
using Quillon;

namespace Lyr.UI;

/// <summary>The screens of one scene, and the only memory of how the player has come to the current one.</summary>
public class UIStateMachine : StateMachine
{
    Action<int>? screenChangeAction;

    public IPopUP? popUp { get; private set; }

    /// <summary>Whether a screen that is left stays to be seen for a moment, and fades over the next one.</summary>
    public Predicate<int> Fades { get; set; } = _ => false;

    /// <summary>The current screen, then those below it, as they come up when each is closed.</summary>
    public IEnumerable<IState> OpenScreens => previousStates.Append(currentState).OfType<IState>().Reverse();

    public override void Initialize()
    {
        base.Initialize();
        Utils.EM.AddListener<MainScreenBackHacked>(OnBackRequest);
    }

    public virtual void SetPopUp(IPopUP popUp) => this.popUp = popUp;

    public void SetScreenChangedCallback(Action<int>? callback) => screenChangeAction = callback;

    /// <summary>Adds the screen and hides it, even the first, which has just become current.</summary>
    public override void AddState(IState? state)
    {
        base.AddState(state);
        if (states is not null) state?.DoBeforeLeaving();
    }

    public override void Release()
    {
        base.Release();
        Utils.EM.RemoveListener<MainScreenBackHacked>(OnBackRequest);
    }

    protected override void Turn(IState? state, bool isBack)
    {
        if (state is null || state == currentState) base.Turn(state, isBack);
        else if (currentState is IMonoState screen) screen.LetGo(Change);
        else Change();

        void Change()
        {
            if (Fades(CurrentStateID)) Afterimage.Show();
            base.Turn(state, isBack);
            screenChangeAction?.Invoke(state.GetStateID());
        }
    }

    void OnBackRequest(MainScreenBackHacked message) => GoToPreviousState();
}
