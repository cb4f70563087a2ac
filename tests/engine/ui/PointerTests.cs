/*
 * Checks how simulated presses, drags and taps turn into pointer events, clicks and control
 * values. Headless supplies the input, while listeners write what they hear into a list whose
 * order is then compared. Positions count from the bottom left of the screen, as do the boxes, so
 * each point can be checked against them by hand.
 */
using static Kite.Tests.Interface.Stage;

namespace Kite.Tests.Interface;

public class PointerTests
{
    [Fact]
    public void A_press_goes_to_the_nearest_handler_and_clicks_only_if_it_ends_there() => Isolated.Run(() =>
    {
        var root = NewCanvas();
        var button = root.Box("Button", 100, 100, 200, 200).Add<Button>();
        // The icon covers 150 to 250 and has no handler of its own, so a press on it falls to the
        // button.
        button.Node.Box("Icon", 50, 50, 100, 100);
        var heard = Listen(button.Node, PointerKind.Enter, PointerKind.Exit, PointerKind.Down, PointerKind.Up);
        button.OnClick.Add(() => heard.Add("Click"));

        // The drag leaves the icon but not the button, which ends at 300, so no Exit is heard and
        // the click counts.
        Headless.Drag(new(200, 200), new(280, 280));
        Assert.Equal(["Enter", "Down", "Up", "Click"], heard);
        Assert.True(button.IsSelected && Pointers.IsOverInterface());

        heard.Clear();
        // The pointer was left over the button, hence no second Enter. Exit comes before Up, and
        // letting go outside gives no click.
        Headless.Drag(new(200, 200), new(600, 600));
        Assert.Equal(["Down", "Exit", "Up"], heard);
        Headless.Tap(new(600, 600));
        Assert.True(Pointers.Selected == null && !Pointers.IsOverInterface());

        root.Add(new CanvasGroup { Interactable = false });
        Headless.Tap(new(200, 200));
        Assert.DoesNotContain("Click", heard);
    });

    [Fact]
    public void Fingers_are_followed_apart_and_a_lost_focus_clicks_nothing() => Isolated.Run(() =>
    {
        var root = NewCanvas();
        var left = Listen(root.Box("Left", 0, 0, 500, 500), PointerKind.Up, PointerKind.Click);
        var right = Listen(root.Box("Right", 500, 0, 500, 500), PointerKind.Up, PointerKind.Click);

        Headless.Press(new(100, 100));
        Headless.Press(new(700, 100), finger: 7);
        Headless.Step();
        Headless.Release(new(700, 100), finger: 7);
        Headless.Step();
        // The first finger is still down here. Losing the focus lifts it, which gives an Up
        // without a Click.
        Headless.SetFocus(false);
        Headless.Step();
        Assert.Equal(["Up"], left);
        Assert.Equal(["Up", "Click"], right);
    });

    [Fact]
    public void Template_listeners_survive_removal_and_follow_a_copy() => Isolated.Run(() =>
    {
        var card = NewCanvas().Box("Card", 0, 0, 100, 100);
        var button = card.Add<Button>();
        int added = 0;
        AddRenaming(button);
        button.OnClick.Add(() => added++);

        // The copy covers the card and takes the tap. Its fixed listener renames the copy and not
        // the card, and the listener from Add does not come along, so added stays 0.
        var copy = card.Copy(card.Parent);
        Headless.Tap(new(50, 50));
        Assert.Equal(("Card", "Card(Clone)!", 0), (card.Name, copy.Name, added));

        // Only the listener from Add goes; the fixed one still renames the card.
        button.OnClick.RemoveAll();
        button.Press();
        Assert.Equal(("Card!", 0), (card.Name, added));
    });

    [Fact]
    public void Sliders_and_toggles_tell_only_of_real_changes() => Isolated.Run(() =>
    {
        var root = NewCanvas();
        // 400 pixels stand for 10, so a press at 220 is (220 - 100) / 40 = 3.
        var slider = root.Box("Slider", 100, 100, 400, 50).Add(new Slider { Max = 10, WholeNumbers = true });
        slider.Bar = slider.Node.AddChild("Bar").Stretch();
        var toggle = root.Box("Toggle", 100, 300, 100, 100).Add<Toggle>();
        toggle.OnMark = toggle.Node.AddChild("Tick");
        List<object> heard = [];
        slider.OnValueChanged.Add(value => heard.Add(value));
        toggle.OnValueChanged.Add(on => heard.Add(on));

        Headless.Drag(new(220, 120), new(900, 120), frames: 1);
        // 12 is held to the maximum of 10, which the slider already has, so nothing is told. The
        // silent 5 shows only in the bar, half of 400 wide.
        slider.Value = 12;
        slider.SetSilently(5);
        Headless.Tap(new(150, 350));
        toggle.IsOn = true;
        Assert.Equal([3f, 10f, true], heard);
        Assert.Equal((200, true), (slider.Bar.Rect.Width, toggle.OnMark.Active));
    });

    /// <summary>
    /// In a method of its own the lambda captures button alone; inside the test it would share its
    /// closure with the counter.
    /// </summary>
    static void AddRenaming(Button button) => button.OnClick.AddFixed(() => button.Node.Name += "!");

    /// <summary>
    /// Returns the live list, which goes on filling as events arrive. All kinds share it, so it
    /// also shows their order.
    /// </summary>
    static List<string> Listen(Node node, params PointerKind[] kinds)
    {
        List<string> heard = [];
        var trigger = node.Add<PointerTrigger>();
        foreach (var kind in kinds) trigger.Add(kind, _ => heard.Add($"{kind}"));
        return heard;
    }
}
