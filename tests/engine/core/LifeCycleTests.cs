/*
 * Checks when component hooks run and in what order, through creation, hiding, reparenting,
 * templates, destruction, a whole frame, scene loads and shutdown. The tests build nodes inside
 * Isolated.Run, mostly with a Probe on them, then advance the engine by hand and compare the
 * record with an exact string. Probe.Take empties that record as it returns it, so a bare call
 * throws away what the setup produced, and moving such a call changes what the next assertion
 * sees.
 */
using System.Collections;

namespace Kite.Tests;

public class LifeCycleTests
{
    /// <summary>
    /// Order -1 puts this one ahead of a plain Probe in the start, step, physics and late passes,
    /// even when it was added second.
    /// </summary>
    [StepOrder(-1)]
    sealed class Early : Probe;

    sealed class Stepper : Component
    {
        /// <summary>
        /// Can be replaced after the component is added, so a test can throw or switch other
        /// components in the middle of a pass. The empty default covers the time until then.
        /// </summary>
        public Action Step = () => { };

        protected internal override void OnStep() => Step();
    }

    [Fact]
    public void Hooks_run_inside_the_call_and_a_hidden_node_wakes_when_first_shown() => Isolated.Run(() =>
    {
        var parent = Probe.On("a").Node;
        Assert.Equal("a:wake a:enable", Probe.Take());

        // The initialiser hides b before its probe is added, so no wake is recorded yet. Showing b
        // under a hidden parent changes nothing either: the wake waits until the whole chain above
        // is active.
        var child = new Node("b", parent) { Active = false }.Add<Probe>();
        parent.Active = false;
        child.Node.Active = true;
        Assert.Equal("a:disable", Probe.Take());

        parent.Active = true;
        // The waking of the whole branch comes before the first enable, which is why b:wake stands
        // ahead of a:enable.
        Assert.Equal("b:wake a:enable b:enable", Probe.Take());
        child.Node.SetParent(new Node { Active = false });
        Assert.Equal("b:disable", Probe.Take());
    });

    [Fact]
    public void A_template_wakes_when_it_is_finished_and_a_failed_one_leaves_nothing() => Isolated.Run(() =>
    {
        new Template(() =>
        {
            // The child is made before its root, yet wakes after it: hooks wait until the builder
            // has returned and then follow the tree. "built" is therefore noted first, and the
            // hidden node adds nothing.
            var child = Probe.On("child").Node;
            var root = Probe.On("root").Node;
            child.SetParent(root);
            Probe.On("hidden", root).Node.Active = false;
            Probe.Note("built");
            return root;
        }).Make();
        Assert.Equal("built root(Clone):wake child:wake root(Clone):enable child:enable", Probe.Take());

        // The argument of the exception creates the node "half" before the throw, so there is
        // something to clear away.
        var failing = new Template(() => throw new NotSupportedException(Probe.On("half").Node.Name));
        Assert.Throws<NotSupportedException>(() => failing.Make());
        Assert.Null(Scenes.Find("half", hiddenToo: true));
        Assert.Equal("", Probe.Take());
    });

    [Fact]
    public void A_frame_keeps_its_order() => Isolated.Run(() =>
    {
        var probe = new Node("a").Add(new Probe { NotesSteps = true });
        new Node("early").Add(new Early { NotesSteps = true });
        // Destroyed before its first frame, it still gets its start there. Disable and destroy
        // follow after the late steps and before drawing.
        Probe.On("gone").Node.Destroy();
        Background.Post(() => Probe.Note("answer"));
        Tween.Sequence().OnComplete(() => Probe.Note("tween"));
        probe.After(0, () => Probe.Note("call"));
        probe.Run(Waiting());
        Probe.Take();

        Engine.Step(draw: () => Probe.Note("draw"));
        Assert.Equal("answer early:start a:start gone:start early:step a:step routine call tween early:physics a:physics "
            + "early:late a:late gone:disable gone:destroy draw end", Probe.Take());

        static IEnumerator Waiting()
        {
            // Run carries the routine to this first yield at once. The next frame resumes it after
            // the steps, and the wait for the end of the frame resumes it once more after drawing.
            yield return null;
            Probe.Note("routine");
            yield return Wait.EndOfFrame;
            Probe.Note("end");
        }
    });

    [Fact]
    public void What_is_destroyed_leaves_its_parent_at_once_and_is_absent_in_every_field_after_the_frame() => Isolated.Run(() =>
    {
        var parent = new Node();
        var probes = Enumerable.Range(0, 3).Select(i => Probe.On($"p{i}", parent.AddChild("slot"))).ToList();
        // Destroying takes a child out of Children while the loop walks over them, and none may be
        // skipped. The parent is empty at once, but the probes equal null only after the frame.
        foreach (var child in parent.Children) child.Destroy();
        Assert.Equal(0, parent.ChildCount);
        Assert.False(probes[0] == null);

        Engine.Step();
        Assert.All(probes, probe => Assert.True(probe.Node == null && probe == null && probe.OrNull() is null));
        // Two destroyed components both equal null, yet not each other.
        Assert.False(probes[0] == probes[1]);
        Assert.Equal(3, Probe.Take().Split(' ').Count(hook => hook.EndsWith(":destroy")));
    });

