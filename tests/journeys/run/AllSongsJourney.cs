/*
 * Plays each song once from start to end with a player of limited reach, and holds the landings,
 * stars, gems and score against the song's own document and the server's answer.
 */
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class AllSongsJourney
{
    /// <summary>
    /// The ids "101" to "112", twelve in a row.
    /// </summary>
    public static TheoryData<string> Songs => [.. Enumerable.Range(101, 12).Select(id => $"{id}")];

    /// <summary>How many tiles of the song's document are there to be landed on.</summary>
    internal static int RowsOf(string song) =>
        Json.Read<TilePattern>(File.ReadAllText(Path.Combine(Content.Folder, "songs", song, "track.json")))
            .FirstStage!.patterns.Count;

    [Theory]
    [MemberData(nameof(Songs))]
    public void A_human_hand_can_land_on_every_row_in_time_with_the_beat(string song) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong(song);
        player.Reach = 0.2;
        List<double> lateness = [];
        // Positive when the ball lands late, negative when early: a landing at 5.02 on a row due
        // at 5.00 gives 0.02.
        InputHandler.TappedTileDetail += (tile, _, _) => lateness.Add(Clock.timer - Track.TimeOf(tile.beatNo));
        game.PlayUntil(player, () => Clock.isGameCompleted);

        Assert.Equal(RowsOf(song), lateness.Count);
        // A landing can be off by one fixed step either way. The extra hundredth absorbs rounding.
        Assert.InRange(lateness.Max(Math.Abs), 0, 1.01 * Time.FixedStep);
        var result = Run.inputHandler.GetCurrentGameScoreData();
        Assert.Equal((3, Clock.noOfStages, true), (result.starEarned, result.completedStages, result.isAllStagesCompleted));

        Assert.Equal(Clock.scoreResponse!.songCollectables!.Sum(kind => kind.countAtStage1), result.collectables["GEMS"]);
        Assert.InRange(result.currentScore, 1, Constants.songMaxScore);
    }));
}
