/*
 * Paints instrument pictures from SVG path data and registers them as content by name. The public
 * Register lists each picture as parts, from back to front, and the private one wraps them in a
 * function that draws them on a canvas when the content calls it. Later parts cover earlier ones,
 * so their order is part of the picture. Row writes repeated shapes, such as keys and valves, by
 * shifting one outline sideways.
 */
using SkiaSharp;

namespace Quillon;

/// <summary>Pictures of instruments, painted from flat shapes in a square of 512 units.</summary>
public static class Instruments
{
    /// <summary>
    /// LoadInstrumentUI puts this before the name in its looks, so those names must match the ones
    /// registered below.
    /// </summary>
    public const string Folder = "GameContent/QL_Instruments/";

    /// <summary>
    /// The outlines use absolute units of this square. Another size would crop them or leave a
    /// margin, not scale them.
    /// </summary>
    const int Size = 512;

    static readonly Color Cream = Color.Hex(0xFFF2DC), Ink = Color.Hex(0x2B1463);
    static readonly Color Rust = Color.Hex(0xA8401C), Amber = Color.Hex(0xE8772E), Honey = Color.Hex(0xFFB45C);
    static readonly Color Bronze = Color.Hex(0xC97A12), Gold = Color.Hex(0xFFC83D), Shine = Color.Hex(0xFFE592);

    public static void Register()
    {
        // The body is laid down three times: a dark outline, a lighter one about 10 units further
        // in, which leaves a rim, and a highlight on the left side. The strings come last to lie
        // over the bridge and the fingerboard.
        Register("Violin",
            new(Rust, "M256 196C300 186 342 206 344 246C345 272 322 282 312 294C300 306 300 322 314 334C334 350 366 362 366 410"
                + "C366 466 314 494 256 494C198 494 146 466 146 410C146 362 178 350 198 334C212 322 212 306 200 294"
                + "C190 282 167 272 168 246C170 206 212 186 256 196Z"),
            new(Amber, "M256 206C296 198 332 214 334 246C335 267 314 276 304 288C288 304 290 326 306 340C326 356 354 368 354 410"
                + "C354 458 308 482 256 482C204 482 158 458 158 410C158 368 186 356 206 340C222 326 224 304 208 288"
                + "C198 276 177 267 178 246C180 214 216 198 256 206Z"),
            new(Honey, "M256 206C216 198 180 214 178 246C177 267 198 276 208 288C224 304 222 326 206 340C186 356 158 368 158 410"
                + "C158 440 176 462 203 473C182 440 186 392 214 366C244 338 240 300 220 276C202 254 214 214 256 206Z"),
            new(Ink, "M212 328C198 346 220 362 206 386M300 328C314 346 292 362 306 386", 9),
            new(Ink, "M243 64L269 64L274 352L238 352ZM240 404L272 404L266 474L246 474Z"),
            new(Cream, "M226 378L286 378", 9),
            new(Rust, "M256 74L256 40", 26),
            new(Rust, "M222 50L290 50M222 74L290 74", 13),
            new(Amber, "M256 10A22 22 0 1 1 255.9 10Z"),
            new(Cream, "M248 56L247 404M254 56L253.5 404M260 56L259.5 404M266 56L266 404", 2.5f));
        // The keys repeat every 64 units. The pale row leaves out slot 3, where the gold key
        // stands: 35 + 3 * 64 = 227 to 93 + 3 * 64 = 285, reaching 6 units lower than the others.
        // The dark row leaves out slot 2, as an octave from C has no black key between E and F.
        // Dark keys come after the gold one because they overlap its edge.
        Register("Piano",
            new(Color.Hex(0x1A0C40), "M40 96H472A24 24 0 0 1 496 120V392A24 24 0 0 1 472 416H40A24 24 0 0 1 16 392V120A24 24 0 0 1 40 96Z"),
            new(Palette.Pink, "M32 112H480V140H32Z"),
            new(Cream, Row("M{0} 140H{1}V388A12 12 0 0 1 {2} 400H{3}A12 12 0 0 1 {0} 388Z", [35, 93, 81, 47], 64, 0, 1, 2, 4, 5, 6)),
            new(Gold, "M227 140H285V394A12 12 0 0 1 273 406H239A12 12 0 0 1 227 394Z"),
            new(Ink, Row("M{0} 140H{1}V290A8 8 0 0 1 {2} 298H{3}A8 8 0 0 1 {0} 290Z", [77, 115, 107, 85], 64, 0, 1, 3, 4, 5)),
            new(Palette.Plum, Row("M{0} 140H{1}V270H{0}Z", [83, 99], 64, 0, 1, 3, 4, 5)));
        // An arc that ends where it starts draws nothing in SVG, so each ellipse stops 0.1 units
        // short and Z closes it. It starts at its top: the right drum's begins at 388, 168 with
        // radii 102 and 42, so its centre is at 388, 210 and it meets the walls at 286 and 490.
        // The skins follow the bodies in order to cover their open upper edges.
        Register("Tabla",
            new(Rust, "M286 210C286 330 306 440 330 462C356 478 420 478 446 462C470 440 490 330 490 210Z"),
            new(Amber, "M300 210C300 326 318 428 338 450C356 462 386 464 388 464C360 420 352 320 352 210Z"),
            new(Cream, "M300 236L326 330L352 236L388 330L424 236L450 330L476 236", 7),
            new(Gold, "M296 326H480L474 352H302Z"),
            new(Cream, "M388 168A102 42 0 1 1 387.9 168Z"),
            new(Color.Hex(0xE9C9A0), "M388 180A82 30 0 1 1 387.9 180Z"),
            new(Ink, "M388 192A44 17 0 1 1 387.9 192Z"),
            new(Color.Hex(0x3F9BFF), "M22 250C14 380 70 470 150 470C230 470 286 380 278 250Z"),
            new(Color.Hex(0x7FD0FF), "M36 250C30 372 78 452 140 458C92 410 84 330 92 250Z"),
            new(Cream, "M30 274L66 350L104 278L150 356L196 278L234 350L270 274", 7),
            new(Cream, "M150 196A128 54 0 1 1 149.9 196Z"),
            new(Color.Hex(0xE9C9A0), "M150 210A104 40 0 1 1 149.9 210Z"),
            new(Ink, "M168 226A52 21 0 1 1 167.9 226Z"));
        // Drawn twice along the same line, 24 wide in bronze and then 16 wide in gold, which
        // leaves a bronze edge of 4 units on either side.
        const string Tube = "M60 236H300C420 236 430 330 340 330H190C120 330 120 236 190 236";
        // The valves stand 40 units apart, centred on 196, 236 and 276. The stem and cap of the
        // middle one sit 10 units lower, as if it were pressed. Round ends add half the width to a
        // line, so a cap from 187 to 205 with a width of 13 covers 180.5 to 211.5, about the width
        // of its valve.
        Register("Trumpet",
            new(Bronze, Tube, 24),
            new(Gold, Tube, 16),
            new(Bronze, "M286 222C380 222 430 200 472 132A10 10 0 0 1 492 138V336A10 10 0 0 1 472 340C430 272 380 250 286 250Z"),
            new(Gold, "M286 226C384 226 434 206 474 146V326C434 266 384 246 286 246Z"),
            new(Shine, "M286 226C384 226 434 206 474 146V200C430 232 380 234 286 234Z"
                + "M20 222A8 8 0 0 1 36 218L64 228V244L36 254A8 8 0 0 1 20 250Z"),
            new(Bronze, "M196 200V176M236 200V186M276 200V176", 8),
            new(Cream, "M187 172H205M227 182H245M267 172H285", 13),
            new(Bronze, Row("M{0} 200H{1}V360A8 8 0 0 1 {2} 368H{3}A8 8 0 0 1 {0} 360Z", [181, 211, 203, 189], 40, 0, 1, 2)),
            new(Gold, Row("M{0} 204H{1}V360H{0}Z", [185, 207], 40, 0, 1, 2)),
            new(Cream, Row("M{0} 204H{1}V360H{0}Z", [185, 193], 40, 0, 1, 2)));
        var wood = Color.Hex(0x7A2A12);
        // The ring and the hole share the centre 256, 362, with radii of 40 and 32. The neck comes
        // after them because it reaches into the hole, and the frets after the neck. Their gaps
        // shrink from 30 to 20 units in steps of 2 towards the body. The strings end at 436, on
        // the line of the bridge.
        Register("Guitar",
            new(wood, "M256 250C300 226 356 244 352 292C350 318 332 330 336 348C342 372 384 384 380 430C376 480 320 500 256 500"
                + "C192 500 136 480 132 430C128 384 170 372 176 348C180 330 162 318 160 292C156 244 212 226 256 250Z"),
            new(Color.Hex(0xFF9A4A), "M256 262C298 240 342 256 340 292C338 314 320 328 324 350C332 382 370 394 368 430"
                + "C364 470 312 488 256 488C200 488 148 470 144 430C142 394 180 382 188 350C192 328 174 314 172 292"
                + "C170 256 214 240 256 262Z"),
            new(Color.Hex(0xFFC27E), "M256 262C214 240 170 256 172 292C174 314 192 328 188 350C180 382 142 394 144 430"
                + "C146 452 162 466 186 475C170 430 190 400 214 380C236 360 220 320 208 300C200 284 220 262 256 262Z"),
            new(wood, "M256 322A40 40 0 1 1 255.9 322Z"),
            new(Ink, "M256 330A32 32 0 1 1 255.9 330Z"),
            new(wood, "M242 70H270L272 340H240ZM236 14H276L282 66L270 76H242L230 66Z"),
            new(Cream, "M241 110H271M241 140H271M241 168H271M241 194H271M240 218H272M240 240H272M240 260H272", 3),
            new(Cream, "M222 28H234M222 48H234M278 28H290M278 48H290", 9),
            new(wood, "M216 436H296", 14),
            new(Cream, "M247 60V436M253 60V436M259 60V436M265 60V436", 2.5f));
    }

