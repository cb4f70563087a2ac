/*
 * Builds small interface scenes in code, one or two controls at a time, and plays taps, drags or
 * mouse events on them without a window. Each test makes its canvas with NewScreen inside
 * Isolated.Run, hangs the control under it, lets frames pass and then reads the control's own
 * state. Nothing is animated or laid out between calls unless a Headless call steps the frames, so
 * the waits between an action and its check belong to the test.
 */
using CanvaExt;
using Lyr.UI;
using Quillon.AppEvents;
using Quillon.UI.Kit;

namespace Quillon.Journeys;

public class ControlsJourney
{
    [Fact]
    public void A_drag_on_a_list_button_scrolls_and_only_a_tap_clicks() => Isolated.Run(() =>
    {
        var list = NewScreen().ScrollList("List");
        // The row is 5000 high so that the list has something to scroll, and it fills the place
        // where the taps and the drag land.
        var row = list.Content!.AddChild("Row").Prefer(height: 5000).Pressable();
        int clicks = 0;
        // The effect is attached twice to the same row, yet one tap must count once, so a second
        // call may not add a second handler.
        for (int twice = 0; twice < 2; twice++) ButtonClickEffect.AddclickEffect(row.Node, list, () => clicks++);
        Headless.Step();

        Headless.Tap(new(500, 500));
        // This drag starts on the row like a tap but travels 400 pixels. It has to go to the list
        // and leave the count at 1.
        Headless.Drag(new(500, 500), new(500, 900));
        // A row that is not interactable must ignore its tap too, so the single click expected
        // below is the one from the first tap.
        row.Interactable = false;
        Headless.Tap(new(500, 500));
        Assert.Equal(1, clicks);
        Assert.True(list.VerticalPosition < 0.9f);
    });

    [Fact]
    public void Whatever_can_be_pressed_lights_up_while_the_mouse_is_on_it() => Isolated.Run(() =>
    {
        // Pairs each button with the picture that should light up: its own, or that of the child
        // at the given path.
        var screen = NewScreen();
        (Button Button, Picture Ground)[] cases =
        [
            Of(screen.Plate("Row").Node.Pressable()),
            Of(screen.Cover("Song").Node.Pressable(), "Frame/Art"),
            Of(screen.RoundButton("Close", "x")),
            Of(screen.SecondaryButton("Candy", "OK"), "Rim/Face"),
        ];
        foreach (var (i, (button, _)) in cases.Index()) button.Node.Place(Anchor.Top, 0, -400 * i, 300, 300);
        foreach (var (button, ground) in cases)
        {
            // The light is recognised by counting: the ground's node carries one component more
            // while it is lit.
            int plain = ground.Node.Components.Length;
            button.OnPointerEnter(new PointerEvent());
            Assert.Equal(plain + 1, ground.Node.Components.Length);
            // Disabling the button under a resting mouse must take the light away without waiting
            // for the pointer to leave.
            button.Interactable = false;
            Assert.Equal(plain, ground.Node.Components.Length);
            // The pointer leaves only after the button is enabled again, so the light must be gone
            // whether or not enabling brought it back.
            button.Interactable = true;
            button.OnPointerExit(new PointerEvent());
            Assert.Equal(plain, ground.Node.Components.Length);
        }

        static (Button, Picture) Of(Button button, string? ground = null) =>
            (button, (ground is null ? button.Node : button.Node.At(ground)!).Get<Picture>()!);
    });

