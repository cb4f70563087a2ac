using System.Collections;
using Lyr.LiveEvents;
using Quillon;

// What the last runs have won shows once beside the discs, one event after the other.
public sealed partial class EventActiveLobbyPanel
{
    Routine? telling;

    List<(BaseEvent Live, int Slot)> discs = [];

    /// <summary>What has come while another screen was open is told now.</summary>
    protected override void OnEnabled() => TellOfRewards();

    /// <summary>A load of the events makes the discs anew, and what shows beside them stays.</summary>
    void TellOfRewards()
    {
        telling?.Stop();
        telling = ActiveAndEnabled ? Run(Tell()) : null;

        IEnumerator Tell()
        {
            foreach (var (live, slot) in discs)
            {
                if (live.pendingRewards is not { Count: > 0 } pending) continue;
                yield return Wait.Until(() => !Constants.IsToolTipAvailable() && LiveEventManager.IsLobbyFree);

                // Meanwhile they may have been collected in the event's dialog.
                var won = pending.FindAll(reward => reward.rewardStatus == EventRewardStatus.RECEIVED);
                if (won.Count == 0) continue;
                ServiceRegistry.Get<LiveEventService>()?.RewardPendingEventReward(live.eventData.eventID);
                if (slot / 2 >= MostInView) continue;

                var cell = Template.Build(() => MiniEventCell.AddTo(Node, isLeft: slot % 2 == 0, won));
                float top = FirstTop + Inset + slot / 2 * Step + (EventLobbyPrefab.Size - MiniEventCell.Height) / 2;
                cell.Node.Rect.AnchoredPosition += new Vector2(slot % 2 == 0 ? Beside : -Beside, -top);
                yield return Wait.Until(() => cell == null);
            }
        }
    }
}
