/*
 * Drives a text field through headless typing, keys and taps, and checks its notices, caret and
 * focus. NewInput builds a field that covers x 100 to 400 and y 100 to 200, which the tap
 * positions and the caret's expected range rely on. Handlers collect each notice in a list, so the
 * tests compare the whole history and not just the final text.
 */
using Kite.Tests.Interface;

namespace Kite.Tests.Text;

public class TextInputTests
{
    static TextInput NewInput(int limit = 0)
    {
        var node = Stage.NewCanvas().Box("Field", 100, 100, 300, 100);
        var label = node.AddChild("Text").Stretch().Add(new Label { Align = Anchor.Left });
        var input = node.Add(new TextInput
        {
            Label = label,
            Placeholder = node.AddChild("Hint"),
            Caret = label.Node.AddChild("Caret").Add<Image>(),
            CharacterLimit = limit,
        });
        // One step lets the new nodes take their places before a tap or key reaches them.
        Headless.Step();
        return input;
    }

    static void With(Key modifier, Key key)
    {
        // All within one frame, as a quick hand does it.
        Headless.HoldKey(modifier);
        Headless.HoldKey(key);
        Headless.ReleaseKey(key);
        Headless.ReleaseKey(modifier);
        Headless.Step(2);
    }

    [Fact]
    public void The_player_types_edits_and_leaves() => Isolated.Run(() =>
    {
        var input = NewInput(limit: 8);
        List<string> changes = [], ends = [];
        input.OnValueChanged.Add(changes.Add);
        input.OnEditEnded.Add(ends.Add);

        Headless.Type("unheard");
        Headless.Tap(new Vector2(300, 150));
        // Five UTF-16 units, of which the last two form one syllable; Backspace removes both at
        // once and leaves "<b>".
        Headless.Type("<b>की");
        Headless.PressKey(Key.Backspace);
        Headless.PressKey(Key.Left);
        // Three of the eight places are taken, so 12345 goes in before ">" and 67 is dropped.
        Headless.Type("1234567");
        // Just inside the left edge, which puts the caret before the first character. Delete then
        // removes "<", Shift+Right selects "b", and cutting and pasting moves it to the end.
        Headless.Tap(new Vector2(101, 150));
        Headless.PressKey(Key.Delete);
        With(Key.Shift, Key.Right);
        With(Key.Control, Key.X);
        Headless.PressKey(Key.End);
        With(Key.Control, Key.V);
        Assert.Equal(["<b>की", "<b>", "<b12345>", "b12345>", "12345>", "12345>b"], changes);
        Assert.True(Input.WantsText && !input.Placeholder!.Active);

        Headless.Tap(new Vector2(900, 900));
        Assert.Equal(["12345>b"], ends);
        Assert.False(Input.WantsText);
    });

    [Fact]
    public void Code_sets_the_text_with_or_without_notice_and_a_long_text_follows_the_caret() => Isolated.Run(() =>
    {
        var input = NewInput();
        List<string> changes = [];
        input.OnValueChanged.Add(text =>
        {
            changes.Add(text);
            // Sets the text from within its own notice. This comes to rest because assigning an
            // equal text raises no further notice.
            input.Text = text.Replace("!", "");
        });
        input.SetSilently("ab");
        input.Text = "ab";
        input.Focus();
        Headless.PressKey(Key.Left);
        // "!" gives "a!b", and the handler's correction adds "ab". The caret must return to
        // between the letters, or "-" would not produce "a-b".
        Headless.Type("!");
        Headless.Type("-");
        Assert.Equal(["a!b", "ab", "a-b"], changes);

        Headless.Type(new string('m', 40));
        // The field's right edge is at 400, so the caret is held close to it while the text slides
        // left.
        Assert.InRange(input.Caret!.Node.ScreenBox().Right, 380, 401);
        // By now its own box lies far to the left of the field.
        var drawn = new DrawList();
        // Gather has to come before FindSeen, which settles the IsSeen flags read below.
        drawn.Gather();
        drawn.FindSeen();
        Assert.Contains(drawn.Items.ToArray(), item => item.IsSeen && item.Thing == input.Label);
        input.Node.Active = false;
        Assert.False(Input.WantsText);
    });
}
