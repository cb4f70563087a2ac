/*
 * Plays the game against a server whose configuration points at a text table in a temporary file,
 * and checks when that table is taken over and when the words at hand stay. The first journey runs
 * the game twice in one folder, so the second run starts from what the first has stored. A table
 * counts as taken once LocFileVersion reaches the announced version. The second journey breaks the
 * connection instead of the table.
 */
using System.Text;
using Quillon.Journeys.Net;

namespace Quillon.Journeys;

public class TextTableJourney
{
    /// <summary>
    /// Holds a single row, so a text under another ID has to come from somewhere else.
    /// </summary>
    const string Newer = "ID,English,Hindi\nID_PLAY,Hop!,कूदो!\n";

    static LocalizationManager Words => LocalizationManager.Instance;

    /// <summary>Points the game at a table in a file, as the server's configuration can.</summary>
    static JourneyOptions Announcing(string folder, int version) => new()
    {
        Folder = folder,
        Server = server => server with
        {
            Configure = config =>
                (config.localizationURL, config.locFileVersion) = (new Uri($"{folder}/table.csv").AbsoluteUri, version),
        },
    };

    [Fact]
    public void A_newer_table_is_fetched_once_and_no_bad_one_ever_replaces_it()
    {
        using var temp = new TempFolder();
        string folder = Directory.CreateDirectory(temp.Path).FullName;
        File.WriteAllText($"{folder}/table.csv", Newer);
        Isolated.Run(() => Journey.Play(game =>
        {
            game.Until(() => Words.LocFileVersion == 4);
            // The table has no ID_BUTTON_YES, so "Yes" shows that a fetched table adds to the
            // words and does not replace them all.
            Assert.Equal(("Hop!", "Yes"), (Words.GetMultiLangText("ID_PLAY"), Words.GetMultiLangText("ID_BUTTON_YES")));
            Assert.DoesNotContain("Hop!", File.ReadAllText(Words.locallanguageFile));
        }, Announcing(folder, 4)));

        // The words change but the announced version stays 4: "Unannounced" would appear only if
        // the second run fetched again.
        File.WriteAllText($"{folder}/table.csv", Newer.Replace("Hop!", "Unannounced"));
        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachMenu();
            Assert.Equal("Hop!", Words.GetMultiLangText("ID_PLAY"));

            // Without a version above the stored 4 there would be no reason to fetch.
            Constants.locFileVersion = 5;
            int refusals = 0;
            Journal.Written += (_, line) => refusals += line.Contains("NO MULTI LANGUAGE FILE") ? 1 : 0;
            // These are 43 bytes. The first 27 end inside the word "Cut", and leaving out the last
            // 3 splits a Hindi letter of three bytes.
            byte[] whole = Encoding.UTF8.GetBytes(Newer.Replace("Hop!", "Cut"));
            byte[][] badTables =
            [
                [], "<html>Not found,\nsorry</html>"u8.ToArray(), "ID,English\n"u8.ToArray(), "ID,Price\nID_PLAY,3\n"u8.ToArray(),
                whole[..27], whole[..^3], [.. Enumerable.Repeat((byte)',', 1_000_000)],
            ];
            foreach (var (index, bad) in badTables.Index())
            {
                File.WriteAllBytes($"{folder}/table.csv", bad);
                Words.CallDownloadCSV();
                // Each bad table has to add a refusal: the one at index 0 waits for the first.
                game.Until(() => refusals > index);
                // Reading the stored file again shows that the bad table has not reached the disk
                // either.
                Words.ReadLocalFile();
                Assert.Equal(("Hop!", 4), (Words.GetMultiLangText("ID_PLAY"), Words.LocFileVersion));
            }

            game.AllowErrors("Unable to read");
            // With its end missing, the stored copy is given up as a whole, and "Play" comes from
            // neither "Hop!" nor a later table.
            File.WriteAllBytes(Words.locallanguageFile, File.ReadAllBytes(Words.locallanguageFile)[..^5]);
            Words.ReadLocalFile();
            Assert.Equal("Play", Words.GetMultiLangText("ID_PLAY"));
        }, Announcing(folder, 4)));
    }

    [Fact]
    public void Time_outs_are_retried_twice_and_offline_the_download_waits() => Isolated.Run(() => Journey.Play(game =>
    {
        int attempts = 0;
        game.OnTheLine = (request, send) =>
        {
            // Only the table's address times out; the rest of the game's requests go through.
            if (request.Url != Constants.localizationURL) return send();
            Interlocked.Increment(ref attempts);
            throw new HttpRequestException("Request timeout");
        };
        game.Until(() => attempts == 3);
        // Three attempts are the first and two retries. Waiting on shows that no fourth follows.
        game.Wait(12);
        Assert.Equal((3, 0), (attempts, Words.LocFileVersion));

        game.OnTheLine = null;
        game.GoOffline();
        Words.CallDownloadCSV();
        game.Step(5);
        game.RestoreConnection();
        game.Until(() => Words.LocFileVersion == Constants.locFileVersion);
    }));
}
