using SkiaSharp;

namespace Quillon;

/// <summary>A kind of ball: how it is painted, and what flies off it.</summary>
/// <param name="Paint">Draws on a map of the ball: 360 wide once round it, 180 high from pole to pole.</param>
/// <param name="Glow">The colour that it throws on what is near.</param>
/// <param name="Trail">The ribbons behind it, from left to right.</param>
/// <param name="Spark">What flies off at a landing; painted when it is first asked for.</param>
/// <param name="Sparks">The colours of that.</param>
public sealed record BallDesign(Action<SKCanvas> Paint, Color Glow, Color[] Trail, Func<Texture> Spark, Color[] Sparks)
{
    const string Default = "Ball_Default";
    const int PortraitSize = 256, MapWidth = 512;

    /// <summary>By the names that products give.</summary>
    static readonly Dictionary<string, BallDesign> All = new()
    {
        [Default] = new(BallPaint.Dots, Color.Hex(0xFF9E3D), Hex(0xFFD98A), () => Prizes.Spark, Hex(0xFFE9A8, 0xFFB52E)),
        ["Ball_Ember"] = new(BallPaint.Lava, Color.Hex(0xFF5A1F), Hex(0xFF3D1F, 0xFFB52E, 0xFF3D1F),
            () => Prizes.Spark, Hex(0xFFD23D, 0xFF7A1F, 0xFF3D1F)),
        ["Ball_Mint"] = new(BallPaint.Candy, Color.Hex(0x2EE6C5), Hex(0xD9FFF6, 0x2EE6C5, 0xD9FFF6),
            () => Prizes.Twinkle, Hex(0xFFFFFF, 0x6FF5DC)),
        ["Ball_Sky"] = new(BallPaint.Clouds, Color.Hex(0x5AB8FF),
            Hex(0xFF4058, 0xFFB52E, 0x3FE06A, 0x3F9BFF, 0xA44CFF), () => Texture.Glow, Hex(0xFFFFFF, 0xC4E6FF)),
        ["Ball_Rose"] = new(BallPaint.Hearts, Color.Hex(0xFF6FA5), Hex(0xFF6FA5),
            () => BallSparks.Heart, Hex(0xFF4F8B, 0xFFA8C9, 0xFFFFFF))
        { StandsUpright = true },
        ["Ball_Beach"] = new(BallPaint.Segments, Color.Hex(0xFFE14D), Hex(0xFF5468, 0xFFE14D, 0x4AA8FF),
            () => BallSparks.Scrap, Hex(0xFF5468, 0xFFE14D, 0x4AA8FF, 0x2EE6C5, 0xFFFFFF)),
        ["Ball_Melon"] = new(BallPaint.Melon, Color.Hex(0x5FD35A), Hex(0x7BE36A, 0xFF5F6E, 0x7BE36A),
            () => BallSparks.Drop, Hex(0xFF5F6E, 0xFF8A94, 0x8DF07A)),
        ["Ball_Leopard"] = new(BallPaint.Fur, Color.Hex(0xFFC061), Hex(0xFFD08A),
            () => BallSparks.Paw, Hex(0xFFE0B0, 0xFFB347))
        { StandsUpright = true },
        ["Ball_Vinyl"] = new(BallPaint.Record, Color.Hex(0xFF7A59), Hex(0xFF7A59, 0x8A5CFF),
            () => BallSparks.Note, Hex(0xFF9A7F, 0xFFE14D, 0xB79CFF))
        { StandsUpright = true },
        ["Ball_Frost"] = new(BallPaint.Ice, Color.Hex(0x9BE4FF), Hex(0xE6FAFF, 0x7FD6FF),
            () => BallSparks.Flake, Hex(0xFFFFFF, 0xB5ECFF)),
        ["Ball_Neon"] = new(BallPaint.Grid, Color.Hex(0xE23DFF), Hex(0x21E6FF, 0xFF3DC8),
            () => Prizes.Twinkle, Hex(0x21E6FF, 0xFF3DC8)),
        ["Ball_Disco"] = new(BallPaint.Mirrors, Color.Hex(0xC9B8F2), Hex(0xFF4F8B, 0x5AB8FF, 0x2EE6C5),
            () => Prizes.Twinkle, Hex(0xFF4F8B, 0x5AB8FF, 0x2EE6C5, 0xFFE14D)),
        ["Ball_Saturn"] = new(BallPaint.Planet, Color.Hex(0xFFC98A), Hex(0xFFDDB0, 0xB98CFF),
            () => Prizes.Star.Texture, Hex(0xFFFFFF))
        { Ring = Color.Hex(0xFFE3BD) },
        ["Ball_Galaxy"] = new(BallPaint.Nebula, Color.Hex(0x9A5CFF), Hex(0xFF5CC8, 0x8A4DFF, 0x3FA8FF),
            () => Prizes.Twinkle, Hex(0xFFFFFF, 0xFF9CE0, 0x8FC8FF)),
        ["Ball_Gold"] = new(BallPaint.Stars, Color.Hex(0xFFD23D), Hex(0xFFB52E, 0xFFF2B8, 0xFFB52E),
            () => Prizes.Star.Texture, Hex(0xFFFFFF, 0xFFE9A0)),
    };

