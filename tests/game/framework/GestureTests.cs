/*
 * Checks how pointer input is sorted into swipe directions and lengths, and when it reaches the
 * game as messages. The theory calls the static classifiers directly with vectors built from a
 * length and an angle. The second test runs a bare game with a scene handler, drives it through
 * simulated taps, drags and keys, and compares the messages that listeners wrote into one shared
 * list.
 */
using Lyr;
using Lyr.Events;
using Lyr.GameEvents;
using Direction = Lyr.GameConsts.SwipeDirection;
using Length = Lyr.GameConsts.SwipeLength;

namespace Quillon.Tests;

public class GestureTests
{
    /// <summary>
    /// The lengths sit close to the limits: 15 pixels have no direction and 16 do, 107 are short
    /// and 109 are long. The angles probe the sectors in the same way, with 20 degrees still Right
    /// and 30 already UpRight.
    /// </summary>
    [Theory]
    [InlineData(15, 90, Direction.None, Length.Short)]
    [InlineData(16, 90, Direction.Up, Length.Short)]
    [InlineData(107, 20, Direction.Right, Length.Short)]
    [InlineData(109, 30, Direction.UpRight, Length.Long)]
    [InlineData(200, 116, Direction.Upleft, Length.Long)]
    [InlineData(200, 180, Direction.Left, Length.Long)]
    [InlineData(200, 225, Direction.DownLeft, Length.Long)]
    [InlineData(200, 294, Direction.Down, Length.Long)]
    [InlineData(200, 334, Direction.DownRight, Length.Long)]
    public void A_swipe_has_one_of_eight_directions(float pixels, float degrees, Direction direction, Length length)
    {
        // CosPi and SinPi take half turns, so 180 degrees becomes exactly 1 and gives a vector
        // with no stray vertical part.
        var swipe = pixels * new Vector2(float.CosPi(degrees / 180), float.SinPi(degrees / 180));
        Assert.Equal((direction, length), (InputManager.GetSwipeDir(swipe), InputManager.GetSwipeLength(swipe)));
    }

    /// <summary>
    /// Exists to make the inherited inputManager reachable from the test.
    /// </summary>
    sealed class Handler : SceneHandler
    {
        public InputManager Gestures => inputManager;
    }

    [Fact]
    public void Presses_become_messages_only_while_the_scene_wants_them() => Isolated.Run(() => BareGame.Play(() =>
    {
        var gestures = new Node().Add<Handler>().Gestures;
        List<string> heard = [];
        Utils.EM.AddListener<TAPEvent>(tap => heard.Add($"tap {tap.IsOverUI}"));
        Utils.EM.AddListener<SwipeEvent>(swipe => heard.Add($"{swipe.swipeDirection} {swipe.swipeVector.X}"));
        Utils.EM.AddListener<HoldTapEvent>(_ => heard.Add("hold"));
        Utils.EM.AddListener<BackKeyPressed>(_ => heard.Add("back"));
        Vector2 middle = new(540, 960);

        // Input is still switched off here, so the tap leaves no trace, while the back key is
        // reported regardless.
        Assert.Equal(["back"], After(() =>
        {
            Headless.Tap(middle);
            Headless.PressKey(Key.Escape);
        }));
        gestures.canTakeInput = true;
        Assert.Equal(["tap False", "None 0"], After(() => Headless.Tap(middle)));
        // A drag of 216 pixels is reported as 0.2, so the swipe vector is scaled by 1080 and not
        // given in pixels.
        Assert.Equal(["tap False", "Left -0.2"], After(() => Headless.Drag(middle, middle - new Vector2(216, 0), frames: 30)));
        // The formula used for the faster drag below would give 0.2 / 0.5 s / 5 = 0.08 here. The
        // exact 0.1 therefore pins a lower bound.
        Assert.Equal(0.1f, gestures.GetSwipeSpeedFactor());
        After(() => Headless.Drag(middle, middle + new Vector2(432, 0), frames: 8));
        // 432 pixels are 0.4 in swipe units and 8 frames are 8/60 s, which makes about 0.6.
        Assert.Equal(0.4f / (8 / 60f) / 5, gestures.GetSwipeSpeedFactor(), 0.01f);
        // A slow drag counts as a hold first and still ends in a tap and a swipe. The swipe prints
        // 0 because only its X is written.
        Assert.Equal(["hold", "tap False", "Up 0"], After(() => Headless.Drag(middle, middle + new Vector2(0, 60), frames: 60)));

        Assert.Equal(["hold", "tap False", "None 0"], After(() =>
        {
            Headless.Press(middle);
            Headless.Step(60);
            Headless.Release(middle);
        }));

        // The stretched area covers the point that is tapped next. The tap then says it is over
        // the interface, but it is still delivered and the swipe still follows.
        new Node().Add<Canvas>().Node.AddChild("Cover").Stretch().Add<PointerArea>();
        Headless.Step();
        Assert.Equal(["tap True", "None 0"], After(() => Headless.Tap(middle)));

        // Returns the shared list itself, so a result must be compared before the next call clears
        // it. The extra frames give queued messages time to arrive.
        List<string> After(Action act)
        {
            heard.Clear();
            act();
            Headless.Step(5);
            return heard;
        }
    }));
}
