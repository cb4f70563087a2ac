namespace Quillon;

/// <summary>
/// A box beside the path. It swings onto the line when the player has reached it, and goes back when it has been collected.
/// Boxes that ask for the same are one chest, which is opened as often.
/// </summary>
public sealed partial class JourneyReward : Component
{
    const float SwingSeconds = 0.45f;

    /// <summary>Raised as soon as the box has been collected.</summary>
    public event Action? Collected;

    List<BoxRewardDetails> boxes = [];

    /// <summary>The server has been asked, and has not answered.</summary>
    bool isClaiming;

    /// <summary>The next one to be opened, or the last that was.</summary>
    public BoxRewardDetails boxRewardDetails => boxes.Find(box => !box.collected) ?? boxes[^1];

    /// <summary>The ball has come by, so that the box can stand on the line.</summary>
    bool isPassed;

    /// <summary>It stands on the line and waits.</summary>
    public bool IsReady => isPassed && !boxRewardDetails.collected;

    /// <summary>Lets a box that has been reached swing onto the line as the ball comes by.</summary>
    /// <param name="progress">Where the ball is.</param>
    /// <param name="isNext">It is the first one that the ball has not reached.</param>
    public void UpdateProgressBar(float progress, bool isNext)
    {
        perk.IsNext = isNext;
        if (isPassed == progress >= boxRewardDetails.countForLevelUp) return;
        isPassed = !isPassed;
        UpdateUI();
    }

    public void UpdateUI()
    {
        var box = boxRewardDetails;
        var state = IsReady ? JourneyPerk.JourneyPerkStates.reached
            : box.collected ? JourneyPerk.JourneyPerkStates.collected : JourneyPerk.JourneyPerkStates.locked;
        Tween.KillAll(perk.Node);
        if (!isClaiming) claimRewardBtn.Wait(false);
        (claimRewardBtn.Node.Active, arm.Node.Active) = (IsReady, !IsReady);
        perk.SetState(state, boxes.Count(each => !each.collected));
        perk.Node.Rect.AnchoredPosition = Aside;
        if (IsReady) SwingOntoLine();
    }

    /// <summary>Collects the box, or says how many stars it still needs.</summary>
    public void Onclickmethod()
    {
        if (isClaiming || boxRewardDetails.collected) return;
        if (!IsReady)
        {
            HUDScreenUI.instance.OrNull()?.ShowComingSoonPopUp(perk.Node, "ID_JOURNEY_LOCKEDBOX");
            return;
        }
        isClaiming = true;
        claimRewardBtn.Wait();
        var box = boxRewardDetails;
        Constants.CallApi<JourneyRewardCollectResponse>(
            new JourneyRewardCollectRequest { journeyId = box.journeyId }, answer => Journeyrewardcallback(box, answer));
    }

    void Journeyrewardcallback(BoxRewardDetails box, JourneyRewardCollectResponse? answer)
    {
        // The player may have left, but the box is collected all the same. A profile that has come since then may know of it.
        if (answer.Succeeded) Journeyboxrewardpanel.Book(box);
        if (!Node.ActiveInHierarchy)
        {
            if (NetworkUtils.IsConnected) UserProfileState.Fetch();
            else if (answer.Succeeded) Journeyboxrewardpanel.Credit(box, answer);
            isClaiming = false;
            return;
        }

        isClaiming = false;
        claimRewardBtn.Wait(false);
        if (answer.Succeeded) Rewardclaimed(box, answer);
        else Constants.ShowError(answer, null);
    }

    void Rewardclaimed(BoxRewardDetails box, JourneyRewardCollectResponse answer)
    {
        UpdateUI();
        Collected?.Invoke();

        // It had been collected before, perhaps on another device, and nothing was given now.
        if (answer is { isOffline: false, userBalanceRewardInfo: null }) return;
        Journeyboxrewardpanel.Showboxes(box, answer);
    }

    void SwingOntoLine()
    {
        perk.Darken();
        claimRewardBtn.Node.LocalScale = Vector3.Zero;
        perk.Node.Rect.MoveTo(Vector2.Zero, SwingSeconds).Eased(Ease.OutBack).OnComplete(() =>
        {
            perk.LightUp();
            claimRewardBtn.Node.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
        });
    }
}
