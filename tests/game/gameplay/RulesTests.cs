/*
 * Pins down the arithmetic of a run: which tile a code means, how a landing is judged, where tiles
 * lie, how a track is measured, and how points, shields, boosters, gems and skill add up. Most
 * cases call the rule directly. The scoring tests go through Scores, which sets up the app's
 * controllers in a temporary data folder and publishes the server's set-up before the ScoreSystem
 * is initialised. Scores depend on the updates before them, so the order of calls within a test is
 * part of what it checks.
 */
using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon.Tests;

public class RulesTests
{
    /// <summary>
    /// Codes stand one per lane from left to right, and 0 means that the lane is empty.
    /// </summary>
    static PatternData Row(float beat, params float[] codes) => new() { beatNo = beat, tileData = [.. codes] };

    /// <summary>A score system with the given set-up from the server, and a cost of 10 for a tile.</summary>
    static ScoreSystem Scores(string folder, UpdateScoreResponse? setUp)
    {
        // The order counts: the data folder is chosen before anything is registered, the
        // controllers are added before the event that carries the set-up, and Initialize comes
        // last with the cost of a tile.
        Device.DataFolder = folder;
        QuillonGame.Register();
        _ = MainEntry.Instance;
        Utils.EventAsync(new AddAppController(new UserStateController()));
        Utils.EventAsync(new AddAppController(new SessionDataController()));
        Utils.EventAsync(new SetUpdateScoreEvent(setUp));
        var scores = new ScoreSystem();
        scores.Initialize(10);
        return scores;
    }

    /// <summary>
    /// points and scoreFactor are lists by timing, best first: a Perfect_plus adds 50 points at
    /// factor 1, a Great 4 at 0.5, and a Miss takes 99 at factor 0. streakMultiplier goes by level
    /// and stageMultipliers by stage.
    /// </summary>
    static UpdateScoreResponse Usual => new()
    {
        points = "50,4,2,-24,-99",
        streakMultiplier = "1,2,4",
        scoreFactor = "1,0.5,0.25,0.1,0",
        stageMultipliers = "1,3",
    };

    /// <summary>
    /// Long tiles run from just above 1 up to and including 10; a code beyond 10 is a normal tile
    /// again. Below zero, -0.5 is still normal and -1 is the first wide one.
    /// </summary>
    [Theory]
    [InlineData(1, TileType.NormalTile)]
    [InlineData(1.0001f, TileType.LongTile)]
    [InlineData(10, TileType.LongTile)]
    [InlineData(10.5f, TileType.NormalTile)]
    [InlineData(-0.5f, TileType.NormalTile)]
    [InlineData(-1, TileType.WideTile)]
    [InlineData(-2, TileType.DecoyTile)]
    [InlineData(-3, TileType.NormalMovingTile)]
    public void A_code_on_a_border_belongs_to_the_lower_kind(float code, TileType kind) =>
        Assert.Equal(kind, TileFactory.GetTypeByLength(code));

    /// <summary>
    /// The range is a percentage of the tile's width, half of it on each side: 50 on a width of 1
    /// allows 0.25 either way, edge included. At 0 the exact centre still counts, and at 100 even
    /// 0.7, outside the tile's half width, is perfect.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 50, TimingType.Perfect_plus)]
    [InlineData(-0.2501f, 50, TimingType.Great)]
    [InlineData(0, 0, TimingType.Perfect_plus)]
    [InlineData(0.7f, 100, TimingType.Perfect_plus)]
    public void A_landing_is_perfect_up_to_and_on_the_edge_of_its_range(float distance, float range, TimingType timing) =>
        Assert.Equal(timing, InputHandler.Judge(distance, tileWidth: 1, range));

    [Fact]
    public void The_grid_puts_beats_between_its_slots_and_keeps_tiles_on_the_road() => Isolated.Run(() =>
    {
        var grid = new MusicGrid();
        grid.Generate(new Node(), 3, new Vector3(1, 0, 2), 10);
        Constants.tileOffsetMultiplier = 0.3f;
        // With three lanes 1 apart the left one is at X -1, and rows 2 apart put beat 2.5 at Z 5.
        Assert.Equal(new Vector3(-1, 0, 5), grid.GetPosition(2.5f, 0, 0, true));
        Assert.Equal(0.45, grid.GetPosition(1, 1, 1, true).X, 1e-5);
        // Lane 2 is already the outermost, so the offset that moved the middle lane to 0.45 must
        // not push this tile past X 1.
        Assert.Equal(1, grid.GetPosition(1, 2, 1, true).X);
        Assert.All([0f, 9.5f], beat => Assert.Equal(MusicGrid.OffPosition.Y, grid.GetPosition(beat, 1, 0, false).Y));
    });

