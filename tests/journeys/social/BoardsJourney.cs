using Lyr;

namespace Quillon.Journeys;

public class BoardsJourney
{
    [Fact]
    public void The_board_shows_the_others_and_the_players_own_place() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.Tap("LeaderBoard_grp");
        game.Wait(2);
        game.Picture("leaderboard");
        game.Tap("Home_grp");
        game.Tap("ProfileButton");
        game.Wait(2);
        game.Picture("profile-guest");
        game.Drag("Page", new(0, 500));
        game.Wait(0.5);
        game.Picture("profile-scrolled");
        game.Tap("CloseButton");
        game.Wait(1);
        game.Tap("Medal");
        game.Wait(2);
        game.Picture("mastery-guest");
    }));
}
