/*
 * Sets debug options beyond their limits and reads back the nearest allowed value, such as 3 for a
 * hop height of 5 or 60 for a frame rate of 30.
 */
namespace Quillon.Tests;

public class DebugOptionsTests
{
    [Fact]
    public void Tuning_values_keep_within_their_limits() => Isolated.Run(() => BareGame.Play(() =>
    {
        var options = new DebugOptions { MaxHopHeight = 5, Gravity = 0, FailDepth = -10, TargetFrameRate = 30, SongVolume = 0.5f };
        Assert.Equal((3, -1, -2, 60), (options.MaxHopHeight, options.Gravity, options.FailDepth, options.TargetFrameRate));
        options.FailDepth = 0;
        Assert.Equal((-0.05f, 900), (options.FailDepth, options.MaxSongContentScroll));
        // 100 lies below the lower limit, so 900 stays.
        options.MaxSongContentScroll = 100;
        Assert.Equal((900, 0, 1), (options.MaxSongContentScroll, options.SongVolume, Constants.SongVolume));
    }));
}
