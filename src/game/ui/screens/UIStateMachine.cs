using Lyr.Events;
using Quillon;

namespace Lyr.UI;

/// <summary>The screens of one scene. The back key returns from the current one to the previous, if nothing lies over it.</summary>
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
        Utils.EM.AddListener<BackKeyPressed>(OnBackKeyListener);
    }

    public virtual void SetPopUp(IPopUP popUp) => this.popUp = popUp;

    public void SetScreenChangedCallback(Action<int>? callback) => screenChangeAction = callback;

    /// <summary>Adds the screen and hides it, even the first, which has just become current.</summary>
    public override void AddState(IState? state)
    {
        base.AddState(state);
        if (states is not null) state?.DoBeforeLeaving();
    }

    public override void ChangeState(IState? state)
    {
        bool changes = state is not null && state != currentState;
        if (changes && Fades(CurrentStateID)) Afterimage.Show();
        base.ChangeState(state);
        if (changes) screenChangeAction?.Invoke(state!.GetStateID());
    }

    public override void Release()
    {
        base.Release();
        Utils.EM.RemoveListener<BackKeyPressed>(OnBackKeyListener);
    }

    void OnBackKeyListener(BackKeyPressed message)
    {
        if (ReferenceEquals(message.Target, currentState) && !TutorialManager.IsRunning) GoToPreviousState();
    }
}
