/*
 * Builds the card that shows given rewards and keeps its parts in place. Register hands Build to
 * Content as the maker of the template; Build lays out two columns in one card, "Rewards" and
 * "Package", and fills the fields that the rest of the class works with. OnWake then ties the
 * buttons to Claim, OpenPackage and ClosePackagePopup. ShowContents decides which column is seen,
 * and FitRows sizes a list after Fill has set its rows.
 */
using Quillon;
using Quillon.UI;

namespace ProductReward;

public sealed partial class ProductRewardPopup
{
    const float RowGap = 20;

    /// <summary>More rows than these scroll; the half one shows that there are more.</summary>
    const float RowsInSight = 5.5f;

    /// <summary>
    /// Sits on the "Rewards" column: FadeIn drives its alpha, ShowContents switches its node.
    /// </summary>
    CanvasGroup rewardsGroup = null!;
    Node singleRewardPopup = null!, packageRewardPopup = null!;
    ScrollView productRewardScroll = null!, packageRewardScroll = null!;
    RawImage rewardInfoImage = null!;
    UITextLocalize rewardNameTxt = null!, rewardinfoTxt = null!, packageTitle = null!;
    Button seesinglePackageBtn = null!, packageCloseBtn = null!, claimBtn = null!;

    Rays rays = null!;
    Node confetti = null!;

    public static void Register() => Content.RegisterTemplate(ProductRewardManager.productRewardPopupPath, Build);

    static Node Build()
    {
        var root = new Node(nameof(ProductRewardPopup));
        root.Add(new Canvas { Order = CanvasOrders.Reward });
        var card = root.Dialog();
        root.Add(new Animator { Chart = Dialogs.Motion });
        var rays = root.Rays("Rays");
        // Rays and confetti are added after the dialog, so their places among the siblings are set
        // by hand, the confetti directly after the rays.
        rays.Node.SiblingIndex = 1;
        var confetti = root.Confetti("Confetti").Node;
        confetti.SiblingIndex = 2;
        card.Medallion("Medallion", "gift", Candy.Pink).OnTheRim();

        var rewards = card.Column("Rewards", 28).Node;
        rewards.Words("Title", "ID_REWARDS_YOURS", TextStyle.Heading).Sized(-1, 84);
        var single = rewards.Column("Single", 12).Node;
        var popup = new ProductRewardPopup
        {
            rays = rays,
            confetti = confetti,
            rewardsGroup = rewards.Add<CanvasGroup>(),
            singleRewardPopup = single,
            rewardInfoImage = single.AddChild("Picture").Add(new RawImage { Fit = PictureFit.Inside, Radius = 50 }).Sized(-1, 300),
            rewardNameTxt = single.Words("Name", "", TextStyle.Name.Sized(52)).Sized(-1, 70),
            rewardinfoTxt = single.Words("Amount", "", TextStyle.Title).Sized(-1, 96),
            seesinglePackageBtn = single.SecondaryButton("SeePackage", "ID_REWARDS_SEE").Sized(-1, 132),
            productRewardScroll = Rows(rewards, "Rows"),
            claimBtn = rewards.PrimaryButton("Claim", "ID_REWARDS_CLAIM", textSize: 62).Sized(-1, 168),
        };

        var package = popup.packageRewardPopup = card.Column("Package", 28).Node;
        var head = package.Row("Head", 22, Anchor.Left).Sized(-1, 88).Node;
        popup.packageCloseBtn = head.RoundButton("ClosePackage", "arrow-left", 84);
        popup.packageTitle = head.Words("Title", "", TextStyle.Heading.Sized(52).Left).Flex();
        popup.packageRewardScroll = Rows(package, "Rows");
        return root.Add(popup).Node;
    }

    protected override void OnWake()
    {
        Bind(claimBtn, Claim);
        // Reads the list when pressed, not when bound, because Initilized replaces it for each
        // showing. ShowSingle leaves this button active only for a package.
        Bind(seesinglePackageBtn, () => OpenPackage(rewards[0]));
        Bind(packageCloseBtn, ClosePackagePopup);
    }

    static ScrollView Rows(Node column, string name)
    {
        var scroll = column.ScrollList(name, RowGap);
        // FitRows counts rows and gaps alone, so padding here would make its height too small.
        scroll.Content!.Get<ColumnLayout>()!.Padding = default;
        return scroll;
    }

    static void FitRows(ScrollView scroll, int rows)
    {
        // The last row has no gap below it, hence the subtraction: 3 rows give three heights plus
        // 40, while 8 rows are cut to 5.5 and give 5.5 heights plus 90.
        scroll.Sized(-1, Math.Min(rows, RowsInSight) * (ProductReward.Height + RowGap) - RowGap);
        // Lists are filled again for other contents and would otherwise keep their old scroll
        // position.
        scroll.ScrollToTop();
    }

    /// <summary>
    /// The press is also reported as a UIEvent under the node's name, so renaming a button in Build
    /// changes what is reported.
    /// </summary>
    static void Bind(Button button, Action press) => Constants.AddButtonListnerWithPunchAnimation(button, _ => press(),
        () => Utils.EventAsync(new Lyr.GameEvents.UIEvent(-1, button.Node.Name, button.Node.Position)));

    void ShowContents(bool ofPackage) =>
        (rewardsGroup.Node.Active, packageRewardPopup.Active) = (!ofPackage, ofPackage);

    /// <summary>The light comes from behind the medallion, which stands on the rim of a card of any height.</summary>
    protected override void OnLateStep()
    {
        // Read anew each step, since the card's height changes with its rows and with the column
        // shown.
        var card = Node.At("Card")!.Rect;
        rays.Rect.AnchoredPosition = card.AnchoredPosition + new Vector2(0, card.Size.Y / 2);
    }
}
