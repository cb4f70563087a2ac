/*
 * Checks how pictures are stored, cut, scaled, drawn and read from files. Some tests work on a
 * Texture's pixels directly, while those about drawing put a RawImage on a Canvas, step frames and
 * read the captured screen back. Files from outside, damaged files and moving pictures are covered
 * too, including what comes back when nothing can be read.
 */
using SkiaSharp;

namespace Kite.Tests;

public class TextureTests
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    // One pixel, red for 0.1 s and then blue for 0.2 s.
    const string Gif = "47494638396101000100800000FF00000000FF21F904000A0000002C0000000001000100000202440100"
        + "21F90400140000002C00000000010001000002024C01003B";

    [Fact]
    public void Pixels_count_from_the_bottom_through_parts_and_files()
    {
        // Row by row from the bottom: red and green lie below, blue and clear above.
        Color[] pixels = [Red, Green, Blue, Color.Clear];
        var picture = Texture.FromPixels(2, 2, pixels);
        Assert.Equal(pixels, Texture.FromBytes(picture.ToPng())!.GetPixels());
        Assert.Equal([Green], picture.Part(1, 0, 1, 1).GetPixels());
        // Index 56 is 7 * 8 + 0, the left end of the top row, where blue was.
        Assert.Equal(Blue, picture.Scaled(8, 8).GetPixels()[56]);
        // The rect takes the bottom row, but Source counts from the top, so its Top is 1 in a
        // picture two pixels high.
        Assert.Equal(1, new Sprite(picture, new Rect(0, 0, 2, 1)).Source.Top);

        picture.Destroy();
        // The variable still holds the object, so this passes through the == of the type.
        // Assert.Null would look at the reference and fail.
        Assert.True(picture == null);
    }

    [Fact]
    public void A_picture_that_is_shown_small_is_smooth_and_all_there() => Isolated.Run(() =>
    {
        // Lines of two colours, of which a corner has another one.
        Color[] pixels = [.. Enumerable.Range(0, 256 * 256).Select(i => i % 256 < 128 && i < 128 * 256 ? Green : i % 2 == 0 ? Red : Blue)];
        var node = new Node("Canvas").Add(new Canvas()).Node.AddChild("Small").Place(Anchor.BottomLeft, 0, 0, 40, 40);
        node.Add(new RawImage { Texture = Texture.FromPixels(256, 256, pixels), Radius = 4 });
        Headless.Step();
        var shown = Headless.Capture().GetPixels();
        Color At(int x, int y) => shown[y * Screen.Width + x];

        // One shown pixel covers 256 / 40 = 6.4 picture pixels. The green quarter ends at 20, and
        // the three other points lie on the stripes, where a single sample would be pure red or
        // blue instead of a mix.
        Assert.Equal((0, 1, 0), (At(10, 10).R, At(10, 10).G, At(10, 10).B));
        foreach (var mixed in (Color[])[At(10, 30), At(30, 10), At(31, 30)])
            Assert.True(mixed.R is > 0.4f and < 0.6f && mixed.B is > 0.4f and < 0.6f && mixed.G == 0, mixed.ToHtml());
    });

    /// <summary>Only the small size stays in memory, and is stretched until the picture has been read again.</summary>
    [Fact]
    public void A_picture_from_outside_that_was_shown_small_can_be_shown_large() => Isolated.Run(() =>
    {
        // Lines of two colours, which a small picture mixes.
        Color[] pixels = [.. Enumerable.Range(0, 256 * 256).Select(i => i % 16 < 8 ? Red : Blue)];
        // At 16 pixels wide, each shown pixel covers 16 columns, one full run of 8 red and 8 blue.
        var texture = Texture.FromOutside(Texture.FromPixels(256, 256, pixels).ToPng(), "lines", 256)!;
        var node = new Node("Canvas").Add(new Canvas()).Node.AddChild("Picture").Place(Anchor.BottomLeft, 0, 0, 16, 16);
        node.Add(new RawImage { Texture = texture });
        Color Shown(int frames)
        {
            Headless.Step(frames);
            return Headless.Capture().GetPixels()[Screen.Width * 8 + 9];
        }

        Assert.True(Shown(1) is { R: > 0.4f and < 0.6f, B: > 0.4f and < 0.6f });
        node.Place(Anchor.BottomLeft, 0, 0, 120, 120);
        Assert.True(Shown(1) is { R: > 0.4f and < 0.6f, B: > 0.4f and < 0.6f });
        // At 120 wide, column 9 shows picture column 9.5 * 256 / 120, about 20, and 20 % 16 = 4 is
        // red. One frame after growing it is still the mix.
        Assert.Equal(Red, Shown(20));
        Assert.Equal(pixels, texture.GetPixels());
    });

    [Fact]
    public void Of_a_huge_picture_from_outside_only_what_shows_is_read()
    {
        byte[] photo = Of(6000, 4000, SKEncodedImageFormat.Jpeg), drawing = Of(6000, 4000, SKEncodedImageFormat.Png);
        // 6000 by 4000 shrinks twentyfold. The width stays above 200 here and in the small picture
        // below, so the limit does not hold for the longer side.
        Assert.True(Texture.FromOutside(photo, "photo", 200) is { Width: 300, Height: 200 });

        // This kind cannot be read smaller, and would fill the memory.
        Assert.Null(Texture.FromOutside(drawing, "drawing", 200));
        Assert.True(Texture.FromOutside(Of(300, 100, SKEncodedImageFormat.Png), "small", 200) is { Width: 300, Height: 100 });

        static byte[] Of(int width, int height, SKEncodedImageFormat kind)
        {
            using var bitmap = new SKBitmap(width, height);
            using var file = bitmap.Encode(kind, 50);
            return file.ToArray();
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(300)]
    public void A_damaged_picture_is_missing_with_one_line_that_names_it(int length)
    {
        string log = Isolated.Run(() =>
        {
            using var folder = new TempFolder();
            Content.Folder = Directory.CreateDirectory(folder.Path).FullName;
            // Length 0 is an empty file, and 20 bytes end inside the header chunk of a PNG. The
            // slice throws if the whole picture has fewer than 300 bytes.
            File.WriteAllBytes(Path.Combine(folder.Path, "art.png"), Texture.Glow.ToPng()[..length]);
            Assert.Null(Content.Load<Texture>("art"));
        });
        Assert.Single(log.Split('\n'), line => line.Contains("art.png"));
    }

    [Fact]
    public void A_moving_picture_keeps_its_frames_times_and_starts_over() => Isolated.Run(() =>
    {
        var player = new Node().Add<MovingPicture>();
        Assert.True(player.Play(Convert.FromHexString(Gif)));
        var shown = player.Texture!;
        // The steps add up to 3, 8, 16 and 20 frames. At 60 a second that is 0.05, 0.13, 0.27 and
        // 0.33 s, and the last is past the 0.3 s of one round, so red is back. The texture fetched
        // before the loop is the one that changes.
        foreach (var (frames, color) in new[] { (3, Red), (5, Blue), (8, Blue), (4, Red) })
        {
            Headless.Step(frames);
            Assert.Equal([color], shown.GetPixels());
        }
        Assert.False(player.Play([1, 2, 3]));
    });
}
