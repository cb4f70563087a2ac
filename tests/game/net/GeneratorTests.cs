/*
 * Checks the answers that the game makes up for itself when there is no server. OpenWithAPlayer
 * fills the history with what a server would have sent: profile, song, medals, journey and
 * power-ups. Each test then sends requests through Offline, and a request that changes something
 * has to rewrite those stored answers, so the tests read them back with further requests. Results
 * build on each other within a test, which makes the order of its requests matter.
 */
using static Quillon.Tests.Net.OfflineStores;

namespace Quillon.Tests.Net;

public class GeneratorTests
{
    /// <summary>
    /// Asks anew at each use, so an assertion sees the profile as it is stored at that moment and
    /// not an earlier copy.
    /// </summary>
    static UserDetails Profile => Offline<UserDetails>(new UserProfileRequest())!;

    /// <summary>A player with 100 diamonds and two stars on song 1, which two sections list.</summary>
    static Opened OpenWithAPlayer()
    {
        var folder = Open();
        // A function and not a shared object, so that each section holds its own copy of the song
        // and an update that reached just one of them would show.
        SongItem Song() => new() { songId = "1", songType = "EASY", starsEarned = 2, bestScore = 90, accumulatedScore = 90 };
        UserDetails player = new() { userBalance = new() { ["POWERUP_5"] = 3 }, diamonds = 100, stars = 2, userVenue = 1 };
        History.Store(new UserProfileRequest(), player);
        History.Store(new PowerupsInfoRequest(), new PowerupsInfoResponse { powerupList = [new() { id = 5, type = "booster" }] });
        History.Store(new GamePlaySongRequest("1"), new GamePlaySongResponse
        {
            songId = "1",
            points = "9,4,2",
            accumulatedScore = 90,
            stageCoinsConfig = new() { [1] = 10, [5] = 50 },
            coinsPerStar = 40,
        });
        History.Store(new SongsCollectionRequest(), new SongsCollectionResponse
        {
            songs = new() { ["All Songs"] = [new() { songItem = [Song()] }], ["My Songs"] = [new() { songItem = [Song()] }] },
        });
        History.Store(new SongMasteryMedalConfigRequest(), new SongMasteryMedalConfigResponse
        {
            medalConfig = new() { ["EASY"] = new() { ["Bronze"] = 100, ["Silver"] = 200, ["Gold"] = 300 } },
        });
        History.Store(new JourneyRequest(), new JourneyResponse
        {
            journeyList =
            [
                new() { journeyId = 1, levelupBy = "STARS" },
                new()
                {
                    journeyId = 2,
                    levelupBy = "STARS",
                    countForLevelUp = 3,
                    rewardBoxesList = [new() { journeyId = 21, diamonds = 7 }],
                },
                new() { journeyId = 3, levelupBy = "STARS", countForLevelUp = 5 },
            ],
        });
        return folder;
    }

