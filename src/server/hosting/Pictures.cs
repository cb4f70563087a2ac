/*
 * Turns a request path into PNG bytes without keeping files. Draw tests the path against three
 * patterns in turn, for numbered avatars, account avatars and two-colour recipes, and returns null
 * when none fits, so that the caller can look elsewhere. Png sets up a surface, hands its canvas
 * to one of the drawing methods and encodes the result. Each drawing method depends only on its
 * arguments, so the same path gives the same picture. Avatar calls Dress between head and face,
 * and both share one canvas and its clip.
 */
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Quillon.Server;

/// <summary>Draws avatars, decorations, balls and banners when they are asked for. The address is the whole recipe.</summary>
static partial class Pictures
{
    /// <summary>
    /// Must not pass 100, for the address pattern admits two digits. It is also the divisor for
    /// account pictures, so a change gives existing ids other faces.
    /// </summary>
    public const int Avatars = 69;

    /// <summary>What players' pictures are drawn by. Tests that need the same ones a hundred times put a store before it.</summary>
    internal static Func<string, byte[]?> Artist { get; set; } = Draw;

    public static string AvatarPath(int number) => $"/Games/Quillon/profilePic/{number}.png";

    /// <summary>Kinds are "border", "banner", "background" and "ball"; colours are written "RRGGBB-RRGGBB".</summary>
    public static string PathOf(string kind, string colors) => $"/pictures/{kind}-{colors}.png";

    public static byte[]? Draw(string path)
    {
        if (AvatarAddress().Match(path) is { Success: true } avatar)
        {
            // One or two digits cannot overflow. 69 to 99 fit the pattern too, but give null.
            int number = int.Parse(avatar.Groups[1].Value);
            return number < Avatars ? Png(256, 256, canvas => Avatar(canvas, number), SKAlphaType.Opaque) : null;
        }
        // The character codes of the id are added up and the remainder picks the avatar. Sixteen
        // times "A" is 16 * 65 = 1040, and 1040 % 69 = 5.
        if (AccountAddress().Match(path) is { Success: true } account)
            return Png(256, 256, canvas => Avatar(canvas, account.Groups[1].Value.Sum(sign => sign) % Avatars), SKAlphaType.Opaque);
        if (RecipeAddress().Match(path) is not { Success: true } recipe) return null;

        // The pattern lets only six upper-case hex digits through, so Parse cannot fail here.
        SKColor[] colors = [SKColor.Parse(recipe.Groups[2].Value), SKColor.Parse(recipe.Groups[3].Value)];
        // Border and ball leave their corners empty and so keep an alpha channel. The last arm can
        // only be "background", as the pattern admits no fifth kind.
        return recipe.Groups[1].Value switch
        {
            "border" => Png(256, 256, canvas => Border(canvas, colors)),
            "ball" => Png(256, 256, canvas => Ball(canvas, colors)),
            "banner" => Png(960, 400, canvas => Banner(canvas, colors, 960, 400), SKAlphaType.Opaque),
            _ => Png(960, 160, canvas => Banner(canvas, colors, 960, 160), SKAlphaType.Opaque),
        };
    }

