namespace Quillon.Server.Tests;

/// <summary>A copy of the economy and the catalogue, to be changed at will.</summary>
internal static class OwnContent
{
    public static string CopyTo(string folder)
    {
        string source = ContentFiles.FindFolder();
        foreach (string file in Directory.GetFiles(Path.Combine(source, "economy")).Append(Path.Combine(source, "songs/catalogue.json")))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        return folder;
    }
}
