/*
 * Checks that ServerTextChanges turns marked words into bold links in one label and underlined
 * words in another, and that tapping a link opens the address. AddressOpener is replaced by a
 * list, so no browser starts.
 */
namespace Quillon.Tests.Words;

public class MarkupTests
{
    [Fact]
    public void Marks_become_rich_text_and_a_link_opens_its_address() => Isolated.Run(() =>
    {
        List<string> opened = [];
        Device.AddressOpener = opened.Add;
        var canvas = new Node().Add<Canvas>();
        var label = canvas.Node.AddChild("Text").Stretch().Add(new Label { FontSize = 60, CatchesPointer = true, Align = Anchor.TopLeft });
        var marks = label.Node.Add(new ServerTextChanges { address = "https://a.b/", boldAndUrlTxt = label, underlineTxt = new() });
        // The tests below need the finished text and its layout, so a frame passes first.
        Headless.Step();
        const string Open = "<b><color=blue><link=\"https://a.b/\">", Close = "</link></color></b>";
        Assert.Equal($"hello {Open}world{Close} is my {Open}first{Close} application in {Open}computer world.{Close}", label.Text);
        Assert.Equal("hello <u>world</u> is my <u>first</u> application in <u>computer</u> world.", marks.underlineTxt!.Text);

        // Both on the first line: a plain word and a link.
        foreach (float x in (float[])[60, 230]) Headless.Tap(new(x, Screen.Height - 30));
        // One address for two taps shows that the plain word opened nothing.
        Assert.Equal(["https://a.b/"], opened);

        marks.ReplaceSingleQuoteTextToBold();
        Assert.StartsWith("hello <b><color=red>world</b></color> is my", label.Text);
        marks.ReplaceSpecialCharToBullet();
        Assert.StartsWith("\u2022hello", marks.resText);
    });
}
