/*
 * Sends runs of a song to a test server and checks what it books: score, stars, coins, gems,
 * powerups, medals and journey rewards. Each test has its own TestServer and player, since xUnit
 * builds the class anew per test and disposes it afterwards. A run may be opened with a bare
 * UpdateScoreRequest and is reported through Result or Play. Earns takes the expected change of a
 * balance, and IsRefused expects the request to be turned down. Many expected numbers are read
 * from the economy's rules, so they move with them.
 */
namespace Quillon.Server.Tests;

public sealed class RunTests : IDisposable
{
    static readonly ScoringRules Rules = TestServer.Economy.Scoring;
    /// <summary>
    /// Read from the rules because it is also the most gems that a single run can pay.
    /// </summary>
    static readonly int GemsOnTrack = Rules.Collectables["GEMS"];

    readonly TestServer server = new();
    readonly GameLine player;

    public RunTests() => player = server.Player();

    public void Dispose() => server.Dispose();

    [Fact]
    public void The_opening_report_brings_the_whole_scoring_set_up_and_books_nothing()
    {
        server.Give(player, "POWERUP_5", 2);
        player.Play(Beginners, score: 700);
        // Taken after the gift and the run, so that comparing the whole serialised profile shows
        // anything the opening request books, its claimed 5 points and 3 stars included.
        string before = Json.Write(player.Profile());

        var setUp = player.Get<UpdateScoreResponse>(
            new UpdateScoreRequest { songId = Beginners.Id, scoreEarned = 5, starsEarned = 3 });

        string?[] byAccuracy = [setUp.points, setUp.pointsShield, setUp.scoreFactor];
        string?[] byStage = [setUp.stageMultipliers, setUp.perfectRanges, setUp.greatRanges, setUp.goodRanges, setUp.farRanges];
        Assert.All(byAccuracy, text => Assert.Equal(5, text!.Split(',').Select(float.Parse).Count()));
        Assert.All(byStage, text => Assert.Equal(Rules.Stages.Length, text!.Split(',').Select(float.Parse).Count()));
        Assert.Equal((Beginners.MaxScore, 700), (setUp.maxScore, setUp.accumulatedScore));
        Assert.Equal(("GEMS", GemsOnTrack),
            setUp.songCollectables!.Select(kind => (kind.colletableName, kind.countAtStage1)).Single());
        // The key is the number at the end of POWERUP_5, and the count is the 2 given above.
        Assert.Equal((5, 2, -1L),
            setUp.powerups!.Select(owned => (owned.Key, owned.Value.count, owned.Value.availableAt)).Single());
        Assert.Equal(before, Json.Write(player.Profile()));
    }

    [Fact]
    public void Results_keep_the_best_score_and_stars_and_add_up_to_a_medal()
    {
        // The runs of bronze - 10 and 10 points reach the medal only by their sum, while the best
        // score stays at bronze - 10.
        int bronze = Rules.Medals[Beginners.Difficulty]["Bronze"];
        var first = Result(Beginners, score: bronze - 10, stars: 1, gems: 3);
        first.isSongCompletelyPlayed = true;
        player.Earns(3, first);
        player.IsRefused(new UpgradeSongMedalRequest { songId = Beginners.Id, achievedMedal = "Bronze" });

        Assert.Equal(bronze, player.Play(Beginners, score: 10).accumulatedScore);

        // Everything below is read after a restart, so it must have been stored and not just held
        // in memory.
        server.Restart();
        var progress = player.Progress(Beginners);
        Assert.Equal((bronze - 10, 1, 2, 1, "Bronze"),
            (progress.bestScore, progress.starsEarned, progress.playedCount, progress.completelyPlayedCount,
                progress.achievedMedal));
        var profile = player.Profile();
        Assert.Equal((bronze, 1, 1), (profile.totalScore, profile.userMedals!["Bronze"], profile.globalRank));
        Assert.Equal((1, Rules.CoinsPerStar), (profile.userBalance![Goods.Stars], profile.userBalance[Goods.Coins]));
        player.Do(new UpgradeSongMedalRequest { songId = Beginners.Id, achievedMedal = "Bronze" });
    }

    /// <summary>
    /// One round allows MaxScore and each further one 1.25 times that, so three rounds give 1 +
    /// 1.25 * 2 = 3.5 times MaxScore. A told number is capped at 30 rounds. With none told, the
    /// landed rows count, as 2 * Rows does in the third case.
    /// </summary>
    [Theory]
    [InlineData(null, 0, 1)]
    [InlineData("3", 0, 3)]
    [InlineData(null, 2, 2)]
    [InlineData("2000000000", 0, 30)]
    public void Claims_are_cut_down_to_what_the_rounds_allow(string? roundsTold, int roundsLanded, int rounds)
    {
        var report = Result(Beginners, score: int.MaxValue, stars: 99, gems: int.MaxValue);
        report.collectables["Coins"] = 2500;
        report.perfectPlusCount = roundsLanded * Beginners.Rows;
        report.attributes = roundsTold == null ? null : [new("numberOfRounds", roundsTold)];

        var answer = player.Get<UpdateScoreResponse>(report);

        Assert.Equal((int)(Beginners.MaxScore * (1 + 1.25 * (rounds - 1))), answer.accumulatedScore);
        // The claimed 2500 coins count for nothing: 99 stars are cut to 3, and the coins follow
        // from those.
        Assert.Equal((GemsOnTrack, 3 * Rules.CoinsPerStar), (answer.earnedRewards["GEMS"], answer.earnedCoins));
        Assert.Equal(3, player.Balance(Goods.Stars));
    }

