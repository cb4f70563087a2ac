/*
 * Checks the real table of texts against all that uses it: ids named in code and content, song
 * titles, languages, fonts and the help page. The first test gathers ids, both those written out
 * and those put together from content, and looks for rows that are missing, doubled or unused. The
 * second goes through the cells by way of FaultOf, which names the first fault of a cell or gives
 * null. Complaints are collected as sentences and handed to Faults.None, so one check can report
 * many rows at once.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Quillon.Tests.Words;

/// <summary>Holds the built-in table against the code, the songs and the fonts.</summary>
public class TextTableTests
{
    static readonly string Project = Path.GetDirectoryName(Content.Folder)!;
    /// <summary>
    /// Relative to Project, so that the same text serves for opening the file and for the
    /// complaints.
    /// </summary>
    static readonly string Table = $"content/texts/{LocalizationManager.localfilename}.csv";
    static readonly string Text = File.ReadAllText(Path.Combine(Project, Table));

    /// <summary>Where each language's script begins in Unicode; it takes 128 characters.</summary>
    static readonly Dictionary<string, int> Scripts = new()
    {
        ["Hindi"] = 0x900,
        ["Telugu"] = 0xC00,
        ["Tamil"] = 0xB80,
        ["Marathi"] = 0x900,
        ["Punjabi"] = 0xA00,
        ["Kannada"] = 0xC80,
        ["Malayalam"] = 0xD00,
    };

    /// <summary>
    /// Read from the rows and not from the dictionary, which keeps one row for each id and would
    /// hide doubled ones.
    /// </summary>
    static IEnumerable<string> Ids => CSVReader.Parse(Text).Select(row => (string)row["ID"]);

    static JObject Economy(string file) => JObject.Parse(File.ReadAllText(Path.Combine(Content.Folder, "economy", file)));

    [Fact]
    public void Every_id_that_code_or_content_names_has_a_row()
    {
        // One that ends in "_" is the start of a family of ids.
        string everything = string.Concat(((string[])["src", "content/economy"])
            .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(Project, folder), "*", SearchOption.AllDirectories))
            .Select(File.ReadAllText));
        // Takes ids that are written out in full, such as "ID_PLAY". A brace or a final underscore
        // rules a string out, so ids built at run time are put together separately below.
        var named = Regex.Matches(everything, "\"(I[Dd]_[^\"{]*[^\"{_])\"").Select(match => match.Groups[1].Value);
        var catalogue = JObject.Parse(File.ReadAllText(Path.Combine(Content.Folder, "songs", "catalogue.json")));
        // Each song needs two rows, one for its title and one for its difficulty.
        var songs = catalogue["songs"]!.SelectMany(song => (string[])[$"ID_{song["id"]}_SN", $"ID_{song["difficulty"]}"]);
        var categories = catalogue["categories"]!.Select(category => $"ID_CATEGORY_{category}");

        // What power-ups do, their kind says.
        var shelves = Economy("store.jsonc")["shelves"]!.Select(shelf => $"ID_PRODUCTTYPE_{shelf["type"]}")
            .SelectMany(type => type.EndsWith("POWERUP") ? (string[])[type] : [type, $"{type}_DES"]);

        // What gives nothing but a power-up is called like it.
        var products = Economy("store.jsonc").SelectTokens("shelves[*].products[*]")
            .Where(product => product["gives"]!.Cast<JProperty>().ToList() is not [{ Name: var only }] || !only.StartsWith("POWERUP_"))
            .Select(product => $"ID_PRODUCT_{product["id"]}");
        var powerups = Economy("store.jsonc")["powerups"]!.Select(powerup => $"ID_ECONOMY_{powerup["tier"]}_{powerup["type"]}");
        var occasions = Economy("events.jsonc").SelectTokens("events[*].occasions[*].text")
            .SelectMany(text => (string[])[$"ID_EVENT_{text}", $"ID_EVENT_{text}_ABOUT"]);
        // Tasks come from two places, the "counts" entries in the files just read and the missions
        // defined in code, and both use the same family of ids.
        var tasks = Regex.Matches(everything, @"""counts"": ""(\w+)""").Select(match => match.Groups[1].Value)
            .Concat(Missions.Week.SelectMany(day => day).Select(mission => $"{mission.Counts}"))
            .Select(counts => $"ID_TASK_{counts}");
        var languages = LanguageNames.localizedlanguagekey.Values;

        // Ids are put in capitals before they are looked up, since code may write "Id_". Except
        // also removes repetitions, so an id that is used often is reported once.
        Faults.None(((IEnumerable<string>)
            [.. named, .. songs, .. categories, .. shelves, .. products, .. powerups, .. occasions, .. tasks, .. languages])
            .Select(id => id.ToUpperInvariant()).Except(Ids).Select(id => $"{id} is used and has no row in {Table}."));
        Faults.None(Ids.GroupBy(id => id).Where(same => same.Count() > 1).Select(same => $"{same.Key} has two rows in {Table}."));
        // Needed for the check above, which would not find a row whose id has small letters.
        Faults.None(Ids.Where(id => id != id.ToUpperInvariant()).Select(id => $"{id} is not in capitals in {Table}."));

        // Some popups are asked for in plain words, which are then the id of their translations.
        Faults.None(Ids.Where(id => !id.StartsWith("ID_"))
            .Where(words => !everything.Contains($"\"{words}\"", StringComparison.OrdinalIgnoreCase))
            .Select(words => $"\"{words}\" is an id in {Table}, and nothing says it."));
        // The lookup by id throws if a song has no row, so it comes after the check for missing
        // ones.
        var table = LocalizationManager.ConvertToDictionary(CSVReader.Parse(Text));
        Faults.None(catalogue["songs"]!.Where(song => (string?)song["title"] != (string)table[$"ID_{song["id"]}_SN"]["English"])
            .Select(song => $"{Table} gives the song {song["id"]} another title than the catalogue: \"{song["title"]}\"."));
    }

    [Fact]
    public void Every_cell_is_written_in_its_own_language_with_the_same_placeholders() => Isolated.Run(() =>
    {
        string[] languages = Enum.GetNames<Languages>();
        Faults.None(languages.Except(Economy("players.jsonc")["languages"]!.Select(language => (string)language!))
            .Select(language => $"No player is offered {language}: content/economy/players.jsonc lists the languages of the game."));
        // A good row has as many matches of Fields as there are languages, one fewer than its
        // cells, because the id is a cell too.
        Faults.None(Text.Split('\n').Where(line => line != "" && CSVReader.Fields.Count(line) != languages.Length)
            .Select(line => $"This row of {Table} has not just an id and a cell for each language: {line}"));
        // The parser turns numeric cells into numbers, so the cast with "as" gives null for them,
        // and FaultOf reports them like empty ones.
        Faults.None(
            from row in LocalizationManager.ConvertToDictionary(CSVReader.Parse(Text))
            from language in languages
            let fault = FaultOf(row.Value[language] as string, (string)row.Value["English"], language)
            where fault is not null
            select $"{Table}: {row.Key} in {language} {fault}.");
    });

    /// <summary>
    /// Questions and looks have to agree in number, and each language is counted by itself because
    /// its text is separate.
    /// </summary>
    [Fact]
    public void The_help_page_finds_every_question_in_every_language() => Isolated.Run(() => Faults.None(
        from language in Enum.GetNames<Languages>()
        let found = Answers.In(language).Length
        where found != Answers.Looks.Length
        select $"Questions.txt in {language} has {found} questions with an answer, and Answers.cs has looks for {Answers.Looks.Length}."));

    /// <summary>
    /// The order of the checks counts: the later ones need text that is there, and just the first
    /// fault is reported.
    /// </summary>
    static string? FaultOf(string? cell, string english, string language)
    {
        const string Mark = "{[^}]*}|<[^>]*>";
        // Sorted, so a translation may move its placeholders: "{1} x {0}" and "{0} x {1}" both
        // give "{0}{1}". Leaving one out or using it twice still shows.
        static string Marks(string text) => string.Concat(Regex.Matches(text, Mark).Select(mark => mark.Value).Order());

        if (string.IsNullOrWhiteSpace(cell)) return "is empty or a number";
        if (Marks(cell) != Marks(english)) return "has other placeholders or tags";
        // The two exceptions are the zero-width characters that control how letters join; they
        // have no shape that a font would need to draw.
        if (cell.Any(letter => letter is not ('\u200c' or '\u200d') && !Font.Default!.CanShow(letter))) return "cannot be drawn";

        // "A–Z" has letters and no word, and "{0} + <sprite=2>" has neither.
        bool hasWords = Regex.IsMatch(Regex.Replace(cell, Mark, ""), @"\p{L}\p{M}*\p{L}");
        // A language without an entry in Scripts, such as English, is not judged by its letters.
        if (!hasWords || !Scripts.TryGetValue(language, out int script)) return null;

        // The full stop of the northern scripts lies among the Devanagari letters.
        int[] used = [.. cell.Where(letter => letter is >= '\u0900' and < '\u0E00' and not '।').Select(letter => letter & ~127)
            .Distinct()];
        // Clearing the low seven bits gives the start of a letter's block: 0x915 becomes 0x900,
        // and 0xB95 becomes 0xB80. Latin letters were left out before, so they may be mixed in,
        // but a cell with nothing else gives an empty list and is a fault, as is a second Indian
        // script.
        return used.SequenceEqual([script]) ? null : "is not in the language's script";
    }
}
