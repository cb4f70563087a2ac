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
            Assert.Equal(("Für \"Elise\"\n", 7f), (Prefs.GetText("name"), Prefs.GetFloat("name", 7)));
            Prefs.DeleteAll();
            Assert.Equal((false, $"open sesame {Device.Id}"), (Prefs.Has("count"), Secrets.Get("Key")));
        });
    }

    [Fact]
    public void Damaged_preferences_start_anew_and_are_kept_beside()
    {
        using var folder = new TempFolder();
        File.WriteAllText(folder.File("preferences.json"), "{ \"cut\": \"int:");
        Isolated.Run(() =>
        {
            Device.DataFolder = folder.Path;
            Assert.Equal(3, Prefs.GetInt("cut", 3));
        });
        Assert.True(File.Exists(folder.File("preferences.json.damaged")));
    }

    [Fact]
    public void Only_web_and_mail_addresses_are_opened() => Isolated.Run(() =>
    {
        Device.AddressOpener = _ => { };
        string?[] addresses =
            ["https://example.org/a", "mailto:a@example.org", "file:///bin/sh", "/bin/sh", "ssh://host", "calc.exe", null];
        Assert.Equal(addresses[..2], addresses.Where(Device.OpenAddress));
    });
}
