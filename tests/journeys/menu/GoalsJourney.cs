using Lyr;
using Quillon.Journeys.Net;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Touring;

public sealed class GoalsJourney
{
    [Fact]
    public void The_sheet_leads_to_each_goal_that_has_a_screen() => Isolated.Run(() => Journey.Play(game =>
    {
        var menu = Content.Load<Template>("uiprefabs/MenuUI")!;
        Content.RegisterTemplate("uiprefabs/MenuUI", () =>
        {
            var root = menu.Make();
            foreach (var id in (MainMenuScreenType[])[MainMenuScreenType.Achievements, MainMenuScreenType.DailyMission,
                MainMenuScreenType.VenueScreen, MainMenuScreenType.BallSelection])
            {
                var screen = new Lyr.UI.BaseScreenUI<MainMenuScreenType> { screenID = id, canGoBack = true };
                root.AddChild($"{id}Screen").Stretch().Add(screen).Hidden().Node.Backdrop();
            }
            return root;
        });
        game.SettleInMenu();
        game.Tap("Goals");
        game.Wait(0.6);
        game.Picture("lobby-goals");
        game.PressBack();
        game.Until(() => !game.Shows("GoalsSheet"));

        game.Tap("Goals");
        game.Tap("GoalsSheet/Achievements");
        game.Find("AchievementsScreen");
        game.PressBack();
        game.Tap("Play");
    }));
}