    /// <summary>
    /// Only the parts are kept until the content asks for the picture; the paths and paints exist
    /// just while it is drawn.
    /// </summary>
    static void Register(string name, params Part[] parts) => Content.Register(Folder + name, () => Texture.Paint(Size, Size, canvas =>
    {
        foreach (var (color, outline, width) in parts)
        {
            // Path and paint hold native memory, so both are released after each part and not left
            // to the garbage collector.
            using var path = SKPath.ParseSvgPathData(outline);
            // Skia takes a stroke of width 0 for a hairline, so a part without a width has to be
            // switched to filling here.
            using var paint = new SKPaint
            {
                Color = color.ToSkia(),
                IsAntialias = true,
                IsStroke = width > 0,
                StrokeWidth = width,
                StrokeCap = SKStrokeCap.Round,
                StrokeJoin = SKStrokeJoin.Round,
            };
            canvas.DrawPath(path, paint);
        }
    }));

    /// <summary>The same outline several times beside each other; the numbers are the places that move along.</summary>
    static string Row(string outline, int[] places, int pitch, params int[] slots) => string.Concat(
        slots.Select(slot => string.Format(outline, [.. places.Select(place => (object)(place + slot * pitch))])));

    /// <summary>A filled outline, or a line if it has a width.</summary>
    readonly record struct Part(Color Color, string Outline, float Width = 0);
}
