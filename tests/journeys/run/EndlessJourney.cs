using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class EndlessJourney
{
    [Theory]
    [MemberData(nameof(AllSongsJourney.Songs), MemberType = typeof(AllSongsJourney))]
    public void No_row_is_missed_in_rounds_up_to_more_than_twice_the_speed(string song) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong(song, endless: true);
        float firstMaximum = Constants.songMaxScore;

        // To the end of the round in which the speed reaches 2.3.
        game.PlayUntil(player, () => Clock.trackSpeed >= 2.299f && Clock.timer < 0);
        int rounds = Clock.roundNo - 1;

        var result = Run.inputHandler.GetCurrentGameScoreData();
        Assert.Equal(rounds * AllSongsJourney.RowsOf(song), result.perfectCount + result.greatCount);
        Assert.Equal((3, Clock.noOfStages), (result.starEarned, result.completedStages));
        Assert.Equal(firstMaximum * (1 + Constants.roundMultiplier * (Clock.roundNo - 1)), Constants.songMaxScore, 1.0);
    }), seconds: 600);
}
