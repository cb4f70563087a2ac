/*
 * Paints one song cover motif per method on a canvas scaled to 100 units a side. Draw lays the
 * gradient ground, then runs a single motif, which builds its picture from Disc, Box, Shape,
 * Petal, Sparkle and Water. Later shapes cover earlier ones, so the order of statements is the
 * depth of the picture, and translucent colours let what lies beneath show through. Coordinates
 * may run past 0 or 100, where the canvas cuts them off.
 */
using SkiaSharp;

namespace Quillon.SongTool;

public sealed partial class Cover
{
    void Bars()
    {
        Disc(50, 46, 33, Faint(Cream, 0.14));
        // The heights spell the tune's first notes.
        int[] steps = [2, 2, 3, 4, 4, 3, 2, 1, 0];
        // A step is 11 units high: step 4 puts the top at 66 - 44 = 22, step 0 at 66. The height
        // of 100 carries each bar past the foot, so its lower round corners stay out of sight.
        foreach (var (index, step) in steps.Index())
            Box(2 + 11 * index, 66 - 11 * step, 8, 100, 4, Faint(index % 2 == 0 ? Cream : Gold, 0.88));
    }

    void Rings()
    {
        // The discs have radii 68, 56, 44 and 32 and overlap, so the shade deepens towards the
        // middle, where all four lie.
        for (var ring = 4; ring > 0; ring--) Disc(50, 44, 20 + 12 * ring, Faint(dark, 0.2));
        // Three voices, each following the one before.
        foreach (var (x, y, color) in (ReadOnlySpan<(int, int, SKColor)>)[(39, 51, Pink), (61, 51, Gold), (50, 32, Cream)])
            Shape($"M{x - 17} {y} a17 17 0 1 0 34 0 a17 17 0 1 0 -34 0", Faint(color, 0.92), 5.5f);
    }

    void Keys()
    {
        Disc(50, 29, 25, Faint(Cream, 0.14));
        Shape("M54 13 A16.5 16.5 0 1 0 66 35 A13 13 0 0 1 54 13", Gold);
        Sparkle(66, 20, 4);
        Sparkle(30, 46, 3);
        // This tilt is not undone, so it holds for whatever is drawn after it. The moon and
        // sparkles come first to stay upright.
        canvas.RotateDegrees(-9, 50, 70);
        // Nine keys run from -12 to 112.8, past both sides, so that the tilted row still fills the
        // width.
        for (var key = 0; key < 9; key++) Box(-12 + 14 * key, 57, 12.8f, 60, 3, Faint(Cream, 0.94));
        // Each short key is centred on the gap to the left of the long key with its number: for
        // key 1 both centres are at 1.4. Leaving out 3 and 7 gives the groups of two and three of
        // a keyboard.
        foreach (var key in (int[])[1, 2, 4, 5, 6, 8]) Box(-16.6f + 14 * key, 55, 8, 27, 2.5f, key == 4 ? Pink : dark);
    }

    void Mountains()
    {
        Disc(50, 30, 24, Faint(Cream, 0.18));
        Shape("M-10 85 L17 48 L45 85 L82 44 L115 85 V100 H-10 Z", Faint(dark, 0.7));
        Shape("M4 100 L50 36 L96 100 Z", new SKColor(0x24, 0x14, 0x70));
        // The cap shares the peak at 50 36 and the slopes of the mountain before it; move one and
        // the other must follow.
        Shape("M50 36 L63 54 L56 51 L50 58 L44 51 L37 54 Z", Cream);
        Shape("M39 32 L36 15 L44 22 L50 11 L56 22 L64 15 L61 32 Z", Gold);
        Shape("M42 100 V84 a8 8 0 0 1 16 0 V100 Z", Gold);
    }

    void Fan()
    {
        for (var ring = 3; ring > 0; ring--) Disc(50, 70, 42 + 11 * ring, Faint(dark, 0.24));
        // Nine blades, 19 degrees apart, span -76 to 76 degrees. Save and Restore keep the turns
        // from adding up.
        for (var blade = -4; blade <= 4; blade++)
        {
            canvas.Save();
            canvas.RotateDegrees(19 * blade, 50, 70);
            // The middle blade's sides reach up to 30, the outermost only to 38. The arc's radius
            // must be at least half its 12 units of width.
            Shape($"M50 70 L44 {30 + 2 * Math.Abs(blade)} a6.1 6.1 0 1 1 12 0 Z",
                blade % 2 == 0 ? Cream : new SKColor(0x6E, 0x18, 0x48));
            canvas.Restore();
        }
        Disc(50, 70, 12, Gold);
        Disc(50, 70, 5, dark);
    }

    void Pixels()
    {
        // Sixteen cells of 6.25 fill the 100 units, so the picture needs 16 rows of 16 characters.
        const float Cell = 6.25f;
        string[] picture =
        [
            "................", "..o..........o..", "......######....", "......######....",
            "......#....#..o.", ".o....#....#....", "......#....#....", "....###..###....",
            "...####.####....", "....##...##.....", "................", "=.............==",
            "==..=......=..==", "==.===..=.===.==", "======.=========", "================",
        ];
        foreach (var (y, row) in picture.Index())
        {
            foreach (var (x, cell) in row.Index().Where(cell => cell.Item != '.'))
                Box(x * Cell + 0.3f, y * Cell + 0.3f, Cell - 0.6f, Cell - 0.6f, 0.8f,
                    cell switch { '#' => Cream, 'o' => Gold, _ => Faint(Mint, 0.8) });
        }
    }

