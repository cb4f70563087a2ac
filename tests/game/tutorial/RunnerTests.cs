/*
 * Drives the tutorial runner in a bare game with two buttons and checks what it does to them while
 * a step runs and after it ends. A test places the targets with Buttons, starts tutorial "T" from
 * rows of JSON with Show, lets frames pass, and taps with Press. The end callback is the Add of
 * the shared list Ended, which Show empties first, so an assertion on it sees just what has ended
 * since the latest Show. Frames have to be stepped after a change to a button before the runner is
 * seen to react to it.
 */
using Lyr;
using Lyr.GameEvents;
using Quillon.UI.Kit;

namespace Quillon.Tests;

/// <summary>Tutorials over two buttons, A above and B below.</summary>
public class RunnerTests
{
    /// <summary>
    /// Holds the ids that the runner passes to the end callback, so ["T"] means that the tutorial
    /// ended once.
    /// </summary>
    static readonly List<string> Ended = [];

    static TutorialManager Runner => TutorialManager.Instance;

    [Fact]
    public void A_step_undoes_all_that_it_has_done_however_it_ends() => Isolated.Run(() => BareGame.Play(() =>
    {
        var (a, b) = Buttons();
        var label = a.Text("Words", "Former", TextStyle.Body);
        // The timer shares its step with a PauseAction, so it has to run out while Time.Scale is
        // 0, or the first way of ending below would fail.
        const string Step = """
            {"ActionListenerType":"HighlightAction","TargetID":"A","DisableAllButtons":"TRUE"},
            {"ActionListenerType":"ApplyTextAction","TargetID":"A","Message":"New","Attributes":"childName:Words"},
            {"ActionListenerType":"EnableTargetAction","TargetID":"B"},
            {"ActionListenerType":"PauseAction"},
            {"ActionListenerType":"MessageAction","TargetID":"A","Asset":"MessageBox","Title":"T","Message":"M"},
            {"ActionListenerType":"PlaceObjectAction","TargetID":"A","Asset":"Guide","Title":"Title","Message":"ID_PLAY"},
            {"ActionListenerType":"TimerListener","Title":"3","SpecialFlag":"TRUE"}
            """;

        // Four ways to end: the timer runs out within 200 frames, the end is forced, a table
        // without rows is refused but still ends the running tutorial, and the player taps Skip.
        foreach (var end in (Action[])[() => Headless.Step(200), () => Runner.ForceEndTutorial(), () => Show("[]"), Skip])
        {
            Show(Step, skip: true);
            // Despite its name, EnableTargetAction with these fields switches B off while the step
            // runs, hence the second false.
            Assert.Equal((false, "New", false, 0f), (a.Get<Button>()!.Interactable, label.Text, b.Active, Time.Scale));
            // The highlight gives A a Canvas of its own, and the undoing has to remove it rather
            // than just lower its order.
            Assert.Equal(100, a.Get<Canvas>()!.Order);
            end();
            Headless.Step(2);
            Assert.Equal((true, "Former", true, 1f), (a.Get<Button>()!.Interactable, label.Text, b.Active, Time.Scale));
            Assert.Null(a.Get<Canvas>());
            Assert.False(Runner.IsTutorialActive || Runner.GetCanvas()!.Node.Active);
        }
        // Comes from the empty table in the loop, the only one here that is refused.
        BareGame.TakeError("cannot be read");

        void Skip() => Headless.Tap(Runner.GetCanvas()!.Node.Find("Skip")!.ScreenBox().Center);
    }));

    [Fact]
    public void Only_the_target_can_be_pressed_and_only_while_it_is_there() => Isolated.Run(() => BareGame.Play(() =>
    {
        var (a, b) = Buttons();
        int pressed = 0;
        b.Get<Button>()!.OnClick.Add(() => pressed++);
        // With its target hidden the highlight must not block the rest of the screen, so the first
        // press on B counts.
        a.Active = false;
        const string Step = """
            {"ActionListenerType":"HighlightAction","TargetID":"A"},
            {"ActionListenerType":"ButtonClickListener","TargetID":"A"}
            """;

        Show(Step);
        Press(b);
        Assert.Equal(1, pressed);

        a.Active = true;
        // Gives the runner two frames to see that A is there, after which B is covered and the
        // count stays at 1.
        Headless.Step(2);
        Press(b);
        Assert.Equal(1, pressed);

        a.Active = false;
        Headless.Step(2);
        Press(b);
        Assert.Equal(2, pressed);

        a.Active = true;
        Headless.Step(2);
        Press(a);
        Assert.Equal(["T"], Ended);
    }));

