/*
 * Plays songs in endless mode, where rounds follow one another at growing speed, and checks that
 * no row is lost, that the highest score grows with the rounds, and that the sound neither breaks
 * off between them nor falls behind in pitch.
 */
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
        // The round just entered has not begun while the timer is below zero, so it is left out:
        // at round 5 four have been played.
        int rounds = Clock.roundNo - 1;

        var result = Run.inputHandler.GetCurrentGameScoreData();
        Assert.Equal(rounds * AllSongsJourney.RowsOf(song), result.perfectCount + result.greatCount);
        Assert.Equal((3, Clock.noOfStages), (result.starEarned, result.completedStages));
        // Each round after the first adds the same share of the first maximum. With a multiplier
        // of 0.5, round 3 would double it.
        Assert.Equal(firstMaximum * (1 + Constants.roundMultiplier * (Clock.roundNo - 1)), Constants.songMaxScore, 1.0);
    }));

    [Fact]
    public void A_round_leads_into_the_next_without_a_breath_and_effects_follow_its_song() => Isolated.Run(() => Journey.Play(game =>
    {
        const int Window = 4800;
        List<float> seam = [];
        var speaker = new SteppedOutput();
        speaker.Played += frames =>
        {
            // Picks the last second of a round and the next one's start up to half a second,
            // lead-in included.
            bool isTurning = Run is { isSongCompletelyPlayed: true } ? Clock.timer < 0.5
                : Run is { gameMode: GameModes.Playing } && Clock.timer > Clock.GetTotalSongTime() - 1;
            if (isTurning) foreach (var frame in frames) seam.Add(frame.X);
        };
        Audio.Use(speaker);
        game.PlayUntil(game.StartSong("101", endless: true), () => Clock.roundNo == 2 && Clock.timer > 30);

        // Looks at the seam piece by piece, since one loud spot would hide a silent gap if the
        // whole were measured at once.
        Assert.All(seam.Chunk(Window), part => Assert.InRange(part.Max(), 0.05f, 1));
        var effects = game.Find("AudioSystem").AllInChildren<AudioSource>()[(int)Lyr.AudioChannelType.SFX];
        Assert.Equal(Clock.trackSpeed, effects.Pitch, 0.01);
    }));
}
