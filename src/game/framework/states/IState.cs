namespace Lyr;

/// <summary>One state of a <see cref="StateMachine"/>.</summary>
public interface IState
{
    /// <summary>Whether a back request may leave this state.</summary>
    bool CanGoBack { get; set; }

    /// <summary>Whether what is opened over this state returns to it.</summary>
    bool AddToPreviousStack { get; set; }

    void Initialize();

    int GetStateID();

    void DoBeforeEntering();

    void UpdateState();

    void DoBeforeLeaving();

    void Release();
}