    [Fact]
    public void A_destroy_hook_cannot_carry_off_a_part_of_the_tree() => Isolated.Run(() =>
    {
        var parent = new Node().Add<Thief>().Node;
        var child = Probe.On("child", parent);
        // Thief tries to move its child to the top level from its destroy hook. The child must be
        // destroyed all the same and must not turn up among the roots.
        parent.DestroyNow();
        Assert.True(child.Node == null);
        Assert.Empty(Scenes.Roots);
    });

    sealed class Thief : Component
    {
        protected override void OnDestroyed() => Node.Child(0).SetParent(null);
    }

    [Fact]
    public void Components_may_fail_come_and_go_during_a_pass() => Isolated.Run(() =>
    {
        List<string> errors = [];
        Journal.Written += (_, line) => errors.Add(line);
        var first = new Node("first").Add(new Probe { NotesSteps = true });
        new Node("broken", new Node("panel")).Add(new Stepper { Step = () => throw new InvalidOperationException("oops") });
        var meddler = new Node().Add<Stepper>();
        var last = new Node("last").Add(new Probe { NotesSteps = true });
        // Assigned from left to right: first goes off and on again after it has stepped, and must
        // not step twice. last goes off before its turn and must not step at all. That this runs
        // shows that the exception before it did not end the pass.
        meddler.Step = () => (first.Enabled, first.Enabled, last.Enabled) = (false, true, false);

        Engine.Step();
        Assert.Equal(["first:step"], Probe.Take().Split(' ').Where(hook => hook.EndsWith(":step")));
        Assert.Contains("/panel/broken", Assert.Single(errors));
    });

    [Fact]
    public void A_normal_frame_has_exactly_one_physics_step_however_it_jitters() => Isolated.Run(() =>
    {
        new Node("a").Add(new Probe { NotesSteps = true });
        // Five lengths near a normal frame give one physics step each, while 0.1 seconds is a
        // truly long frame and has to be made up with 5 or 6.
        int[] steps = [.. new[] { 0.016, 0.0151, 0.0183, 0.0149, 0.019, 0.1 }.Select(seconds =>
        {
            Engine.Step(seconds);
            return Probe.Take().Split(' ').Count(hook => hook == "a:physics");
        })];
        Assert.Equal([1, 1, 1, 1, 1], steps[..5]);
        Assert.InRange(steps[5], 5, 6);
    });

    [Fact]
    public void A_load_shows_nine_tenths_for_a_frame_and_then_swaps_the_scene_in_order() => Isolated.Run(() =>
    {
        Scenes.Register("Old", 0, () => Probe.On("old"));
        Scenes.Register("New", 1, () => (_, _) = (Probe.On("n1"), Probe.On("n2")));
        Scenes.LoadNow("Old");
        Probe.On("kept").Node.KeepAcrossScenes();
        Scenes.Loaded += (name, _) => Probe.Note($"loaded:{name}");
        // Loads are worked off one after the other, so the second still stands at 0 while the
        // first shows 0.9.
        var (load, second) = (Scenes.Load("New"), Scenes.Load("Old", LoadMode.Add));

        Engine.Step();
        Assert.Equal((0.9f, 0f, "Old"), (load.Progress, second.Progress, Scenes.ActiveName));
        Probe.Take();
        Engine.Step();
        Assert.Equal("old:disable old:destroy n1:wake n2:wake n1:enable n2:enable loaded:New n1:start n2:start", Probe.Take());
        Assert.True(load.IsDone);

        // Only the frame that the load made long is forgiven.
        Engine.Step(2);
        Assert.Equal(Time.FixedStep, Time.Delta);
        // Two frames here, but two seconds in the calls around it. They let the added scene finish
        // loading, so that the next long frame counts in full.
        Headless.Step(2);
        Engine.Step(2);
        Assert.Equal((2f, 1), (Time.Delta, Scenes.ActiveIndex));

        Probe.Take();
        Engine.Shutdown();
        string hooks = Probe.Take();
        // All quit hooks run before the first disable, and the node kept across scenes is
        // destroyed last.
        Assert.StartsWith("kept:quit n1:quit n2:quit old:quit n1:disable", hooks);
        Assert.EndsWith("kept:disable kept:destroy", hooks);
    });

    [Fact]
    public void A_new_parent_keeps_the_place_when_asked() => Isolated.Run(() =>
    {
        var turned = new Node { LocalPosition = new(5, 1, 0), LocalAngles = new(20, 90, -30), LocalScale = new(2) };
        var node = new Node { LocalPosition = new(1, 2, 3) };
        node.SetParent(turned, keepPlace: true);
        Assert.True(Vector3.Distance(node.Position, new(1, 2, 3)) < 1e-4 && Vector3.Distance(node.Forward, Vector3.UnitZ) < 1e-4);
        Assert.True(Vector3.Distance(turned.LocalAngles, new(20, 90, -30)) < 1e-2);

        turned.LocalPosition += Vector3.UnitY;
        // The child hangs on its parent although its place was kept: lifting the parent by 1 takes
        // its height from 2 to 3. Putting the parent under its own child is refused.
        Assert.Equal(3, node.Position.Y, 1e-4);
        Assert.Throws<ArgumentException>(() => turned.SetParent(node));
    });
}
