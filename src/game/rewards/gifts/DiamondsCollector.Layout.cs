/*
 * Builds the card of the free gems and shows on it what the server offers. AddTo creates the parts
 * once and registers Arrange, which places them for a wide or a narrow page. LoadRewardState takes
 * each new state, redraws amount, button and countdown, and has Arrange run again. When the
 * countdown ends, Initialize asks the server anew. A tap leads to CollectReward, and SetCollecting
 * marks the claim as running.
 */
using Quillon;
using Quillon.UI;

public sealed partial class DiamondsCollector
{
    public const float Height = 398;

    static readonly ShapeFill Sea = ShapeFill.Diagonal(Color.Hex(0x2E8FA0), Color.Hex(0x2A2C8E));

    Button collectButton = null!;
    UITextLocalize title = null!, productCount = null!;
    Countdown timer = null!;
    Node sparkles = null!;
    Image diamond = null!;

    /// <summary>
    /// Server time plus the seconds left, set by Initialize before a state is loaded; 3600 seconds
    /// left puts it one hour ahead.
    /// </summary>
    DateTime EndOfWait { get; set; }

    public static DiamondsCollector AddTo(Node parent)
    {
        var card = parent.Panel("FreeGems", 80, Sea).Node;
        var sparkles = card.AddChild("Gems");
        (float, float, float, float)[] small =
            [(-176, 92, 62, 0.75f), (170, 104, 86, 0.8f), (-196, -108, 96, 0.85f), (182, -112, 110, 0.6f)];
        foreach (var (x, y, size, alpha) in small)
            sparkles.Icon("Small", "diamond", size, Palette.Mint.WithAlpha(alpha)).Place(Anchor.Centre, x, y);

        var collector = card.Add(new DiamondsCollector
        {
            title = card.Words("Title", "ID_PRODUCTTYPE_GEMS", TextStyle.Name.Sized(40).In(Palette.Text.WithAlpha(0.85f)))
                .Place(Anchor.Centre, 0, 0, 440, 54),
            productCount = card.Words("Amount", "", TextStyle.Title.Sized(82)).Place(Anchor.Centre, 0, 0, 440, 104),
            collectButton = card.PrimaryButton("CollectFree", "", textSize: 56).Hidden(),
            timer = card.Words("Timer", "", TextStyle.Small.Sized(34)).Place(Anchor.Centre, 0, 0, 460, 46).Node
                .Add(new Countdown { Form = NextRewardUI.Hours, Words = "ID_GIFTS_NEXT" }),
            sparkles = sparkles,
            diamond = sparkles.Icon("Gem", "diamond", 250, Palette.Mint),
        });
        collector.collectButton.Reacts(-1, collector.CollectReward);
        card.Arranged(collector.Arrange);
        return collector;
    }

    /// <summary>Beside a list the card is as high as a page: there the words stand below the gems.</summary>
    void Arrange()
    {
        const float Side = 56;
        if (Page.IsWide)
        {
            // The gems are scaled as a group: 470 by 398 at 1.9 covers about 893 by 756. The
            // narrow branch has to set the scale back to one, as the same nodes serve both
            // layouts.
            sparkles.Place(Anchor.Centre, 0, 240, 470, Height).LocalScale = new Vector3(1.9f);
            Write(title, Anchor.Bottom, 0, 420, 1.2f);
            Write(productCount, Anchor.Bottom, 0, 256, 1.56f);
            Write(timer, Anchor.Bottom, 0, 192, 1.1f);
            collectButton.Band(Anchor.Bottom, 36, 124, 36);
        }
        else
        {
            sparkles.Place(Anchor.Right, -40, 0, 470, Height).LocalScale = Vector3.One;
            Write(title, Anchor.TopLeft, Side, -30);
            Write(productCount, Anchor.TopLeft, Side, -78);
            Write(timer, Anchor.TopLeft, Side, -178);
            // The width depends on rewardState, 350 for free gems and 420 for a video, so a change
            // of state needs a new arrangement too.
            collectButton.Place(Anchor.BottomLeft, Side, 40, rewardState == RewardState.claimReady ? 350 : 420, 120);
        }

        static void Write(Component words, Anchor place, float x, float y, float scale = 1)
        {
            words.Place(place, x, y).Node.LocalScale = new Vector3(scale);
            words.Node.Get<Label>()!.Align = Page.IsWide ? Anchor.Centre : Anchor.Left;
        }
    }

    /// <summary>Gold for what is free and violet for a video. What is free next comes by itself; without a button one sees how long that takes.</summary>
    void LoadRewardState(RewardState state)
    {
        rewardState = state;
        // Needs an offer with at least one reward, which Initialize checks before it stores the
        // answer. Only the first reward's quantity is shown.
        productCount.Show("ID_REWARD_ARG", offer!.rewardDataList![0].rewardProductInfo!.quantity);
        bool isFree = state == RewardState.claimReady;
        collectButton.Node.Active = state != RewardState.disabled;
        collectButton.Node.Get<ButtonBody>()!.Candy = isFree ? Candy.Gold : Candy.Violet;
        collectButton.Show(isFree ? "ID_FREE" : "ID_WATCH_AD");
        Arrange();
        timer.Node.Active = !isFree;
        // While a video is offered the countdown runs unseen, so that free gems still replace the
        // video in time. Only the disabled state shows the words, and claimReady switches the
        // whole node off.
        timer.Node.Get<Label>()!.Enabled = state == RewardState.disabled;
        timer.Stop();
        if (!isFree) timer.CountTo(EndOfWait, Initialize);
        diamond.Alpha = state == RewardState.disabled ? 0.45f : 1;
    }

    /// <summary>
    /// The flag keeps CollectReward and a returning connection from starting a second claim, while
    /// the button shows the wait.
    /// </summary>
    void SetCollecting(bool collects)
    {
        collectingReward = collects;
        collectButton.Wait(collects);
    }
}