    /// <param name="alpha">Opaque for a drawing that covers all: it takes half the time.</param>
    internal static byte[] Png(int width, int height, Action<SKCanvas> draw, SKAlphaType alpha = SKAlphaType.Premul)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, alpha));
        draw(surface.Canvas);
        using var pixels = surface.PeekPixels();

        // A first lobby asks for fifty at once. Filters make flat colours and soft gradients larger, and take their time.
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.None, zLibLevel: 1))!;
        return data.ToArray();
    }

    // Hues step by the golden angle, so neighbours in the chooser never look alike.
    static void Avatar(SKCanvas canvas, int number)
    {
        // Number 0 gets hue 40, 1 gets 177.5, 2 gets 315, and 3 gets 452.5 - 360 = 92.5.
        float hue = (40 + number * 137.5f) % 360;
        SKColor ink = SKColor.FromHsl((hue + 40) % 360, 75, 34), accent = SKColor.FromHsl((hue + 190) % 360, 90, 62);
        using var sky = SKShader.CreateLinearGradient(default, new SKPoint(256, 256),
            [SKColor.FromHsl(hue, 90, 74), SKColor.FromHsl((hue + 40) % 360, 78, 55)], SKShaderTileMode.Clamp);
        using var ground = new SKPaint { Shader = sky };
        using var skin = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var cloth = new SKPaint { IsAntialias = true, Color = accent };
        using var fill = new SKPaint { IsAntialias = true, Color = ink };
        using var line = new SKPaint
        {
            IsAntialias = true,
            Color = ink,
            IsStroke = true,
            StrokeWidth = 9,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawPaint(ground);
        // Ears and bun come before the head, which then covers their inner edges. Dress therefore
        // has no case 3.
        if (number % 8 == 3) foreach (int x in (int[])[78, 178]) canvas.DrawCircle(x, 84, 26, skin);
        if (number % 8 == 4) canvas.DrawCircle(128, 54, 22, fill);
        canvas.DrawCircle(128, 142, 76, skin);
        Dress(canvas, number % 8, cloth, fill);

        foreach (int x in (int[])[100, 156])
        {
            // Remainder 2 closes both eyes, 3 only the right one, as a wink. Number 13 has a party
            // hat (13 % 8 = 5), a wink (13 % 5 = 3) and an open mouth (13 % 3 = 1).
            bool closed = number % 5 == 2 || (number % 5 == 3 && x > 128);
            if (closed) canvas.DrawArc(SKRect.Create(x - 13, 128, 26, 24), 200, 140, false, line);
            else canvas.DrawOval(x, 137, 10, 13, fill);
        }
        if (number % 3 == 0) canvas.DrawArc(SKRect.Create(98, 140, 60, 46), 25, 130, false, line);
        else if (number % 3 == 1) canvas.DrawArc(SKRect.Create(102, 140, 52, 52), 0, 180, true, fill);
        else canvas.DrawOval(128, 178, 11, 13, fill);
    }

    /// <summary>What an avatar wears: nothing, a cap, headphones, ears, a bun, a party hat, a headband or a sprout.</summary>
    static void Dress(SKCanvas canvas, int kind, SKPaint cloth, SKPaint hair)
    {
        // A copy, because the stroke settings would otherwise turn the other shapes drawn with
        // cloth into outlines.
        using var band = cloth.Clone();
        (band.IsStroke, band.StrokeWidth, band.StrokeCap) = (true, 13, SKStrokeCap.Round);
        switch (kind)
        {
            case 1:
                Top(108, cloth);
                canvas.DrawRoundRect(SKRect.Create(46, 98, 116, 17), 8, 8, cloth);
                break;
            case 2:
                // The band ends at about y 125, inside the pads, which are drawn later and hide
                // its ends.
                canvas.DrawArc(SKRect.Create(44, 52, 168, 176), 190, 160, false, band);
                foreach (int x in (int[])[34, 192]) canvas.DrawRoundRect(SKRect.Create(x, 116, 30, 58), 14, 14, cloth);
                break;
            case 4: Top(104, hair); break;
            case 5:
                using (var hat = SKPath.ParseSvgPathData("M128 14 L166 80 Q128 94 90 80 Z")) canvas.DrawPath(hat, cloth);
                break;
            case 6:
                // Without Save and Restore the clip would stay and cut off the eyes and mouth that
                // Avatar draws next.
                canvas.Save();
                canvas.ClipRect(SKRect.Create(0, 94, 256, 20));
                canvas.DrawCircle(128, 142, 77, cloth);
                canvas.Restore();
                break;
            case 7:
                using (var sprout = SKPath.ParseSvgPathData("M128 70 Q124 26 84 34 Q92 66 128 70 Q132 30 170 40 Q164 70 128 70 Z"))
                    canvas.DrawPath(sprout, cloth);
                break;
        }

        void Top(int below, SKPaint paint)
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(0, 0, 256, below));
            // One pixel wider than the head's radius of 76, so no white rim shows around the
            // cloth.
            canvas.DrawCircle(128, 142, 77, paint);
            canvas.Restore();
        }
    }

    static void Ball(SKCanvas canvas, SKColor[] colors)
    {
        // The light sits up and left of the middle. The far rim is 54 + 116 = 170 away, just where
        // the second colour is reached.
        using var shade = SKShader.CreateRadialGradient(new SKPoint(96, 84), 170, colors, SKShaderTileMode.Clamp);
        using var body = new SKPaint { IsAntialias = true, Shader = shade };
        using var gloss = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(150) };
        canvas.DrawCircle(128, 128, 116, body);
        canvas.Save();
        // Turning about the oval's own centre tilts the gloss without moving it.
        canvas.RotateDegrees(-35, 80, 62);
        canvas.DrawOval(80, 62, 26, 13, gloss);
        canvas.Restore();
    }

    static void Border(SKCanvas canvas, SKColor[] colors)
    {
        // The first colour comes again at the end, so the sweep closes without a seam. The ring
        // reaches from 109 to 127 and stays within the picture.
        using var sweep = SKShader.CreateSweepGradient(new SKPoint(128, 128), [colors[0], colors[1], colors[0]]);
        using var ring = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 18, Shader = sweep };
        canvas.DrawCircle(128, 128, 118, ring);
    }

    static void Banner(SKCanvas canvas, SKColor[] colors, int width, int height)
    {
        using var sky = SKShader.CreateLinearGradient(new SKPoint(width, height), default, colors, SKShaderTileMode.Clamp);
        using var ground = new SKPaint { Shader = sky };
        using var glow = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(28) };
        canvas.DrawPaint(ground);
        // Filled discs, not outlines: their faint white adds up towards the middle. At height 400
        // the radii are 120, 240 and 360.
        for (int ring = 1; ring <= 3; ring++) canvas.DrawCircle(width * 0.8f, height, height * 0.3f * ring, glow);
    }

    [GeneratedRegex(@"^/Games/Quillon/profilePic/(?:pic)?([0-9]{1,2})\.png\z")]
    private static partial Regex AvatarAddress();

    /// <summary>
    /// Has to follow Accounts.IdSigns and Accounts.IdLength, or players' pictures are no longer
    /// found.
    /// </summary>
    [GeneratedRegex(@"^/accounts/([A-Z0-9]{16})\.png\z")]
    private static partial Regex AccountAddress();

    [GeneratedRegex(@"^/pictures/(border|banner|background|ball)-([0-9A-F]{6})-([0-9A-F]{6})\.png\z")]
    private static partial Regex RecipeAddress();
}
