/*
 * Checks how raw presses, moves, keys and focus changes turn into the touches and key states of a
 * frame. Headless queues the events, Next steps one frame and returns its touches, so each call to
 * Next uses up a frame and their order is part of the test.
 */
namespace Kite.Tests;

public class InputTests
{
    [Fact]
    public void A_tap_within_one_frame_still_shows_every_phase() => Isolated.Run(() =>
    {
        // Five events come at once but are spread over frames, so that no phase is lost. The two
        // moves merge into one of (25, 10), and the second press waits until the release has been
        // shown.
        Headless.Press(new(10, 10));
        Headless.Move(new(30, 10));
        Headless.Move(new(35, 20));
        Headless.Release(new(35, 20));
        Headless.Press(new(500, 500));

        Assert.Equal([new(0, TouchPhase.Began, new(10, 10), default)], Next());
        Assert.True(Input.PointerPressed);
        Assert.Equal([new(0, TouchPhase.Moved, new(35, 20), new(25, 10))], Next());
        Assert.Equal([new(0, TouchPhase.Ended, new(35, 20), default)], Next());
        Assert.True(Input.PointerReleased);
        Assert.Equal([new(0, TouchPhase.Began, new(500, 500), default)], Next());
        Assert.Equal([new(0, TouchPhase.Stationary, new(500, 500), default)], Next());
    });

    [Fact]
    public void Fingers_get_the_lowest_free_id_and_only_one_counts_without_multi_touch() => Isolated.Run(() =>
    {
        Headless.Press(default, finger: 70);
        Headless.Press(default, finger: 80);
        Assert.Equal([0, 1], Next().Select(touch => touch.Id));
        Headless.Release(default, finger: 70);
        Headless.Step(2);
        // Finger 70 has freed id 0, which 90 now gets. The list keeps the order of arrival, hence
        // 1 before 0.
        Headless.Press(default, finger: 90);
        Assert.Equal([1, 0], Next().Select(touch => touch.Id));

        Input.MultiTouch = false;
        Headless.Press(default, finger: 100);
        Headless.Move(new(5, 5), finger: 100);
        Assert.Equal(2, Next().Length);
    });

    [Fact]
    public void Nothing_stays_held_when_the_focus_goes() => Isolated.Run(() =>
    {
        Headless.Press(new(1, 2));
        Headless.HoldKey(Key.Left);
        Headless.Step();
        // Holding a key that is already down counts as a repeat: typed again, but not pressed
        // again.
        Headless.HoldKey(Key.Left);
        Headless.Step();
        Assert.True(Input.IsHeld(Key.Left) && Input.WasTyped(Key.Left) && !Input.WasPressed(Key.Left));

        Headless.SetFocus(false);
        Assert.Equal(TouchPhase.Cancelled, Next().Single().Phase);
        Assert.True(Input.WasReleased(Key.Left) && !Input.IsHeld(Key.Left));
        Assert.Empty(Next());
    });

    [Fact]
    public void A_held_finger_moves_along_with_the_picture_when_the_window_changes() => Isolated.Run(() =>
    {
        Headless.Press(new(500, 300));
        Headless.Step(2);
        Headless.Resize(1920, 1080);
        // The resize shifts this finger by 820 - 500 = 320. That is taken off until it is lifted,
        // so 830 reads as 510, while a new press at 830 reads as 830.
        Headless.Move(new(820, 300));
        Assert.Equal([new(0, TouchPhase.Stationary, new(500, 300), default)], Next());
        Headless.Move(new(830, 300));
        Assert.Equal([new(0, TouchPhase.Moved, new(510, 300), new(10, 0))], Next());
        Headless.Release(new(830, 300));
        Assert.Equal([new(0, TouchPhase.Ended, new(510, 300), default)], Next());
        Headless.Press(new(830, 300));
        Assert.Equal(new(830, 300), Next().Single().Position);
    });

    static Touch[] Next()
    {
        Headless.Step();
        // IsMouse is cleared so that expected touches can be written without it.
        return Array.ConvertAll(Input.Touches.ToArray(), touch => touch with { IsMouse = false });
    }
}
