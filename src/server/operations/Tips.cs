namespace Quillon.Server;

/// <summary>
/// Which of the game's tips are due. Games report how far a player is, a digit for each tip: 0 not yet, 1 due, 2 done. They
/// begin the first tours themselves, and leave it to the server to say when something new is worth explaining.
/// </summary>
static class Tips
{
    const int VisitsBeforeGoals = 6;

    /// <summary>The player's progress, with the tips that have become due since it was reported.</summary>
    public static string Progress(Call call)
    {
        var (player, economy) = (call.Player, call.Economy);
        char[] marks = player.Profile.TutorialProgress.ToCharArray();
        if (marks.Length <= TourPlaces.Medals || marks[TourPlaces.SecondLobby] != '2') return player.Profile.TutorialProgress;

        Explain(TourPlaces.Goals, player.LobbyVisits >= VisitsBeforeGoals);
        Explain(TourPlaces.Medals, economy.Songs.Any(HasMedal));
        return new string(marks);

        bool HasMedal(Song song) => player.Songs.TryGetValue(song.Id, out var done) && economy.Medal(song, done.Total) != "";

        void Explain(int tip, bool isReached)
        {
            if (isReached && marks[tip] == '0') marks[tip] = '1';
        }
    }
}
