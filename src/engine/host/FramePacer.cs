namespace Kite;

/// <summary>
/// Cuts real time into frames of 1/60 s. A frame that is on time counts as exactly that, and the small errors are carried
/// along, so the frames add up to the time that really passed.
/// </summary>
internal sealed class FramePacer(double start)
{
    public const double Frame = 1.0 / 60;

    // No frame takes this long on a machine that is awake.
    const double Sleep = 5;

    double counted = start;

    /// <summary>When the next frame should begin.</summary>
    public double Due => counted + Frame;

    /// <summary>How many seconds the frame that begins now stands for.</summary>
    public double Begin(double now)
    {
        double passed = now - counted;
        if (passed < 2 * Frame)
        {
            counted += Frame;
            return Frame;
        }
        counted = now;
        if (passed >= Sleep) Time.ForgiveLongFrame();
        return passed;
    }
}
