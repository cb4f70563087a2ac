namespace Kite;

/// <summary>The clocks of the frame, in seconds. They change only between frames.</summary>
public static class Time
{
    /// <summary>A normal frame, and every physics step.</summary>
    public const float FixedStep = 1f / 60;

    /// <summary>Sixty frames must reach one second although neither is exact in binary.</summary>
    internal const double Tolerance = 1e-6;

    static bool nextFrameIsNormal = true;

    public static long Frame { get; private set; }

    /// <summary>Game time that this frame stands for.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledDelta { get; private set; }

    /// <summary>Game time since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>Real time since the start; it knows neither the scale nor frames that were shortened.</summary>
    public static double Real { get; private set; }

    /// <summary>How fast game time runs from the next frame on; at 0 it stands still.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Added to the machine's calendar clock, to try a clock that is wrong or a day that ends.</summary>
    public static TimeSpan ClockOffset { get; set; }

    public static DateTime UtcNow => DateTime.UtcNow + ClockOffset;

    public static DateTime LocalNow => UtcNow.ToLocalTime();

    /// <summary>Turns the length of a frame on the system's clock into its length on the sound device's.</summary>
    internal static Func<double, double>? Pace { get; set; }

    /// <summary>After a scene load or a machine's sleep: however long this frame takes, it counts as a normal one.</summary>
    public static void ForgiveLongFrame() => nextFrameIsNormal = true;

    internal static double On(bool realTime) => realTime ? Real : Now;

    internal static bool HasReached(double moment, bool realTime) => On(realTime) + Tolerance >= moment;

    internal static void Advance(double elapsed)
    {
        double length = nextFrameIsNormal ? Math.Min(elapsed, FixedStep) : elapsed;
        nextFrameIsNormal = false;
        length = Pace?.Invoke(length) ?? length;

        Frame++;
        Real += elapsed;
        Now += length * Scale;
        UnscaledDelta = (float)length;
        Delta = (float)(length * Scale);
    }
}
