/*
 * Decodes a whole Ogg Vorbis file in memory: Pcm.Silence checks the stated length, channels and
 * rate and allocates the samples, then blocks of floats are quantized into them until they are
 * full.
 */
using NVorbis;

namespace Kite;

static class OggDecoder
{
    public static Pcm Decode(byte[] file)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(file));
            var sound = Pcm.Silence(reader.TotalSamples, reader.Channels, reader.SampleRate);
            var block = new float[4096 * sound.Channels];
            for (int done = 0; done < sound.Samples.Length;)
            {
                int count = reader.ReadSamples(block, 0, Math.Min(block.Length, sound.Samples.Length - done));
                // A stream that ends before its stated length leaves the remaining samples at
                // zero, as silence.
                if (count == 0) break;
                Pcm.Quantize(block.AsSpan(0, count), sound.Samples.AsSpan(done));
                done += count;
            }
            return sound;
        }
        catch (Exception error) when (error is not InvalidDataException)
        {
            // The library answers damage with whatever it happens to trip over.
            throw new InvalidDataException($"the OGG file is damaged ({error.Message})", error);
        }
    }
}
