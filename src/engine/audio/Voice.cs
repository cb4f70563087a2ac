using System.Runtime.CompilerServices;

namespace Kite;

/// <summary>
/// One sound on its way: at the moment <paramref name="Since"/> of <see cref="Audio.Now"/> it stands at <paramref name="Offset"/>
/// seconds. It keeps no running state, so any stretch of it can be mixed, and mixed again, and nothing adds up to a drift.
/// </summary>
readonly record struct Voice(Pcm Sound, double Since, double Offset, double Pitch, float Gain, bool Loops, Fade Fade = default)
{
    public double PositionAt(double moment)
    {
        double position = Offset + (moment - Since) * Pitch;
        return Loops && position > 0 ? position % Sound.Seconds : position;
    }

    public bool IsOverAt(double moment) => (!Loops && PositionAt(moment) >= Sound.Seconds) || Fade.IsOutAt(moment);

    /// <summary>The same sound going on from this moment at another pitch; at pitch 0 it is paused.</summary>
    public Voice From(double moment, double pitch) => this with { Since = moment, Offset = PositionAt(moment), Pitch = pitch };

    /// <summary>Adds the sound to stereo frames of which the first is heard at the given moment.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void MixInto(Span<Vector2> frames, double moment, int rate)
    {
        int length = Sound.Frames, channels = Sound.Channels, right = Math.Min(1, channels - 1);
        if (Pitch == 0 || Gain == 0 || length == 0) return;
        short[] samples = Sound.Samples;
        double place = PositionAt(moment) * Sound.Rate, stride = Pitch * Sound.Rate / rate;
        float gain = Gain / Pcm.FullScale, level = gain * Fade.At(moment), step = gain * Fade.Slope / rate;
        bool loops = Loops;

        // The recorded frames around the place, of which b is the last that it has reached. The next place mostly needs one more.
        Vector2 a = default, b = default, c = default, d = default;
        int reached = -2;
        for (int i = 0; i < frames.Length; i++, place += stride, level = Math.Clamp(level + step, 0, gain))
        {
            if (place < 0) continue;
            if (place >= length && !loops) return;
            while (place >= length) place -= length;
            int at = (int)place;
            if (at == reached + 1) (a, b, c, d) = (b, c, d, Recorded(at + 2));
            else if (at != reached) (a, b, c, d) = (Recorded(at - 1), Recorded(at), Recorded(at + 1), Recorded(at + 2));
            reached = at;
            frames[i] += level * Between(a, b, c, d, (float)(place - at));
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        Vector2 Recorded(int frame)
        {
            if ((uint)frame >= length && !loops) return default;
            if ((uint)frame >= length) frame = (frame + length) % length;
            return new(samples[frame * channels], samples[frame * channels + right]);
        }
    }

    // The cubic through b and c whose slopes follow their neighbours: a straight line would dull the treble audibly.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector2 Between(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
}