    [Fact]
    public void Measuring_a_track_drops_empty_rows_and_ends_it_after_its_last_real_tile()
    {
        var track = new TrackManager();
        var stage = new RowSegment
        {
            tempo = 120,
            patterns =
            [
                Row(1, 0, 0, 0), Row(2, 1, 0, 1), Row(3, 0, 0, 0), Row(4, 0, 1, 0), Row(31.5f, 0, 2, 0), Row(40, 0, -2, 0),
            ],
        };
        track.Measure(stage);
        Assert.Equal([1, 2, 4, 31.5f, 40], stage.patterns.Select(row => row.beatNo));
        // At 120 beats a minute a beat lasts 0.5 s, so the long tile at beat 31.5 starts at 15.75
        // s and the track ends 1.5 s later. The decoy at beat 40 keeps its row but does not extend
        // the track.
        Assert.Equal(17.25, track.tileEndTime, 1e-4);
        Assert.Equal((true, true), (track.hasDoubleTap, track.hasLongTile));
        // The double is in the row at beat 2, thus 1 s; the first row with a single tile is at
        // beat 4, thus 2 s.
        Assert.Equal((1, 2), (track.firstDoubleTileTime, track.firstSingleTileTime));

        // The last star waits on the last tile that can be played.
        Assert.Equal([2, 15.75, 15.75], track.starTimes.Select(time => Math.Round(time, 4)));

        // A wide or a moving tile at the end is still to be played.
        foreach (float code in (float[])[-1, -3])
        {
            // The stage was already measured, so the empty row is gone and the last row is the one
            // at beat 40. It starts at 20 s and the track ends 1 s later.
            stage.patterns[^1] = Row(40, 0, code, 0);
            track.Measure(stage);
            Assert.Equal(21, track.tileEndTime, 1e-4);
        }
    }

    [Fact]
    public void Hits_climb_the_levels_and_a_miss_falls_no_lower_than_the_ground()
    {
        using var folder = new TempFolder();
        Isolated.Run(() =>
        {
            var scores = Scores(folder.Path, Usual);
            scores.Update(0, 1, TimingType.Great);
            scores.Update(0, 1, TimingType.Miss);
            // The Great brought 4 points and 10 × 0.5 = 5 of score. The miss would take 99 points
            // but stops at 0, and it leaves the score alone.
            Assert.Equal((0, 5), (scores.GetPoints(), scores.GetScore()));

            // At 50, 100, 150 and 200 points the factors are 1, 2, 2 and 4; the second stage counts threefold.
            for (int i = 0; i < 4; i++) scores.Update(1, 1, TimingType.Perfect_plus);
            // Each tile is worth 10 × 3 = 30 here, and the factors add up to 1 + 2 + 2 + 4 = 9.
            // GetMultiplier gives the number of the level, 3, and not its factor, 4.
            Assert.Equal((3, 5 + 30 * 9), (scores.GetMultiplier(), scores.GetScore()));

            // Nine more would make 200 + 450 = 650 points, but they stop at 399, which counts as
            // full. Stage 7 is past the two stage multipliers and must not fail.
            for (int i = 0; i < 9; i++) scores.Update(7, 1, TimingType.Perfect_plus);
            Assert.Equal((399, 3, 1), (scores.GetPoints(), scores.GetMultiplier(), scores.GetPointsPercentage()));
            // The 13 are the four and the nine Perfect_plus, the 1 is the Great; the miss does not
            // appear.
            Assert.Equal([13, 1, 0, 0], scores.GetTimingCounterArray());
        });
    }

    [Fact]
    public void A_shield_takes_its_misses_and_a_booster_runs_out()
    {
        using var folder = new TempFolder();
        Isolated.Run(() =>
        {
            var scores = Scores(folder.Path, Usual);
            List<(float, bool)> reports = [];
            ScoreSystem.OnTileMissed += (fill, isOn) => reports.Add((fill, isOn));
            scores.Update(0, 1, TimingType.Miss);
            scores.Update(0, 1, TimingType.Perfect_plus);

            (Constants.SelectedShield, Constants.SelectedBooster) = ("gold", "gold");
            scores.InitializeShieldConfigData(new() { shielfConfig = { ["gold"] = 2 } });
            scores.ApplyShield();
            scores.Update(0, 1, TimingType.Miss);
            scores.Update(0, 1, TimingType.Miss);
            Assert.Equal(50, scores.GetPoints());
            scores.Update(0, 1, TimingType.Miss);
            // The first miss comes before the shield. Of its two charges one is left after the
            // next miss, and the miss that uses up the last still reports the shield as on. The
            // one after that is unprotected.
            Assert.Equal([(0, false), (0.5f, true), (0, true), (0, false)], reports);

            scores.InitializeBoosterConfigData(
                new() { scoreMultiplierconfig = { ["gold"] = 3 }, boosterDurationConfig = { ["gold"] = 10 } });
            scores.ApplyBooster();
            // Leaves 0.1 s of the ten, so the next Great still counts threefold, 5 × 3 = 15. The
            // later 0.2 s uses up the rest and the last Great brings plain 5.
            scores.RunBooster(9.9f);
            scores.Update(0, 1, TimingType.Great);
            Headless.StepSeconds(20);
            scores.RunBooster(0.2f);
            scores.Update(0, 1, TimingType.Great);
            Assert.Equal(10 + 15 + 5, scores.GetScore());
        });
    }

