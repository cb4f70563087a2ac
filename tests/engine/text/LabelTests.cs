/*
 * Checks labels by the pixels they leave in a headless capture, and by link lookup and allocation
 * counts. NewLabel puts a label into a fresh canvas, and Extent steps a frame and finds the box of
 * one exact colour, so each test gives the parts it wants to measure colours of their own.
 * Positions count from the bottom left, in the same units as the label's placement.
 */
using static Kite.Tests.Interface.Stage;

namespace Kite.Tests.Text;

public class LabelTests
{
    static Label NewLabel(string text, float size = 100) =>
        NewCanvas().AddChild("Label").Place(Anchor.BottomLeft, 0, 0, 1000, 200).Add(new Label { Text = text, FontSize = size });

    /// <summary>The box round all pixels of a colour.</summary>
    static Rect Extent(Color color)
    {
        Headless.Step();
        // Pixels come row by row, so the remainder gives x and the quotient y. Just exact matches
        // count, which leaves out blended edges; a colour that is absent fails the test here.
        var places = Headless.Capture().GetPixels().Index().Where(pixel => pixel.Item == color)
            .Select(pixel => new Vector2(pixel.Index % Screen.Width, pixel.Index / Screen.Width)).ToList();
        Assert.NotEmpty(places);
        return Rect.Between(places.Aggregate(Vector2.Min), places.Aggregate(Vector2.Max));
    }

    [Fact]
    public void Colours_sprites_and_links_lie_where_they_are_drawn() => Isolated.Run(() =>
    {
        var label = NewLabel(
            "<color=red>HH</color> <sprite index=0> <link=\"https://a.example/?b=c\"><color=blue>HH</color></link>");
        label.Format = label.Format with { Sprites = [new(Icon.Named("circle"), Green)] };

        var (red, green, blue) = (Extent(Red), Extent(Green), Extent(Blue));
        Assert.True(red.Right < green.Left && green.Right < blue.Left);
        // The label spans 0 to 1000 by 0 to 200, so centred content lies around (500, 100).
        Assert.Equal(500, (red.Left + blue.Right) / 2, 4f);
        Assert.All([red, green, blue], box => Assert.Equal(100, box.Center.Y, 3f));
        Assert.Equal("https://a.example/?b=c", label.LinkAt(blue.Center));
        Assert.Null(label.LinkAt(red.Center));

        label.Node.Add(new Shadow { Color = new Color(1, 1, 0), Offset = new Vector2(0, -30) });
        // The shadow falls 30 below what casts it. Its lowest yellow pixel is compared with the
        // sprite's bottom, so the sprite must cast one too.
        Assert.Equal(green.Bottom - 30, Extent(new Color(1, 1, 0)).Bottom, 2f);
    });

    [Fact]
    public void An_old_price_stays_struck_out_in_the_smallest_window() => Isolated.Run(() =>
    {
        var label = NewLabel("<s>. . . .</s>", size: 26);
        label.Color = Red;
        // At a scale of 0.3 each unit shifts the line by 0.3 pixel, so the four heights try
        // offsets of 0, 0.3, 0.6 and 0.9. Pure red must remain at each, not just a blend spread
        // over two rows.
        for (int y = 0; y < 4; y++)
        {
            label.Node.Place(Anchor.BottomLeft, 0, y, 1000, 200);
            Headless.Step();
            Assert.True(Renderer.Capture(0.3f).GetPixels().Count(pixel => pixel == Red) > 5);
        }
    });

    [Fact]
    public void A_counting_score_allocates_nothing() => Isolated.Run(() =>
    {
        var label = NewLabel("");
        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(100, 100));
        var painter = new Painter();
        painter.Begin(surface.Canvas);
        long Count(long from)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (long score = from; score < from + 500; score++)
            {
                label.SetNumber(score, "N0");
                label.Render(painter, label.Rect.Size, 1, 1);
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        // A first pass lets one-time work such as compiling and filling caches happen outside the
        // measurement. Both ranges have five digits, so the measured texts are no longer than the
        // ones before.
        Count(10_000);
        Assert.Equal(0, Count(73_000));
        Assert.Equal("73,499", label.Text);
    });

    [Fact]
    public void A_label_in_the_world_shrinks_with_distance_and_keeps_to_its_width() => Isolated.Run(() =>
    {
        new Node("Camera").Add<Camera>();
        var label = new Node("Title") { Position = new Vector3(0, 0, 10) }.Add(new WorldLabel { Text = "HHHH", Color = Red });
        var near = Extent(Red);
        Assert.True(Vector2.Distance(Screen.Size / 2, near.Center) < 5);
        // Twice the distance halves the width on screen.
        label.Node.Position = new Vector3(0, 0, 20);
        Assert.Equal(near.Width / 2, Extent(Red).Width, 5f);

        // Both texts are wider than the limit, so six letters must end up as wide as four.
        label.MaxWidth = 2;
        float four = Extent(Red).Width;
        label.Text = "HHHHHH";
        Assert.Equal(four, Extent(Red).Width, 8f);
    });
}
