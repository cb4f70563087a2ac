/*
 * Builds the top bar's nodes and keeps those that the rest of TopHUD changes later. Build passes
 * AddPlayer and AddBalances to TopLine.AddTo for the two sides, and attaches the component to the
 * resulting node only after that call. The names given to the buttons are the strings that OnClick
 * switches on, so a renamed button no longer opens its screen.
 */
using Quillon;
using Quillon.UI;

public sealed partial class TopHUD
{
    public RawImage userImage = null!;

    /// <summary>Told of stars before the profile has them.</summary>
    CountingNumber starText = null!;

    Node stars = null!, coins = null!, dailyRewardsObj = null!;
    Count gifts = null!;
    ButtonShakeEffect giftShake = null!;

    public static TopHUD Build(Node frame)
    {
        var bar = new TopHUD();
        return TopLine.AddTo(frame, "TopHUD", left: bar.AddPlayer, right: bar.AddBalances).Node.Add(bar);
    }

    void AddPlayer(Node line)
    {
        var picture = line.Portrait("ProfileButton", TopLine.Height);
        picture.Node.PivotAt(Anchor.Centre).Pressable();
        OwnPortrait.AddTo(picture);
        userImage = picture.Art;
        dailyRewardsObj = line.RoundButton("FreeGiftButton", "gift", 76).Node;
        dailyRewardsObj.Add(new Lyr.TutorialTarget("lobby-gifts"));
        gifts = dailyRewardsObj.Count("Waiting");
        giftShake = dailyRewardsObj.Add<ButtonShakeEffect>();
    }

    void AddBalances(Node row)
    {
        var pill = Balance(row, "LevelButton", EconomyType.STARS);
        (stars, starText) = (pill.Node, pill.Label.Node.Get<CountingNumber>()!);
        // Hidden at first, as it shares a place with the stars: ShowCoins turns one on and the
        // other off.
        coins = row.Balance("Coins", EconomyType.COINS).Hidden().Node;
        Balance(row, "DiamondButton", EconomyType.DIAMONDS);
        row.RoundButton("OptionsButton", "gear", 76);
    }

    static Pill Balance(Node row, string name, EconomyType kind)
    {
        var pill = row.Balance(name, kind);
        pill.Node.PivotAt(Anchor.Centre).Pressable();
        return pill;
    }
}
