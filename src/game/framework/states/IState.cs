namespace Lyr;

/// <summary>One state of a <see cref="StateMachine"/>.</summary>
public interface IState
{
    /// <summary>Whether a back request may leave this state.</summary>
    bool CanGoBack { get; set; }

    /// <summary>Whether this state enters the history when it is left.</summary>
    bool AddToPreviousStack { get; set; }

    void Initialize();

    int GetStateID();

    void DoBeforeEntering();

    void UpdateState();

    void DoBeforeLeaving();

    void Release();
}
