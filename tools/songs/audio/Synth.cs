namespace Quillon.SongTool;

public enum Wave { Saw, Square, Thin, Triangle }

/// <summary>A subtractive synthesiser: detuned oscillators through a low-pass filter that closes as the note decays.</summary>
/// <param name="Detune">Cents by which the outermost voices lie off the pitch.</param>
/// <param name="Cutoff">Where the filter rests, in Hz, at normal force.</param>
/// <param name="Bite">Hz by which the filter is further open at the start of a note.</param>
/// <param name="Vibrato">Depth in cents; it sets in after a quarter of a second.</param>
/// <param name="Body">Level of a plain sine under the oscillators, which keeps a detuned bass steady.</param>
public sealed record Synth(
    Wave Wave, int Voices = 1, double Detune = 0, double Cutoff = 3000, double Bite = 0, double Attack = 0.002,
    double Decay = 0.15, double Sustain = 0.65, double Release = 0.08, double Vibrato = 0, double Body = 0)
{
    const double Damping = 1.2;

    public Sound Play(int key, double seconds, double force, Random random)
    {
        var sound = Sound.Silence(seconds + Release);
        var phases = Enumerable.Range(0, Voices).Select(voice => voice == 0 ? 0 : random.NextDouble()).ToArray();
        var places = Enumerable.Range(0, Voices).Select(voice => Voices == 1 ? 0 : 2.0 * voice / (Voices - 1) - 1).ToArray();
        var steps = places.Select(place => Sound.Hertz(key + place * Detune / 100) / Sound.Rate).ToArray();
        var width = Body > 0 ? 0.2 : 0.7;
        var (hertz, brightness) = (Sound.Hertz(key), Math.Pow(force / 0.8, 2));
        var (leftFilter, rightFilter) = (new SweptFilter(), new SweptFilter());

        for (var frame = 0; frame < sound.Frames; frame++)
        {
            var time = (double)frame / Sound.Rate;
            var bend = 1 + Vibrato / 1731 * Math.Clamp(4 * time - 1, 0, 1) * Math.Sin(Math.Tau * 5.5 * time);
            double left = 0, right = 0;
            for (var voice = 0; voice < Voices; voice++)
            {
                phases[voice] = (phases[voice] + steps[voice] * bend) % 1;
                var value = Oscillate(phases[voice], steps[voice]) / Math.Sqrt(Voices);
                left += value * (1 - width * places[voice]);
                right += value * (1 + width * places[voice]);
            }

            var fall = Math.Exp(-time / Decay);
            var cutoff = (Cutoff + Bite * fall) * brightness;
            var body = -Body * Math.Sin(Math.Tau * hertz * time);
            var gain = force * force * Math.Min(1, time / Attack) * (Sustain + (1 - Sustain) * fall)
                * Math.Pow(Math.Min(1, 1 - (time - seconds) / Release), 2);
            sound.Samples[2 * frame] = (float)(gain * (leftFilter.Next(left, cutoff, Damping).Low + body));
            sound.Samples[2 * frame + 1] = (float)(gain * (rightFilter.Next(right, cutoff, Damping).Low + body));
        }
        return sound;
    }

    double Oscillate(double phase, double step) => Wave switch
    {
        Wave.Saw => Saw(phase, step),
        Wave.Square => Saw(phase, step) - Saw((phase + 0.5) % 1, step),
        Wave.Thin => Saw(phase, step) - Saw((phase + 0.2) % 1, step),
        _ => 4 * Math.Abs(phase - 0.5) - 1,
    };

    /// <summary>A saw whose jump is rounded over two samples, so that high notes do not alias.</summary>
    static double Saw(double phase, double step)
    {
        var value = 2 * phase - 1;
        if (phase < step) return value + Math.Pow(1 - phase / step, 2);
        return phase > 1 - step ? value - Math.Pow(1 + (phase - 1) / step, 2) : value;
    }
}
