/*
 * Checks when routines, delayed calls and repeated calls run, measured in frame numbers, and
 * further that a steady frame allocates nothing and that Content answers null for what it cannot
 * give. The timing tests start from Quiet, which leaves an owner that has started, an empty record
 * and a known frame number. They then start routines made by Noting, step the engine and compare
 * the names and frames that were noted.
 */
using System.Collections;

namespace Kite.Tests;

public class TimingTests
{
    /// <summary>
    /// Without waits it runs to its end inside the call that starts it. Each null costs one frame,
    /// so two of them from frame 1 end at 3.
    /// </summary>
    static IEnumerator Noting(string what, params object?[] waits)
    {
        foreach (object? wait in waits) yield return wait;
        Probe.Note($"{what}@{Time.Frame}");
    }

    /// <summary>
    /// Uses up one frame, so that the start hook is over. Time.Frame is 1 after the first call and
    /// 3 after three of them.
    /// </summary>
    static Probe Quiet()
    {
        var probe = Probe.On("owner");
        Engine.Step();
        Probe.Take();
        return probe;
    }

    [Fact]
    public void Each_wait_ends_in_its_frame() => Isolated.Run(() =>
    {
        var owner = Quiet();
        owner.Run(Noting("atOnce"));
        owner.Run(Noting("zero", Wait.Seconds(0)));
        owner.Run(Noting("until", Wait.Until(() => Time.Frame >= 10)));
        owner.Run(Noting("nested", Noting("inner", null, null)));
        // The inner Run is evaluated first, so the follower waits on a routine already under way
        // and ends in the same frame. One second from frame 1 is 60 frames, hence 61.
        owner.Run(Noting("follower", owner.Run(Noting("second", Wait.Seconds(1)))));
        Headless.Step(70);
        Assert.Equal("atOnce@1 zero@2 inner@3 nested@3 until@10 second@61 follower@61", Probe.Take());
    });

    [Fact]
    public void Game_time_stands_still_with_the_scale_and_real_time_does_not() => Isolated.Run(() =>
    {
        var owner = Quiet();
        Time.Scale = 0;
        owner.Run(Noting("game", Wait.Seconds(0.1f)));
        owner.Run(Noting("real", Wait.RealSeconds(0.1f)));
        owner.After(0.1f, () => Probe.Note("call"));
        var paused = owner.AfterRealTime(0.1f, () => Probe.Note("paused"));
        // Paused before any time has passed, so the full 0.1 seconds remain. Six frames after
        // Resume it fires, as the game-time wait does: 61 + 6 = 67.
        paused.Pause();
        Headless.Step(60);
        Assert.Equal("real@7", Probe.Take());

        Time.Scale = 1;
        paused.Resume();
        Headless.Step(6);
        Assert.Equal("game@67 call paused", Probe.Take());
    });

    [Fact]
    public void Hiding_ends_routines_but_not_calls_and_switching_off_ends_neither() => Isolated.Run(() =>
    {
        Probe hidden = Quiet(), off = Quiet(), destroyed = Quiet();
        foreach (var (owner, name) in new[] { (hidden, "hidden"), (off, "off"), (destroyed, "destroyed") })
        {
            owner.Run(Noting(name, null, null));
            owner.After(0.1f, () => Probe.Note($"{name}-call"));
        }
        (hidden.Node.Active, hidden.Node.Active, off.Enabled) = (false, true, false);
        // The hidden node is visible again by now, but its routine has ended for good while its
        // call lives on. Destroying ends both. The Take below drops the hooks that this switching
        // caused.
        destroyed.Node.DestroyNow();
        Probe.Take();
        Headless.Step(10);
        Assert.Equal("off@5 hidden-call off-call", Probe.Take());
    });

    [Fact]
    public void A_routine_can_stop_itself_and_a_failing_one_stops_no_other() => Isolated.Run(() =>
    {
        var owner = Quiet();
        Routine.Start(Noting("failing", Wait.Until(() => throw new InvalidOperationException())));
        Routine.Start(Noting("other", null, null));
        owner.Run(Stopping());
        Headless.Step(5);
        Assert.Equal("stopped other@3", Probe.Take());

        IEnumerator Stopping()
        {
            yield return null;
            // Stopping takes effect at the next yield: the code up to there still runs, so
            // "stopped" is noted and "never" is not.
            owner.StopRoutines();
            Probe.Note("stopped");
            yield return null;
            Probe.Note("never");
        }
    });

    [Fact]
    public void Calls_run_by_due_time_then_in_the_order_of_asking_and_repeat_on_their_beat() => Isolated.Run(() =>
    {
        var owner = Quiet();
        owner.After(0.3f, () => Probe.Note("c"));
        owner.After(0.1f, () => Probe.Note("a"));
        // A call asked for from within a call waits for the next frame even with no delay, so it
        // is missing from "a b c".
        owner.After(0.1f, () => owner.After(0, () => Probe.Note("nextFrame")));
        owner.After(0.1f, () => Probe.Note("b"));
        Engine.Step(1);
        Assert.Equal("a b c", Probe.Take());

        int ticks = 0;
        // Kept in a variable because CancelCalls finds the repeated call by this same delegate.
        Action tick = () => ticks++;
        owner.Every(0.11f, tick, firstAfter: 0.11f);
        // 11.05 / 0.11 is 100.45, so 100 ticks are due. A beat rounded up to 7 whole frames each
        // time would reach only 94 in these 663 frames.
        Headless.StepSeconds(11.05);
        owner.CancelCalls(tick);
        Headless.Step(60);
        Assert.Equal((100, "nextFrame"), (ticks, Probe.Take()));
    });

    [Fact]
    public void A_steady_frame_allocates_nothing() => Isolated.Run(() =>
    {
        var owner = Quiet();
        var child = owner.Node.AddChild("child");
        child.MoveLocalTo(Vector3.One, 0.3f).Looped(kind: LoopKind.ThereAndBack);
        var spin = new MotionClip(loops: true).Track("child", Channel.Angle, (0, 0), (1, 90));
        owner.Node.Add(new Animator { Chart = new StateChart().State("Spin", spin) });
        owner.Every(0.05f, () => child.Active = !child.Active);
        owner.Run(Forever());
        // Lets whatever is allocated on first use happen before the count begins.
        Headless.Step(60);

        long before = GC.GetAllocatedBytesForCurrentThread();
        Headless.Step(600);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        static IEnumerator Forever()
        {
            while (true) yield return null;
        }
    });

    [Fact]
    public void Content_answers_none_for_what_is_missing_damaged_or_outside()
    {
        using var folder = new TempFolder();
        Directory.CreateDirectory(folder.File("content"));
        File.WriteAllText(folder.File("secret.txt"), "outside");
        File.WriteAllText(folder.File("content/word.txt"), "inside");
        File.WriteAllText(folder.File("content/broken.png"), "no picture");
        string log = Isolated.Run(() =>
        {
            Content.Folder = folder.File("content");
            Assert.Equal("inside", Content.Load<string>("word"));
            // The secret file does exist, so null means that the path was refused, not that
            // nothing was found.
            Assert.All(["missing", "../secret", folder.File("secret.txt")], path => Assert.Null(Content.Load<string>(path)));
            Assert.Null(Content.Load<Texture>("broken"));
            // Asked for twice, because the damaged picture may be reported only once in the log.
            Assert.Null(Content.Load<Texture>("broken"));
        });
        Assert.Single(log.Split('\n'), line => line.Contains("broken.png"));
    }
}
