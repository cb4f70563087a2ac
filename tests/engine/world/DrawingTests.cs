/*
 * Checks what cameras, sprites, meshes, lines and particles put on the screen, mostly by the
 * colour of single pixels. Square places a plain coloured sprite, and At captures the screen
 * afresh at each call, so a change to the scene shows without a step between. Two tests at the end
 * drive Painter directly, without a scene: one asks Notes which area has changed, the other
 * compares two ways of filling triangles.
 */
namespace Kite.Tests;

public class DrawingTests
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    [Fact]
    public void Things_are_drawn_where_the_camera_says_they_are() => Isolated.Run(() =>
    {
        var camera = new Node { Position = new(0, 1, -2), Angles = new(20, 5, 0) }.Add<Camera>();
        var point = new Vector3(0.4f, 0, 1);
        // Small enough that a projection only slightly off would miss it.
        Square(Red, point).Size = new(0.05f);

        var seen = camera.WorldToScreen(point);
        Assert.Equal(Red, At(seen.XY()));
        // The third part of seen carries the depth, without which the way back to the world would
        // have no single answer.
        Assert.True(Vector3.Distance(point, camera.ScreenToWorld(seen)) < 1e-4f);
        // This holds only if the ray starts at the camera and its direction has length one.
        Assert.True(Vector3.Distance(point,
            camera.ScreenToRay(seen.XY()).At(Vector3.Distance(point, camera.Node.Position))) < 1e-4f);

        camera.Node.Angles = default;
        Assert.True(camera.ScreenToWorld(new(0, 0, -2)).X > 0, "Behind the camera, the left corner comes out on the right.");
    });

    [Fact]
    public void Order_comes_before_depth_and_cameras_draw_their_layers_in_turn() => Isolated.Run(() =>
    {
        // Draws after the other camera and does not clear, so its layer lies on top of what is
        // already there.
        var over = new Node().Add(new Camera { Depth = 1, Clear = false, LayerMask = Layers.Mask("Top") });
        new Node().Add(new Camera { LayerMask = Layers.Mask("Default") });
        Square(Red, new(0, 0, 2));
        var far = Square(Green, new(0, 0, 3));
        // Behind the camera, so even the highest order must not bring it into view.
        Square(Blue, new(0, 0, -1)).SortingOrder = 9;
        Assert.Equal(Red, At(Screen.Center));

        // The green square is farther away than the red one, but a higher order beats depth.
        far.SortingOrder = 1;
        Assert.Equal(Green, At(Screen.Center));

        // Farthest of all, yet seen, because its camera draws last.
        Square(Blue, new(0, 0, 9)).Node.Layer = Layers.Of("Top");
        Assert.Equal(Blue, At(Screen.Center));

        // With a target the camera no longer draws on the screen, where green shows again. The
        // narrow view enlarges the distant square, and index 8 * 9 + 4 is the middle of the 9 by
        // 16 picture.
        over.Target = Texture.FromPixels(9, 16, new Color[9 * 16]);
        over.FieldOfView = 1;
        Assert.Equal(Green, At(Screen.Center));
        Assert.Equal(Blue, over.Target.GetPixels()[8 * 9 + 4]);
    });

    [Fact]
    public void Meshes_show_their_fronts_with_materials_own_or_shared_and_sink_into_fog() => Isolated.Run(() =>
    {
        // Looks straight down at the floor from a distance of 4.
        new Node { Position = new(0, 4, 0), Angles = new(90, 0, 0) }.Add<Camera>();
        var shared = new Material { Color = Red };
        var floor = new Node().Add(new MeshView { Mesh = Mesh.Ground(1, 1), SharedMaterial = shared });
        Assert.Equal(Red, At(Screen.Center));

        // Asking for Material gives the view one of its own, so the shared one stays red.
        floor.Material.Color = Green;
        Assert.Equal((Green, Red), (At(Screen.Center), shared.Color));

        (Fog.IsOn, Fog.Color, Fog.Start, Fog.End) = (true, Blue, 1, 3);
        Assert.Equal(Blue, At(Screen.Center));

        // Turned over, the floor shows the camera its back, which is not drawn.
        floor.Node.Angles = new(180, 0, 0);
        Assert.Equal(Color.Black, At(Screen.Center));

        // Its layer is spared by the fog, which would otherwise turn it blue as it did the floor.
        var ball = new Node { Layer = Layers.Of(Fog.ClearLayer) }.Add(new MeshView { Mesh = Mesh.Sphere(1), Color = Red });
        Assert.True(At(Screen.Center + new Vector2(-150, 150)).R > At(Screen.Center + new Vector2(150, -150)).R + 0.2f);
        Assert.True(At(Screen.Center).R > 0.7f, "The near side is lit, the far one is not.");
        Assert.Equal(2, ball.Bounds.Size.Y, 3);
    });

    [Fact]
    public void A_line_that_passes_the_camera_is_cut_there_and_can_be_stood_on() => Isolated.Run(() =>
    {
        var camera = new Node { Position = new(0, 1, 0) }.Add<Camera>();
        // Runs below the camera from behind it to the front. Projected without a cut, the part
        // behind would turn up in the upper part of the screen, where the second probe looks.
        var line = new Node().Add(new LineView { Points = [new(0, 0, -5), new(0, 0, 5)], Color = Red });
        Assert.Equal(Red, At(camera.WorldToScreen(new(0, 0, 2)).XY()));
        Assert.Equal(Color.Black, At(new(540, 1500)));

        line.Node.Add(new MeshCollider { Mesh = line.ToMesh() });
        // The ray falls 0.04 beside the middle of the line, so the mesh must have the line's width
        // and not only its length.
        Assert.NotNull(Physics.CastRay(new(new(0.04f, 1, 3), -Vector3.UnitY), Layers.All));
    });

    [Fact]
    public void Particles_keep_their_limit_and_tell_when_they_are_gone() => Isolated.Run(() =>
    {
        // The burst alone exceeds the limit of 20.
        var particles = new Node().Add(new Particles { Burst = 30, Rate = 100, Seconds = 0.5f, Life = 0.25f, MaxCount = 20 });
        int finished = 0;
        particles.Finished += () => finished++;
        // At 60 frames a second this is 0.58 seconds: past the 0.5 of Seconds, but before the last
        // particles have lived their 0.25. The effect still counts as playing, and Finished comes
        // once, after they are gone.
        Headless.Step(35);
        Assert.InRange(particles.Count, 1, 20);
        Assert.Equal((true, 0), (particles.IsPlaying, finished));

        Headless.Step(30);
        Assert.Equal((false, 1), (particles.IsPlaying, finished));
    });

    [Fact]
    public void A_steady_frame_allocates_nothing() => Isolated.Run(() =>
    {
        new Node().Add<Camera>();
        var node = Square(Red, new(0, 0, 3)).Node;
        // Loops, so that it is still at work during the measured frames.
        node.Add(new Particles { Rate = 60, Loops = true });
        node.Add(new Trail { Wind = Vector3.UnitX });
        node.Add(new MeshView { Mesh = Mesh.Sphere(1, 8) });
        using var surface = SkiaSharp.SKSurface.Create(Texture.Format(54, 96));
        var canvas = surface.Canvas;
        Action draw = () => Renderer.Draw(canvas, SkiaSharp.SKRectI.Create(54, 96));
        // The first 90 frames let buffers and caches grow to their final size; only the 30 after
        // them are measured.
        for (int i = 0; i < 90; i++) Engine.Step(draw: draw);

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 30; i++) Engine.Step(draw: draw);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    });

    /// <summary>Although both figures go to Skia together, and the first gets more corners.</summary>
    [Fact]
    public void Only_the_thing_that_has_changed_counts_as_new()
    {
        var notes = new Notes { Area = SkiaSharp.SKRectI.Create(1000, 1000) };
        var painter = new Painter();
        // The second round is compared with the first. The disc at 100 grows from 20 to 40, and
        // its area with a margin of one pixel is 59 to 141. The disc at 800 stays the same and
        // must not be listed.
        foreach (float radius in (ReadOnlySpan<float>)[20, 40])
        {
            notes.Begin();
            painter.Begin(null, Matrix3x2.Identity, notes);
            painter.StartThing();
            painter.Disc(new(100), radius, Color.White);
            painter.StartThing();
            painter.Disc(new(800), 50, Color.White);
            painter.Flush();
            notes.End();
        }
        Assert.Equal([new(59, 59, 141, 141)], notes.Changed);
    }

    [Fact]
    public void Our_own_triangles_come_out_as_Skias_do()
    {
        byte[] ours = Sample(direct: true), skias = Sample(direct: false);
        // Rounding may differ a little: one byte in a thousand may be off by more than 3.
        Assert.InRange(ours.Zip(skias).Count(pair => Math.Abs(pair.First - pair.Second) > 3), 0, ours.Length / 1000);

        static byte[] Sample(bool direct)
        {
            var picture = Texture.Paint(120, 120, canvas =>
            {
                // What is recorded has no pixels yet that we could fill.
                using var recorder = new SkiaSharp.SKPictureRecorder();
                var target = direct ? canvas : recorder.BeginRecording(SkiaSharp.SKRect.Create(120, 120));
                // At 0.6 the 120 pixels span 200 units, so the first box covers the whole picture
                // and its shade runs over the full height.
                target.Scale(0.6f);
                var painter = new Painter();
                painter.Begin(target);
                painter.Blend = Blend.Replace;
                painter.Box(-50, -50, 300, 300, Shade.Vertical(0, Blue, 200, Color.Black));
                painter.Blend = Blend.Normal;
                painter.Round(new(100, 100), new(130, 70), [new(0, Red.WithAlpha(0.8f)), new(1, Green.WithAlpha(0.3f))]);
                painter.Line(new(3, 7), new(190, 170), 9, Color.White.WithAlpha(0.5f));
                painter.Blend = Blend.Additive;
                painter.Stamp(Texture.FromPixels(2, 2, [Red, Green, Blue, Red]), new(70, 90), new(40),
                    Color.White.WithAlpha(0.7f), 1);
                painter.Flush();
                // Only here do the recorded figures get their pixels, drawn by Skia.
                if (!direct) canvas.DrawPicture(recorder.EndRecording());
            });
            return picture.Image.PeekPixels().GetPixelSpan().ToArray();
        }
    }

    static SpriteView Square(Color color, Vector3 place) =>
        new Node { Position = place }.Add(new SpriteView { Sprite = new(Texture.White), Color = color });

    static Color At(Vector2 place) => Headless.Capture().Part((int)place.X, (int)place.Y, 1, 1).GetPixels()[0];
}