    [Fact]
    public void It_stays_dark_for_a_moment_until_the_next_target_can_be_pressed() => Isolated.Run(() => BareGame.Play(() =>
    {
        var (a, b) = Buttons();
        // B is visible but cannot be pressed, so step 2 begins with a target that is not ready
        // yet.
        b.Get<Button>()!.Interactable = false;
        Show("""
            {"ActionListenerType":"HighlightAction","TargetID":"A","ExitStep":"2"},
            {"ActionListenerType":"ButtonClickListener","TargetID":"A","ExitStep":"2"},
            {"Step":"2","ActionListenerType":"HighlightAction","TargetID":"B"},
            {"Step":"2","ActionListenerType":"ButtonClickListener","TargetID":"B"}
            """);
        Press(a);
        Headless.Step(60);
        // After 60 frames the tint still covers the screen without pointing at anything; 120
        // frames later it is given up, and it returns with the marks once B can be pressed.
        Assert.Equal(("2", true, false), (Runner.CurrentStateName, IsDark(), PointsAtIt()));
        Headless.Step(120);
        Assert.False(IsDark());
        b.Get<Button>()!.Interactable = true;
        Headless.Step(2);
        Assert.True(IsDark() && PointsAtIt());

        static bool IsDark() => Runner.GetCanvas()!.tintBG.ActiveInHierarchy;
        static bool PointsAtIt() => Runner.GetCanvas()!.Marks.Node.Get<Canvas>()!.Enabled;
    }));

    [Fact]
    public void What_appears_late_is_explained_then_and_what_never_does_is_passed_over() => Isolated.Run(() => BareGame.Play(() =>
    {
        var (a, _) = Buttons();
        const string Steps = """
            {"ActionListenerType":"HighlightAction","TargetID":"nowhere","ExitStep":"2"},
            {"ActionListenerType":"ButtonClickListener","TargetID":"nowhere","ExitStep":"2"},
            {"Step":"2","ActionListenerType":"HighlightAction","TargetID":"late"},
            {"Step":"2","ActionListenerType":"PlaceObjectAction","TargetID":"late","Asset":"Guide","SpecialFlag":"TRUE"},
            {"Step":"2","ActionListenerType":"ButtonClickListener","TargetID":"late"}
            """;

        Show(Steps);
        // Long enough for the step with the target "nowhere" to be given up; the runner goes on to
        // its exit step 2 instead of ending.
        Headless.Step(400);
        Assert.Equal("2", Runner.CurrentStateName);
        var late = a.Parent!.AddChild("Late").Place(Anchor.Centre, 300, 900, 100, 100);
        late.Pressable();
        // Gives the node the id that step 2 is waiting for, while that step is already running.
        late.Add(new TutorialTarget("late"));
        Headless.Step(30);

        var popup = Runner.GetCanvas()!.Node.Find("Guide(Clone)", hiddenToo: false)!.ScreenBox();
        // The target lies far to the right, so the popup is held at the margin of the screen; y
        // grows upwards, so the next check puts it below the target.
        Assert.Equal(Screen.Width - Places.Margin, popup.Right, 1f);
        Assert.True(popup.Top <= late.ScreenBox().Bottom + 1);
        Press(late);
        Assert.Equal(["T"], Ended);
    }));

    [Fact]
    public void Another_screen_ends_only_what_explains_the_one_before() => Isolated.Run(() => BareGame.Play(() =>
    {
        var (a, _) = Buttons();
        Show("""{"ActionListenerType":"UITargetClickListener","TargetID":"A"}""");
        var change = new UIManagerScreenChanged(1);
        // No frame passes before the assertion, so the runner must have decided by the time this
        // call returns. The same event is sent twice, and only the visibility of A differs.
        Utils.EventAsync(change);
        Assert.True(Runner.IsTutorialActive);

        a.Active = false;
        Utils.EventAsync(change);
        Assert.Equal(["T"], Ended);
    }));

    static (Node A, Node B) Buttons()
    {
        var root = new Node("Screen").Add<Canvas>().Node;
        return (Add("A", 300), Add("B", -300));

        Node Add(string name, float y)
        {
            var node = root.AddChild(name).Place(Anchor.Centre, 0, y, 200, 100);
            node.Pressable();
            node.Add(new TutorialTarget(name));
            return node;
        }
    }

    static void Press(Node node)
    {
        // Taps a place on the screen and not the node itself, so whatever lies on top there takes
        // the press.
        Headless.Tap(node.ScreenBox().Center);
        Headless.Step(2);
    }

    /// <summary>Begins a tutorial "T", of which rows without a step are the first.</summary>
    static void Show(string rows, bool skip = false)
    {
        const string Tutorial = "{\"TutorialID\":\"T\",";
        string first = $"{Tutorial}\"Step\":\"1\",\"IsFirstStep\":\"TRUE\",\"EnableSkipButton\":\"{skip}\",";
        // Rows are completed by replacing their beginnings, so each must start with exactly
        // {"Step" or {"Action. For example {"ActionListenerType":"PauseAction"} gets TutorialID
        // "T", Step "1", IsFirstStep "TRUE" and EnableSkipButton "False" put before it, while a
        // row with its own step gets the TutorialID alone.
        string table = rows == "[]" ? rows
            : $"[{rows.Replace("{\"Step\"", Tutorial + "\"Step\"").Replace("{\"Action", first + "\"Action")}]";
        Ended.Clear();
        Runner.ShowTutorial("T", Ended.Add, table);
        Headless.Step(10);
    }
}
