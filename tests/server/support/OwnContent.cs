namespace Quillon.Server.Tests;

/// <summary>A copy of the economy and the catalogue, to be changed at will.</summary>
internal static class OwnContent
{
    public static string CopyTo(string folder)
    {
        string source = ContentFiles.FindFolder();
        string[] files = [Path.Combine(source, "songs/catalogue.json"), .. Directory.GetFiles(Path.Combine(source, "economy"))];
        foreach (string file in files)
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        return folder;
    }
}
