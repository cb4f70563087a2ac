using Lyr;
using Quillon.UI;

namespace Quillon;

/// <summary>
/// A box beside the path. It swings onto the line when the player has reached it, and goes back when it has been collected.
/// </summary>
public sealed partial class JourneyReward : Component
{
    const float SwingSeconds = 0.45f;

    /// <summary>Raised as soon as the box has been collected.</summary>
    public event Action? Collected;

    public BoxRewardDetails boxRewardDetails = null!;

    /// <summary>The server has been asked, and has not answered.</summary>
    bool isClaiming;

    /// <summary>It stands on the line and waits.</summary>
    public bool IsReady => boxRewardDetails is { reached: true, collected: false };

    /// <summary>Shows the box as it is now; one that has just become ready comes from the side.</summary>
    public void UpdateUI(float swingAfter = 0)
    {
        var box = boxRewardDetails;
        if (!isClaiming) claimRewardBtn.Wait(false);
        Tween.KillAll(holder);
        claimRewardBtn.Node.Active = glow.Node.Active = ring.Node.Active = IsReady;
        starPerk.Node.Active = arm.Node.Active = !IsReady;
        collectedState.Active = box.collected;
        chest.Color = IsReady ? Palette.Gold : box.collected ? Palette.Mint : Locked;
        chest.Alpha = box.collected ? 0.7f : 1;
        holder.Rect.AnchoredPosition = new Vector2(side * Reach, 0);
        if (IsReady) SwingOntoLine(swingAfter);
    }

    /// <summary>Collects the box, or says how many stars it still needs.</summary>
    public void Onclickmethod()
    {
        if (isClaiming || boxRewardDetails.collected) return;
        if (!IsReady)
        {
            var place = holder.Position;
            HUDScreenUI.instance.OrNull()?.ShowComingSoonPopUp(place.X, place.Y, place.Z, false, false, "ID_JOURNEY_LOCKEDBOX");
            return;
        }
        isClaiming = true;
        claimRewardBtn.Wait();
        var request = new JourneyRewardCollectRequest { journeyId = boxRewardDetails.journeyId };
        Constants.CallApi<JourneyRewardCollectResponse>(request, Journeyrewardcallback);
    }

    void Journeyrewardcallback(JourneyRewardCollectResponse? answer)
    {
        // The player may have left, but the box is collected all the same.
        bool isGranted = answer is { HasResponseSucceeded: true };
        if (isGranted) JourneyClaim.Book(boxRewardDetails);
        if (this == null || !Node.ActiveInHierarchy)
        {
            if (isGranted) JourneyClaim.Credit(boxRewardDetails, answer!);
            isClaiming = false;
            return;
        }

        isClaiming = false;
        claimRewardBtn.Wait(false);
        if (isGranted) Rewardclaimed(answer!);
        else if (answer is null) Constants.ShowNetworkError(null);
        else Constants.ShowError(answer, null);
    }

    void Rewardclaimed(JourneyRewardCollectResponse answer)
    {
        UpdateUI();
        Collected?.Invoke();
        JourneyClaim.Show(boxRewardDetails, answer);
    }

    void SwingOntoLine(float after)
    {
        (glow.Alpha, claimRewardBtn.Node.LocalScale) = (0, Vector3.Zero);
        holder.Rect.MoveTo(Vector2.Zero, SwingSeconds).Eased(Ease.OutBack).Delayed(after).OnComplete(() =>
        {
            glow.FadeTo(GlowAlpha, 0.3f);
            claimRewardBtn.Node.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
        });
    }
}
