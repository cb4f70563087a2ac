/*
 * Checks work spread over time: delayed calls, repeats, coroutines, and gradual changes to labels,
 * images and nodes. Most of it is started by messages in a bare game, and frames are stepped by
 * hand, so due times can be counted exactly at 60 frames a second. The last test starts the
 * routines directly and looks at them half-way and after their end.
 */
using System.Collections;
using Lyr.GameEvents;

namespace Quillon.Tests;

public class TimedWorkTests
{
    [Fact]
    public void Delays_count_game_time_and_fall_due_in_the_order_of_asking() => Isolated.Run(() => BareGame.Play(() =>
    {
        List<string> calls = [];
        Utils.EventAsync(new InvokeActionEvent(() =>
        {
            calls.Add("first");
            // A call asked for from within a due call does not run on the spot. Even with no delay
            // it comes after "second", though still in the same frame.
            Utils.EventAsync(new InvokeActionEvent(() => calls.Add("nested"), 0));
        }, 0.5f));
        // Stands between the two others to show that a failing call does not keep the next one
        // from running.
        Utils.EventAsync(new InvokeActionEvent(() => throw new InvalidOperationException("broken"), 0.5f));
        Utils.EventAsync(new InvokeActionEvent(() => calls.Add("second"), 0.5f));

        // Half a second is 30 frames. After 29 the game's time is stopped, so a hundred more
        // frames bring nothing due, and the first frame at normal speed completes the wait.
        Headless.Step(29);
        Time.Scale = 0;
        Headless.Step(100);
        Assert.Empty(calls);
        Time.Scale = 1;
        Headless.Step();
        Assert.Equal(["first", "second", "nested"], calls);

        Headless.Step(100);
        Assert.Equal(3, calls.Count);
        BareGame.TakeError("broken");
    }));

    [Fact]
    public void A_repeat_never_catches_up_and_only_its_own_key_cancels_it() => Isolated.Run(() => BareGame.Play(() =>
    {
        int repeats = 0, keyless = 0;
        // 0.025 s is one and a half frames, so each beat waits two whole frames. Twelve frames
        // give 6 beats, where making up for lost time would give 8. The startWait of 9 does not
        // hold the beat back.
        Utils.EventAsync(new InvokeRepeateActionEvent(() => repeats++, 0.025f, startWait: 9, "beat"));
        Utils.EventAsync(new InvokeActionEvent(() => keyless++, 0.1f));
        // Neither of these cancels matches, so the beat goes on and the single call still comes
        // after 0.1 s.
        Utils.EventAsync(new CancelInvokeActionEvent(""));
        Utils.EventAsync(new CancelInvokeActionEvent("other"));
        Headless.Step(12);
        Utils.EventAsync(new CancelInvokeActionEvent("beat"));
        Headless.Step(12);

        Assert.Equal((6, 1), (repeats, keyless));
    }));

    [Fact]
    public void A_routine_outlives_scenes_until_it_is_stopped() => Isolated.Run(() => BareGame.Play(() =>
    {
        int steps = 0;
        var routine = Count();
        Utils.EventAsync(new StartCoroutineEvent(routine));
        Scenes.Register("Other", 9, () => { });
        Scenes.LoadNow("Other");
        Headless.Step(4);
        Utils.EventAsync(new StopCoroutineEvent(routine));
        // Calling Count again makes a different enumerator that has never run, so stopping it adds
        // no step and disturbs nothing.
        Utils.EventAsync(new StopCoroutineEvent(Count()));
        Headless.Step(4);
        // The routine runs to its first yield as soon as it is started, which makes one step, and
        // the four frames after the scene change make four more.
        Assert.Equal(5, steps);

        IEnumerator Count()
        {
            for (steps++; ; steps++) yield return null;
        }
    }));

    [Fact]
    public void Counters_and_bars_end_exactly_on_their_targets() => Isolated.Run(() =>
    {
        var (label, bar, popped) = (new Node().Add<Label>(), new Node().Add(new Image { FillAmount = 0 }), new Node());
        Routine.Start(ExtensionMethod.IncrementNumberGradually(label, 0, 12345, "x", "y", 0, incMul: 1, durationtoWait: 0));
        Routine.Start(ExtensionMethod.GradualFillAmount(bar, 0.8f, finishTime: 1, isDirectIfNegative: true));
        Routine.Start(ExtensionMethod.PopTransform(popped, Vector3.One, Curve.Between(0, 1), speed: 1, 0, isActive: false));

        Headless.StepSeconds(0.5);
        // Half of 12345 is about 6170. The number stands between prefix and suffix, and it parses
        // as an integer because it is shortened only at the end.
        Assert.InRange(int.Parse(label.Text.Split(' ')[1]), 5900, 6400);
        Assert.Equal(0.4f, bar.FillAmount, 0.02f);
        Assert.Equal(2, popped.LocalScale.X, 0.02f);

        // 1.1 s in total is past the end of all three. The results are compared exactly, so no
        // rounding from the steps may remain, and isActive: false leaves the node switched off.
        Headless.StepSeconds(0.6);
        Assert.Equal(("x 12.3k y", 0.8f, Vector3.One, false), (label.Text, bar.FillAmount, popped.LocalScale, popped.Active));
    });
}
