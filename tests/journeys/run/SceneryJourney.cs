/*
 * Checks what surrounds the tiles during a run: roadside and colours, the curve before the first
 * tile, landing effects and belts, and the blurred art of the current song. The tests play on
 * until the state they need has come up, then compare the objects in the scene with the clock, the
 * score system or the track. Two of them collect events in a local list or table first, so their
 * handlers have to be in place before the play or the song changes that they are to record.
 */
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class SceneryJourney
{
    [Theory]
    [InlineData("Sunset", "101")]
    [InlineData("City", "104")]
    [InlineData("Sea", "102")]
    [InlineData("Festival", "112")]
    public void A_theme_passes_by_moves_with_the_music_and_takes_the_songs_colours(string theme, string songId) =>
        Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForSong(songId);
        // The theme is written into the current song before the run starts, because the track's
        // look is settled by the time StartRun returns.
        Utils.EventAsync(new GetCurrentSongEvent(song => song!.theme = theme));
        var player = game.StartRun();
        Assert.Equal(theme, Run.trackThemeManager!.TrackSelected!.trackID);

        var first = Clock.SongColor;
        game.PlayUntil(player, () => Clock.SongColor != first);
        double changed = Clock.timer;
        game.PlayUntil(player, () => Clock.timer > changed + 1.1);
        // The parts get 1.1 s after the song's change of colour to reach the new one, and hidden
        // parts must have followed as well.
        Assert.All(Scenes.FindAll<Scenery>(hiddenToo: true), part => Assert.Equal(Clock.SongColor, part.SharedMaterial!.Color));

        // Waits for a moment in which the lowest band of the music can be seen, well into the
        // song.
        game.PlayUntil(player, () => Clock.timer > 30 && Scenes.Find<Corona>()!.SharedMaterial!.GetFloat("_Band0") > 0.01f);
        float[] stretches = [.. Scenes.FindAll<Roadside>().Select(stretch => stretch.Node.Position.Z).Order()];
        // Sorted by depth, the first stretch is the one being passed. The next must begin one
        // length further on, or there would be a gap in the road.
        Assert.InRange(stretches[0], -1.5f * Roadside.Length, -0.49f * Roadside.Length);
        Assert.Equal(Roadside.Length, stretches[1] - stretches[0], 0.1f);
        // The glow grows with the multiplier: at 3 it must be at least 0.3.
        Assert.InRange(Scenes.Find<RoadGlow>()!.Alpha, 0.1f * Run.inputHandler.scoreSystem.GetMultiplier(), 1);
        game.Picture($"run-{theme}");
    }));

    [Fact]
    public void A_curve_leads_to_the_first_tile_and_is_gone_once_the_ball_has_followed_it(
        ) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong("101");
        game.Step(2);
        var curve = Scenes.Find<DeluxeTile>()!;
        int collected = 0, followed = 0, frames = 0;
        curve.OnCollected += _ => collected++;
        // The test moves the pointer itself here, so the player must not steer against it.
        player.Steers = false;
        game.Until(() =>
        {
            // The curve loses its points as it is followed; with fewer than two there is nowhere
            // left to steer.
            if (curve.Points.Count < 2) return true;
            // Dividing by the ball's speed turns a distance in the world into the drag in pixels
            // that covers it.
            float goal = curve.Node.ToWorld(curve.Points[1]).X;
            Headless.Move(new(Screen.Width / 2f + goal / Ball.speed, Screen.Height * 0.76f));
            (frames, followed) = (frames + 1, followed + (curve.FingerIsOnTile ? 1 : 0));
            return false;
        });
        Assert.Equal((1, false), (collected, curve.Node.Active));
        // The finger must have been on the curve in at least four of five frames.
        Assert.InRange(followed, 0.8f * frames, frames);
        // Pressing anew matters: the player does not know where the pointer was moved meanwhile,
        // and would steer from a wrong place.
        player.Press();
        player.Steers = true;
        game.PlayUntil(player, () => Run.inputHandler.streakCount > 2);

        // From strip 0 two beats on to strip 1, and three more back again.
        curve.MarkAsVisible(Track.Node.Position, 4, Track.Node, "1203", 0, 0);
        // Strip 0 lies one tile width left of the middle, so adding 1 to the rounded position
        // gives the strip.
        Assert.Equal([(4, 0), (6, 1), (9, 0)], curve.Points.Select(point => (
            (int)MathF.Round(point.Z / Track.tileSize.Z), (int)MathF.Round(point.X / Track.tileSize.X) + 1)));
    }));

    [Fact]
    public void Each_landing_shows_its_effect_and_flashes_its_belt() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartSong("101");
        var (effects, belts) = (Run.vFXController!.gameEventFxInfo, Scenes.Find<BeltColorChanger>()!);
        Assert.Equal("Ode to Joy", belts.songText.Text);

        // Maps tile type and timing to the effects shown on that tile; TryAdd keeps the first
        // landing of each kind.
        Dictionary<string, string> seen = [];
        InputHandler.TappedTileDetail += (tile, strip, timing) =>
        {
            // Landings on the first tile or after a rewind are left out of the comparison.
            if (Constants.isFirstTileOrRewind) return;
            Assert.Equal(belts.beltColors[(int)timing], belts.beltMaterials[strip].Color);
            if (timing == TimingType.Perfect_plus) Assert.True(belts.highlightFx[strip].Active);
            seen.TryAdd($"{tile.tileType} {timing}", string.Join(' ', effects
                .Where(effect => effect.gameEventType <= VFXGameEventType.wideTileEffect)
                .Where(effect => effect.gameObject!.Parent == tile.Node)
                .Select(effect => effect.gameEventType)));
        };
        game.PlayUntil(player, () => seen.Count == 3, 60);
        // A perfect aim never yields a Great, so from here on the player lands a little beside the
        // middle.
        player.Aim = 0.12f;
        game.PlayUntil(player, () => seen.ContainsKey("NormalTile Great"), 60);
        Assert.Equal(["longTileTap", "tileHitEffect", "perfectTap", "wideTileEffect"],
            new[] { "LongTile Perfect_plus", "NormalTile Great", "NormalTile Perfect_plus",
            "WideTile Perfect_plus" }.Select(key => seen[key]));

        player.Steers = false;
        game.Miss(player);
        game.Wait(2.1);
        // A little over two seconds after the fall the belts must have faded out and no effect may
        // be left running.
        Assert.All(belts.beltMaterials, belt => Assert.Equal(0, belt.Alpha));
        Assert.DoesNotContain(effects, effect => effect.gameObject!.Active);
    }));

    [Fact]
    public void The_current_songs_art_is_blurred_once_and_late_art_is_dropped() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        List<string?> blurred = [];
        BlurTextureCreator.OnBlurBGGenerated += (id, _) => blurred.Add(id);
        var songs = UserStates.Read<SongsCollectionState>();
        // The songs change without a frame between them, so the art of 105 is out of date before
        // it can be used, and 106 is asked for twice.
        foreach (string id in (string[])["105", "106", "106"])
            Utils.EventAsync(new SetCurrentSongEvent(songs.CreateSongItemWithSongID(id)));
        game.Until(() => blurred.Count > 0);
        // Gives late or doubled art the time to arrive, which would make the list longer.
        game.Wait(1);
        Assert.Equal(["106"], blurred);
        Assert.True(BlurTextureCreator.BlurredBG != null);

        // Early versions have imported songs without a cover.
        Utils.EventAsync(new SetCurrentSongEvent(OwnSongs.DetailsOf(new() { songId = "UUS_1", title = "Plain" })));
        game.Wait(1);
        // A song without a cover must also clear the picture left by the one before.
        Assert.Null(BlurTextureCreator.BlurredBG);
    }));
}