    Texture? map;
    bool isBeingPainted;

    public static IEnumerable<string> Names => All.Keys;

    /// <summary>The colour of the ring around it, if it is a planet with one.</summary>
    public Color? Ring { get; init; }

    /// <summary>Its sparks do not tumble: a heart on its head is none.</summary>
    public bool StandsUpright { get; init; }

    /// <summary>
    /// The painted map, sharp enough for a run and for a list. It comes a few frames after it is first asked for: a list of all
    /// balls would wait for it noticeably.
    /// </summary>
    public Texture? Map
    {
        get
        {
            if (map == null && !isBeingPainted)
            {
                isBeingPainted = true;
                Background.Run(() => PaintMap(MapWidth), painted => (map, isBeingPainted) = (painted.Result, false));
            }
            return map.OrNull();
        }
    }

    /// <summary>The ball as a picture, for whoever shows no more than pictures.</summary>
    public Texture Portrait => field = field.OrNull() ?? Texture.Paint(PortraitSize, PortraitSize, canvas =>
    {
        var painter = new Painter();
        painter.Begin(canvas);
        var turned = Matrix4x4.CreateFromQuaternion(BallView.Turned(200));
        map = map.OrNull() ?? PaintMap(MapWidth);
        BallPrefabs.Draw(painter, this, map, turned, new(PortraitSize / 2), new(0.42f * PortraitSize));
        painter.Flush();

        // Its glow reaches further than the picture, whose corners would show.
        using var fade = SKShader.CreateRadialGradient(new(PortraitSize / 2, PortraitSize / 2), PortraitSize / 2,
            [SKColors.White, SKColors.Transparent], [0.86f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fade, BlendMode = SKBlendMode.DstIn };
        canvas.DrawPaint(paint);
    });

    /// <summary>A design by its name; one that is not known looks like the default.</summary>
    public static BallDesign Of(string? name) => All.GetValueOrDefault(name ?? "", All[Default]);

    public Texture PaintMap(int width) => Texture.Paint(width, width / 2, canvas =>
    {
        canvas.Scale(width / 360f);
        Paint(canvas);
    });

    /// <summary>Has particles look like what flies off this ball.</summary>
    public void Dress(Particles particles)
    {
        (particles.Texture, particles.Palette, particles.Spin) = (Spark(), Sparks, StandsUpright ? 0 : 3);
        // Light adds up, small things cover each other.
        Texture?[] lights = [Prizes.Spark, Prizes.Twinkle, Texture.Glow];
        particles.Blend = lights.Contains(particles.Texture) ? Blend.Additive : Blend.Normal;
    }

    static Color[] Hex(params uint[] colors) => Array.ConvertAll(colors, color => Color.Hex(color));
}