    [Fact]
    public void A_set_up_that_is_no_numbers_still_scores()
    {
        using var folder = new TempFolder();
        Isolated.Run(() =>
        {
            // Each list is broken in another way: a word among numbers, nothing at all, a NaN,
            // bare commas. A Great must still bring a finite 10 and a miss must not change it.
            var scores = Scores(folder.Path,
                new() { points = "9,x", streakMultiplier = "", scoreFactor = "NaN,1", stageMultipliers = ",," });
            scores.Update(0, 1, TimingType.Great);
            scores.Update(0, 1, TimingType.Miss);
            Assert.Equal(10, scores.GetScore());
        });
    }

    [Theory]
    [InlineData(4, 4)]
    [InlineData(50, 13)]
    public void Gems_are_spread_over_plain_tiles_and_one_stays_free_before_the_last(int asked, int placed) => Isolated.Run(() =>
    {
        // The middle lane is wide at beats 9 and 18 and long at 4, 14 and 19, which leaves 15
        // plain tiles. Those at 17 and 20 must stay free, so asking for 50 places 13.
        var rows = Enumerable.Range(1, 20).Select(beat => Row(beat, -2, beat % 9 == 0 ? -1 : beat % 5 == 4 ? 2 : 1, 0));
        var stage = new RowSegment { patterns = [.. rows] };
        var places = CollectablesGenerator.SearchForValidPlacements(stage, CollectablePlacement.ONTHETILE, 0);
        CollectablesGenerator.ApplyCollectables(places, stage, asked, "GEMS", CollectablePlacement.ONTHETILE);

        var marked = stage.patterns.FindAll(row => row.collectablesData.Count > 0);
        Assert.Equal(placed, marked.Count);
        // A gem is marked in the lane of the plain tile, while -1 in the decoy's and the empty
        // lane means none.
        Assert.All(marked, row => Assert.True(row is { collectablesData: [-1, not -1, -1], tileData: [_, 1, _], beatNo: < 17 }));
        Assert.True(marked[0].beatNo <= 5 && marked[^1].beatNo >= 13);
    });

    [Fact]
    public void The_skill_factor_moves_within_its_bounds_even_while_it_is_not_used()
    {
        using var folder = new TempFolder();
        Isolated.Run(() =>
        {
            Device.DataFolder = folder.Path;
            var data = new SkillData { timingSkill = [0.02f, -0.5f], minSkill = 0.8f, maxSkill = 1.5f };
            var skill = new SkillModifier(data);
            // From 1, the Great takes 0.5 and is held at the minimum of 0.8, the Perfect_plus adds
            // 0.02, and the Miss, for which timingSkill has no entry, changes nothing. That makes
            // 0.82.
            foreach (var timing in new[] { TimingType.Great, TimingType.Perfect_plus, TimingType.Miss })
                skill.OnBeatTiming(timing);
            // While the skill is disabled the value reads as a neutral 1, although the stored
            // factor has moved.
            Assert.Equal(1, skill.GetCurrentValue());
            data.isEnabled = true;
            skill.Store();
            Assert.Equal(0.82, new SkillModifier(data).GetCurrentValue(), 1e-5);
        });
    }

    [Fact]
    public void Tap_zones_list_the_runs_that_are_over()
    {
        var zones = new TapZones();
        foreach (float height in new[] { 0.31f, 0.39f, 0.55f, 0.51f, 0.52f, 0.15f }) zones.TrackMouseClicks(height, 0.1f);
        // A zone height of 0 must be ignored: were the tap counted, it would end the run in zone 1
        // and "S1:1" would join the list. As it is, that run is still open and stays out.
        zones.TrackMouseClicks(0.9f, zoneHeight: 0);
        Assert.Equal("S3:2,S5:3", zones.ToString());
    }
}
