/*
 * Runs a log collector against a real folder and checks what is left on disk. One test writes
 * numbered lines across file changes, archiving and two restarts, then joins the day's texts and
 * expects each number once and in order. The other fills the folder past its limit and expects the
 * oldest archives to go. In both, the OnDownloadServerConfig message sets the work on the folder
 * going, so it is sent after the files are in place.
 */
using System.IO.Compression;
using Lyr;
using Quillon.AppEvents;

namespace Quillon.Tests.Framework;

public class LogFileTests
{
    const int Lines = 60;

    [Fact]
    public void Every_line_of_a_day_is_kept_once_through_archives_and_restarts() => Isolated.Run(() => BareGame.Play(() =>
    {
        // The limits are set before the collector is made. About 300 bytes per file is far less
        // than sixty lines need, so the day spreads over several numbered files.
        string folder = Constants.LogcollectionDirectory, today = $"{DateTime.UtcNow:dd-MM-yyyy}";
        (Constants.logMaxMessageLenth, Constants.logMaxFileSizeInMB) = (100, 0.0003f);
        var log = new LogCollector();
        File.WriteAllText(Path.Combine(folder, "01-02-2020_3.txt"), "An old day.");
        for (int line = 0; line < Lines; line++)
        {
            // Up to here the folder holds just the old day's file, as the collector writes nothing
            // there before the configuration arrives. The ten lines printed so far must still turn
            // up in the final count.
            if (line == 10)
            {
                Assert.Single(Directory.GetFiles(folder));
                Utils.EventAsync(new OnDownloadServerConfig());
            }

            // Half-way through the day, once with a file in use and once with only the archive left.
            if (line is 25 or 40)
            {
                log.Release();
                // Packing the open texts leaves the new collector only the archive from which to
                // carry on the numbering. A restart at a used number would spoil the order or lose
                // lines.
                if (line == 40) foreach (string text in Directory.GetFiles(folder, "*.txt")) Pack(text);
                log = new LogCollector();
                Utils.EventAsync(new OnDownloadServerConfig());
            }
            log.Print($"line {line}.", LogFilter.Game);
        }
        log.Release();

        Assert.Equal(["An old day."], TextsOf("01-02-2020"));
        string all = string.Concat(TextsOf(today));
        // Skip(1) drops the text before the first "line ", and the digits up to the dot are the
        // number. Comparing with 0 to 59 catches lost, doubled and swapped lines alike.
        Assert.Equal(Enumerable.Range(0, Lines), all.Split("line ").Skip(1).Select(rest => int.Parse(rest.Split('.')[0])));

        void Pack(string text)
        {
            ZipManager.ZipTextFiles([text], Path.Combine(folder, $"{today}.zip"), CompressionLevel.Optimal);
            // A text left beside its archived copy would be read twice by TextsOf.
            File.Delete(text);
        }

        List<string> TextsOf(string day)
        {
            using var archive = ZipFile.OpenRead(Path.Combine(folder, $"{day}.zip"));
            var packed = archive.Entries.Select(entry => (entry.Name, Text: new StreamReader(entry.Open()).ReadToEnd()));
            var open = Directory.GetFiles(folder, $"{day}_*.txt")
                .Select(path => (Name: Path.GetFileName(path), Text: File.ReadAllText(path)));
            // Names look like day_number.txt, so the second piece is the number. It is sorted as
            // an integer because as text 10 would come before 9.
            return [.. packed.Concat(open).OrderBy(file => int.Parse(file.Name.Split('_', '.')[1])).Select(file => file.Text)];
        }
    }));

    [Fact]
    public void The_oldest_files_go_when_the_folder_is_full() => Isolated.Run(() => BareGame.Play(() =>
    {
        Constants.logMaxDirectorySizeInMB = 3;
        var log = new LogCollector();
        for (int age = 0; age < 4; age++)
        {
            string path = Path.Combine(Constants.LogcollectionDirectory, $"0{age + 1}-01-2020.zip");
            // Four files of 1 MiB stand against a limit of 3, and only the two newest are expected
            // to stay.
            File.WriteAllBytes(path, new byte[1 << 20]);
            // The write time is set after the content, since writing would reset it to the
            // present.
            File.SetLastWriteTimeUtc(path, new DateTime(2020, 1, 1 + age));
        }
        Utils.EventAsync(new OnDownloadServerConfig());
        Assert.Equal(["03-01-2020.zip", "04-01-2020.zip"],
            Directory.GetFiles(Constants.LogcollectionDirectory).Select(Path.GetFileName).Order());
        log.Release();
    }));
}
