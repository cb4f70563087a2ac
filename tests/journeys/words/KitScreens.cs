/*
 * Builds whole screens from the kit and draws them to files, for the journeys that test the kit
 * and the languages. Show prepares the data folder, texts and icons, then calls a page method such
 * as Lobby or Settings on a fresh root node and returns that node. Save writes a picture of
 * whatever is shown at that moment. The pages hold fixed values and no game logic, so that a
 * picture depends on the kit and the language alone.
 */
using Quillon.UI.Kit;
using SkiaSharp;

namespace Quillon.Journeys;

/// <summary>Screens that between them use all of the kit.</summary>
static partial class KitScreens
{
    /// <summary>
    /// The folder is set before the texts are read, and both texts and icons are there before any
    /// piece is built. Two steps run before the node is returned, so callers can measure or tap it
    /// right away. The caller owns the screen: nothing here removes an earlier one, so it stays
    /// until it is destroyed or made inactive.
    /// </summary>
    public static Node Show(string dataFolder, Action<Node> build)
    {
        Device.DataFolder = dataFolder;
        LocalizationManager.Instance.ReadLocalFile();
        EconomyIconScriptableObj.Register();
        var screen = Template.Build(() =>
        {
            var root = new Node("Screen").Add<Canvas>().Node;
            root.Backdrop();
            build(root);
            return root;
        });
        Headless.Step(2);
        return screen;
    }

    /// <summary>
    /// Pictures go to artifacts/pictures beside the content folder, under the name given. A second
    /// picture with the same name goes to the same path.
    /// </summary>
    public static void Save(string name) =>
        Headless.SavePng(Path.Combine(Content.Folder, "..", "artifacts", "pictures", $"{name}.png"));

    public static void Lobby(Node screen)
    {
        screen.Portrait("Avatar", 112).Place(Anchor.TopLeft, 40, -40);
        var balances = screen.Row("Balances", 22, Anchor.Right).Band(Anchor.Top, -52, 88, Places.Margin).Node;
        balances.Pill("Stars", "star", Palette.Gold, "128");
        balances.Pill("Gems", "diamond", Palette.Mint, "12.3k");
        balances.RoundButton("Settings", "gear", 78);

        // The covers before and after stand 646 to either side of the middle, half faded, with the
        // card between them.
        screen.Art("Before", 80, Cover(Palette.Sky, Palette.Violet)).Place(Anchor.Top, -646, -272, 532, 620).Alpha = 0.7f;
        screen.Art("After", 80, Cover(Palette.Mint, Palette.Dusk)).Place(Anchor.Top, 646, -272, 532, 620).Alpha = 0.7f;
        var card = screen.Card("Card", "ID_101_SN", "", Cover(Palette.Coral, Color.Hex(0x8E2378))).Place(Anchor.Top, 0, -208);
        card.Detail.UpdateKeyword("ID_BEST", true, "48,210");
        card.Node.Badge("Difficulty", "ID_EASY", Palette.Mint).Place(Anchor.TopLeft, 44, -40);
        card.Node.Icon("Liked", "heart", 68, Palette.Pink).Place(Anchor.TopRight, -36, -34);
        card.Node.Stars("Stars", 60, earned: 2).Place(Anchor.BottomRight, -36, 46);
        screen.Dots("Dots").Band(Anchor.Top, -984, 16).Show(1, 4);
        screen.PrimaryButton("Play", "ID_PLAY", "play", 76).Place(Anchor.Top, 0, -1040, 640, 180);

        // The key is made from the name, so Folk asks for ID_CATEGORY_Folk. Renaming a chip
        // therefore changes which words it looks up.
        var chips = screen.Chips("Categories").Band(Anchor.Top, -1268, 72);
        foreach (string category in (string[])["All", "Classics", "Electro", "Folk", "Chill"])
            chips.Chip(category, $"ID_CATEGORY_{category}");

        // The third row is given neither a cover nor a button, which shows how a row looks with
        // the least it can have.
        var list = screen.ScrollList("Songs").Stretch(top: 1376).Content!;
        list.ListRow("104", "ID_104_SN", "ID_LOBBY_NEWSONG", Cover(Palette.Sky, Palette.Violet))
            .RowButton("Go", Candy.Violet, null, "play");
        list.ListRow("105", "ID_105_SN", "W. A. Mozart", Cover(Palette.Gold, Palette.Pink))
            .RowButton("Buy", Candy.Gold, "50", "diamond");
        list.ListRow("106", "ID_106_SN", "J. Offenbach");

        // The 5 matches the five tabs added below. Their order gives their index, and KitJourney
        // expects Store at 4, so a tab put in before it would break that test.
        var tabs = TabBar.AddTo(screen, "Tabs", 5);
        tabs.Show(true);
        tabs.BarTab("Home", "ID_TAB_HOME", "house");
        tabs.BarTab("Discover", "ID_TAB_DISCOVER", "compass");
        tabs.BarTab("Songs", "ID_TAB_SONGS", "music-notes");
        tabs.BarTab("Events", "ID_TAB_EVENTS", "trophy");
        tabs.BarTab("Store", "ID_TAB_STORE", "storefront");
    }

