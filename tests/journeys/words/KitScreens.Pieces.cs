/*
 * Fills a screen with the pieces of the menu, one method for each page, in as many of their states
 * as fit. Each page method receives the root node that Show has given a canvas and a backdrop, and
 * adds its pieces to it with fixed places and made-up values. Texts that start with ID_ are keys
 * whose words follow the language, while the others stay as written. KitJourney finds some nodes
 * by the names given here, such as Ball, Speech, Bubble, Play and Goals. Since it skips a missing
 * Ball, Speech or Bubble, renaming one would drop its check without a failure.
 */
using Quillon.UI.Kit;

namespace Quillon.Journeys;

// The pieces of which the menu's screens are made, a page for each family.
static partial class KitScreens
{
    /// <summary>
    /// The event's head and its season disc share this fill, so the two keep the same colors.
    /// </summary>
    static readonly ShapeFill SeasonColors = ShapeFill.Horizontal(Palette.Pink, Color.Hex(0xFF9A2E));

    public static void Songs(Node screen)
    {
        screen.Portrait("Avatar", 112).Place(Anchor.TopLeft, 40, -40);
        screen.RoundButton("Gift", "gift", 78).Place(Anchor.TopLeft, 174, -58).Node.Count("New").ShowDot();
        var head = screen.ScreenHead("Head", "ID_SONGTABNAME_ALLSONGS", belowTopBar: true);
        head.BackButton();
        head.Node.Pill("Slots", "playlist", Palette.Sky, "2");
        head.HeadButton("Search", "magnifying-glass");

        // The list begins 310 below the top edge, which leaves room for the head and the buttons
        // placed above it.
        var page = screen.ScrollList("Page", 28).Stretch(top: 310).Content!;
        var recent = page.SideList("Recent", "ID_SONGTABNAME_MYSONGS", 325, seeAll: "ID_TAB_SONGS").Content;
        for (int song = 101; song <= 105; song++) recent.Cover($"{song}", $"ID_{song}_SN", SongArt(song));
        // Children count from 0, so the price goes onto the second cover, song 102. This relies on
        // the covers being the first children of the list.
        recent.Child(1).At("Frame")!.PriceButton("Buy", Candy.Violet, textSize: 32)
            .Place(Anchor.BottomRight, -16, 12, 128, 80).Show(CurrencyType.GEMS, 70);

        // The wide tile shows an action and two prices at once, one in gems and one in ads.
        var offer = page.SongTile("Offer", TileSize.Wide, "ID_112_SN", SongArt(112));
        offer.Wash!.Color = Palette.Coral;
        offer.Action!.Show("ID_GET");
        offer.ShowBadge("ID_NORMAL", Palette.Sky);
        offer.ShowPrices((CurrencyType.GEMS, "100"), (CurrencyType.AD, "2"));

        var halves = page.Row("Halves", 24).Sized(-1, 474).Node;
        // The two half tiles show opposite states: Mine has a filled heart, two stars, a medal and
        // a score, Other has an unset heart, no stars and a text from a key.
        var mine = halves.SongTile("Mine", TileSize.Half, "ID_101_SN", SongArt(101));
        mine.ShowBadge("ID_EASY", Palette.Mint);
        mine.ShowHeart(true);
        mine.ShowStars(2);
        mine.ShowMedal(Color.Hex(0xD6DEFA));
        mine.Detail.Show("31,480");
        var other = halves.SongTile("Other", TileSize.Half, "ID_111_SN", SongArt(111));
        other.ShowBadge("ID_HARD", Palette.Gold);
        other.ShowHeart(false);
        other.ShowStars(0);
        other.Detail.Show("ID_LOBBY_NEWSONG");

        var thirds = page.Row("Thirds", 24).Sized(-1, 400).Node;
        foreach (int song in (int[])[110, 102, 108])
        {
            var tile = thirds.SongTile($"{song}", TileSize.Third, $"ID_{song}_SN", SongArt(song));
            tile.ShowBadge("ID_NORMAL", Palette.Sky);
            // Song 108 stands for the locked state: it shows its lock in place of the prices that
            // 110 and 102 have.
            if (song != 108) tile.ShowPrices((CurrencyType.GEMS, "100"), (CurrencyType.AD, "2"));
            else tile.Lock.Node.Active = true;
        }
    }

