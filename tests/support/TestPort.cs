namespace Quillon.Testing;

/// <summary>
/// Servers keep their port, but while one is off, the system may give it to another test, whose server would then be asked in its
/// place. So tests choose theirs in turn, every 8 ms the next, below those that systems give away: minutes pass before one comes again.
/// </summary>
static class TestPort
{
    const int First = 12_000, Count = 20_000;

    /// <summary>Chooses one for a server that will have its data in this folder, unless it is there already.</summary>
    public static void ChooseFor(string folder)
    {
        if (Directory.Exists(folder)) return;
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(Path.Combine(folder, "port"), $"{First + Environment.TickCount64 / 8 % Count}");
        }
        catch (IOException)
        {
            // Some tests fill the disk. Then the server takes any that is free.
        }
    }
}
