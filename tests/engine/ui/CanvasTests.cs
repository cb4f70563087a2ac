/*
 * Checks what canvases show and which elements the pointer meets, by building small scenes and
 * probing single pixels. Scenes come from the helpers of Stage, Photo gives a lookup from x and y
 * to a colour, and Near compares colours with some tolerance. Positions count from the bottom left
 * of a 1080 by 1920 picture. Many tests ask Pointers.Under about the same spots as the photo,
 * because sight and touch have to agree.
 */
using SkiaSharp;
using static Kite.Tests.Interface.Stage;

namespace Kite.Tests.Interface;

public class CanvasTests
{
    [Fact]
    public void An_explicit_order_counts_among_all_canvases_for_the_eye_and_the_pointer() => Isolated.Run(() =>
    {
        var back = NewCanvas();
        var masked = back.Box("Masked", 0, 0, 100, 100);
        masked.Add<Mask>();
        var raised = masked.Box("Raised", 0, 0, 300, 300, Red).Add(new Canvas { OverridesOrder = true, Order = 100 });
        NewCanvas(order: 5).Box("Tint", 0, 0, 1080, 1920, Blue);

        // Lies outside the 100 by 100 mask and under the canvas of order 5, so red here shows that
        // Raised escapes both.
        Near(Red, Photo()(200, 200));
        // Hits are listed from front to back.
        Assert.Equal(["Raised", "Tint", "Masked"], Pointers.Under(new(50, 50)).Select(hit => hit.Node.Name));

        raised.TakesPointer = false;
        Assert.Equal("Tint", Pointers.Under(new(50, 50))[0].Node.Name);
        // Back in its parent's order, Raised falls behind Tint.
        raised.OverridesOrder = false;
        Near(Blue, Photo()(50, 50));
    });

    [Fact]
    public void Masks_cut_and_groups_fade_what_lies_below_them() => Isolated.Run(() =>
    {
        var window = NewCanvas().AddChild("Window").Place(Anchor.BottomLeft, 100, 100, 200, 200);
        window.Add(new Mask { Radius = 80 });
        var group = window.Add(new CanvasGroup { Alpha = 0.5f });
        window.Box("Wide", -100, -100, 600, 600, Green);

        var photo = Photo();
        Near(new Color(0, 0.5f, 0), photo(200, 200));
        // In the corner cut off by the radius: the arc's centre is (180, 180), about 106 away and
        // thus beyond 80.
        Near(Color.Black, photo(105, 105));
        // Wide reaches x = 600, but the window ends at 300, for the pointer as well as for the
        // eye.
        Near(Color.Black, photo(350, 200));
        Assert.Single(Pointers.Under(new(200, 200)));
        Assert.Empty(Pointers.Under(new(350, 200)));
        group.BlocksPointer = false;
        Assert.Empty(Pointers.Under(new(200, 200)));
    });

