/*
 * Builds 500 labels from the ids of the text table and times how long they take to follow a change
 * of language. The same languages are gone through twice: the first pass gives the slowest first
 * showing, the second the median of a return.
 */
using Quillon.UI.Kit;

namespace Quillon.Bench;

/// <summary>500 labels, with all the texts of the table, taken through the languages: looked up, shaped and fitted.</summary>
internal sealed class LanguageChange : Measurement
{
    public override void Run()
    {
        Device.DataFolder = Directory.CreateTempSubdirectory().FullName;
        var words = LocalizationManager.Instance;
        words.ReadLocalFile();
        string[] ids = [.. words.multilanguagedata!.Keys];
        var screen = new Node("Screen").Add<Canvas>().Node;
        // Ids repeat when the table is shorter than 500: with 200 ids, label 200 gets the first
        // one again.
        Label[] labels = [.. Enumerable.Range(0, 500)
            .Select(i => screen.Words($"{i}", ids[i % ids.Length], TextStyle.Body).Place(Anchor.Centre, 0, 0, 500, 120)
                .textMeshpro!)];

        double Change(string language) => Milliseconds(() =>
        {
            words.SelectLanguage(language, true);
            // The result is dropped; the read is there so that the fitting falls within the
            // measured time.
            foreach (var label in labels) _ = label.Fits;
        });

        Change(words.defaultLanguage);
        string[] others = Enum.GetNames<Languages>()[1..];
        // Must come before the next report: Max calls Change once for each language, and only that
        // makes them languages shown before.
        Report("Changing the language of 500 labels, the slowest of seven first times", others.Max(Change), "ms", 100);
        Report("Changing it back to a language that was shown before", Median(others.Select(Change)), "ms", 100);
        Directory.Delete(Device.DataFolder, recursive: true);
    }
}
