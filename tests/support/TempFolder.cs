namespace Quillon.Testing;

/// <summary>A fresh folder that goes when the test is over. An isolated body can capture it.</summary>
public sealed class TempFolder : IDisposable
{
    public string Path { get; init; } = System.IO.Path.Combine(System.IO.Path.GetTempPath(), $"quillon-{Guid.NewGuid():N}");

    /// <summary>The full path of a file in the folder, which exists from the first such call on.</summary>
    public string File(string name) => System.IO.Path.Combine(Directory.CreateDirectory(Path).FullName, name);

    public void Dispose()
    {
        if (Directory.Exists(Path)) Directory.Delete(Path, recursive: true);
    }
}
