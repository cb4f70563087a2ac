using System.Collections;
using Lyr;
using Quillon;
using Quillon.AppEvents;

namespace ProductReward;

public enum RewardPart { Single, Multiple }

/// <summary>A card with what was given: one thing large, several as rows. A package can be looked into.</summary>
public sealed partial class ProductRewardPopup : Component, IBackKeyTarget
{
    const float FadeSeconds = 0.5f;

    /// <summary>After all has landed, so that one sees the balances count, and hears it, before something else comes.</summary>
    const float RestSeconds = 0.5f;

    public int maxNoOfRewardsToFadeIn = 6;

    readonly List<ProductReward> multipleRewardList = [], packageRewardList = [];

    List<RewardProductInfo> rewards = [];
    Action? onComplete;
    bool callingFromEndEventDialouge, canClaim;

    RewardPart RewardPart => rewards.Count == 1 ? RewardPart.Single : RewardPart.Multiple;

    /// <summary>Gives it without a card.</summary>
    public static void Hand(List<RewardProductInfo> rewards, Node from)
    {
        foreach (var reward in rewards) Send(reward, from);
        OnRewardClaimed();
    }

    public void Initilized(List<RewardData> rewardDatas, Action? onComplete, bool callingFromEndEventDialouge)
    {
        Node.Active = false;
        (this.onComplete, this.callingFromEndEventDialouge) = (onComplete, callingFromEndEventDialouge);
        rewards = [.. rewardDatas.Select(reward => reward.rewardProductInfo).OfType<RewardProductInfo>()];
        canClaim = false;
        ShowContents(ofPackage: false);

        singleRewardPopup.Active = RewardPart == RewardPart.Single;
        productRewardScroll.Node.Active = RewardPart == RewardPart.Multiple;
        if (RewardPart == RewardPart.Single) ShowSingle(rewards[0]);
        else Fill(multipleRewardList, productRewardScroll, rewards);
        Node.Active = confetti.Active = true;
        Utils.EventAsync(new UnlockItemEvent());
        Run(FadeIn());
    }

    /// <summary>The button, and the back key. A second call while things fly does nothing.</summary>
    public void Claim()
    {
        if (!canClaim) return;
        canClaim = false;

        float flight = rewards.Index().Max(reward => Send(reward.Item, From(reward.Index)));
        if (!callingFromEndEventDialouge) OnRewardClaimed();
        Node.Vanish();
        After(flight + RestSeconds, Close);
    }

    /// <summary>Hands back to whoever gave the rewards.</summary>
    public void Close() => onComplete?.Invoke();

    public void OpenPackage(RewardProductInfo package)
    {
        package.ShowName(packageTitle);
        Fill(packageRewardList, packageRewardScroll, package.rewardProductList!);
        ShowContents(ofPackage: true);
        Run(FadeInAllRewards(packageRewardList));
    }

    public void ClosePackagePopup()
    {
        ShowContents(ofPackage: false);
        // The rows may have been left while they were still appearing.
        foreach (var row in multipleRewardList) row.ProductRewardCanvasGroup.Alpha = 1;
    }

    public void ResetAssests()
    {
        Node.Active = false;
        rewards = [];
    }

    public void OnBackKeyPressed()
    {
        if (packageRewardPopup.Active) ClosePackagePopup();
        else Claim();
    }

    IEnumerator FadeIn()
    {
        rewardsGroup.Alpha = 0;
        yield return rewardsGroup.FadeTo(1, FadeSeconds);
        canClaim = true;
        if (RewardPart == RewardPart.Multiple) yield return Run(FadeInAllRewards(multipleRewardList));
    }

    /// <summary>The first rows appear one after the other, the rest together.</summary>
    IEnumerator FadeInAllRewards(List<ProductReward> rows)
    {
        foreach (var row in rows.Take(maxNoOfRewardsToFadeIn).ToArray())
            yield return row.ProductRewardCanvasGroup.FadeTo(1, FadeSeconds);
        foreach (var row in rows) row.ProductRewardCanvasGroup.Alpha = 1;
    }

    void ShowSingle(RewardProductInfo reward)
    {
        rewardInfoImage.Node.Active = !callingFromEndEventDialouge;
        reward.ShowPicture(rewardInfoImage, isWanted: () => rewards.Contains(reward));
        reward.ShowName(rewardNameTxt);
        reward.ShowWorth(rewardinfoTxt);
        seesinglePackageBtn.Node.Active = reward.IsPackage();
    }

    /// <summary>Uses the rows of before.</summary>
    void Fill(List<ProductReward> rows, ScrollView scroll, List<RewardProductInfo> contents)
    {
        foreach (var surplus in rows.Skip(contents.Count).ToArray())
        {
            rows.Remove(surplus);
            surplus.Node.Destroy();
        }
        while (rows.Count < contents.Count) rows.Add(Template.Build(() => ProductReward.AddTo(scroll.Content!, OpenPackage)));
        foreach (var (row, reward) in rows.Zip(contents)) row.SetProductReward(reward);
        FitRows(scroll, contents.Count);
    }

    Node From(int reward) =>
        RewardPart == RewardPart.Single ? rewardInfoImage.Node : multipleRewardList[reward].Picture;

    /// <summary>
    /// Lets it fly to its counter, for as many seconds as are returned. A package's contents fly from the package, and cards to the
    /// tab behind which their boxes are.
    /// </summary>
    public static float Send(RewardProductInfo reward, Node from)
    {
        if (reward.IsPackage()) return reward.rewardProductList!.Max(each => Send(each, from));
        if (reward.Ball() is { } ball) StoreGoods.WinBall(ball);
        if (reward.IsCards() && HUDScreenUI.instance.OrNull()?.ButtonOf(MainMenuScreenType.SongSelectionPanel) is { } songs)
            return Flight.Fly(EconomyType.SONG, reward.quantity, from, songs.Node, () => { });
        return reward.Item() is { } item ? Flight.Start(item.economyType, reward.quantity, from) : 0;
    }

    /// <summary>Whatever shows the player's belongings is to fetch them again.</summary>
    static void OnRewardClaimed()
    {
        Utils.EventSync(new SetUserDetailsEvent(null));
        MainMenuUIScreen.instance.OrNull()?.RefreshUserDetailsRequest();
        TopHUD.OnUpdateTopHUD?.Invoke();
        APIManager.instance?.SendSongCollectionRequest();
    }
}
