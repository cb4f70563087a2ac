using SkiaSharp;

namespace Kite;

/// <summary>Plays an animated GIF or WebP into a texture, over and over and in real time. It stands in for video.</summary>
public sealed class MovingPicture : Component
{
    // Files that give no time for a frame mean about this much.
    const float DefaultSeconds = 0.1f;

    SKCodec? codec;
    SKBitmap? bitmap;
    SKCodecFrameInfo[] frames = [];
    int shown;
    float age;

    /// <summary>The present frame; the same texture for as long as one file plays.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>Starts a file from its first frame; false, with a line in the log, if it cannot be read.</summary>
    public bool Play(byte[] file, string name = "")
    {
        Stop();
        Texture = Texture.FromBytes(file, name);
        if (Texture == null) return false;

        using var data = SKData.CreateCopy(file);
        codec = SKCodec.Create(data);
        frames = codec.FrameInfo;
        bitmap = new SKBitmap(Texture.Format(Texture.Width, Texture.Height));
        Decode(0);
        return true;
    }

    public void Stop()
    {
        codec?.Dispose();
        bitmap?.Dispose();
        Texture.OrNull()?.Destroy();
        (codec, bitmap, Texture, frames, age) = (null, null, null, [], 0);
    }

    protected internal override void OnStep()
    {
        if (frames.Length < 2 || Texture == null) return;
        int before = shown;
        for (age += Time.UnscaledDelta; age >= Seconds(shown); Decode((shown + 1) % frames.Length))
            age -= Seconds(shown);
        if (shown != before) Texture.Replace(SKImage.FromPixelCopy(bitmap!.Info, bitmap.GetPixels()));
    }

    protected override void OnDestroyed() => Stop();

    float Seconds(int frame) => frames[frame].Duration > 0 ? frames[frame].Duration / 1000f : DefaultSeconds;

    // Most frames only hold what differs from the one before, which is still in the bitmap.
    void Decode(int frame)
    {
        bool buildsOnLast = frame > 0 && frames[frame].RequiredFrame == frame - 1;
        codec!.GetPixels(bitmap!.Info, bitmap.GetPixels(), new SKCodecOptions(frame, buildsOnLast ? frame - 1 : -1));
        shown = frame;
    }
}
