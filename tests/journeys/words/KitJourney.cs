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
            KitScreens.Save("kit-lobby");
            screen = ReplaceByCopy(screen);

            var play = screen.Find("Play")!;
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
    [InlineData("songs")]
    [InlineData("event")]
    [InlineData("rows")]
    [InlineData("moments")]
    public void The_pieces_of_the_menu_are_drawn(string page)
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
            screen.Find("Speech")?.Get<Speech>()!.PointAt(screen.Find("Play")!);
            screen.Find("Bubble")?.Get<Speech>()!.PointAt(screen.Find("Goals")!);
            Headless.StepSeconds(0.5);
            KitScreens.Save($"kit-{page}");
        });
    }

    /// <summary>What is true of a screen must be true of its copy, also when the original is gone.</summary>
    static Node ReplaceByCopy(Node screen)
    {
        byte[] expected = Headless.Capture().ToPng();
        var copy = screen.Copy();
        screen.DestroyNow();
        Headless.Step(2);
        Assert.True(expected.AsSpan().SequenceEqual(Headless.Capture().ToPng()), "The copy of a screen looks different.");
        return copy;
    }
}
