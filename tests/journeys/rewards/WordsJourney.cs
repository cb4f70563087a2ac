/*
 * Walks through the lobby and the screens that deal with rewards, and at each stop switches
 * through the languages to see that the text of every label found there fits its place.
 */
using Lyr;
using Quillon.Journeys.Net;
using Quillon.Server.Tests;

namespace Quillon.Journeys.Rewards;

public sealed class WordsJourney
{
    [Fact]
    public void Rewards_can_be_read_in_every_language() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinStars(17);
        game.WinCoins(700);
        // Index 1 is the second case, the one tapped below as Case2, and its popup is wanted in
        // the unlocked state.
        game.Until(() => RewardManager.instance!.TotalRewards[1].currentrewardstate == RewardStatus.UNLOCKED);
        Check();
        game.Tap("Case2");
        Check();
        game.PressBack();
        game.Until(() => !game.Shows("CasePopup"));
        foreach (var screen in (MainMenuScreenType[])[MainMenuScreenType.JourneyScreen, MainMenuScreenType.FreeGifts,
            MainMenuScreenType.BoxesPanel, MainMenuScreenType.Achievements, MainMenuScreenType.DailyMission,
            MainMenuScreenType.VenueScreen])
        {
            MainMenuUIScreen.instance!.GoToScreen(screen);
            game.Wait(2);
            Check();
        }

        // It rests for the first hour of the day.
        if (game.Shows("Enter")) game.Tap("Enter");
        game.Wait(2);
        Check();

        // Checks what is on the screen at the moment, so each popup or screen has to be open
        // before the call. The last language stays selected afterwards.
        void Check()
        {
            foreach (string language in Enum.GetNames<Languages>())
            {
                LocalizationManager.Instance.SelectLanguage(language, true);
                // Gives the labels a moment to take the new text before they are measured.
                game.Wait(0.1);
                Assert.All(Scenes.FindAll<Label>(), label => Assert.True(label.Fits, $"{language}: {label.Text}"));
            }
        }
    }, new() { Server = PatientCases.Set }));
}
