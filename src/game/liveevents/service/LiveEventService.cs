namespace Lyr.LiveEvents;

/// <summary>Keeps the live events and the player's progress in them. Nobody registers it yet, so no run counts.</summary>
public sealed partial class LiveEventService : BaseService
{
    /// <summary>What the statistics of a run add to the tasks of the running events.</summary>
    public PostProgressRequest TaskUpdate(Dictionary<Accumulators, int> statistics) => new();

    /// <summary>Shows the progress before the server has answered.</summary>
    public void UpdateProgressLocally(PostProgressRequest progress) { }
}
