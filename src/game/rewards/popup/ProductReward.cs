/*
 * Lays out one row of a reward list and fills it with a reward. AddTo builds the row once with its
 * parts blank, and SetProductReward fills it, as often as needed; the reward last set is kept in a
 * field that the button and the picture's loading both consult.
 */
using Quillon;

namespace ProductReward;

/// <summary>One of several rewards: its picture, its name and how much of it.</summary>
public sealed class ProductReward : Component
{
    public const float Height = 157;

    RawImage rewardImage = null!;
    UITextLocalize nameText = null!, useText = null!, rewardDataTxt = null!;
    Button seePackageBtn = null!;
    RewardProductInfo? shown;

    public CanvasGroup ProductRewardCanvasGroup { get; private set; } = null!;

    /// <summary>Where things fly from when the reward is claimed.</summary>
    public Node Picture => rewardImage.Node;

    /// <param name="parent">The column that takes the row.</param>
    /// <param name="see">Opens a package.</param>
    public static ProductReward AddTo(Node parent, Action<RewardProductInfo> see)
    {
        var plate = parent.Plate("Reward").Sized(-1, Height);
        var line = plate.Node.Row("Line", 28, Anchor.Left);
        line.Padding = new Insets(28, 0, 34, 0);
        var tile = line.Node.Box("Tile", Palette.Night.WithAlpha(0.45f), 34).Sized(108, 108);
        var words = line.Node.Column("Words", 3, Anchor.Left).Sized(0, -1).Flex().Node;
        var row = new ProductReward
        {
            rewardImage = tile.Node.AddChild("Picture").Stretch(20, 20, 20, 20).Add(new RawImage { Fit = PictureFit.Inside, Radius = 14 }),
            nameText = words.Words("Name", "", TextStyle.Name.Sized(42).Left),
            useText = words.Words("Use", "ID_CASE_CARDS_USE", TextStyle.Small.Left.Wrapped),
            seePackageBtn = line.Node.SecondaryButton("SeePackage", "ID_REWARDS_SEE", textSize: 36).Sized(150, 84),
            rewardDataTxt = line.Node.Words("Amount", "", TextStyle.Number.Sized(46).Right),
            ProductRewardCanvasGroup = plate.Node.Add<CanvasGroup>(),
        };
        // Reads the reward at the moment of the press, so a row that has been filled anew opens
        // its present package and not an earlier one.
        Constants.AddButtonListnerWithPunchAnimation(row.seePackageBtn, _ => see(row.shown!));
        return plate.Node.Add(row);
    }

    public void SetProductReward(RewardProductInfo reward)
    {
        shown = reward;
        // The row starts out invisible, and whoever fills it has to raise the alpha of
        // ProductRewardCanvasGroup to reveal it.
        ProductRewardCanvasGroup.Alpha = 0;
        seePackageBtn.Node.Active = reward.IsPackage();
        reward.ShowName(nameText);
        useText.Node.Active = reward.IsCards();
        reward.ShowAmount(rewardDataTxt);
        // The test turns false once the row is given another reward, so that a picture arriving
        // late can be turned away.
        reward.ShowPicture(rewardImage, isWanted: () => shown == reward);
    }
}
