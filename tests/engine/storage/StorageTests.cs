/*
 * Checks that preferences, secrets and the device id outlast killed processes and spoilt files,
 * and that file names and addresses are screened. The storage tests point Device.DataFolder at a
 * temporary folder and let separate Isolated processes share it, so that a later process has to
 * read from disk what an earlier one left. Other tests call KeptFile, Disk and Device directly.
 */
namespace Kite.Tests;

public class StorageTests
{
    [Fact]
    public void Preferences_survive_a_kill_in_the_middle_of_writing_and_a_reset_spares_secrets_and_the_device_id()
    {
        using var folder = new TempFolder();
        using (var writer = Isolated.Start(() =>
        {
            Device.DataFolder = folder.Path;
            Prefs.SetText("name", "Für \"Elise\"\n");
            Secrets.Set("Key", $"open sesame {Device.Id}");
            // The loop has no end, so the kill is likely to land during a write. "busy" is printed
            // once 200 has been set, which is why the next process may demand at least 200 but no
            // exact count.
            for (int i = 1; ; i++)
            {
                Prefs.SetInt("count", i);
                if (i == 200) Console.WriteLine("busy");
            }
        }))
        {
            writer.WaitFor("busy");
            writer.Kill();
        }

        Assert.DoesNotContain(Directory.GetFiles(folder.Path), file => File.ReadAllText(file).Contains("sesame"));
        Isolated.Run(() =>
        {
            Device.DataFolder = folder.Path;
            Assert.True(Prefs.GetInt("count") >= 200);
            // Asking for a number under a key that holds text yields the caller's default, here 7.
            Assert.Equal(("Für \"Elise\"\n", 7f), (Prefs.GetText("name"), Prefs.GetFloat("name", 7)));
            Prefs.DeleteAll();
            // The secret was stored with the device id inside it, so this one comparison fails if
            // either the secret or the id changed in the reset.
            Assert.Equal((false, $"open sesame {Device.Id}"), (Prefs.Has("count"), Secrets.Get("Key")));
        });
    }

    [Fact]
    public void Whatever_happens_to_a_file_its_copy_stands_in_and_is_made_anew()
    {
        using var folder = new TempFolder();
        string[] names = ["preferences.json", "secrets.json", "secrets.key", "device-id"];
        // Ways to spoil a file: cut its end, zero it at full length, empty it, delete it, delete
        // just its copy, or put a directory in its place. The copy goes missing before the last
        // case, so that case also depends on the run between them having made a new one.
        Action<string>[] spoil =
        [
            file => File.WriteAllBytes(file, File.ReadAllBytes(file)[..^3]),
            file => File.WriteAllBytes(file, new byte[File.ReadAllBytes(file).Length]),
            file => File.WriteAllText(file, ""),
            File.Delete,
            file => File.Delete(file + KeptFile.CopySuffix),
            file =>
            {
                File.Delete(file);
                Directory.CreateDirectory(file);
            },
        ];

        string first = Live();
        Assert.Contains("Key: open sesame, count: 7, device: ", first);
        foreach (var happens in spoil)
        {
            // All four files are spoilt in the same round, and the next process must then print
            // exactly what the first one did.
            foreach (string name in names) happens(folder.File(name));
            Assert.Equal(first, Live());
        }

        // Runs one process on the shared folder and returns what it printed. Values are set just
        // where they are missing, so the first call fills the folder.
        string Live() => Isolated.Run(() =>
        {
            Device.DataFolder = folder.Path;
            // Console output is the result being compared, so lesser messages about repaired files
            // must stay out of it.
            Journal.ConsoleLevel = Severity.Error;
            if (!Secrets.Has("Key")) Secrets.Set("Key", "open sesame");
            if (!Prefs.Has("count")) Prefs.SetInt("count", 7);
            Console.WriteLine($"Key: {Secrets.Get("Key")}, count: {Prefs.GetInt("count")}, device: {Device.Id}");
            // Copies have to be complete before the process ends, because the next round may
            // destroy the main files.
            KeptFile.FinishCopies();
        });
    }

    [Fact]
    public void Damaged_preferences_without_a_copy_start_anew_and_are_kept_beside()
    {
        using var folder = new TempFolder();
        // JSON broken off inside a string, with no copy beside it: reads fall back to their
        // defaults, AreLost tells of it, and the damaged file is kept under another name.
        File.WriteAllText(folder.File("preferences.json"), "{ \"cut\": \"int:");
        Isolated.Run(() =>
        {
            Device.DataFolder = folder.Path;
            Assert.Equal((3, true), (Prefs.GetInt("cut", 3), Prefs.AreLost));
        });
        Assert.True(File.Exists(folder.File("preferences.json" + KeptFile.DamagedSuffix)));
    }

    [Fact]
    public void Only_a_write_that_has_failed_counts_as_failed() => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        var (busy, blocked) = (folder.File("busy"), folder.File("blocked"));
        var writing = Task.Run(() =>
        {
            for (int i = 0; i < 300; i++) KeptFile.Write(busy, new byte[100_000]);
        });
        while (!writing.IsCompleted) Assert.False(KeptFile.CannotWrite);

        // A directory of the same name makes the write fail; once it is gone, the next successful
        // write clears the flag.
        Directory.CreateDirectory(blocked);
        KeptFile.TryWrite(blocked, [1]);
        Assert.True(KeptFile.CannotWrite);
        Directory.Delete(blocked);
        KeptFile.TryWrite(blocked, [1]);
        Assert.False(KeptFile.CannotWrite);
    });

    [Fact]
    public void Names_that_lead_elsewhere_on_any_system_are_refused()
    {
        // The first four are accepted although they come close to forbidden names: COM10 lies
        // beyond the reserved COM1 to COM9, and the dots in "a..b" do not form a parent path. The
        // device names at the end are refused in any case mix and with an extension.
        string?[] names =
            ["101", "console", "COM10", "a..b", "", null, "..", "../a", "a\\b", "a:b", "song.", " a", "a\0", "nul", "CON.txt", "Lpt1 .mp3"];
        Assert.Equal(names[..4], names.Where(Disk.IsPlainName));
    }

    [Fact]
    public void Only_web_and_mail_addresses_are_opened() => Isolated.Run(() =>
    {
        // Replaces the real opener so that accepted addresses launch nothing during the test.
        Device.AddressOpener = _ => { };
        string?[] addresses =
            ["https://example.org/a", "mailto:a@example.org", "file:///bin/sh", "/bin/sh", "ssh://host", "calc.exe", null];
        Assert.Equal(addresses[..2], addresses.Where(Device.OpenAddress));
    });
}