    [Fact]
    public void Impossible_reports_are_refused()
    {
        player.IsRefused(Result(Beginners, score: -1));
        player.IsRefused(Result(Beginners, gems: -1));
        player.IsRefused(Result(Beginners with { Id = "9" }));
    }

    [Fact]
    public void A_report_at_loss_of_focus_pays_only_its_gems_and_its_powerups_are_used_once()
    {
        server.Give(player, "POWERUP_1", 3);
        // The gems are split into GemsOnTrack - 1 now and 1 at the end, so that both reports
        // together stay within one track.
        var early = Result(Beginners, stars: 1, gems: GemsOnTrack - 1);
        (early.isCompleted, early.attributes, early.powerUpsUsed) = (false, [new("GAMEPLAY_MINIMIZED", "true")], "1:100,");
        player.Earns(GemsOnTrack - 1, early);
        Assert.Equal(0, player.Progress(Beginners).playedCount);

        var last = Result(Beginners, gems: 1);
        // Three of POWERUP_1 were given and the early report used one as 1:100. That entry comes
        // again here beside three new ones, one more than are left, so the balance has to stop at
        // 0 and not go below.
        last.powerUpsUsed = "1:100,1:200,2:300,1:400,1:500,";
        player.Earns(1, last);

        Assert.Equal((0, 0), (player.Balance("POWERUP_1"), player.Balance("POWERUP_2")));
    }

    [Fact]
    public void Runs_on_two_machines_do_not_share_their_gems()
    {
        var opening = new UpdateScoreRequest { songId = Beginners.Id };
        var early = Result(Beginners, gems: GemsOnTrack);
        (early.isCompleted, early.attributes) = (false, [new("GAMEPLAY_MINIMIZED", "true")]);

        // Both openings come before either report, so two runs are open at once and each has a
        // full track of gems to pay.
        player.Do(opening);
        player.Do(opening);
        player.Earns(GemsOnTrack, early);
        player.Earns(GemsOnTrack, Result(Beginners, gems: GemsOnTrack));
        player.Earns(0, Result(Beginners));
    }

    [Fact]
    public void Stars_climb_the_journey_whose_levels_and_boxes_pay_once()
    {
        var level = TestServer.Economy.Journey[0];
        var box = player.Get<JourneyResponse>(new JourneyRequest()).journeyList![0].rewardBoxesList![0];
        var claim = new JourneyRewardCollectRequest { journeyId = box.journeyId };
        // Refused here and paid further down: the stars earned in between are what makes the box
        // claimable.
        player.IsRefused(claim);
        long gems = player.Balance();

        var answer = player.Play(Beginners, stars: level.Stars);

        Assert.Equal(level.Gives[Goods.Gems], answer.journeyRewardData!.rewardData!.Single().rewardProductInfo!.quantity);
        Assert.Equal((1, gems + level.Gives[Goods.Gems]), (player.Profile().userVenue, player.Balance()));
        Assert.True(player.Progress(TestServer.Economy.FindSong(level.Unlocks[0])!).isSongUnlocked);
        Assert.Null(player.Play(Beginners, stars: level.Stars).journeyRewardData);
        player.Earns(0, new JourneyRewardCollectRequest { journeyId = 1 });
        player.Earns(box.diamonds, claim);
        player.Earns(0, claim);
        Assert.True(player.Get<JourneyResponse>(new JourneyRequest()).journeyList![0].rewardBoxesList![0].collected);
    }

    [Fact]
    public void Imported_songs_earn_gems_and_nothing_else_and_only_for_who_imported_them()
    {
        string id = player.Get<UserUploadedSongsResponse>(new UserUploadedSongsRequest { songName = "Mine" }).songId!;
        var report = Result(Beginners with { Id = id }, stars: 3, gems: 4);

        Assert.StartsWith("UUS_", id);
        Assert.NotNull(player.Get<UpdateScoreResponse>(new UpdateScoreRequest { songId = id }).perfectRanges);
        player.Earns(4, report);
        Assert.Equal((0, 0), (player.Balance(Goods.Stars), player.Balance(Goods.Coins)));
        server.Player().Earns(0, report);
        player.Do(new RemoveUserUploadedSongsRequest { songId = id });
        player.Earns(0, report);
    }
}
