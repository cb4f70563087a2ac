/// <summary>Catches presses for one second of game time whenever its node is shown, then hides the node.</summary>
public sealed class Blocker : Component
{
    const float Seconds = 1;

    public Element blocker = null!;

    public void TurnOn() => Node.Active = true;

    public void Turnoff()
    {
        blocker.CatchesPointer = false;
        Node.Active = false;
    }

    protected override void OnEnabled()
    {
        blocker.CatchesPointer = true;
        After(Seconds, Turnoff);
    }

    protected override void OnDisabled() => CancelCalls();
}
