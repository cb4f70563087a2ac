using SkiaSharp;

namespace Kite;

// What Skia draws better than triangles, and what limits all that follows. Every call leaves a note.
public sealed partial class Painter
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    readonly SKPaint letterInk = new() { IsAntialias = true };
    readonly SKPaint hardInk = new();
    readonly SKPaint pictureInk = new();
    readonly SKPaint lineInk = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
    readonly SKRoundRect roundClip = new();

    enum Kind
    {
        Triangles, Text, Picture, HardBox, Arc, Save, Restore, Clip, Clear,
    }

    /// <summary>The note of one call. Its fields are four bytes wide or made of such, so that none lie unused between them.</summary>
    readonly record struct Call(Kind Kind, SKRect Box = default, SKRect Source = default, SKColor Color = default,
        float Amount = 0, float Width = 0, uint Picture = 0, int Flag = 0);

    /// <summary>How many times <see cref="Save"/> was called without a <see cref="Restore"/>.</summary>
    public int Depth { get; private set; }

    /// <summary>Remembers the clip; matrices are the caller's own affair.</summary>
    public void Save()
    {
        Depth++;
        Ready(new(Kind.Save))?.Save();
    }

    /// <summary>Undoes clips, back to a depth or by one step.</summary>
    public void Restore(int? depth = null)
    {
        for (int wanted = depth ?? Depth - 1; Depth > wanted; Depth--) Ready(new(Kind.Restore))?.Restore();
    }

    /// <summary>Until the next <see cref="Restore"/>, only what lies in the box shows.</summary>
    public void Clip(SKRect box, float radius = 0)
    {
        if (Ready(new(Kind.Clip, box, Amount: radius)) is not { } target) return;
        if (radius <= 0)
        {
            // An upright clip with hard edges is a scissor, which costs nothing.
            target.ClipRect(box, antialias: Matrix.M12 != 0);
            return;
        }
        radius = MathF.Min(radius, MathF.Min(box.Width, box.Height) / 2);
        if (Matrix is { M12: 0, M21: 0 })
        {
            // A picture's pixels are never quite square, and for corners that are not quite round the driver would need programs of
            // their own.
            (box, radius) = (ForSkia(Matrix).MapRect(box), radius / Pixel);
            target.ResetMatrix();
        }
        roundClip.SetRect(box, radius, radius);
        target.ClipRoundRect(roundClip, antialias: true);
    }

    /// <summary>Covers all that the clip leaves with one colour.</summary>
    internal void Clear(SKColor color) => Ready(new(Kind.Clear, Color: color))?.Clear(color);

    /// <param name="letters">Glyphs around the origin.</param>
    /// <param name="place">From their units to ours.</param>
    internal void Text(SKTextBlob letters, in Matrix3x2 place, SKColor color)
    {
        var (own, units) = (place * Matrix, Matrix);
        // Skia keeps a prepared word only while it moves by whole pixels. Otherwise a scrolling screen would prepare all its
        // words anew in every frame, which takes longer than drawing them.
        if (own.M12 == 0) own.Translation = new(MathF.Round(own.M31), MathF.Round(own.M32));
        Matrix = own;
        letterInk.Color = color;
        Ready(new(Kind.Text, Color: color, Picture: letters.UniqueId), letters.Bounds)?.DrawText(letters, 0, 0, letterInk);
        Matrix = units;
    }

    /// <summary>Part of a picture in the brush's colour, or only its outline filled with it.</summary>
    internal void Picture(Texture texture, SKRect source, SKRect box, in Brush brush)
    {
        var picture = texture.Halved(Texture.HalvingsFor(source.Width, box.Width / Pixel));
        var call = new Call(Kind.Picture, box, source, brush.Color, Picture: picture.UniqueId, Flag: brush.IsSilhouette ? 1 : 0);
        if (Ready(call, box) is not { } target) return;
        pictureInk.Tint(brush);
        var part = SKMatrix.CreateScale((float)picture.Width / texture.Width, (float)picture.Height / texture.Height).MapRect(source);
        target.DrawImage(picture, part, box, Smooth, pictureInk);
    }

    /// <summary>A box with hard edges, rounded to whole pixels.</summary>
    internal void HardBox(SKRect box, SKColor color)
    {
        hardInk.Color = color;
        Ready(new(Kind.HardBox, box, Color: color), box)?.DrawRect(box, hardInk);
    }

    /// <summary>A line around the middle of an oval, from twelve o'clock clockwise by an angle in degrees.</summary>
    internal void Arc(SKRect oval, float sweep, float width, SKColor color)
    {
        var call = new Call(Kind.Arc, oval, Color: color, Amount: sweep, Width: width);
        if (Ready(call, SKRect.Inflate(oval, width, width)) is not { } target) return;
        (lineInk.Color, lineInk.StrokeWidth) = (color, width);
        if (sweep == 360) target.DrawOval(oval, lineInk);
        else target.DrawArc(oval, -90, sweep, useCenter: false, lineInk);
    }

    /// <summary>
    /// Draws something small of every kind. The graphics driver compiles a program for each when it first comes, for up to 90 ms,
    /// and the screen that brings it would stand still.
    /// </summary>
    internal void Rehearse(SKCanvas target)
    {
        var box = SKRect.Create(8, 8);
        var picture = Texture.Glow;
        Begin(target);
        var icon = Texture.Paint(picture.Width, picture.Height, canvas => canvas.Clear(SKColors.White), Icon.Order);
        foreach (byte alpha in (ReadOnlySpan<byte>)[255, 128])
        {
            HardBox(box, SKColors.White.WithAlpha(alpha));
            foreach (var tint in (ReadOnlySpan<SKColor>)[SKColors.White, SKColors.Red])
                foreach (var shown in (ReadOnlySpan<Texture>)[picture, icon])
                    Picture(shown, SKRect.Create(shown.Width, shown.Height), box, new(8, 8, tint.WithAlpha(alpha), 1, 1));
        }
        Arc(box, 360, 2, SKColors.White);
        // In most windows the picture's pixels are not quite square, and rings not quite round.
        Matrix = Matrix3x2.CreateScale(1, 1.01f) * Matrix;
        Arc(box, 360, 2, SKColors.White);
        Save();
        Clip(box, 2);
        Disc(new(4), 4, Color.White);
        StampBoth();
        Restore();
        StampBoth();
        Blend = Blend.Additive;
        StampBoth();
        Blend = Blend.Normal;
        Flush();
        icon.Destroy();

        void StampBoth()
        {
            foreach (var shown in (ReadOnlySpan<Texture>)[picture, icon])
                for (int halved = 0; halved < 2; halved++) Stamp(shown, new(4), new(4), Color.White, halved: halved);
        }
    }

    /// <summary>Brings the canvas up to date for a call and notes that down; none if nothing is to be drawn.</summary>
    /// <param name="box">What the call draws on; none if it changes what others draw.</param>
    SKCanvas? Ready(in Call call, SKRect? box = null)
    {
        Flush();
        notes?.Start(box is { } own ? ForSkia(Matrix).MapRect(own) : Notes.Everywhere);
        notes?.Add(call);
        notes?.Add(Matrix);
        canvas?.SetMatrix(ForSkia(Matrix));
        return canvas;
    }
}
