using System.Collections;
using System.Runtime.CompilerServices;

namespace Quillon;

/// <summary>
/// Makes a blurred, slightly darker copy of the current song's art, a little in each frame, for screens to stand on.
/// </summary>
public sealed class BlurTextureCreator : Component
{
    const int RowsPerFrame = 101;

    /// <summary>Takes the song's id and its backdrop, or none if the art could not be had.</summary>
    public static Action<string?, Texture?>? OnBlurBGGenerated;

    public static Texture? BlurredBG;

    public float tintColor = 0.98f;
    public int radius = 10, iterations = 1;

    string? previousSongId = "";
    Color[] imageData = [];
    Vector3[] line = [];

    public void Initialize(int radius, int iterations, float tint) =>
        (this.radius, this.iterations, tintColor) = (radius, iterations, tint);

    public void GenerateBlurTexture(SongDetails? song)
    {
        if (song is null || previousSongId is null || song.songId == previousSongId) return;
        StopRoutines();
        string? id = previousSongId = song.songId;
        BlurredBG = null;
        if (!song.HasArt()) return;
        APIManager.instance.DownloadImage(song.GetUrl(ImageResolutionType.BlurBGArt, getOnline: true), art =>
        {
            // The art of an earlier song may come late.
            if (id != previousSongId) return;
            if (art == null) OnBlurBGGenerated?.Invoke(id, null);
            else Run(FastBlur(art, radius, iterations, blurred => Publish(id, blurred)));
        });
    }

    public IEnumerator FastBlur(Texture picture, int reach, int cycles, Action<Texture> done)
    {
        var (width, height) = (picture.Width, picture.Height);
        imageData = picture.GetPixels();
        yield return null;
        for (int cycle = 1; cycle <= cycles; cycle++)
        {
            float tint = cycle == cycles ? tintColor : 1;
            for (int y = 0; y < height; y++)
            {
                BlurLine(y * width, 1, width, reach, tint);
                if ((y + 1) % RowsPerFrame == 0) yield return null;
            }
            for (int x = 0; x < width; x++) BlurLine(x, width, height, reach, tint);
        }
        done(Texture.FromPixels(width, height, imageData));
        imageData = [];
    }

    static void Publish(string? songId, Texture blurred)
    {
        BlurredBG = blurred;
        OnBlurBGGenerated?.Invoke(songId, blurred);
    }

    // Each mean is also written over the pixels ahead, so it is smeared along the line.
    // All columns are blurred in one frame, so it matters that a line's pixels lie side by side while it is worked on, and
    // that the compiler does its best from the first call on.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void BlurLine(int first, int stride, int length, int reach, float tint)
    {
        if (line.Length < length) line = new Vector3[length];
        for (int i = 0; i < length; i++) line[i] = Rgb(imageData[first + i * stride]);
        for (int at = 0; at < length && reach > 0; at++)
        {
            int end = Math.Min(at + reach, length), start = Math.Max(at - reach, 0);
            var sum = Vector3.Zero;
            for (int i = at; i < end; i++) sum += line[i];
            for (int i = at; i > start; i--) sum += line[i];
            line.AsSpan(at..end).Fill(sum * tint / (end - start));
        }
        for (int i = 0; i < length; i++) imageData[first + i * stride] = new(line[i].X, line[i].Y, line[i].Z);
    }

    static Vector3 Rgb(Color color) => new(color.R, color.G, color.B);
}
