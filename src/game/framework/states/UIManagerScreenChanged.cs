namespace Lyr.GameEvents;

/// <summary>Queued whenever a state machine has changed its state.</summary>
public sealed record UIManagerScreenChanged : GameEvent
{
    public UIManagerScreenChanged(int screenId)
    {
        if (screenId < 0) Log.Error("Screen Id passed is less than 0");
        this.screenId = screenId;
    }

    public int screenId { get; }
}
