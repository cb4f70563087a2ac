using System.Collections;
using Lyr;
using Lyr.LiveEvents;
using Quillon;
using Quillon.UI.Kit;

// What the last runs have won shows once beside the discs, and leads to where it is collected.
public sealed partial class EventActiveLobbyPanel
{
    const float RewardHeight = 76, RewardRoom = 520, RewardSeconds = 2.5f, VanishSeconds = 0.2f;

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
            foreach (var (live, slot) in discs)
            {
                yield return Wait.Until(() => LiveEventManager.IsLobbyFree);
                var won = live.pendingRewards?.FindAll(reward => reward.rewardStatus == EventRewardStatus.RECEIVED);
                if (won is not { Count: > 0 }) continue;
                ServiceRegistry.Get<LiveEventService>()?.RewardPendingEventReward(live.eventData.eventID);
                if (slot / 2 >= MostInView) continue;
                Show(live, won, slot);
                yield return Wait.Seconds(RewardSeconds + VanishSeconds);
            }
        }
    }

    void Show(BaseEvent live, List<EventRewardsPojo> won, int slot)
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
                var ground = row.Pill("Reward", icon, color, $"×{amount}", RewardHeight).Ground.Edged(4, Palette.Gold);
                ground.Color = Palette.Night;
                ground.Node.PivotAt(Anchor.Centre).Pressable().Reacts(-1, () =>
                    OnButtonClicked(live, new() { userEventRewardsMap = EventRewards.Of(live.eventData.eventID) }));
            }
            return row;
        });
        row.LocalScale = Vector3.Zero;
        row.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        row.ScaleTo(0, VanishSeconds).Delayed(RewardSeconds).OnComplete(row.Destroy);
    }
}
