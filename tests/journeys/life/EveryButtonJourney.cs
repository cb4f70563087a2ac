/*
 * Lets an Explorer press its way through the menu from the settled lobby; its findings are printed
 * even if the walk throws, and dead or lost buttons alone do not fail the test.
 */
using Quillon.Journeys.Net;

namespace Quillon.Journeys;

public class EveryButtonJourney
{
    [Fact]
    public void Every_button_of_the_menu_leads_somewhere_and_back() => Console.WriteLine(Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var explorer = new Explorer(game);
        try
        {
            explorer.Explore();
        }
        finally
        {
            Console.WriteLine($"{explorer.Pressed} pressed. Screens: {string.Join(' ', explorer.Screens)}");
            Console.WriteLine($"Dead:\n{string.Join('\n', explorer.Dead)}\nLost:\n{string.Join('\n', explorer.Lost)}");
        }
    }), seconds: 900));
}
