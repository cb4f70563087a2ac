/*
 * Plays whole runs in the headless game and checks what bought shields and boosters do there, and
 * what the player's balance holds afterwards. Each test reaches the menu and buys through Buy,
 * either directly or by PlayWith, which also opens song 101 as far as the shield sheet. It then
 * chooses or closes the sheet, takes the player from StartRun and steers by PlayUntil. The order
 * matters: goods have to be bought before the song opens, and the shield is settled before the
 * start tiles can be used.
 */
using Lyr;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class PowerUpJourney
{
    /// <summary>
    /// Product ids for Buy. The balance lists the same goods under other keys, 3101 as POWERUP_1,
    /// 3102 as POWERUP_2 and 3105 as POWERUP_5.
    /// </summary>
    const int BronzeShield = 3101, SilverShield = 3102, BronzeBooster = 3105, SilverBooster = 3106;

    /// <summary>
    /// Shield2 takes two falls and the third ends the run; in between, a booster is started, paused
    /// and run down to nothing.
    /// </summary>
    [Fact]
    public void A_shield_takes_falls_and_a_booster_runs_with_the_track() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        PlayWith(game, BronzeShield, SilverShield, BronzeBooster);
        List<bool> heard = [];
        // Registered before a shield is activated, so the list covers the whole run and can be
        // compared as a whole at the end.
        Utils.EM.AddListener<PoweredEvent>(power => heard.Add(power.IsOn));
        game.Find("ShieldSelection");
        game.Wait(1);
        game.Picture("shields");
        // Until a shield is tapped the button is there but cannot be pressed.
        Assert.Equal(("Activate", false), (game.TextOf("activateButton"), game.Find("activateButton").Get<Button>()!.Interactable));
        game.Tap("Shield2");
        game.Wait(0.3);
        game.Picture("shields-chosen");
        PauseJourney.AssertFitsInEveryLanguage(game, "ShieldSelection");
        game.Tap("activateButton");
        game.Wait(0.5);
        game.Picture("booster-waits");
        // The booster is on show before the start, but can only be used once the run is going.
        Assert.False(game.Find("UseBooster").Get<Button>()!.Interactable);

        var player = game.StartRun();
        game.PlayUntil(player, () => Clock.timer > 3);
        game.Picture("shields-run");
        // One pass for each fall that the shield takes. Letting go of the pointer stops the
        // steering, so the ball misses a later row.
        for (int left = 2; left > 0; left--)
        {
            player.Release();
            game.Until(() => Ball.isHopFailed, 60);
            game.Until(() => Clock.CurrentState == MusicState.REWIND, 2);
            game.Wait(0.3);
            if (left == 2) game.Picture("shields-saved");
            // A fall that is taken leads to the rewind and this message, and must not bring up the
            // panel that ends a run.
            Assert.True(game.Sees("Saved!"));
            Assert.False(game.Shows("TileMissOutPanel"));
            game.GoOn(player);
            // Read after the rewind has set the clock back, so that three seconds of play really
            // lie between two falls.
            double from = Clock.timer;
            game.PlayUntil(player, () => Clock.timer > from + 3);
        }

        player.Release();
        game.Tap("UseBooster");
        player.Press();
        // The fill is 0 until the booster starts, and 0 is also less than 0.7. Without this first
        // wait the next one would be over at once.
        game.PlayUntil(player, () => Run.inputHandler.scoreSystem.GetBoosterFillValue() > 0);
        game.PlayUntil(player, () => Run.inputHandler.scoreSystem.GetBoosterFillValue() < 0.7f);
        game.Picture("booster-run");
        float time = Run.inputHandler.scoreSystem.GetBoosterFillValue();
        Assert.Equal(2, Run.inputHandler.scoreSystem.GetCurrentBoosterValue());
        player.Release();
        game.PressBack();
        game.Wait(3);
        // Three seconds of pause may cost the booster no more than 0.02 of its fill.
        Assert.Equal(time, Run.inputHandler.scoreSystem.GetBoosterFillValue(), 0.02);
        game.Tap("Resume");
        game.Until(() => Run.gameMode == GameModes.Playing);
        game.GoOn(player);
        // Waits for 0 itself, at which the strength has to be back from 2 to 1.
        game.PlayUntil(player, () => Run.inputHandler.scoreSystem.GetBoosterFillValue() == 0);
        Assert.Equal(1, Run.inputHandler.scoreSystem.GetCurrentBoosterValue());
        game.Wait(0.01);
        Assert.Equal([true, true, false], heard);

        // Both saves are spent, so this fall does bring the panel.
        game.Miss(player);
        game.Find("TileMissOutPanel");
        game.Tap("TileMissOutPanel/CloseBtn");
        game.Find("nextBtn");
        game.Wait(1);
        var profile = game.Ask<UserDetails>(new UserProfileRequest()).userBalance!;
        // One of each was bought. The silver shield and the booster are used up, the bronze shield
        // was never chosen and stays.
        Assert.Equal((1, 0, 0), (profile["POWERUP_1"], profile["POWERUP_2"], profile["POWERUP_5"]));
    }));

    [Fact]
    public void Who_wants_no_shield_leaves_the_sheet_and_falls_as_ever() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        ABTestingService.Instance.SetABConfig(new() { ["BP"] = new("BP", "2") });
        PlayWith(game, BronzeShield, BronzeBooster);
        // The check runs each time the condition is tried, so a hint that shows only briefly
        // before the sheet fails the test too.
        game.Until(() =>
        {
            Assert.False(game.Shows("BallSelectionBtn") || game.Shows("StartHint"), "Help for the start flashes up.");
            return game.Shows("ShieldSelection");
        });
        game.Wait(0.5);
        // The open sheet holds back the start; closing it brings the hint for the start.
        Assert.False(Scenes.Find<Starter>()!.CanStart);
        game.Tap("closeButton");
        game.Until(() => !game.Shows("ShieldSelection"));
        Assert.True(game.Shows("StartHint"));

        var player = game.StartRun();
        game.PlayUntil(player, () => Clock.timer > 2);
        player.Release();
        game.Tap("UseBooster");
        player.Press();
        game.PlayUntil(player, () => Run.inputHandler.scoreSystem.GetBoosterFillValue() is > 0 and < 0.7f);
        game.Picture("booster-tube");
        game.Miss(player);
        game.Tap("TileMissOutPanel/CloseBtn");
        game.Find("nextBtn");
        // The shield was bought but not activated, so the fall goes straight to the panel and the
        // balance keeps it.
        Assert.Equal(1, game.Ask<UserDetails>(new UserProfileRequest()).userBalance!["POWERUP_1"]);
    }));

    /// <summary>
    /// Activating a shield does not spend it yet: quitting at the start tiles leaves the balance at
    /// 1.
    /// </summary>
    [Fact]
    public void Who_leaves_before_the_start_keeps_the_shield() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        PlayWith(game, BronzeShield, BronzeBooster, SilverBooster);
        game.Tap("Shield1");
        game.Tap("activateButton");
        game.ReachStartTiles();
        // A bronze booster alone gives a strength of 2; with the silver one bought as well the
        // button offers 3x.
        Assert.Equal("3x", game.TextOf("Booster/UseBooster/Strength"));

        game.Wait(0.5);
        game.PressBack();
        game.Tap("Quit");
        game.Find("nextBtn");
        game.Wait(1);
        Assert.Equal(1, game.AskLive<UserDetails>(new UserProfileRequest()).userBalance!["POWERUP_1"]);

        // The store opens over the results too, where a song is too dear.
        game.Tap("MoreSongs/BuyBtn");
        game.Tap("SongStorePopup/GEMS");
        game.Tap("YESButton");
        game.Find("Products");
        game.Wait(1);
        game.Picture("store-over-results");
        game.PressBack();
        // The first step back closes only the store. The second has to wait until it is gone, and
        // then leaves the results.
        game.Until(() => !game.Shows("Products"));
        game.PressBack();
        game.ReachMenu();
    }));

    [Fact]
    public void They_help_in_a_song_of_the_players_own_too() => Isolated.Run(() => Journey.Play(game =>
    {
        game.PutMusic("01 track.mp3", "101", "Mine", "Me");
        game.SettleInMenu();
        // Not PlayWith, as that would open song 101 instead of the imported one.
        Buy(game, BronzeShield, BronzeBooster);
        game.Drag(new Vector2(540, 300), new Vector2(540, 900), 30);
        game.Tap("UploadBtn");
        game.Tap("askPermissionBtn");
        game.UntilSeen("Mine");
        game.Tap("File0/ImportBtn");
        game.Wait(0.6);
        game.Tap("ContinueImport");
        game.ReachScene(SceneType.Game);

        game.Tap("Shield1");
        game.Tap("activateButton");
        var player = game.StartRun();
        game.PlayUntil(player, () => Clock.timer > 2);
        player.Release();
        game.Tap("UseBooster");
        player.Press();
        game.PlayUntil(player, () => Run.inputHandler.scoreSystem.GetBoosterFillValue() > 0);
        player.Release();
        game.PressBack();
        game.Wait(0.5);
        game.Tap("Quit");
        game.Find("nextBtn");
        game.Wait(1);
        var profile = game.AskLive<UserDetails>(new UserProfileRequest()).userBalance!;
        // Here the run had begun and the booster was running, so quitting gives neither of them
        // back.
        Assert.Equal((0, 0), (profile["POWERUP_1"], profile["POWERUP_5"]));
    }));

    /// <summary>Buys these, and starts a run as far as the choice of a shield.</summary>
    static void PlayWith(Journey game, params int[] products)
    {
        Buy(game, products);
        game.AskForSong("101");
        game.ReachScene(SceneType.Game);
    }

    /// <summary>
    /// Sends one purchase for each id straight to the server, past the store's screens, so each
    /// product named adds one to the balance.
    /// </summary>
    static void Buy(Journey game, params int[] products)
    {
        foreach (int product in products)
            game.Ask<StorePurchaseProductResponse>(
                new StorePurchaseProductRequest { productId = product, currencyType = "GEMS", txnStatus = "SUCCESS" });
        Constants.IsDoubleTileThumbCompleted = Constants.IsLongTileThumbCompleted = true;
    }
}
