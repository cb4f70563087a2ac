/*
 * Checks how labels take their words from the table of translations and change with the chosen
 * language. With sets up the game in a temporary folder, puts the small Table in place of the real
 * one, and hands the test an empty screen. Words is the one shared LocalizationManager, so its
 * language carries over from step to step within a test, and the order of the SelectLanguage calls
 * matters.
 */
using Lyr;
using Quillon.UI.Kit;

namespace Quillon.Tests.Words;

public class LocalisedLabelTests
{
    /// <summary>
    /// The gaps matter: ID_TWO has an empty Tamil cell, and ID_ONE and ID_LINES have English only.
    /// </summary>
    const string Table = """
        ID,English,Hindi,Tamil
        ID_HELLO,Hello,नमस्ते,வணக்கம்
        ID_TWO,{0} and {1},{0} और {1},
        ID_ONE,just {0}
        ID_LINES,<b>Hello</b><br>{0}
        ID_TOOLTIP_JUMP,Jump,कूदो
        """;

    static LocalizationManager Words => LocalizationManager.Instance;

    static void With(Action<Node> body)
    {
        using var folder = new TempFolder();
        Device.DataFolder = folder.Path;
        QuillonGame.Register();
        _ = MainEntry.Instance;
        Words.ReadLocalFile();
        // Comes after the local file is read, so that the small table is the one that stays.
        Words.multilanguagedata = LocalizationManager.ConvertToDictionary(CSVReader.Parse(Table));
        body(new Node("Screen"));
    }

    [Fact]
    public void Labels_follow_the_language_and_English_brings_their_look_back() => Isolated.Run(() => With(screen =>
    {
        // The id is in small letters on purpose and must still find its row.
        var label = screen.Words("Shown", "id_hello", TextStyle.Title.Capitals).textMeshpro!;
        var hidden = screen.Words("Hidden", "ID_HELLO", TextStyle.Title).Hidden();
        var fixedOne = screen.Words("Fixed", "", TextStyle.Title);
        // Asks for Hindi by name, so this label keeps its words when the language changes.
        fixedOne.UpdateParticualText("ID_HELLO", "Hindi");

        Words.SelectLanguage("Tamil", true);
        Assert.Equal(("வணக்கம்", "BalooThambi2", FontStyle.Normal), (label.Text, label.Font!.Name, label.Style));
        // A hidden label still has its old words and catches up when it is made active.
        Assert.Equal(("Hello", "नमस्ते"), (hidden.textMeshpro!.Text, fixedOne.textMeshpro!.Text));
        hidden.Node.Active = true;
        Assert.Equal("வணக்கம்", hidden.textMeshpro.Text);
        // Copied while it has the Tamil font and style, so the copy must also know the English
        // look to return to.
        var copy = label.Node.Copy(screen).Get<Label>()!;

        // The table has no Marathi.
        Words.SelectLanguage("Marathi", true);
        Assert.All([label, copy],
            one => Assert.Equal(("Hello", "Baloo2", FontStyle.UpperCase), (one.Text, one.Font!.Name, one.Style)));
        // Names of languages are matched by case here, and one that is not known leads to English.
        Words.SelectLanguage("hindi", true);
        Assert.Equal("English", Words.GetCurrentLnaguage());
    }));

    [Fact]
    public void Arguments_missing_rows_and_broken_patterns() => Isolated.Run(() => With(screen =>
    {
        int complaints = 0;
        // Counts the log lines that quote the pattern, to show that a broken one is reported once
        // and not at each update.
        Journal.Written += (_, line) => complaints += line.Contains("{0} and {1}") ? 1 : 0;
        var words = screen.Words("Label", "ID_TWO", TextStyle.Body, 1, 2);
        string Shown(string id, params object[] arguments)
        {
            // The call without arguments keeps those given before, which is why ID_ONE shows the 1
            // from the label's creation.
            if (arguments.Length > 0) words.UpdateKeyword(id, true, arguments);
            else words.UpdateKeyword(id, true);
            return words.textMeshpro!.Text;
        }

        // An id without a row leaves the text as it was. ID_TWO with 5 alone lacks a second
        // argument, so the bare pattern is shown, and again when the 5 is reused.
        Assert.Equal(["just 1", "just 1", "{0} and {1}", "{0} and {1}"],
            [Shown("ID_ONE"), Shown("ID_NONE"), Shown("ID_TWO", 5), Shown("ID_TWO")]);
        Assert.Equal(1, complaints);
        Words.SelectLanguage("Tamil", true);
        // An empty cell empties the label, while a missing one leaves the former words.
        Assert.Equal(["", "வணக்கம்", "வணக்கம்"], [Shown("ID_TWO"), Shown("ID_HELLO"), Shown("ID_ONE")]);
        words.UpdateKeyword("ID_HELLO", false);
        Assert.Equal("ID_HELLO", words.textMeshpro!.Text);
    }));

    [Fact]
    public void Only_the_tables_own_tags_are_obeyed() => Isolated.Run(() => With(screen =>
    {
        // If its size tag were obeyed, the line would be far taller, so the tests below compare
        // heights.
        const string Name = "<size=900>Asha";
        var words = screen.Words("Label", "", TextStyle.Body);
        var label = words.textMeshpro ?? words.Node.Get<Label>()!;
        float Height(Action show)
        {
            show();
            // The great width keeps the words from wrapping, so extra height can come just from
            // tags.
            return label.PreferredHeight(10_000);
        }

        float line = Height(() => words.Show("ID_HELLO"));
        Assert.Equal(line, Height(() => words.Show(Name)));
        Assert.Equal(line, Height(() => words.UpdateKeyword(Name, localize: false)));
        Assert.Equal(line, Height(() => words.Show("ID_TWO", Name, Name)));
        // The line break in the table's own text is obeyed, which gives two lines, while the tag
        // inside the argument is not.
        Assert.InRange(Height(() => words.Show("ID_LINES", Name)), 2 * line, 3 * line);
        Assert.Equal(line, Height(() => words.Show(Name)));
        Assert.Equal(line, Height(() => label = screen.Text("Name", Name, TextStyle.Body)));
    }));

    [Fact]
    public void A_tip_written_in_English_finds_its_id() => Isolated.Run(() => With(screen =>
    {
        Words.SelectLanguage("Hindi", true);
        var label = screen.Text("Tip", "Jump", TextStyle.Body);
        label.Node.Add<UITextLocalize>().Node.Add<UITextDetector>();
        Headless.StepSeconds(0.6);
        // The label was given no id, so the detector has to find the row by its English cell
        // before Hindi can be shown.
        Assert.Equal("कूदो", label.Text);
    }));

    [Fact]
    public void The_servers_list_of_languages_is_checked() => Isolated.Run(() => With(_ =>
    {
        Words.SelectLanguage("Telugu", false);
        // With no known language in it, the list comes back as it is and the choice of Telugu
        // stays.
        Assert.Equal(["Klingon"], Words.CheckLanguageList(["Klingon"]));
        Assert.Equal("Telugu", Words.GetCurrentLnaguage());
        // The number is dropped and Tamil is kept once. Telugu is not in this list, so the choice
        // falls back to English.
        Assert.Equal(["Hindi", "Tamil"], Words.CheckLanguageList(["Hindi", "3", "tamil", "Tamil"]));
        Assert.Equal("English", Words.GetCurrentLnaguage());

        Words.SetLanguageList(["Hindi", "Tamil"]);
        Words.SetLanguageList(["Hindi"]);
        // The first list set is the one that stays.
        Assert.Equal("Hindi,Tamil", Words.GetLanguageList());
    }));
}
