using System.IO.Compression;

/// <summary>Packs log files.</summary>
public static class ZipManager
{
    /// <summary>
    /// Adds the files under their bare names to the archive, which is made if there is none. A crash leaves it as it was.
    /// </summary>
    public static void ZipTextFiles(IReadOnlyList<string>? filePaths, string zipFilePath, CompressionLevel compresslevel)
    {
        if (filePaths is null or []) return;
        string draft = $"{zipFilePath}.tmp";
        if (File.Exists(zipFilePath)) File.Copy(zipFilePath, draft, overwrite: true);
        else Disk.Delete(draft);

        using (var archive = ZipFile.Open(draft, ZipArchiveMode.Update))
        {
            foreach (string path in filePaths)
            {
                string name = Path.GetFileName(path);
                if (!File.Exists(path)) Journal.Warning($"File not found: {path}");
                else if (archive.GetEntry(name) is not null) Journal.Warning($"File already exists in the zip archive: {name}");
                else archive.CreateEntryFromFile(path, name, compresslevel);
            }
        }
        Disk.Move(draft, zipFilePath);
    }
}