    public static void Event(Node screen)
    {
        var head = screen.EventHead("Head", "Season of Lights", "crown", SeasonColors);
        head.Top.Node.Pill("Coins", "coin", Palette.Gold, "2,450");
        head.Top.Node.Pill("Gems", "diamond", Palette.Mint, "12.3k");
        head.Top.HeadButton("Close", "x");
        head.Time.Label.Text = "12d 4h";

        (RewardState State, string Icon, string Amount)[] rewards =
        [
            (RewardState.Taken, "coin", "×100"), (RewardState.Locked, "diamond", "×30"),
            (RewardState.Ready, "diamond", "×15"), (RewardState.Shown, "crown", "×2"),
        ];
        // Two columns, filled from left to right: an even index goes left in teal, an odd one
        // right in purple. The whole-number division i / 2 gives the row, so index 3 lands on the
        // right at -488 - 1 * 321 = -809.
        foreach (var (i, reward) in rewards.Index())
        {
            var tile = screen.RewardTile($"Reward{i}", reward.Icon, reward.Amount, i % 2 == 0 ? Tiles.Teal : Tiles.Purple)
                .Place(i % 2 == 0 ? Anchor.TopLeft : Anchor.TopRight, i % 2 == 0 ? 72 : -72, -488 - i / 2 * 321);
            tile.State = reward.State;
        }
        // The same piece in a size of its own and with a line of detail, below the two rows of
        // rewards.
        screen.RewardTile("Prize", "diamond", "×30", Tiles.Teal, 380, 304, detail: "ID_PRODUCTTYPE_COINS")
            .Place(Anchor.Top, 0, -1120);
        screen.OfferStrip("Pass", "crown", "ID_PRODUCTTYPE_PASS", "ID_EVENTS_COLLECTFREESONGS", "ID_GET")
            .Place(Anchor.Bottom, 0, 40);
        // The filled share and the words of a disc are given separately and need not agree: 0.35
        // stands beside 1/3 here.
        var trio = screen.EventDisc("Trio", "music-note", ShapeFill.Diagonal(Palette.Mint, Palette.Sky));
        trio.Place(Anchor.Left, 20, -220).Show(0.35f, "1/3");
        var season = screen.EventDisc("Season", "crown", SeasonColors).Place(Anchor.Right, -20, -220);
        season.Show(0.75f, "12d 4h");
        season.Gift.Active = true;
        var cells = screen.Row("Cells", 14).Band(Anchor.Bottom, 270, 132, Places.Margin).Node;
        // The four cells cover both ways to fill one: ShowProgress takes a value and its goal,
        // ShowText takes words, with or without the ready look.
        cells.ProgressCell("Level", "star", Palette.Gold).ShowProgress(17, 20);
        cells.ProgressCell("Ready", "treasure-chest", Palette.Gold).ShowText("Open", isReady: true);
        cells.ProgressCell("Waiting", "treasure-chest", Palette.Sky).ShowText("01:12:09");
        cells.ProgressCell("Filling", "treasure-chest", Color.Hex(0x8F6FE0)).ShowProgress(120, 800);
    }

    public static void Rows(Node screen)
    {
        var head = screen.ScreenHead("Head", "ID_OPTIONPANEL_SETTINGS");
        head.Node.Pill("Gems", "diamond", Palette.Mint, "12.3k");
        head.HeadButton("Close", "x");
        var page = screen.ScrollList("Page", 18).Stretch(top: 190).Content!;
        // The last name is far longer than the others, so a row also has to cope with a name that
        // hardly fits.
        string[] names = ["Anjali", "Tomasz", "Noor", "Yuki with a very long name indeed"];
        // Places count from 1 and names from 0. The scores fall from 2,199,550 in the first row to
        // 1,298,200 in the fourth.
        for (int i = 1; i <= 4; i++) Fill(page.RankRow($"Rank{i}"), i, names[i - 1], $"{2_500_000 - 300_450 * i:N0}");
        var own = page.RankRow("Own");
        // Fill shows the row as an ordinary one, so the second Show is needed to mark it as the
        // player's own. The rank's words are set after both, so they are the last thing given to
        // that label.
        Fill(own, 0, "Mira", "486,200");
        own.Show(0, isOwn: true);
        own.Rank.Show("ID_TOP_PERC", 12);

        // The four option rows differ in what they end with: nothing added, a count, a switch that
        // is on and one that is off.
        page.OptionRow("Sound", "headphones", Candy.Mint, "ID_OPTIONPANEL_SYNCAUDIO_COMMON", "ID_AUDIOSYNCPANEL_LISTENSOUND");
        page.OptionRow("Goals", "medal", Candy.Coral, "ID_EVENTS_ENDCONGRATULATION", "ID_EVENTS_COLLECTFREESONGS").Count.Show(1);
        page.OptionRow("Music", "music-note", Candy.Pink, "ID_MUSIC", "ID_TIP_FOLLOWTHEMUSIC").Switch(on: true);
        page.OptionRow("Endless", "infinity", Candy.Sky, "ID_LOBBY_ENDLESS", "ID_POP_NEEDNETWORKSYNCHRONISE").Switch(on: false);
        page.OfferStrip("Keep", "user-plus", "ID_POP_ALERTOFFLINEMODE", "ID_POP_NEEDNETWORKSYNCHRONISE", "ID_GET", Candy.Gold);
    }

