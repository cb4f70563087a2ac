namespace Quillon.Testing;

/// <summary>A fresh folder that goes when the test is over. An isolated body can capture it.</summary>
public sealed class TempFolder : IDisposable
{
    // Saved files wait for the disk, and none here has to outlive a power cut. Containers offer 64 MB of such memory.
    static readonly string Root = OperatingSystem.IsLinux() && new DriveInfo("/dev/shm") is { IsReady: true } memory
        && memory.AvailableFreeSpace > 4L << 30 ? memory.Name : System.IO.Path.GetTempPath();

    public string Path { get; init; } = System.IO.Path.Combine(Root, $"quillon-{Guid.NewGuid():N}");

    /// <summary>The full path of a file in the folder, which exists from the first such call on.</summary>
    public string File(string name) => System.IO.Path.Combine(Directory.CreateDirectory(Path).FullName, name);

    public void Dispose()
    {
        for (int tries = 100; Directory.Exists(Path); tries--)
        {
            try
            {
                Directory.Delete(Path, recursive: true);
            }
            catch (IOException) when (tries > 0)
            {
                // The game copies its files in the background, and one more has just come.
                Thread.Sleep(10);
            }
        }
    }
}
