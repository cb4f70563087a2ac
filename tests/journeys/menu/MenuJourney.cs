/*
 * Drives the whole game through its first menu and checks what can be picked there. Each test runs
 * inside Isolated.Run and Journey.Play, taps or drags like a player, and asserts on what the
 * screen shows afterwards. The choice of a song is checked over two sessions that share one
 * temporary folder, the only state carried from the first to the second. The other tests take away
 * the covers, or go through the languages and measure the labels.
 */
using Quillon.Journeys.Net;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Touring;

/// <summary>Choosing a song and a language in the first menu.</summary>
public sealed class MenuJourney
{
    /// <summary>
    /// The wait lets the carousel come to rest first. Single then demands exactly one active card
    /// within 5 units of the centre, so a carousel stuck between two cards throws instead of giving
    /// a wrong name.
    /// </summary>
    static string InTheMiddle(Journey game)
    {
        game.Wait(0.6);
        return game.Find("Carousel").Children.Single(card => card.Active && Math.Abs(card.Rect.AnchoredPosition.X) < 5).Name;
    }

    [Fact]
    public void Any_of_the_twelve_songs_can_be_chosen_and_played_and_is_remembered()
    {
        using var folder = new TempFolder();
        string path = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.Picture("menu");
            var covers = game.Find("Songs").AllInChildren<Captioned>().Select(row => row.Art.Texture!).ToList();
            // Narrow textures are dropped and equal ones count once, so a picture shared by two
            // rows would leave fewer than twelve.
            Assert.Equal(12, covers.Where(cover => cover.Width >= 256).Distinct().Count());
            Assert.Equal("Card101", InTheMiddle(game));

            game.Drag("Carousel", new Vector2(-200, 0));
            Assert.Equal("Card102", InTheMiddle(game));
            // A pull of 40 is too short to change the card, unlike the 200 before it.
            game.Drag("Carousel", new Vector2(40, 0));
            Assert.Equal("Card102", InTheMiddle(game));
            game.Tap("Row104");
            Assert.Equal("Card104", InTheMiddle(game));
            // The point lies near the left edge. Four steps back from 104 are 103, 102, 101 and,
            // round the end, 112.
            for (int taps = 0; taps < 4; taps++) game.Tap(new Vector2(60, 1360));
            Assert.Equal("Card112", InTheMiddle(game));
            game.Until(() => game.Find("FirstMenu").Get<AudioSource>() is { IsPlaying: true, Clip.Name: "112" });

            // It is neither owned nor unlocked.
            game.LeaveBy("Play");
            game.Find("Poster/Cover");
            game.Picture("loading-song");
            Assert.Equal("River of Lamps", game.TextOf("Poster/Title"));
            Assert.Equal("112", game.SongOfTheRun());
        }, new() { Folder = path }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            Assert.Equal("Card112", InTheMiddle(game));
            // The row's own button starts 111 although 112 stands in the middle.
            game.LeaveBy("Row111/PlayRow");
            Assert.Equal("111", game.SongOfTheRun());
        }, new() { Folder = path }));
    }

    [Fact]
    public void Songs_whose_covers_do_not_come_can_be_played_all_the_same() => Isolated.Run(() => Journey.Play(game =>
    {
        game.OnTheLine = (request, send) =>
            request.Url.EndsWith(".jpg") ? throw new HttpRequestException("No pictures today.") : send();
        game.SettleInMenu();
        game.Picture("menu-without-covers");
        game.LeaveBy("Play");
        game.Quit(game.StartRun());
        game.ReadResults();
        game.Picture("results-without-cover");
    }));

    [Fact]
    public void Menu_and_results_fit_in_all_eight_languages() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.LeaveBy("Play");
        game.PlayToTheEnd(game.StartRun());
        game.ReadResults();
        foreach (string language in Enum.GetNames<Languages>())
        {
            LocalizationManager.Instance.SelectLanguage(language, true);
            AssertAllFits("Results", language);
        }

        game.LeaveBy("nextBtn");
        game.ReachMenu();
        // Two texts are joined for each language, so languages that share one of them still differ
        // by the other. A language that showed another's texts would leave fewer than eight
        // entries.
        HashSet<string> titles = [];
        foreach (var language in Enum.GetValues<Languages>())
        {
            game.Tap("Language");
            game.Tap($"Languages/{(int)language}");
            AssertAllFits("LanguageDialog", $"{language}");
            // English leaves by the back key and the others by the button, so both ways out are
            // tried.
            if (language == Languages.English) game.PressBack();
            else game.Tap("CloseLanguages");
            game.Until(() => !game.Shows("LanguageDialog"));
            AssertAllFits("FirstMenu", $"{language}");
            titles.Add(game.TextOf("Play") + game.TextOf("Card101/Detail"));
        }
        Assert.Equal(8, titles.Count);

        void AssertAllFits(string screen, string language)
        {
            game.Wait(0.4);
            if (language is "Tamil" or "Malayalam") game.Picture($"{screen}-{language}".ToLowerInvariant());
            Assert.All(game.Find(screen).AllInChildren<Label>(hiddenToo: false),
                label => Assert.True(label.Fits, $"{label}: {label.Text}"));
        }
    }));
}
