/*
 * Tests the check of a player's own name and the masking of listed words in other names. Each test
 * first hands ProfanityFilter its word list, which the filter keeps for the calls that follow, so
 * ValidateData has to come first.
 */
namespace Quillon.Tests.Social;

public class NameTests
{
    [Fact]
    public void A_name_is_judged_by_the_first_rule_that_it_breaks() => Isolated.Run(() =>
    {
        // The blank and null entries must be skipped; a blank one that counted as a word would
        // spoil "Tom Thumb 2".
        ProfanityFilter.ValidateData(["abc", " ", null]);
        (string Name, bool IsValid, string Hint)[] cases =
        [
            ("", false, "NAMEHINT1"), ("   ", false, "NAMEHINT1"), ("7", false, "LOCATIONNAME3"), ("ab", false, "NAMEHINT2"),
            ("Élodie", false, "LOCATIONNAME2"), ("xABCx", false, "NAMENOTVALID"), ("Tom  ", true, ""), ("Tom Thumb 2", true, ""),
            (new string('a', 19), true, ""), (new string('a', 20), true, "LOCATIONNAME1"),
        ];
        Assert.All(cases, expected =>
        {
            // Validate takes the name by reference and cuts spaces from its end, so it gets a
            // copy. Note that a name of 20 letters is valid and still brings a hint.
            string name = expected.Name;
            bool isValid = UserNameValidator.Validate(ref name, out string hint, shouldLocalize: true);
            Assert.Equal(expected, (expected.Name, isValid, hint.Replace("ID_EDITPROFILE_", "")));
            Assert.Equal(expected.Name.TrimEnd(), name);
        });
    });

    [Fact]
    public void Listed_words_in_the_names_of_others_are_masked() => Isolated.Run(() =>
    {
        // The two words overlap in "Tabcd": masking "abc" leaves only "d", so "bcd" is no longer
        // found there.
        ProfanityFilter.ValidateData(["abc", "bcd"]);
        (string Name, string Shown)[] cases =
            [("xABCx", "x***x"), ("Tabcd", "T***d"), ("Tabc bcd", "T*** ***"), ("Bea*", "Bea*"), ("", "")];
        Assert.All(cases, expected => Assert.Equal(expected.Shown, ProfanityFilter.ReplaceProfanityWords(expected.Name)));
    });

    [Fact]
    public void No_listed_word_is_part_of_a_real_name() => Isolated.Run(() =>
    {
        ProfanityFilter.ValidateData(File.ReadLines(Path.Combine(Content.Folder, "texts", "ProfanityWords.txt")));
        // These names hold inside them the same four letters that begin the name below, which must
        // still be caught.
        Assert.All(["Ishita", "Shital", "HarshitTyagi", "HarshitaBagga", "Nishith", "Deepshita"],
            name => Assert.False(ProfanityFilter.ContainsProfanityWord(name)));
        Assert.True(ProfanityFilter.ContainsProfanityWord("Shithead 1"));
    });
}
