/*
 * Lets the player pick an image file and hands back a texture turned upright, at most 1600 pixels
 * on its longer side. OpenFileExplorer checks type and size first, then has the file read, decoded
 * and redrawn in the background. The callback gets the new picture or null, and the message about
 * a refused or unreadable file is shown before that.
 */
using Lyr.Events;
using SkiaSharp;

namespace Quillon;

/// <summary>Brings a picture of the player's own into the game: upright, and no larger than a screen needs.</summary>
public static class UploadPictureGallery
{
    const int sizeLimit = 10 << 20;
    const float LargestSide = 1600;

    /// <summary>Asks the player for a file and answers with its path, or with none.</summary>
    public static Action<Action<string?>> Picker { get; set; } = answer => FileDialog.Open(
        LocalizationManager.Instance.GetMultiLangText("ID_EDITPROFILE_PICTURES") ?? "",
        [.. Constants.supportedImages.Select(extension => extension.TrimStart('.'))], answer);

    /// <param name="chosen">Gets the picture; none when there is none to go on with. The player knows why.</param>
    public static void OpenFileExplorer(Action<Texture?> chosen) => Picker(path =>
    {
        // A null path ends without a message. Otherwise Tell runs only for a refusal and then
        // returns true, which leads into this branch.
        if (path is null || Refuse(path) is not null and var reason && Tell(reason))
        {
            chosen(null);
            return;
        }
        Background.Run(() => Read(path), reading =>
        {
            // A read that threw counts as unreadable; asking for its Result would throw again
            // here.
            var picture = reading.IsCompletedSuccessfully ? reading.Result : null;
            if (picture is null) Tell(("Id_Pop_unsupportedfile", "ID_EDITPROFILE_UNREADABLE"));
            chosen(picture);
        });
    });

    static (string Title, string Text)? Refuse(string path)
    {
        var file = new FileInfo(path);
        if (!Constants.supportedImages.Contains(file.Extension, StringComparer.OrdinalIgnoreCase))
            return ("Id_Pop_unsupportedfile", "Id_Pop_unsupportedfile_uploadjpgpng");
        // Exactly 10,485,760 bytes still pass. A missing file is not refused here: Exists stands
        // before Length, which would throw, and the failed read reports it later.
        return file is { Exists: true, Length: > sizeLimit } ? ("Id_Pop_uploadfail", "Id_Pop_maxsizeistenmb") : null;
    }

    static bool Tell((string Title, string Text)? reason)
    {
        if (reason is not var (title, text)) return false;
        Constants.ShowError(new UIPopUPEvent(title, text, null), InfoIconType.fileNotSupported);
        return true;
    }

    static Texture? Read(string path)
    {
        if (!Disk.HasContent(path)) return null;
        byte[] bytes = File.ReadAllBytes(path);
        if (Texture.FromBytes(bytes, path) is not { } picture) return null;
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        return Upright(picture, codec.EncodedOrigin);
    }

    /// <summary>Cameras store pictures as the sensor was held, and note how they are to be turned or mirrored.</summary>
    static Texture Upright(Texture picture, SKEncodedOrigin origin)
    {
        int w = picture.Width, h = picture.Height;
        var turn = origin switch
        {
            SKEncodedOrigin.TopRight => new SKMatrix(-1, 0, w, 0, 1, 0, 0, 0, 1),
            SKEncodedOrigin.BottomRight => new SKMatrix(-1, 0, w, 0, -1, h, 0, 0, 1),
            SKEncodedOrigin.BottomLeft => new SKMatrix(1, 0, 0, 0, -1, h, 0, 0, 1),
            SKEncodedOrigin.LeftTop => new SKMatrix(0, 1, 0, 1, 0, 0, 0, 0, 1),
            SKEncodedOrigin.RightTop => new SKMatrix(0, -1, h, 1, 0, 0, 0, 0, 1),
            SKEncodedOrigin.RightBottom => new SKMatrix(0, -1, h, -1, 0, w, 0, 0, 1),
            SKEncodedOrigin.LeftBottom => new SKMatrix(0, 1, 0, -1, 0, w, 0, 0, 1),
            _ => SKMatrix.Identity,
        };
        // ScaleX is 0 only in the four cases that swap the axes. The swap must follow the switch,
        // whose shifts use the stored width and height. With RightTop, 4000 x 3000 becomes 3000 x
        // 4000, the scale is 0.4, and the result is 1200 x 1600.
        if (turn.ScaleX == 0) (w, h) = (h, w);
        float scale = Math.Min(1, LargestSide / Math.Max(w, h));
        var upright = Texture.Paint(Math.Max(1, (int)(w * scale)), Math.Max(1, (int)(h * scale)), canvas =>
        {
            // Set first, the scale acts last: pixels are turned, with shifts in full-size units,
            // and then shrunk.
            canvas.Scale(scale);
            canvas.Concat(turn);
            canvas.DrawImage(picture.Image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        });
        picture.Destroy();
        return upright;
    }
}
