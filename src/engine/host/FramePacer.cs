namespace Kite;

/// <summary>
/// Cuts real time into frames of about 1/60 s that add up to the time that really passed. A display that shows 59.94 or
/// 60.05 pictures a second sets the pace itself: a frame that took another's turn now and then would be seen as a jerk.
/// </summary>
internal sealed class FramePacer(double start)
{
    public const double Frame = 1.0 / 60;

    /// <summary>How early a frame may begin because the display was ready for it.</summary>
    const double Leeway = 0.002;

    /// <summary>The share of being late or early that one frame makes up, too little to be seen.</summary>
    const double Pull = 0.02;

    // No frame takes this long on a machine that is awake.
    const double Sleep = 5;

    double counted = start;

    /// <summary>How long the next frame has to wait.</summary>
    public double WaitAt(double now) => counted + Frame - now is > Leeway and var wait ? wait : 0;

    /// <summary>How many seconds the frame that begins now stands for.</summary>
    public double Begin(double now)
    {
        double passed = now - counted;
        if (passed >= Sleep) Time.ForgiveLongFrame();
        double length = passed < 2 * Frame ? Frame + Pull * (passed - Frame) : passed;
        counted += length;
        return length;
    }
}
