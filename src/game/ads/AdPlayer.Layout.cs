using Quillon.UI;

namespace Quillon;

public abstract partial class AdPlayer
{
    /// <summary>
    /// The height of a picture that fills a portrait window's width; there is black above and below it. In a landscape one its
    /// scenery goes on to the edges.
    /// </summary>
    const float PictureHeight = 1350;

    /// <summary>Builds a player round its component, which starts with the next frame.</summary>
    protected static T Build<T>(T player) where T : AdPlayer
    {
        var root = new Node(player.GetType().Name);
        root.Add(new Canvas { Order = CanvasOrders.Ad });
        root.Add(new CanvasGroup { Alpha = 0 });
        root.AddChild("Black").Stretch().Add(new Image { Color = Color.Black, CatchesPointer = true, FillsWindow = true });

        player.movie = root.AddChild("Movie").Place(Anchor.Centre, 0, 0, Screen.Width, PictureHeight);
        var frame = player.movie.Add(new Mask { FillsWindow = true });
        root.Arranged(() => frame.Enabled = !Page.IsWide);
        player.videoplayer = player.movie.Add<SpotPlayer>();

        var corners = root.Corners();
        var clock = corners.Glass("Clock").Place(Anchor.TopLeft, Places.Margin, -64, 560, 88).Node;
        player.ring = clock.Ring("Ring", 60, Palette.Mint, 1).Place(Anchor.Left, 16);
        player.rewardEndText = clock.Words("Left", "", TextStyle.Number.Left).Stretch(96, 0, 36, 0);
        player.closeBtn = corners.RoundButton("Close", "x").Place(Anchor.TopRight, -Places.Margin, -64);
        player.closeBtn.Interactable = false;
        player.skipBtn = corners.AddChild("SkipArea").Place(Anchor.TopRight, -156, -64, 230, 88)
            .CandyButton("Skip", Candy.Violet, "ID_SKIP", null, TextStyle.Number).Stretch().Hidden();
        player.urlBtn = root.SecondaryButton("Link", "ID_AD_MORE", "globe", 44).Place(Anchor.Bottom, 0, 116, 640, 130);
        root.Words("Note", "ID_AD_STANDIN", TextStyle.Small.In(Palette.FaintText)).Band(Anchor.Bottom, 40, 48, Places.Margin);
        return root.Add(player);
    }
}