    /// <summary>
    /// Shows the controls for input and progress in the upper part and a popup with its two buttons
    /// in the lower.
    /// </summary>
    public static void Settings(Node screen)
    {
        screen.Words("Title", "ID_OPTIONPANEL_SETTINGS", TextStyle.Title.Left).Place(Anchor.TopLeft, 40, -50, 800, 100);
        screen.RoundButton("Close", "x").Place(Anchor.TopRight, -40, -56);
        screen.Field("Name", "ID_SEARCH", 20, "magnifying-glass").Band(Anchor.Top, -200, 120, Places.Margin);
        screen.Slider("Volume", 0.6f).Place(Anchor.TopLeft, 40, -370, 600, 88);
        screen.Switch("On", true).Place(Anchor.TopRight, -220, -374);
        screen.Switch("Off").Place(Anchor.TopRight, -40, -374);
        screen.Text("Score", "48,210", TextStyle.Score).Place(Anchor.TopLeft, 40, -490, 760, 170);
        screen.Bar("Progress", 0.7f).Place(Anchor.TopLeft, 40, -680, 760, 28);
        // The factor is added to the ring's own node, not to the screen, so it moves along with
        // the ring.
        screen.Ring("Multiplier", 148, Palette.Mint, 0.7f).Place(Anchor.TopRight, -40, -530)
            .Node.Text("Factor", "x3", TextStyle.Number.Sized(48).In(Palette.Mint));

        var panel = screen.Panel("Popup").Place(Anchor.Bottom, 0, 100, 920, 900).Node;
        panel.Medallion("Medallion", "diamond", Candy.Mint).Place(Anchor.Top, 0, 128);
        panel.Words("Title", "ID_POP_NOTENOUGHDIAMONDS", TextStyle.Heading.Sized(68)).Band(Anchor.Top, -170, 90, 60);
        panel.Words("Message", "ID_POP_NOTENOUGHDIAMONDSFEATUREDSONG", TextStyle.Body).Band(Anchor.Top, -270, 130, 60);
        // This text mixes the kinds of markup in one line: bold, italic, struck out, underlined
        // inside a color, and two sprites between the words. It has the Tagged style, unlike the
        // other texts of this page.
        panel.Text("Tags", "<b>50</b> <sprite=0> <i>or</i> <s>900</s> <color=#FFC83D><u>800</u></color> <sprite=1>",
            TextStyle.Body.Tagged)
            .Band(Anchor.Top, -410, 60);
        panel.PrimaryButton("Watch", "ID_WATCH_AD", "film-slate", 56).Band(Anchor.Bottom, 236, 168, 72);
        panel.SecondaryButton("No", "ID_NOT_NOW").Band(Anchor.Bottom, 60, 144, 72);
    }

    /// <summary>
    /// Paints a cover in code, so the page needs no picture files: a gradient from corner to corner
    /// with nine bars over it. The last bar spans 456 to 492 of the 512 across. The tops swing
    /// between 190 and 330, and with a height of 400 the bars all run off the lower edge, so only
    /// their upper ends look round.
    /// </summary>
    static Texture Cover(Color from, Color to) => Texture.Paint(512, 512, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateLinearGradient(default, new(512, 512), [from.ToSkia(), to.ToSkia()],
            SKShaderTileMode.Clamp);
        canvas.DrawPaint(paint);
        // A shader takes the place of the paint's color, so it must be cleared, or the bars would
        // be filled with the same gradient as the ground.
        paint.Shader = null;
        for (int i = 0; i < 9; i++)
        {
            paint.Color = (i % 2 == 0 ? Color.White : Palette.Gold).WithAlpha(0.75f).ToSkia();
            canvas.DrawRoundRect(24 + 54 * i, 260 + 70 * MathF.Cos(1.9f * i), 36, 400, 18, 18, paint);
        }
    });
}