    /// <summary>
    /// This is the page that is not compared with a copy, and the one with the ball, the speech and
    /// the bubble that KitJourney looks for.
    /// </summary>
    public static void Moments(Node screen)
    {
        screen.Rays("Rays").Place(Anchor.Top, 0, -330);
        screen.Confetti("Confetti");
        screen.Portrait("Player", 266).Place(Anchor.Top, 0, -190);
        BallView.Build(screen, "Ball", 200).Place(Anchor.TopRight, -60, -120);
        screen.Steps("Videos", 2, 3).Place(Anchor.Top, 0, -500);
        screen.Steps("Difficulty", 5, 10, Palette.Sky, rising: true).Place(Anchor.Top, 0, -560);
        screen.PriceButton("Buy", Candy.Gold, textSize: 64).Place(Anchor.Top, 0, -630, 776, 166).Show(CurrencyType.GEMS, 70, 100);
        screen.PriceButton("Watch", Candy.Violet, textSize: 48).Place(Anchor.Top, -200, -820, 376, 140)
            .Show(CurrencyType.AD, "ID_WATCH_AD");
        // Wait puts the button into its waiting state at once, so the picture shows it beside a
        // button that is not waiting.
        screen.SecondaryButton("Waits", "ID_BUTTON_YES").Place(Anchor.Top, 200, -820, 376, 140).Wait();
        var off = screen.PriceButton("Off", Candy.Gold).Place(Anchor.Top, -300, -980, 280, 110);
        off.Show(CurrencyType.COINS, 1500, 1800);
        // The price is shown first and the button disabled afterwards, so the page has a price on
        // a button that cannot be pressed.
        off.Button!.Interactable = false;
        screen.Price("Old").Place(Anchor.Top, 240, -1000).Show(CurrencyType.COINS, 1500, 1800);
        screen.RoundButton("Goals", "target", 128).Place(Anchor.TopLeft, 100, -130).Node.Count("Waiting").Show(13);

        // Play is what the speech is pointed at, as Goals is for the bubble. Neither the speech
        // nor the bubble is placed here: KitJourney does that through PointAt, again for each
        // language.
        screen.PrimaryButton("Play", "ID_PLAY", "play", 76).Place(Anchor.Bottom, 0, 320, 640, 180);
        screen.Speech("Speech", "ID_HINT_START", "ID_HINT_TWOTILES_TEXT");
        screen.Hand("Hand").Place(Anchor.Bottom, 250, 390);
        screen.Bubble("Bubble", "ID_EVENTS_HUDNOTIFICATION");
    }

    /// <summary>
    /// Sets what the rows of players have in common. The name, the score and the level are plain
    /// texts, so they stay the same in each language.
    /// </summary>
    static void Fill(RankRow row, int place, string name, string score)
    {
        row.Show(place);
        (row.Name.Text, row.Score.Text) = (name, score);
        row.Detail.Show("Level 7");
    }

    /// <summary>
    /// Song 101 is read from songs/101/cover-512.jpg below the content folder. The result may be
    /// null, and is passed on to the tiles as it is.
    /// </summary>
    static Texture? SongArt(int song) => Texture.FromFile(Path.Combine(Content.Folder, "songs", $"{song}", "cover-512.jpg"));
}
