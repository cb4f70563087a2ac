namespace Kite;

/// <summary>
/// Runs the engine without a window. Frames pass only when they are stepped and are drawn only on request, so a test runs far
/// faster than real time. Places are pixels of the picture from its bottom left.
/// At the end of a frame it can also take over a game that has a window, whose frames then pass when they are stepped.
/// </summary>
public static class Headless
{
    /// <summary>
    /// How long a frame waits for background work, in milliseconds: long enough that no time-out races past an answer.
    /// </summary>
    public static int Patience { get; set; } = 16;

    /// <summary>
    /// Gives the player a window of another shape. What a wide one shows beside the picture can be pressed there, and is captured.
    /// </summary>
    public static void Resize(int width, int height) => Window.Suit(new(width, height));

    public static void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            if (Window.IsOpen)
            {
                Window.Step();
            }
            else
            {
                for (int waited = 0; waited < Patience && Background.IsBusy; waited++) Thread.Sleep(1);
                Engine.Step();
            }
        }
    }

    public static void StepSeconds(double seconds) => Step((int)Math.Ceiling(seconds / FramePacer.Frame - Time.Tolerance));

    /// <summary>Steps until the condition holds; false if it does not within so many seconds of stepped time.</summary>
    public static bool StepUntil(Func<bool> condition, double seconds = 60)
    {
        for (double end = Time.Real + seconds; !condition(); Step())
            if (Time.Real >= end) return false;
        return true;
    }

    /// <summary>
    /// Puts a finger down, or with 0 the mouse button; like all injected input, the game sees it in the next frame.
    /// </summary>
    public static void Press(Vector2 place, int finger = 0) => Report(finger, TouchPhase.Began, place);

    /// <summary>Moves a finger that is down, or else the mouse.</summary>
    public static void Move(Vector2 place, int finger = 0) => Report(finger, TouchPhase.Moved, place);

    public static void Release(Vector2 place, int finger = 0) => Report(finger, TouchPhase.Ended, place);

    /// <summary>Presses and releases, and steps a frame for each.</summary>
    public static void Tap(Vector2 place) => Drag(place, place, 0);

    /// <summary>Presses, moves evenly over so many frames, and releases.</summary>
    public static void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Press(from);
        Step();
        for (int i = 1; i <= frames; i++)
        {
            Move(Vector2.Lerp(from, to, (float)i / frames));
            Step();
        }
        Release(to);
        Step();
    }

    /// <summary>Turns the wheel over a place, and steps a frame.</summary>
    public static void Scroll(Vector2 place, Vector2 notches)
    {
        Move(place);
        Input.Turn(notches);
        Step();
    }

    public static void HoldKey(Key key) => Input.Keyboard.Press(key);

    public static void ReleaseKey(Key key) => Input.Keyboard.Release(key);

    /// <summary>Presses and releases a key, and steps a frame for each.</summary>
    public static void PressKey(Key key)
    {
        HoldKey(key);
        Step();
        ReleaseKey(key);
        Step();
    }

    /// <summary>Types a text, and steps a frame.</summary>
    public static void Type(string text)
    {
        Input.Keyboard.Type(text);
        Step();
    }

    public static void SetFocus(bool hasFocus)
    {
        if (!hasFocus) Input.LetGo();
        Engine.SetFocus(hasFocus);
    }

    public static Texture Capture() => Renderer.Capture(Window.Size);

    public static void SavePng(string path)
    {
        var picture = Capture();
        Disk.Replace(path, picture.ToPng());
        picture.Destroy();
    }

    static void Report(int finger, TouchPhase phase, Vector2 place)
    {
        if (finger == 0) Input.Hover(place);
        Input.Fingers.Add(finger == 0 ? Fingers.Mouse : finger, phase, place);
    }
}
