using System.Collections;
using Lyr;
using Lyr.LiveEvents;
using Quillon.UI.Kit;

// What the last runs have won shows once beside the discs. It is collected in the events' dialogs.
public sealed partial class EventActiveLobbyPanel
{
    const float RewardHeight = 76, RewardRoom = 520, RewardSeconds = 3;

    /// <summary>Rewards that have room beside a disc.</summary>
    const int MostRewards = 3;

    Routine? telling;

    /// <summary>A load of the events makes the discs anew, and what shows beside them stays.</summary>
    void TellOfRewards(List<(BaseEvent Live, int Slot)> discs)
    {
        telling?.Stop();
        telling = Run(Tell());

        IEnumerator Tell()
        {
            yield return Wait.Until(() => LiveEventManager.IsLobbyFree);
            foreach (var (live, slot) in discs)
            {
                if (live.pendingRewards is not { Count: > 0 } won) continue;
                if (slot / 2 < MostInView) Show(won, slot);
                ServiceRegistry.Get<LiveEventService>()?.RewardPendingEventReward(live.eventData.eventID);
                yield return Wait.Seconds(0.3f);
            }
        }
    }

    void Show(List<EventRewardsPojo> won, int slot)
    {
        bool isLeft = slot % 2 == 0;
        float x = EventLobbyPrefab.Size + 2 * Side, y = FirstTop + Inset + slot / 2 * Step + (EventLobbyPrefab.Size - RewardHeight) / 2;
        var row = Template.Build(() =>
        {
            var row = Node.Row("Won", 10, isLeft ? Anchor.Left : Anchor.Right).Node
                .Place(isLeft ? Anchor.TopLeft : Anchor.TopRight, isLeft ? x : -x, -y, RewardRoom, RewardHeight)
                .PivotAt(isLeft ? Anchor.Left : Anchor.Right);
            foreach (var reward in won.Take(MostRewards))
            {
                var (icon, color, amount) = EventPage.Look(reward.rewardData);
                row.Pill("Reward", icon, color, $"×{amount}", RewardHeight).Ground.Edged(4, Palette.Gold).Color = Palette.Night;
            }
            return row;
        });
        row.LocalScale = Vector3.Zero;
        row.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        row.ScaleTo(0, 0.2f).Delayed(RewardSeconds).OnComplete(row.Destroy);
    }
}
