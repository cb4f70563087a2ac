using System.Diagnostics;

namespace Quillon.Bench;

/// <summary>The size of the folder that is handed on to players, with the runtime and all content.</summary>
internal sealed class PublishedSize : Measurement
{
    public override void Run()
    {
        var folder = Directory.CreateTempSubdirectory("quillon-bench");
        string project = Path.Combine(Content.Folder, "../src/quillon");
        var start = new ProcessStartInfo("dotnet", ["publish", project, "--self-contained", "--output", folder.FullName]);
        using var publishing = Process.Start(start)!;
        publishing.WaitForExit();
        long bytes = folder.EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);
        folder.Delete(recursive: true);
        if (publishing.ExitCode != 0) throw new InvalidOperationException("The game cannot be published.");
        Report("The published game", bytes / 1e6, "MB", 200);
    }
}
