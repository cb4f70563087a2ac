/*
 * Checks the kit's pieces without the game around them: KitScreens builds a screen, Headless
 * steps, presses and draws it, and the asserts look at boxes, texts and pictures. Screens that
 * stand still are also swapped for a copy of themselves, and the test goes on with the copy, so
 * pressing and changing the language try the copy too. Whatever runs inside Isolated.Run uses a
 * temporary folder for its data.
 */
using Quillon.UI.Kit;

namespace Quillon.Journeys;

public class KitJourney
{
    [Fact]
    public void A_screen_built_from_the_kit_is_drawn_and_answers()
    {
        using var folder = new TempFolder();
        string data = folder.Path;
        Isolated.Run(() =>
        {
            var screen = KitScreens.Show(data, KitScreens.Lobby);
            Headless.StepSeconds(0.3);
            KitScreens.Save("kit-lobby");
            // From here on the buttons and tabs are those of the copy, so the presses below also
            // show that copying keeps them working.
            screen = ReplaceByCopy(screen);

            var play = screen.Find("Play")!;
            // Top grows upwards here: a face that sinks has a smaller Top than at rest, and must
            // be back at the same value after the release.
            float resting = play.Find("Rim")!.ScreenBox().Top;
            int presses = 0;
            play.Get<Button>()!.OnClick.Add(() => presses++);
            Headless.Press(play.ScreenBox().Center);
            Headless.Step();
            Assert.True(play.Find("Rim")!.ScreenBox().Top < resting - 5, "The face does not sink onto its foot.");
            Headless.Release(play.ScreenBox().Center);
            Headless.Step();
            Assert.Equal((1, resting), (presses, play.Find("Rim")!.ScreenBox().Top));

            var tabs = screen.Find("Tabs")!.Get<TabStrip>()!;
            List<int> chosen = [];
            tabs.Chosen += chosen.Add;
            // The second tap hits a tab that is chosen already and must not raise Chosen again.
            // Store is the fifth tab, hence index 4.
            for (int i = 0; i < 2; i++) Headless.Tap(screen.Find("Store")!.ScreenBox().Center);
            Assert.Equal([4], chosen);
            Assert.Equal([false, false, false, false, true], tabs.Tabs.Select(tab => tab.ChosenLook.Active));

            screen.DestroyNow();
            screen = KitScreens.Show(data, KitScreens.Settings);
            KitScreens.Save("kit-settings");
            ReplaceByCopy(screen);
        });
    }

    [Theory]
    [InlineData("songs", true)]
    [InlineData("event", true)]
    [InlineData("rows", true)]
    [InlineData("moments", false)]
    public void The_pieces_of_the_menu_hold_the_words_of_every_language(string page, bool standsStill)
    {
        using var folder = new TempFolder();
        string data = folder.Path;
        Isolated.Run(() =>
        {
            var screen = KitScreens.Show(data, page switch
            {
                "songs" => KitScreens.Songs,
                "event" => KitScreens.Event,
                "rows" => KitScreens.Rows,
                _ => KitScreens.Moments,
            });
            // The copy is compared by its picture two steps later, which only works for a page
            // that looks the same from one frame to the next.
            if (standsStill) screen = ReplaceByCopy(screen);
            // Pages without a ball, a speech or a bubble give null here and below and are skipped.
            // The targets Play and Goals are required as soon as the piece that points at them
            // exists.
            screen.Find("Ball")?.Get<BallView>()!.Show(null);
            foreach (var language in Enum.GetValues<Languages>())
            {
                LocalizationManager.Instance.SelectLanguage($"{language}", notify: true);
                Headless.Step();
                // Pointing is repeated for each language, after the step that follows the change,
                // and the labels are measured only after another 0.2 seconds.
                screen.Find("Speech")?.Get<Speech>()!.PointAt(screen.Find("Play")!);
                screen.Find("Bubble")?.Get<Speech>()!.PointAt(screen.Find("Goals")!);
                Headless.StepSeconds(0.2);
                Assert.Empty(Scenes.FindAll<Label>().Where(label => !label.Fits)
                    .Select(label => $"{language}: {label}, {label.Text}"));
                // English pictures carry no suffix: the songs page gives kit-songs and
                // kit-songs-Tamil.
                if (language is Languages.English or Languages.Tamil or Languages.Malayalam)
                    KitScreens.Save($"kit-{page}{(language == Languages.English ? "" : $"-{language}")}");
            }
        });
    }

    [Fact]
    public void A_board_of_hundreds_needs_only_a_screenful_of_rows() => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        var board = KitScreens.Show(folder.Path, screen => screen.LongList("Board", page => page.RankRow("Row")).Stretch(top: 40))
            .Find("Board")!.Get<RecycledList>()!;
        board.Initialize(new Players());
        Headless.Step();
        KitScreens.Save("kit-board");
        // Position 0 is the lower end of the list, so the last of the 500 players must now have a
        // row, while the content still holds fewer than 20 children.
        board.VerticalPosition = 0;
        Headless.Step();
        Assert.Contains(board.Content!.AllInChildren<RankRow>(), row => row.Name.Text == "Player 500");
        Assert.True(board.Content!.ChildCount < 20);
    });

    /// <summary>What is true of a screen must be true of its copy, also when the original is gone.</summary>
    static Node ReplaceByCopy(Node screen)
    {
        // The picture is taken before the copy exists, or both screens would be in it. The
        // original is destroyed before the second picture, so a copy that still leaned on it would
        // show. Callers must go on with the returned node, as the one they passed is gone.
        byte[] expected = Headless.Capture().ToPng();
        var copy = screen.Copy();
        screen.DestroyNow();
        Headless.Step(2);
        Assert.True(expected.AsSpan().SequenceEqual(Headless.Capture().ToPng()), "The copy of a screen looks different.");
        return copy;
    }

    sealed class Players : IListSource
    {
        public int GetItemCount() => 500;

        /// <summary>
        /// Rows are used again for other players, so each text is set anew. The index counts from 0
        /// and the place from 1: index 0 is Player 1 with 2,000,000 points, index 499 is Player 500
        /// with 45,417.
        /// </summary>
        public void SetCell(Node cell, int index)
        {
            var row = cell.Get<RankRow>()!;
            row.Show(index + 1);
            (row.Name.Text, row.Score.Text) = ($"Player {index + 1}", $"{2_000_000 - 3_917 * index:N0}");
            row.Detail.Show("ID_SONG_UNLOCKSATLEVEL", 7);
        }
    }
}
