/*
 * Draws a song as a PNG with time running from left to right over a fixed width, whatever the
 * song's length. Write paints three layers on one bitmap: the spectrum, the loudness line over it,
 * and the rows, whose tiles fill three lanes below.
 */
using System.Numerics;
using SkiaSharp;

namespace Quillon.SongTool;

/// <summary>
/// A picture to judge a song by: its spectrum with the rows over it, its loudness, and the ball's way from above.
/// </summary>
public static class Spectrogram
{
    const int Width = 1900, SpectrumHeight = 330, LaneHeight = 22, Window = 4096;
    const double LowestHertz = 40, HighestHertz = 16000;

    public static void Write(string path, Sound sound, TrackDocument track)
    {
        using var bitmap = new SKBitmap(Width, SpectrumHeight + 3 * LaneHeight + 10);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(new SKColor(0x15, 0x0B, 0x33));
        // Sets pixels outright instead of blending, so it must come before the line and the rows,
        // which it would otherwise wipe out.
        DrawSpectrum(bitmap, sound.Mono());
        DrawLoudness(canvas, Loudness.Momentary(sound));
        DrawRows(canvas, track, Width / sound.Seconds);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, png.ToArray());
    }

    static void DrawSpectrum(SKBitmap bitmap, float[] mono)
    {
        var bins = new Complex[Window];
        var fade = Fourier.Hann(Window);
        for (var x = 0; x < Width; x++)
        {
            // The window is centred on the column's moment, so it overhangs both ends of the
            // sound, where zeros fill it. The product needs a long: in an int it would overflow
            // from about 1.1 million samples.
            var first = (int)((long)x * mono.Length / Width) - Window / 2;
            for (var i = 0; i < Window; i++)
                bins[i] = first + i < 0 || first + i >= mono.Length ? 0 : mono[first + i] * fade[i];
            Fourier.Transform(bins);
            for (var y = 0; y < SpectrumHeight; y++)
            {
                // Pitch falls evenly by octaves from 16000 Hz at the top to 40 at the foot;
                // halfway down lies 800.
                var hertz = HighestHertz * Math.Pow(LowestHertz / HighestHertz, (double)y / SpectrumHeight);
                // Tilted by 3 dB an octave, so that a balanced mix is about evenly bright.
                var level = bins[(int)Math.Round(hertz * Window / Sound.Rate)].Magnitude * Math.Sqrt(hertz / 1000);
                // Maps -12 dB to 0 and 42 dB to 1. The hue then runs from blue through red to
                // yellow, while the lightness grows with the square, which keeps faint sounds
                // dark.
                var heat = Math.Clamp((20 * Math.Log10(level + 1e-9) + 12) / 54, 0, 1);
                bitmap.SetPixel(x, y, SKColor.FromHsl((float)(250 + 170 * heat) % 360, 90, (float)(75 * heat * heat)));
            }
        }
    }

    /// <summary>A line from -6 LUFS at the top of the picture to -36 at the foot of the spectrum.</summary>
    static void DrawLoudness(SKCanvas canvas, double[] levels)
    {
        using var paint = new SKPaint { Color = SKColors.Cyan, IsAntialias = true, StrokeWidth = 1.5f };
        // Each point averages eight values, 0.8 s, and sits at their middle. A mean of -21 LUFS
        // lands halfway down; anything under -36 stays at the foot.
        canvas.DrawPoints(SKPointMode.Polygon, [.. levels.Chunk(8).Select((chunk, index) => new SKPoint(
            (8f * index + 4) * Width / levels.Length,
                (float)Math.Min(1, (-6 - Loudness.Mean(chunk)) / 30) * SpectrumHeight))], paint);
    }

    static void DrawRows(SKCanvas canvas, TrackDocument track, double pixelsPerSecond)
    {
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var row in track.Stage.Patterns)
        {
            var x = (float)(track.SecondsOf(row) * pixelsPerSecond);
            paint.Color = SKColors.White.WithAlpha(45);
            canvas.DrawRect(x, 0, 1, SpectrumHeight, paint);
            foreach (var (lane, code) in row.TileData.Index().Where(tile => tile.Item != Tile.None))
            {
                paint.Color = code switch
                {
                    Tile.Wide => SKColors.Gold,
                    Tile.Decoy => SKColors.Red,
                    Tile.Moving => SKColors.Lime,
                    _ => SKColors.LightSkyBlue,
                };
                // A code above 1 also gives a length: 3 adds two beats to the 4 pixels that each
                // tile has.
                var length = 4 + (float)(Math.Max(0, code - 1) * track.BeatSeconds * pixelsPerSecond);
                // A wide tile starts at the top lane and covers all three, whichever lane holds
                // its code.
                var (top, lanes) = code == Tile.Wide ? (0, 3) : (lane, 1);
                canvas.DrawRect(x - 2, SpectrumHeight + 5 + top * LaneHeight, length, lanes * LaneHeight - 3, paint);
            }
        }
    }
}
