namespace Kite;

/// <summary>
/// Measures frames of the game by what the sound device has played. The device's count rises in steps of a block and runs up to a
/// few per cent off the system's clock; this follows it smoothly, and always against the whole count, so no error adds up.
/// </summary>
sealed class DeviceClock(Mixer mixer)
{
    /// <summary>The share of an ordinary error that one frame makes up: the error halves every 110 ms.</summary>
    const double Pull = 0.1;

    /// <summary>Speed gained for each second of error, each frame. A little more would overshoot.</summary>
    const double Learning = 0.2;

    /// <summary>What goes beyond the steps' usual size is a dropout, and half of it is made up each frame.</summary>
    const double DropoutPull = 0.5;

    /// <summary>So many seconds are no error any more: the device or the game has stood still.</summary>
    const double Break = 0.1;

    double speed = 1;
    double usualError = 0.25 * mixer.Output.Block / mixer.Output.Rate;
    double standstill;
    long lastTaken = -1;

    /// <summary>
    /// The device's seconds in a frame that took the system's. After a break the sound is moved to where the game is, unless the
    /// device is ahead and the clock may leap after it.
    /// </summary>
    public double Advance(double now, double seconds, bool mayLeap)
    {
        long taken = mixer.Taken;
        bool begins = lastTaken < 0 || standstill > Break;
        standstill = taken == lastTaken ? standstill + seconds : 0;
        lastTaken = taken;
        if (standstill > Break) return seconds;

        // On average the device is in the middle of the block that it took last.
        double step = seconds * speed;
        double error = mixer.MomentOf(taken - mixer.Output.Block / 2) - (now + step);
        if (error > Break && mayLeap) return step + error;
        if (begins || Math.Abs(error) > Break)
        {
            mixer.Move(-error);
            return step;
        }

        double bound = 2.5 * usualError + 0.0005;
        double ordinary = Math.Clamp(error, -bound, bound);
        usualError += 0.01 * (Math.Abs(ordinary) - usualError);
        speed = Math.Clamp(speed + Learning * ordinary, 0.8, 1.2);
        return Math.Max(seconds / 4, step + Pull * ordinary + DropoutPull * (error - ordinary));
    }
}
