/*
 * Watches the labels and callouts of the HUD at the end of the frame while a short endless track
 * is played into its second round. The watcher is hung in before the track is asked for, so it
 * also sees the cards and the countdown. It shares the set of seen texts with the last assertion,
 * which fails if the round notice never came by.
 */
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class HudJourney
{
    [Theory]
    [InlineData("Tamil")]
    [InlineData("Malayalam")]
    public void Notices_fit_in_the_longest_languages_and_never_overlap(string language) => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        LocalizationManager.Instance.SelectLanguage(language, true);
        HashSet<string> seen = [];
        // Add returns false for a text already seen, so a text is measured only when it first
        // appears.
        Engine.At(Phase.EndOfFrame, () =>
        {
            foreach (var label in GameHUDScreen.Instance.OrNull()?.Node.AllInChildren<Label>(hiddenToo: false) ?? [])
                if (seen.Add(label.Text)) Assert.True(label.Fits, $"\"{label.Text}\" does not fit in {label.Node.Path}.");

            // A callout counts as shown when the group on its first child has any alpha, so one
            // that is still fading is compared too.
            var shown = Scenes.FindAll<Callout>().Where(callout => callout.Node.Child(0).Get<CanvasGroup>()!.Alpha > 0)
                .Select(callout => callout.Node).ToArray();
            foreach (var (one, other) in from one in shown from other in shown where one != other select (one, other))
                Assert.False(one.ScreenBox().Overlaps(other.ScreenBox()), $"{one.Name} and {other.Name} overlap.");
        });

        // A pair and a long tile bring both cards; the rows after them all stages and two streaks.
        var plain = Enumerable.Range(8, 30).Select(beat => ((float)beat, 0f, 1f, 0f));
        // The plain rows run from beat 8 to 37, and endless play is what brings a second round
        // after them.
        game.AskForTrack(OwnTracks.Document([(2, 1, 1, 0), (4, 0, 3, 0), .. plain]), endless: true);
        var player = game.StartRun();
        game.PlayUntil(player, () => Clock is { roundNo: 2, timer: > 0 });
        Assert.Contains(LocalizationManager.Instance.GetMultiLangText("ID_GAMEHUD_ROUND", language)!.Replace("{0}", "2"), seen);
    }, new() { Server = server => server with { Configure = config => config.InGameCountDownRepeatValue = 2 } }));
}
