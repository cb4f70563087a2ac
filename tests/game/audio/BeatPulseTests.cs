/*
 * Holds two unrelated tests: one feeds loudness levels to AudioSyncScale and watches its node's
 * size, the other lets APIManager clear a folder of files.
 */
namespace Quillon.Tests;

public class BeatPulseTests
{
    [Fact]
    public void A_beat_is_a_crossing_and_lets_a_node_swell_and_sink_back() => Isolated.Run(() =>
    {
        var pulse = new Node().Add(new AudioSyncScale
        {
            bias = 0.1f,
            timeStep = 0.2f,
            timeToBeat = 0.1f,
            restSmoothTime = 10,
            beatScale = new Vector3(1.5f),
            restScale = Vector3.One,
        });
        float Hear(float level, int frames)
        {
            AudioSpectrum.amplitude = level;
            Headless.Step(frames);
            return pulse.Node.LocalScale.X;
        }

        // The first beat may come only after the pause.
        Assert.Equal(1, Hear(0.2f, 20));
        Assert.InRange(Hear(0, 3), 1.1f, 1.4f);
        // At 60 frames a second this crossing comes 0.05 s after the last beat, so it starts no
        // new one and the swell runs on to its full 1.5.
        Assert.Equal(1.5f, Hear(0.2f, 3), 0.001f);
        Assert.Equal(1, Hear(0.2f, 80), 0.01f);
        Assert.InRange(Hear(0, 3), 1.1f, 1.4f);
    });

    [Fact]
    public void Only_the_old_surplus_of_a_folder_is_deleted() => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        var hub = new Node { Active = false }.Add(new APIManager { NumFilesAllowedLocally = 5 });
        for (int i = 0; i < 9; i++)
        {
            string path = folder.File($"{i}");
            File.WriteAllText(path, "");
            if (i is 1 or 6) File.SetLastAccessTime(path, DateTime.Now.AddDays(-40));
        }
        hub.CheckDeleteUnusedLocalFiles(folder.Path);
        // Four files are over the limit of 5, but just 1 and 6 are old enough to go.
        Assert.Equal(["0", "2", "3", "4", "5", "7", "8"], Directory.GetFiles(folder.Path).Select(Path.GetFileName).Order());
        hub.NumFilesAllowedLocally = 7;
        // With -1 days even new files count as old, yet 7 files are allowed and 7 are there, so
        // none goes.
        hub.LocalFilesDaysExists = -1;
        hub.CheckDeleteUnusedLocalFiles(folder.Path);
        Assert.Equal(7, Directory.GetFiles(folder.Path).Length);
    });
}
