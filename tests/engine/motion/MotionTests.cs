/*
 * Checks tweens, sequences and state-driven animation against a headless clock on which one step
 * is a frame of 1/60 s. Each test builds its nodes inside Isolated.Run, steps a counted number of
 * frames and compares values and callback counts with the time passed. Expected numbers depend on
 * both durations and step counts, so changing one means working out the other again.
 */
namespace Kite.Tests;

public class MotionTests
{
    sealed class Listener : Component
    {
        public int Calls;
    }

    [Fact]
    public void Chained_tweens_lose_no_time_between_them() => Isolated.Run(() =>
    {
        var node = new Node();
        Hop(10);
        // 0.5 s holds four whole legs and 0.08 s of the fifth, about 4.76 units. Time dropped at
        // each handover would leave X short of that.
        Headless.Step(30);

        // Ten legs of 0.105 s each move one unit; none of them ends on a frame.
        Assert.Equal(0.5 / 0.105, node.LocalPosition.X, 1e-3);

        void Hop(int left)
        {
            if (left == 0) return;
            node.MoveLocalTo(Axis.X, node.LocalPosition.X + 1, 0.105f).Eased(Ease.Linear).OnComplete(() => Hop(left - 1));
        }
    });

    [Theory]
    [InlineData(LoopKind.Restart, 0.25f)]
    [InlineData(LoopKind.ThereAndBack, 0.75f)]
    [InlineData(LoopKind.Incremental, 1.25f)]
    public void A_loop_goes_on_in_its_own_way(LoopKind kind, float expected) => Isolated.Run(() =>
    {
        float value = 0;
        Tween.Between(null, 0, 1, 1, now => value = now).Eased(Ease.Linear).Looped(kind: kind);
        // 1.25 s is a quarter into the second round: 0.25 when it starts over, 1 - 0.25 on the way
        // back, 1 + 0.25 when it adds up.
        Headless.Step(75);
        Assert.Equal(expected, value, 1e-3);
    });

    [Fact]
    public void A_sequence_can_be_paused_and_restarted_and_ends_with_its_target() => Isolated.Run(() =>
    {
        var node = new Node { Active = false };
        var (calls, kills) = (0, 0);
        var squash = Tween.Sequence(node).Then(node.ScaleTo(2, 0.1f)).ThenCall(() => calls++).ThenWait(0.1f)
            .Then(node.ScaleTo(1, 0.1f)).OnKill(() => kills++);

        // 0.15 s ends inside the wait, just after the call; the nine frames after the pause
        // complete the 0.3 s, which also fires OnKill.
        Headless.Step(9);
        squash.Pause();
        Headless.Step(60);
        Assert.Equal((2, 1, false), (node.LocalScale.X, calls, squash.IsPlaying));
        squash.Play();
        Headless.Step(9);
        Assert.Equal((1, 1, true), (node.LocalScale.X, kills, squash.IsDone));

        squash.Restart();
        Headless.Step(7);
        node.DestroyNow();
        Headless.Step(60);
        Assert.Equal((2, 2, 2), (node.LocalScale.X, calls, kills));
    });

    [Fact]
    public void An_animator_follows_triggers_and_bools_calls_in_time_and_starts_over_when_shown_again() => Isolated.Run(() =>
    {
        var listener = new Node().Add<Listener>();
        var part = listener.Node.AddChild("Part");
        var animator = listener.Node.Add(new Animator
        {
            Chart = new StateChart().State("Idle", new MotionClip().Track("Part", Channel.X, (0, 0)))
                .Triggered("Go", new MotionClip(loops: true).Track("Part", Channel.X, (0, 0), (1, 10, Ease.Linear))
                    .Call<Listener>(0.5f, l => l.Calls++))
                .State("Close", new MotionClip(1).Track("Part", Channel.X, (0, 100)))
                .When(a => a.GetBool("Closing"), "Close", fade: 0.5f),
        });

        animator.SetTrigger("Go");
        Headless.Step(150);
        Assert.Equal(("Go", 3), (animator.State, listener.Calls));
        Assert.Equal(5, part.LocalPosition.X, 1e-3);

        animator.SetBool("Closing", true);
        // Half the fade is over. The pose left behind is held at 5, giving 5 + (100 - 5) / 2 =
        // 52.5; a loop still running would have reached 7.5 and given 53.75.
        Headless.Step(15);
        Assert.True(animator.IsInTransitionNamed("Close"));
        Assert.Equal(52.5, part.LocalPosition.X, 1e-2);

        (listener.Node.Active, listener.Node.Active) = (false, true);
        Headless.Step(5);
        Assert.Equal(("Idle", 0), (animator.State, part.LocalPosition.X));

        // The track names its target by path, so a new child of the same name must be picked up in
        // place of the destroyed one.
        part.DestroyNow();
        part = listener.Node.AddChild("Part");
        animator.SetTrigger("Go");
        Headless.Step(30);
        Assert.Equal(5, part.LocalPosition.X, 1e-3);
    });
}