    void Flower()
    {
        Disc(50, 42, 40, Faint(Cream, 0.14));
        Water(86, 10, 8, Faint(Night, 0.25));
        // Turned by half of the 45 degrees between petals and drawn first, the pink ones show
        // between the cream ones.
        for (var petal = 0; petal < 8; petal++) Petal(50, 42, 45 * petal + 22.5f, 30, 11, Pink);
        for (var petal = 0; petal < 8; petal++) Petal(50, 42, 45 * petal, 35, 10, Cream);
        Disc(50, 42, 13, dark);
        Shape("M53 32 L43 44 H49 L47 52 L57 40 H51 Z", Gold);
    }

    void MirrorBall()
    {
        foreach (var x in (int[])[-50, 5, 60, 115]) Shape($"M50 42 L{x} 100 h35 Z", Faint(Cream, 0.13));
        Shape("M50 0 V16", Cream, 1.5f);
        Disc(50, 42, 28, dark);
        const int Facets = 8;
        static string Corner(double across, double down)
        {
            var (turn, tilt) = (Math.PI * (across / Facets - 0.5), Math.PI * (down / Facets - 0.5));
            return $"{50 + 27.5 * Math.Sin(turn) * Math.Cos(tilt):F2} {42 + 27.5 * Math.Sin(tilt):F2}";
        }
        SKColor[] glints = [Cream, Faint(Cream, 0.6), light, Cream, Gold, Faint(Cream, 0.8), Faint(light, 0.7)];
        for (var facet = 0; facet < Facets * Facets; facet++)
        {
            // Column and row, inset by 0.05: facet 10 starts at 2.05, 1.05. With sides of 0.9, a
            // tenth of a cell stays dark between neighbours.
            var (x, y) = (facet % Facets + 0.05, facet / Facets + 0.05);
            Shape($"M{Corner(x, y)} L{Corner(x + 0.9, y)} L{Corner(x + 0.9, y + 0.9)} L{Corner(x, y + 0.9)} Z",
                glints[(facet * 3 + facet / Facets * 2) % glints.Length]);
        }
        Sparkle(80, 20, 7);
        Sparkle(18, 62, 5);
    }

    void Sprig()
    {
        Disc(50, 40, 30, Faint(dark, 0.45));
        Water(76, 40, 10, Faint(dark, 0.6));
        Water(88, 15, 10, Faint(Night, 0.3));
        Shape("M50 100 V30", Cream, 1.8f);
        for (var pair = 0; pair < 4; pair++)
        {
            // Going up, the pairs get steeper and smaller: 60 degrees and length 30 at the foot,
            // 45 and 21 at the top. The colours swap sides from pair to pair.
            foreach (var side in (int[])[-1, 1])
                Petal(50, 76 - 13 * pair, side * (60 - 5 * pair), 30 - 3 * pair, 8.5f - pair * 0.6f,
                    (pair % 2 == 0) == (side < 0) ? Cream : Gold);
        }
        Petal(50, 32, 0, 22, 7, Cream);
    }

    void Waves()
    {
        Disc(62, 29, 23, Faint(Cream, 0.18));
        Disc(62, 29, 15, Cream);
        SKColor[] bands = [dark, Mint, new(0x2F, 0x6B, 0xE0), Cream, dark, new(0x1B, 0x2F, 0x96)];
        // Each band fills everything below its line, so they must go from top to bottom; the next
        // one leaves about 9 units of it visible.
        foreach (var (index, color) in bands.Index()) Water(46 + 9 * index, 5 + 7 * index, 9, color);
    }

    void Lotus()
    {
        Disc(50, 44, 37, Faint(Gold, 0.3));
        Disc(50, 44, 28, Faint(Gold, 0.55));
        (int, SKColor)[] petals = [(80, dark), (54, Pink), (27, new(0xFF, 0xC2, 0xD1)), (0, Cream)];
        // The outermost pair comes first, so that inner petals overlap it. At 0 degrees both calls
        // draw the same upright petal.
        foreach (var (degrees, color) in petals)
        {
            Petal(50, 66, -degrees, 44 - degrees / 12f, 14, color);
            Petal(50, 66, degrees, 44 - degrees / 12f, 14, color);
        }
        for (var ripple = 0; ripple < 3; ripple++)
            Shape($"M{26 + 8 * ripple} {76 + 7 * ripple} H{74 - 8 * ripple}", Faint(Cream, 0.55), 2.6f);
    }

    void Lamp()
    {
        for (var glow = 3; glow > 0; glow--) Disc(50, 36, 7 + 10 * glow, Faint(Gold, 0.16));
        Water(66, 12, 5, Faint(dark, 0.85));
        Water(82, 35, 5, Faint(Night, 0.35));
        // All measures of a lamp scale with its size. The bowl and rim come after the flames and
        // cover their feet.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(50, 52, 1), (17, 73, 0.36f), (82, 75, 0.42f)])
        {
            Petal(x, y - size, 0, 36 * size, 14 * size, Gold);
            Petal(x, y - size, 0, 21 * size, 8 * size, Cream);
            Shape($"M{x - 25 * size} {y} a{25 * size} {19 * size} 0 0 0 {50 * size} 0 Z", Pink);
            Shape($"M{x - 25 * size} {y} h{50 * size}", Cream, 3 * size);
        }
    }
}