    /// <summary>
    /// With a maximum of two, the third tick pushes out the latest one and not the oldest: A, B, C
    /// leaves A and C. A second tap unticks a box, so A, B, A leaves B, but the last ticked box
    /// stays, so A, A leaves A.
    /// </summary>
    [Theory]
    [InlineData("ABC", "AC")]
    [InlineData("AA", "A")]
    [InlineData("ABA", "B")]
    public void A_toggle_group_keeps_to_its_maximum(string taps, string ticked) => Isolated.Run(() =>
    {
        var group = Template.Build(() =>
        {
            // The group is added last, when the row it gets as content already holds its three
            // boxes.
            var row = NewScreen().Row("Boxes", 20).Node;
            foreach (char name in "ABC")
            {
                var button = row.AddChild($"{name}").Pressable();
                button.Node.Add(new MToggle { clickBtn = button, checkBox = button.Node.AddChild("Tick") });
            }
            return row.Add(new MToggleGroup { max = 2, content = row });
        });
        Headless.Step();

        foreach (char name in taps) Headless.Tap(SmallScene.PlaceOf($"{name}"));
        Assert.Equal(ticked, string.Concat(group.selectedToggleList.Select(box => box.Node.Name)));
        // The tick is the first child of its box. The ticks on show are compared as well as the
        // group's list, because the two could drift apart.
        Assert.Equal(ticked, string.Concat(group.Node.Children.Where(box => box.Child(0).Active).Select(box => box.Name)));
    });

