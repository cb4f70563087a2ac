using Quillon;
using Quillon.UI;

public sealed partial class DiamondsCollector
{
    public const float Height = 398;

    static readonly ShapeFill Sea = ShapeFill.Diagonal(Color.Hex(0x2E8FA0), Color.Hex(0x2A2C8E));

    Button collectButton = null!;
    UITextLocalize productCount = null!;
    Countdown timer = null!;
    Image diamond = null!;

    DateTime EndOfWait { get; set; }

    public static DiamondsCollector AddTo(Node parent)
    {
        const float Side = 56;
        var card = parent.Panel("FreeGems", 80, Sea).Node;
        card.Words("Title", "ID_PRODUCTTYPE_GEMS", TextStyle.Name.Sized(40).Left.In(Palette.Text.WithAlpha(0.85f)))
            .Place(Anchor.TopLeft, Side, -30, 440, 54);
        var wait = card.Words("Timer", "", TextStyle.Small.Sized(34).Left).Place(Anchor.TopLeft, Side, -178, 460, 46);
        var sparkles = card.AddChild("Gems");
        card.Arranged(() =>
        {
            // Beside a list the card is as high as a page.
            sparkles.Place(Page.IsWide ? Anchor.Centre : Anchor.Right, Page.IsWide ? 0 : -40, 0, 470, Height);
            sparkles.LocalScale = new Vector3(Page.IsWide ? 1.9f : 1);
        });
        (float, float, float, float)[] small =
            [(-176, 92, 62, 0.75f), (170, 104, 86, 0.8f), (-196, -108, 96, 0.85f), (182, -112, 110, 0.6f)];
        foreach (var (x, y, size, alpha) in small)
            sparkles.Icon("Small", "diamond", size, Palette.Mint.WithAlpha(alpha)).Place(Anchor.Centre, x, y);

        var collector = card.Add(new DiamondsCollector
        {
            productCount = card.Words("Amount", "", TextStyle.Title.Sized(82).Left).Place(Anchor.TopLeft, Side, -78, 440, 104),
            collectButton = card.PrimaryButton("CollectFree", "", textSize: 56).Hidden(),
            timer = wait.Node.Add(new Countdown { Form = NextRewardUI.Hours, Words = "ID_GIFTS_NEXT" }),
            diamond = sparkles.Icon("Gem", "diamond", 250, Palette.Mint),
        });
        collector.collectButton.Reacts(-1, collector.CollectReward);
        return collector;
    }

    /// <summary>Gold for what is free and violet for a video. What is free next comes by itself, while one sees how long that takes.</summary>
    void LoadRewardState(RewardState state)
    {
        rewardState = state;
        productCount.Show("ID_REWARD_ARG", offer!.rewardDataList![0].rewardProductInfo!.quantity);
        bool isFree = state == RewardState.claimReady;
        collectButton.Node.Active = state != RewardState.disabled;
        collectButton.Node.Get<ButtonBody>()!.Candy = isFree ? Candy.Gold : Candy.Violet;
        collectButton.Show(isFree ? "ID_FREE" : "ID_WATCH_AD");
        collectButton.Place(Anchor.BottomLeft, 56, 40, isFree ? 350 : 420, 120);
        timer.Node.Active = !isFree;
        timer.Stop();
        if (!isFree) timer.CountTo(EndOfWait, Initialize);
        diamond.Alpha = state == RewardState.disabled ? 0.45f : 1;
    }

    void SetCollecting(bool collects)
    {
        collectingReward = collects;
        collectButton.Wait(collects);
    }
}
