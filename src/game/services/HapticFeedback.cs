/// <summary>Short shakes that go with a touch, where the device can shake and the player likes it.</summary>
public static class HapticFeedback
{
    /// <summary>The numbers are those of the phones' own system.</summary>
    public enum Type
    {
        LONG_PRESS = 0,
        VIRTUAL_KEY = 1,
        KEYBOARD_TAP = 3,
        CLOCK_TICK = 4,
        CONTEXT_CLICK = 6,
        KEYBOARD_RELEASE = 7,
        VIRTUAL_KEY_RELEASE = 8,
        TEXT_HANDLE_MOVE = 9,
        GESTURE_START = 12,
        GESTURE_END = 13,
        CONFIRM = 16,
        REJECT = 17,
    }

    public static void Perform(Type type)
    {
        if (Device.CanVibrate && Quillon.Constants.CanVibrate) Device.Vibrate();
    }
}
