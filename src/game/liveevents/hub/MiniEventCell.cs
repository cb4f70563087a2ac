using Lyr.LiveEvents;
using Quillon;

/// <summary>What the player has won in an event, beside its disc in the lobby. For a moment it can be collected there.</summary>
public sealed class MiniEventCell : Component
{
    public const float Height = 84;

    const float Room = 640, Seconds = 4;

    /// <summary>The others are in the event's dialog.</summary>
    const int MostShown = 2;

    Button collect = null!;
    List<EventRewardsPojo> won = [];
    float left = Seconds;

    /// <param name="parent">Takes the cell at its upper edge.</param>
    /// <param name="isLeft">The disc is at the left edge, and else at the right.</param>
    /// <param name="won">Rewards of one event that can be collected.</param>
    public static MiniEventCell AddTo(Node parent, bool isLeft, List<EventRewardsPojo> won)
    {
        var row = parent.Row("Won", 10, isLeft ? Anchor.Left : Anchor.Right).Node
            .Place(isLeft ? Anchor.TopLeft : Anchor.TopRight, 0, 0, Room, Height).PivotAt(isLeft ? Anchor.Left : Anchor.Right);
        foreach (var reward in won.Take(MostShown))
        {
            var (icon, color, amount) = EventPage.Look(reward.rewardData);
            row.Pill("Reward", icon, color, $"×{amount}", Height).Ground.Edged(4, Palette.Gold).Color = Palette.Night;
        }
        var cell = row.Add(new MiniEventCell
        {
            won = won,
            collect = row.PrimaryButton("Collect", "ID_DAILYREWARD_COLLECT", textSize: 36).Sized(204, Height + 8),
        });
        cell.collect.Reacts(-1, () => EventRewards.Collect(cell.collect, won, cell.Vanish));
        return cell;
    }

    protected override void OnStart()
    {
        Node.LocalScale = Vector3.Zero;
        Node.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }

    protected override void OnStep()
    {
        // The cell stays while the server is asked, and while something lies over it.
        if (left <= 0 || !collect.Interactable || !LiveEventManager.IsLobbyFree) return;

        // What lay over it may have been the event's dialog, where the same rewards can be collected.
        left = won.TrueForAll(reward => reward.rewardStatus == EventRewardStatus.RECEIVED) ? left - Time.Delta : 0;
        if (left <= 0) Vanish();
    }

    void Vanish()
    {
        left = 0;
        collect.Interactable = false;
        Node.ScaleTo(0, 0.2f).OnComplete(Node.Destroy);
    }
}