    /// <summary>Grounds and lists go on to the window's sides, and what is seen there can be pressed.</summary>
    [Fact]
    public void A_wide_window_shows_what_lies_beside_the_picture() => Isolated.Run(() =>
    {
        const int Width = 800, Height = 320, Beside = -300;
        var root = NewCanvas();
        root.Box("Ground", 0, 0, 1080, 1920, Blue).Get<Image>()!.FillsWindow = true;
        // Adds a masked strip whose red content starts 500 to the left of it. Both strips have
        // FillsWindow set, but just the one as wide as the canvas opens to the window's sides; the
        // Popup, 1000 wide, still clips at its own edge.
        Node Window(string name, float y, float width)
        {
            var window = root.AddChild(name).Place(Anchor.BottomLeft, 0, y, width, 200);
            window.Add(new Mask { FillsWindow = true });
            return window.Box($"{name}'s", -500, -100, 600, 200, Red);
        }
        Window("List", 400, 1080);
        Window("Popup", 1000, 1000);

        using var surface = SKSurface.Create(Texture.Format(Width, Height));
        // The picture is scaled by 320 / 1920, a sixth, and so takes the middle 180 of 800 pixels,
        // from about 310. Canvas x = -300 then lands near pixel 260.
        var fit = Fit.Into(new(Width, Height));
        Headless.Resize(Width, Height);
        // The pointer's answers depend on the new window size, so it is set and stepped before
        // anything is asked.
        Headless.Step();
        Renderer.Draw(surface.Canvas, fit.Area, SKRectI.Create(Width, Height));
        using var seen = new SKBitmap(Texture.Format(Width, Height));
        surface.ReadPixels(seen.Info, seen.GetPixels(), seen.RowBytes, 0, 0);
        (float X, float Y, string Front, SKColor Color)[] expected =
        [
            (Beside, 450, "List's", SKColors.Red), (Beside, 350, "Ground", SKColors.Blue), (Beside, 1050, "Ground", SKColors.Blue),
            (50, 1050, "Popup's", SKColors.Red), (-1800, 900, "Ground", SKColors.Blue), (2800, 900, "Ground", SKColors.Blue),
        ];
        foreach (var (x, y, front, color) in expected)
        {
            Assert.Equal(front, Pointers.Under(new(x, y))[0].Node.Name);
            // Bitmap rows run downwards while canvas y runs upwards, hence the subtraction from
            // the height.
            Assert.Equal(color, seen.GetPixel((int)(fit.Area.Left + x * Height / 1920), (int)(Height - y * Height / 1920)));
        }
    });

    [Theory]
    [InlineData(100, 1080)]
    [InlineData(10, 540)]
    public void An_elements_world_position_is_where_its_camera_sees_it(
        float worldHeight, float referenceWidth) => Isolated.Run(() =>
    {
        var camera = new Node("Camera") { Position = new(3, 4, -20), Angles = new(15, 0, 0) }.Add<Camera>();
        var canvas = NewCanvas().Get<Canvas>()!;
        (canvas.Camera, canvas.WorldHeight, canvas.ReferenceSize) = (camera, worldHeight, new(referenceWidth, 1920));
        var low = canvas.Node.Box("Low", 100, 0, 50, 50, Red);
        var high = canvas.Node.AddChild("High").Place(Anchor.TopLeft, 100, 0, 50, 50);

        // A reference width of 540 doubles the units on screen, so the box at 100 starts at pixel
        // 200; with 1080 it stays at 100.
        int x = (int)(100 * 1080 / referenceWidth);
        Near(Red, Photo()(x + 5, 5));
        // Low sits on the bottom edge and High on the top one, so their distance is the canvas's
        // full height in the world.
        Assert.Equal(worldHeight, Vector3.Distance(low.Position, high.Position), 0.01f);
        Assert.True(Vector2.Distance(new(x, 0), camera.WorldToScreen(low.Position).XY()) < 0.1f);
    });

    [Fact]
    public void A_piece_cut_from_a_gradient_cannot_be_told_from_it() => Isolated.Run(() =>
    {
        var fill = ShapeFill.Radial(new(0.5f, 1), new(0.8f), [Red, Green, Blue]);
        var whole = NewCanvas().Box("Whole", 0, 0, 1000, 1000);
        whole.Get<Image>()!.Fill = fill;
        Vector2[] places = [new(210, 610), new(350, 640), new(590, 690)];
        var before = Photo();
        // The cut is the piece's box as fractions of the whole: 200, 600, 400 and 100 over 1000.
        // The two must change together, and the probed places must stay inside the piece.
        whole.Box("Piece", 200, 600, 400, 100).Get<Image>()!.Fill = fill.Cut(new(0.2f, 0.6f, 0.4f, 0.1f));
        var after = Photo();
        Assert.All(places, place => Near(before((int)place.X, (int)place.Y), after((int)place.X, (int)place.Y)));
    });

