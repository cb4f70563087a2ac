namespace Quillon;

/// <summary>An effect object that stays hidden but for a fixed time after each showing.</summary>
sealed class Flash
{
    readonly Tween hiding;

    public Flash(Node node, float seconds, bool realTime = false)
    {
        Node = node;
        node.Active = false;
        hiding = Tween.Sequence(node).ThenWait(seconds).ThenCall(() => node.Active = false).Pause();
        if (realTime) hiding.InRealTime();
    }

    public Node Node { get; }

    public bool IsShowing => Node.Active;

    public void Show(Vector3? position = null)
    {
        if (position is { } place) Node.Position = place;
        Node.Active = true;
        hiding.Restart();
    }
}
