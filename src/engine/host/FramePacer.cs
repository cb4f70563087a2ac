namespace Kite;

/// <summary>
/// Cuts real time into frames of about 1/60 s that add up to the time that really passed, and each as long as its picture
/// is shown. A display that shows 59.94 or 60.05 pictures a second sets the pace itself.
/// </summary>
internal sealed class FramePacer(double start)
{
    public const double Frame = 1.0 / 60;

    /// <summary>How early a frame may begin if the display is ready for it.</summary>
    const double Leeway = 0.001;

    /// <summary>The share of being early that one frame makes up: without a display's help the pace stays within 0.2 %.</summary>
    const double Pull = 0.02;

    // No frame takes this long on a machine that is awake.
    const double Sleep = 5;

    double counted = start;
    double lastLate;

    /// <summary>When the next frame may begin.</summary>
    public double Due => counted + Frame - Leeway;

    /// <summary>How many seconds the frame that begins now stands for.</summary>
    public double Begin(double now)
    {
        double late = now - counted - Frame;
        if (late >= Sleep) Time.ForgiveLongFrame();

        // One that is a little late by itself is still shown in its turn. Only when two are is the machine or display slower.
        double slower = late < Frame ? Math.Min(late, lastLate) : late;
        double length = Frame + (slower > 0 ? slower : Pull * slower);
        lastLate = late;
        counted += length;
        return length;
    }
}
