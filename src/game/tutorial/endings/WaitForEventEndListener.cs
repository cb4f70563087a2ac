namespace Lyr;

/// <summary>Waits for something that the game tells by <see cref="TutorialManager.Notify"/>.</summary>
public sealed class WaitForEventEndListener : EndActionListener
{
    public string eventName = "";

    public override void Fill(TutorialObject row, IReadOnlyDictionary<string, string> attributes) => eventName = row.Title;

    public override void OnEnter()
    {
        base.OnEnter();
        TutorialManager.Instance.EventCallBack += OnEvent;
    }

    public override void OnExit() => TutorialManager.Instance.EventCallBack -= OnEvent;

    void OnEvent(string name, Node? subject)
    {
        if (name != eventName) return;

        // Later steps can point at it by the event's name.
        if (subject is not null) subject.GetOrAdd<TutorialTarget>().OverrideUniqueID(name);
        CompleteAction();
    }
}
