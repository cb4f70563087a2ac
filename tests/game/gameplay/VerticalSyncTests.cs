/*
 * Checks that VSyncHandler tries vertical sync after a bad stretch without it, keeps the better
 * setting in Constants.VsyncResult and reuses that later.
 */
namespace Quillon.Tests;

public class VerticalSyncTests
{
    /// <summary>Runs ten seconds with so many late frames, none of them in the first two.</summary>
    static void Play(int lateFrames)
    {
        for (int frame = 0; frame < 600; frame++) Engine.Step(frame >= 150 && frame < 150 + lateFrames ? 0.03 : 1.0 / 60);
    }

    /// <summary>
    /// Two late frames are too few to try it at all. After three or more it is tried, and it has to
    /// be better to stay: 5 against 5 gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(2, 0, 0)]
    [InlineData(3, 2, 1)]
    [InlineData(5, 5, 0)]
    [InlineData(3, 9, 0)]
    public void A_device_keeps_the_setting_that_was_smoother(int without, int with, int result) => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        Device.DataFolder = folder.Path;
        var first = new Node().Add<VSyncHandler>();
        Headless.Step();
        first.Examine();
        Play(without);
        Assert.Equal(without >= 3, Window.VerticalSync);
        Play(with);
        Assert.Equal((result, result == 1), (Constants.VsyncResult, Window.VerticalSync));

        // Later runs only apply it.
        first.Node.DestroyNow();
        // Destroying the handler puts the window back, so the setting found afterwards comes from
        // the new one.
        Assert.False(Window.VerticalSync);
        new Node().Add<VSyncHandler>().Examine();
        Play(100);
        Assert.Equal((result, result == 1), (Constants.VsyncResult, Window.VerticalSync));
    });
}
