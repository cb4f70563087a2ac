using Quillon;
using Quillon.UI;

public sealed partial class TopHUD
{
    const float Height = 112;

    public RawImage userImage = null!;

    /// <summary>Told of stars before the profile has them.</summary>
    CountingNumber starText = null!;

    Node stars = null!, coins = null!, dailyRewardsObj = null!;
    Count gifts = null!;
    ButtonShakeEffect giftShake = null!;

    public static TopHUD Build(Node frame)
    {
        var node = frame.AddChild("TopHUD").Band(Anchor.Top, -40, Height, Places.Margin);
        var picture = node.Portrait("ProfileButton", Height).Place(Anchor.Left);
        picture.Node.PivotAt(Anchor.Centre).Pressable();
        OwnPortrait.AddTo(picture);
        var gift = node.RoundButton("FreeGiftButton", "gift", 76).Place(Anchor.Left, Height + 22);
        gift.Node.Add(new Lyr.TutorialTarget("lobby-gifts"));

        var balances = node.Row("Balances", 22, Anchor.Right).Node;
        var stars = Balance(balances, "LevelButton", "star");
        var coins = balances.Pill("Coins", "coin", Palette.Of("coin"), "").Hidden();
        coins.Counting("coin");
        Balance(balances, "DiamondButton", "diamond");
        RequestBadge.AddTo(balances.RoundButton("OptionsButton", "gear", 76).Node.Count("Requests"), counts: false);
        return node.Add(new TopHUD
        {
            dailyRewardsObj = gift.Node,
            userImage = picture.Art,
            stars = stars.Node,
            coins = coins.Node,
            starText = stars.Label.Node.Get<CountingNumber>()!,
            gifts = gift.Node.Count("Waiting"),
            giftShake = gift.Node.Add<ButtonShakeEffect>(),
        });
    }

    static Pill Balance(Node row, string name, string icon)
    {
        var pill = row.Pill(name, icon, Palette.Of(icon), "");
        pill.Node.PivotAt(Anchor.Centre).Pressable();
        pill.Counting(icon);
        return pill;
    }
}