    [Fact]
    public void Runs_offline_move_the_stored_answers_on() => Isolated.Run(() =>
    {
        using var folder = OpenWithAPlayer();
        // Without isCompleted the request opens a run: it is answered with the song's points and
        // adds nothing to score or coins.
        var opening = Offline<UpdateScoreResponse>(new UpdateScoreRequest { songId = "1" })!;
        Assert.Equal("9,4,2", opening.points);

        var first = Offline<UpdateScoreResponse>(new UpdateScoreRequest
        {
            songId = "1",
            isCompleted = true,
            scoreEarned = 120,
            starsEarned = 3,
            completedStages = 7,
            collectables = { ["Coins"] = 5 },
            powerUpsUsed = "5:1700000000000,5:1700000020000,",
        })!;
        // The score is 90 + 120 = 210, enough for Silver at 200. The coins are 3 stars × 40, plus
        // 50, plus 5 picked up, 175 in all; seven stages pay the entry for 5, the highest one
        // reached, and not the entries together.
        Assert.Equal((210, 175), (first.accumulatedScore, first.earnedCoins));
        Assert.Equal(["Silver"], Profile.userMedals!.Keys);
        Assert.Equal(1, Profile.userBalance!["POWERUP_5"]);

        var second = Offline<UpdateScoreResponse>(
            new UpdateScoreRequest { songId = "1", isCompleted = true, scoreEarned = 90, starsEarned = 1, completedStages = 1 })!;
        Assert.Equal(300, second.accumulatedScore);
        // The second run adds 40 for its star and 10 for its stage, 175 + 50 = 225. Stars rise
        // from 2 to 3 through the first run alone, as one star does not beat three, and 3 is what
        // the second journey asks for, so the venue becomes 2.
        Assert.Equal((225, 3, 2), (Profile.coins, Profile.stars, Profile.userVenue));
        // Both sections must show the best run, 3 stars and 120, although the later one was
        // weaker. The total of 300 has just reached Gold.
        Assert.All(
            Offline<SongsCollectionResponse>(new SongsCollectionRequest())!.songs!.Values.Select(tab => tab[0].songItem![0]),
            song => Assert.Equal((3, 120, "Gold"), (song.starsEarned, song.bestScore, song.achievedMedal)));
    });

    [Fact]
    public void Diamonds_are_spent_only_when_they_are_there_and_a_box_pays_once() => Isolated.Run(() =>
    {
        using var folder = OpenWithAPlayer();
        Assert.True(Offline<DeductDiamondsResponse>(new DeductDiamondsRequest(30))!.HasResponseSucceeded);
        // 150 is more than the 70 left after the first deduction, so nothing may be taken.
        Offline<DeductDiamondsResponse>(new DeductDiamondsRequest(150));
        Assert.Equal(70, Profile.diamonds);

        // The box holds 7 diamonds. The second request finds it collected, so the balance ends at
        // 70 + 7 and not at 84.
        for (int i = 0; i < 2; i++) Offline<JourneyRewardCollectResponse>(new JourneyRewardCollectRequest { journeyId = 21 });
        Assert.Equal(77, Profile.diamonds);
        Assert.True(Offline<JourneyResponse>(new JourneyRequest())!.journeyList![1].rewardBoxesList![0].collected);
    });

    [Fact]
    public void A_song_of_ones_own_pays_what_is_picked_up_also_when_the_server_was_never_asked_about_it() => Isolated.Run(() =>
    {
        using var folder = OpenWithAPlayer();
        // No answer is stored for this song, yet opening it must still give points. On completion
        // its three stars and its stage pay nothing, so of the coins just the 5 picked up remain.
        var run = new UpdateScoreRequest { songId = "UUS1", scoreEarned = 60, starsEarned = 3, collectables = { ["Coins"] = 5 } };
        Assert.Equal("9,4,2", Offline<UpdateScoreResponse>(new UpdateScoreRequest { songId = "UUS1" })!.points);

        (run.isCompleted, run.completedStages) = (true, 1);
        var result = Offline<UpdateScoreResponse>(run)!;
        Assert.Equal((60, 5), (result.accumulatedScore, result.earnedCoins));
    });

    [Fact]
    public void With_nothing_stored_a_result_still_has_its_score() => Isolated.Run(() =>
    {
        using var folder = Open();
        // With an empty history the score of a finished run is taken from the request itself.
        // Opening a song or a box has nothing to build on and gives null.
        var run = new UpdateScoreRequest { songId = "1", isCompleted = true, scoreEarned = 12 };
        Assert.Equal(12, Offline<UpdateScoreResponse>(run)?.accumulatedScore);
        Assert.Null(Offline<UpdateScoreResponse>(new UpdateScoreRequest { songId = "1" }));
        Assert.Null(Offline<JourneyRewardCollectResponse>(new JourneyRewardCollectRequest { journeyId = 21 }));
    });
}
