namespace Lyr;

/// <summary>A state that is a scene object: entering shows it, leaving hides it.</summary>
public class IMonoState : Component, IState
{
    /// <summary>This state can be closed, to the one over which it was opened.</summary>
    public bool canGoBack;

    /// <summary>What is opened over this state returns to it.</summary>
    public bool addToPreviousStack;

    /// <summary>Leaving this state does not hide it.</summary>
    public bool alwaysVisible;

    public bool CanGoBack { get => canGoBack; set => canGoBack = value; }

    public bool AddToPreviousStack { get => addToPreviousStack; set => addToPreviousStack = value; }

    public virtual void Initialize() { }

    public virtual int GetStateID() => 0;

    /// <summary>Every way out of this screen passes here. One that has something to lose asks before it lets the player go.</summary>
    public virtual void LetGo(Action way) => way();

    public virtual void DoBeforeEntering() => Node.Active = true;

    public virtual void UpdateState() { }

    public virtual void DoBeforeLeaving()
    {
        if (!alwaysVisible) Node.Active = false;
    }

    public virtual void Release() { }
}
