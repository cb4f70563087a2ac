/*
 * Shows one GiftData at a time in a node that the list uses again for others. AddTo builds both
 * pictures, the button and the tick once, and Arrange places the same nodes for a row or a card.
 * Initialized binds a gift, lets it fill in its own picture and title through ShowOn, and wires
 * the button to it. SetGiftType then draws whatever changes with a purchase, and runs again after
 * each video.
 */
using Quillon;

/// <summary>
/// A row of the free gifts, or a card in a landscape window: a ball or a song, and how many videos it still costs.
/// </summary>
public sealed class GiftItem : Component
{
    public const float CardWidth = 500, CardHeight = 820;

    const float Size = 126, CardSize = 440;

    public RawImage giftIcon = null!;
    public BallView ball = null!;
    public UITextLocalize giftNameTxt = null!, giftDescriptionTxt = null!;
    public Price adBtn = null!;
    public CanvasGroup Group = null!;
    public Node Tick = null!;

    public GiftData? giftData { get; private set; }

    public static GiftItem AddTo(Node parent)
    {
        var row = parent.ListRow("Gift", "", "");
        row.Art.Place(Anchor.Left, 26, 0, Size, Size);
        var tile = row.Node.Box("BallTile", Palette.Night.WithAlpha(0.5f), 36).Place(Anchor.Left, 26, 0, Size, Size);
        var item = row.Node.Add(new GiftItem
        {
            giftIcon = row.Art,
            ball = BallView.Build(tile.Node, "Ball", 96),
            giftNameTxt = row.Title,
            giftDescriptionTxt = row.Detail,
            adBtn = row.Node.PriceButton("Watch", Candy.Violet, textSize: 44)
                .Place(Anchor.Right, -30, -6, 184, 112),
            Tick = row.Node.Mark("Taken", "check", Palette.Night, Palette.Mint).Place(Anchor.Right, -92, 0, 60, 60),
            Group = row.Node.Add<CanvasGroup>(),
        });
        item.Node.Arranged(item.Arrange);
        return item;
    }

    public void Initialized(GiftData gift)
    {
        // Set before ShowOn, because a song's cover is accepted only while the row's giftData is
        // still that song.
        giftData = gift;
        bool isBall = gift is BallGiftData;
        giftIcon.Node.Active = !isBall;
        ball.Node.Parent!.Active = isBall;
        // A song's ShowOn does not touch the ball, so one left from an earlier gift is switched
        // off here.
        ball.Enabled = false;
        gift.ShowOn(this);
        SetGiftType();
        adBtn.Button!.Reacts(-1, () =>
        {
            // The button waits from the press until SetGiftType releases it, which happens after a
            // failed video too.
            adBtn.Button!.Wait();
            gift.OnButtonClicked(Node.InParents<FreeGiftScreenUI>()!, () =>
            {
                // By the time a video ends the row may be gone or show another gift, whose button
                // must not change.
                if (this != null && giftData == gift) SetGiftType();
            });
        });
    }

    void Arrange()
    {
        bool isCard = Page.IsWide;
        foreach (var picture in new[] { giftIcon.Node, ball.Node.Parent! })
        {
            // Measured from the bottom of a card 820 high, the button takes 36 to 160, the
            // description 190 to 234, the title 234 to 298 and the picture 334 to 774.
            if (isCard) picture.Place(Anchor.Centre, 0, 144, CardSize, CardSize);
            else picture.Place(Anchor.Left, 26, 0, Size, Size);
        }
        // The ball's light reaches beyond a tile.
        ball.Node.Parent!.Get<Shape>()!.Enabled = !isCard;
        ball.Node.Rect.Size = new Vector2(isCard ? 360 : 96);
        giftNameTxt.Node.Get<Label>()!.Align = giftDescriptionTxt.Node.Get<Label>()!.Align = isCard ? Anchor.Centre : Anchor.Left;
        if (isCard)
        {
            giftNameTxt.Band(Anchor.Bottom, 234, 64, 36);
            giftDescriptionTxt.Band(Anchor.Bottom, 190, 44, 36);
            adBtn.Button!.Band(Anchor.Bottom, 36, 124, 36);
            Tick.Place(Anchor.Bottom, 0, 68, 60, 60);
        }
        else
        {
            giftNameTxt.Stretch(192, 36, 236, 88);
            giftDescriptionTxt.Stretch(192, 98, 236, 46);
            adBtn.Button!.Place(Anchor.Right, -30, -6, 184, 112);
            // Centred 122 from the right edge, just where the button's centre is (30 + 184 / 2),
            // as the tick takes its place.
            Tick.Place(Anchor.Right, -92, 0, 60, 60);
        }
    }

    void SetGiftType()
    {
        bool isClaimed = giftData!.IsClaimed;
        adBtn.Button!.Wait(false);
        adBtn.Node.Active = !isClaimed;
        adBtn.Show(CurrencyType.AD, giftData.AdsCount);
        Tick.Active = isClaimed;
        Group.Alpha = isClaimed ? 0.55f : 1;
        giftDescriptionTxt.Show(isClaimed ? "ID_GIFTS_YOURS" : "ID_GIFTS_WATCH");
    }
}