    [Fact]
    public void Images_are_sliced_filled_and_shaded() => Isolated.Run(() =>
    {
        var root = NewCanvas();
        // The first four of each row's twelve pixels are red, the rest green.
        var framed = Texture.FromPixels(12, 12, [.. Enumerable.Range(0, 144).Select(i => i % 12 < 4 ? Red : Green)]);
        var sliced = root.Box("Sliced", 0, 0, 400, 100).Get<Image>()!;
        (sliced.Sprite, sliced.Kind) = (new Sprite(framed, border: new(5, 0, 5, 0)), ImageKind.Sliced);
        var clock = root.Box("Clock", 0, 200, 200, 200, Blue).Get<Image>()!;
        (clock.Sprite, clock.Kind, clock.FillFrom, clock.FillAmount) =
            (new(Texture.White), ImageKind.Filled, FillFrom.Clockwise, 0.25f);
        var bar = root.Box("Bar", 0, 500, 400, 50).Get<Image>()!;
        (bar.Kind, bar.FillAmount) = (ImageKind.Filled, 0.5f);
        root.Box("Ramp", 0, 600, 100, 400).Add(new GradientEffect { Ramp = new ColorRamp(Red, Blue) });
        root.Box("Lined", 500, 100, 100, 100).Add(new Outline { Color = Green, Offset = new(10) });
        root.AddChild("Card").Place(Anchor.BottomLeft, 500, 500, 300, 300).Add(new Shape
        {
            Radius = 60,
            Color = Blue,
            EdgeColor = Green,
            EdgeWidth = 10,
            ShadowColor = Red,
            ShadowBlur = 40,
        });

        var photo = Photo();
        (Color, int, int)[] expected =
        [
            (Red, 1, 50), (Green, 30, 50),
            (Blue, 190, 390), (Color.Black, 150, 250), (Color.Black, 50, 350),
            (Color.White, 190, 520), (Color.Black, 210, 520),
            (Red, 50, 601), (Blue, 50, 998),
            (Color.White, 550, 150), (Green, 495, 150),
            (Blue, 650, 650), (Green, 505, 650), (Color.Black, 455, 650),
        ];
        foreach (var (color, x, y) in expected) Near(color, photo(x, y));
        // The shadow must show faintly 10 outside the card's edge, while the probe at 455 above is
        // already black.
        Assert.InRange(photo(490, 650).R, 0.1f, 0.45f);
    });

    [Fact]
    public void A_thing_of_the_world_in_a_canvas_is_sorted_and_clipped_with_its_elements() => Isolated.Run(() =>
    {
        var root = NewCanvas();
        root.Get<Canvas>()!.Camera = new Node("Camera").Add<Camera>();
        var window = root.Box("Window", 100, 100, 200, 200, Blue);
        window.Add<Mask>();
        // The ball's centre is (300, 200), on the window's right edge, and its radius is 0.5 * 160
        // = 80.
        var ball = window.AddChild("Ball").Place(Anchor.Centre, 100, 0, 0, 0);
        ball.Add(new MeshView { Mesh = Mesh.Sphere(0.5f), Color = Red });
        ball.LocalScale = new Vector3(160);
        root.Box("Cover", 0, 0, 400, 180, Green);

        var photo = Photo();
        // The ball is shaded by light, so this asks for a reddish range and no exact colour.
        Assert.True(photo(280, 210) is { R: > 0.3f, B: < 0.5f });
        Near(Blue, photo(150, 210));
        // Inside the ball but right of the window, so the mask must clip the mesh; the next probe
        // lies where Cover, added later, hides it.
        Near(Color.Black, photo(320, 210));
        Near(Green, photo(280, 170));
    });

    [Fact]
    public void An_element_that_throws_is_logged_once_and_the_rest_is_drawn() => Isolated.Run(() =>
    {
        List<string> lines = [];
        Journal.Written += (_, line) => lines.Add(line);
        var root = NewCanvas();
        root.AddChild("Bad").Add<Broken>();
        root.Box("Good", 0, 0, 50, 50, Red);

        // Bad is drawn again in the second photo, so its error occurs repeatedly, yet just one
        // line may be logged, naming the node's path.
        Photo();
        Near(Red, Photo()(10, 10));
        Assert.Contains("/Canvas/Bad", Assert.Single(lines));
    });

    sealed class Broken : Element
    {
        protected override void Draw(Painter painter, in Brush brush) => throw new InvalidOperationException();
    }
}