    /// <summary>
    /// Values near an end snap to it: from 90, a drag to 355 gives 360 and one to 5 gives 0. From
    /// 360, a drag to 5 stays at 360 instead of starting over. With deltachanges set, 300 to 20 and
    /// 0 to 300 are refused while 20 to 300 is taken. The half circle ends at 180, so 175 gives 180
    /// and 270 from 0 is refused.
    /// </summary>
    [Fact]
    public void The_circular_slider_snaps_to_its_ends_and_refuses_jumps() => Isolated.Run(() =>
    {
        var dial = NewScreen().AddChild("Dial").Place(Anchor.Centre, 0, 0, 600, 600);
        var arm = dial.AddChild("Arm");
        var handle = arm.AddChild("handle").Place(Anchor.Centre, 0, 250, 80, 80).Add<PointerArea>().Node;
        var text = handle.AddChild("Text").Add<Label>();
        var slider = dial.Add(new CircularSliderScipt { CenterOfRotaion = dial, slider = arm, sliderText = text });

        (bool Half, bool NoJumps, int From, int To, int Taken)[] cases =
        [
            (false, false, 90, 200, 200), (false, false, 90, 355, 360), (false, false, 90, 5, 0), (false, false, 360, 5, 360),
            (false, true, 300, 20, 300), (false, true, 0, 300, 0), (false, true, 20, 300, 300),
            (true, false, 0, 270, 0), (true, false, 90, 175, 180),
        ];
        foreach (var (half, noJumps, from, to, taken) in cases)
        {
            slider.sliderType = half ? CircularSliderScipt.SliderType.HALF_CIRCLE : CircularSliderScipt.SliderType.FULL_CIRCLE;
            (slider.deltachanges, slider.currentValue, slider.scale) = (noJumps, from, 100);
            // Turns the arm to the value just set. The handle's place is read for the drag below,
            // so this has to come first.
            slider.SetSliderRotValues();
            // The target lies half a degree off the whole number: 200 is dragged to 199.5 and must
            // still read 200. Sine goes to x and cosine to y, so angle 0 is where the handle was
            // placed, 250 above the centre.
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(to + (to > 180 ? -0.5f : 0.5f)));
            // One frame makes the move a single leap; spread over more, it would reach the slider
            // as small steps.
            Headless.Drag(handle.ToScreen(), dial.ToScreen(250 * new Vector2(sin, cos)), frames: 1);
            // From and to stand on both sides only so that a failure names its case.
            Assert.Equal((from, to, taken), (from, to, slider.currentValue));
        }
        // The last case ended at 180 of a half circle, which is the whole range, so the scale of
        // 100 shows in full.
        Assert.Equal("100 %", slider.sliderText.Text);
    });

    [Fact]
    public void A_dropdown_opens_over_its_neighbours_and_turns_its_arrow() => Isolated.Run(() =>
    {
        var screen = NewScreen();
        var box = screen.AddChild("Sort").Place(Anchor.Top, 0, 0, 400, 100).Add<PointerArea>().Node;
        var list = box.Column("List", 0).Place(Anchor.Top, 0, -100, 400, 300).Hidden().Node;
        list.AddChild("Item").Pressable().Node.Text("Text", "", TextStyle.Name);
        var arrow = box.Add(new DropDownCallbacks { arrow = box.AddChild("Arrow") }).arrow;
        var caption = box.Text("Caption", "", TextStyle.Name);
        var dropdown = box.Add(new Dropdown { Options = ["Name", "Stars", "Newest"], Caption = caption, ListTemplate = list });
        // The neighbour is added later and covers the area below the box, where the list opens.
        // The tap on Newest can only arrive if the open list is raised above it.
        screen.AddChild("Neighbour").Stretch(top: 100).Add<PointerArea>();
        List<int> chosen = [];
        dropdown.OnValueChanged.Add(chosen.Add);

        Headless.Tap(SmallScene.PlaceOf("Sort"));
        Assert.Equal(-1, arrow.Up.Y, 0.01f);
        Headless.Tap(SmallScene.PlaceOf("Newest"));
        Assert.Equal(("Newest", false, 1), (caption.Text, dropdown.IsOpen, arrow.Up.Y));

        Headless.Tap(SmallScene.PlaceOf("Sort"));
        // A tap far from the list closes it without choosing, so the only value heard is index 2,
        // from Newest.
        Headless.Tap(new(10, 10));
        Assert.False(dropdown.IsOpen);
        Assert.Equal([2], chosen);
    });

    [Fact]
    public void A_pixel_exact_list_comes_to_rest_on_its_grid_and_stays_there() => Isolated.Run(() =>
    {
        var view = NewScreen().AddChild("View").Stretch().Add<PointerArea>().Node;
        var content = view.AddChild("Content").Band(Anchor.Top, 0, 30_000);
        view.Add(new PixelPerfectScrollRect { Content = content });

        // An uneven distance, so that the list does not land on the grid by chance.
        Headless.Drag(new(500, 500), new(500, 777.7f));
        Headless.StepSeconds(5);
        float rest = content.Rect.AnchoredPosition.Y;
        // Another five seconds show that nothing creeps any more, which is why the next comparison
        // of positions has no tolerance.
        Headless.StepSeconds(5);
        Assert.True(rest > 400);
        Assert.Equal(rest, content.Rect.AnchoredPosition.Y);
        // The remainder is the distance to the nearest even number: 402.02 gives 0.02 and passes,
        // 401 gives 1 and fails.
        Assert.Equal(0, MathF.IEEERemainder(rest, 2), 0.03f);
    });

    [Fact]
    public void Pictures_fit_their_parent_and_slivers_count_as_unseen() => Isolated.Run(() =>
    {
        var screen = NewScreen();
        var camera = screen.Get<Canvas>()!.Camera = new Node("Camera").Add<Camera>();
        var frame = screen.AddChild("Frame").Place(Anchor.BottomLeft, 1079.5f, 0, 100, 100);
        var picture = frame.AddChild("Picture").Add(new RawImage { Texture = Texture.Paint(200, 100, _ => { }) });
        Headless.Step();
        // The texture is twice as wide as high. A padding of 0.1 leaves 90 of the frame's 100,
        // hence 90 by 45.
        Assert.Equal(new Vector2(90, 45), picture.SizeToParent(0.1f));
        Assert.False(Scrollviewoptimizer.is_rectTransformsOverlap(camera, frame.Rect));

        frame.Place(Anchor.BottomLeft, 1078, 0, 100, 50);
        // A quarter turn swaps the sides to fit: the frame's height of 50 limits the picture's
        // width, hence 50 by 25.
        picture.Node.LocalAngles = new Vector3(0, 0, 270);
        Assert.Equal(new Vector2(50, 25), picture.SizeToParent());
        Assert.True(Scrollviewoptimizer.is_rectTransformsOverlap(camera, frame.Rect));
    });

    [Fact]
    public void A_shaking_button_settles_and_a_cooling_one_comes_back() => Isolated.Run(() =>
    {
        var button = NewScreen().AddChild("Gift").Pressable();
        button.Node.Add<ButtonShakeEffect>();
        var visual = button.Node.AddChild("Clock").Add<Image>().Node;
        var text = visual.AddChild("Seconds").Add<Label>();
        // CoolDown gets only the visual, so the label for the seconds has to lie under it.
        button.Run(UIUtil.CoolDown(button, 3, visual));
        Utils.EventAsync(new OnButtonShakeEvent(true, 1));

        Headless.StepSeconds(1.2);
        // Still shaking, so the button must be off its place, but by no more than 10. Of the 3
        // seconds 1.8 are left, shown as 02.
        Assert.InRange(button.Node.LocalPosition.Length(), 0.001f, 10);
        Assert.Equal(("02", false), (text.Text, button.Interactable));

        Utils.EventAsync(new OnButtonShakeEvent(false, 0));
        Headless.StepSeconds(2);
        Assert.Equal((Vector3.Zero, true, false), (button.Node.LocalPosition, button.Interactable, visual.Active));
    });

    [Fact]
    public void A_button_answers_once_to_clicks_that_come_before_its_answer() => Isolated.Run(() =>
    {
        UIUtil.SetCustomButtonAnimator(new CustomButtonAnimator());
        var button = NewScreen().AddChild("Buy").Pressable();
        List<string> heard = [];
        // Two listeners on one button must both hear the first press; the guard against repeats
        // may not shut out the second listener.
        foreach (string listener in (string[])["sound", "purchase"]) UIUtil.AddButtonListener(button, _ => heard.Add(listener));
        for (int round = 1; round <= 2; round++)
        {
            button.Press();
            button.Press();
            Headless.Step(2);
            // This press comes two frames later and still before the answer, so it is dropped like
            // the second one. After the wait the button must answer again in round two.
            button.Press();
            Headless.StepSeconds(0.3);
            Assert.Equal(2 * round, heard.Count);
        }
        Assert.Equal(["sound", "purchase", "sound", "purchase"], heard);
    });

    [Fact]
    public void A_button_that_a_layout_has_enlarged_springs_back_to_that_size() => Isolated.Run(() =>
    {
        UIUtil.SetCustomButtonAnimator(new CustomButtonAnimator());
        var button = NewScreen().AddChild("Avatar").Stretch().Pressable();
        UIUtil.AddButtonListener(button, _ => { });
        // The size changes after the listener was added, so a resting size remembered at that
        // moment would bring the button back to 1 and not 1.5.
        button.Node.LocalScale = new Vector3(1.5f);
        Headless.Step();
        Headless.Tap(new(500, 500));
        Headless.StepSeconds(0.4);
        Assert.Equal(1.5f, button.Node.LocalScale.X, 0.001f);
    });

    [Fact]
    public void A_screen_with_a_transition_takes_presses_late_and_hides_when_it_has_closed() => Isolated.Run(() =>
    {
        var screen = NewScreen().AddChild("Screen").Add<BaseScreenUI<Lyr.MainMenuScreenType>>();
        // Close is reachable from Open only. IsOpen is false at the start too, and would otherwise
        // play the closing on a screen that was never open.
        var chart = new StateChart().State("Shut").State("Open", new(0.4f)).State("Close", new(0.4f))
            .When(animator => animator.GetBool("IsOpen"), "Open")
            .When(animator => !animator.GetBool("IsOpen"), "Close", from: "Open");
        screen.Node.Add(new Animator { Chart = chart });
        screen.SetScreenTransition(new ScreenTransitionAnimationController());

        screen.DoBeforeEntering();
        Headless.StepSeconds(0.1);
        Assert.False(screen.GetCanvasGroup()!.Interactable);
        // After 0.3 seconds presses count, although the opening state lasts 0.4.
        Headless.StepSeconds(0.2);
        Assert.True(screen.GetCanvasGroup()!.Interactable);

        screen.DoBeforeLeaving();
        // The node must stay active while the closing state of 0.4 seconds plays: at 0.3 it is
        // there, at 0.5 it is gone.
        Headless.StepSeconds(0.3);
        Assert.True(screen.Node.Active);
        Headless.StepSeconds(0.2);
        Assert.False(screen.Node.Active);
    });

    static Node NewScreen() => new Node("Canvas").Add<Canvas>().Node;
}
