/*
 * Checks the window from fitting and frame pacing to drawing, system events, remembered sizes and
 * quitting. Tests that need a real window choose an SDL driver with UseDriver and call Window.Run,
 * which returns only when the game has ended. Their checks therefore run inside callbacks at
 * Phase.EndOfFrame, which also push events and ask for the end. Open does this for a single frame
 * and Play for as long as a step function agrees. Results are carried out in captured variables
 * and compared after Run.
 */
using System.Diagnostics;
using SDL;
using SkiaSharp;
using static SDL.SDL_EventType;
using static SDL.SDL_Scancode;
using static SDL.SDL3;

namespace Kite.Tests;

// SDL's drivers "dummy" and "offscreen" make windows without a display; the second has OpenGL where EGL is installed.
public unsafe class WindowTests
{
    /// <summary>
    /// Drawn by the tests and then looked for in the window, compared exactly.
    /// </summary>
    static readonly Color Scene = Color.Hex(0x2080F0);

    [Theory]
    [InlineData(1080, 1920, 0, 0, 1080, 1920)]
    [InlineData(1920, 1080, 656, 0, 608, 1080)]
    [InlineData(540, 2000, 0, 520, 540, 960)]
    [InlineData(2160, 3840, 0, 0, 2160, 3840)]
    public void The_picture_is_fitted_and_the_pointer_finds_its_pixels(
        int width, int height, int left, int top, int across, int down)
    {
        // A window of 1920 × 1080 gives a picture 1080 high and 1080 × 9 / 16 wide, 608 in whole
        // pixels, which leaves (1920 - 608) / 2 = 656 on the left.
        var fit = Fit.Into(new(width, height));
        Assert.Equal(SKRectI.Create(left, top, across, down), fit.Area);
        // ToPicture takes fractions of the window, counted from the top. In the picture y grows
        // upwards, so its top right corner is the full Screen.Size.
        var topRight = fit.ToPicture((float)(left + across) / width, (float)top / height);
        Assert.True(Vector2.Distance(Screen.Size, topRight) < 0.01f);
    }

    [Theory]
    [InlineData(59.94, 0.004, 59.94)]
    [InlineData(60, 0.004, 60)]
    [InlineData(60.05, 0.004, 60.05)]
    [InlineData(60, 0.02, 30)]
    [InlineData(0, 0.004, 60)]
    [InlineData(0, 0.02, 50)]
    [InlineData(0, 0.04, 25)]
    public void A_frame_counts_as_long_as_its_picture_is_shown(double hertz, double work, double pictures)
    {
        var pacer = new FramePacer(0);
        double now = 0, sum = 0;
        for (int frame = 0; frame < 6000; frame++)
        {
            // Begin may not come before Due. Without a display this wait alone holds short frames
            // to 60 a second.
            now = Math.Max(now, pacer.Due);
            double seconds = pacer.Begin(now);
            sum += seconds;
            // The first hundred frames are left out, as the pacer needs some to find the rhythm.
            if (frame > 100) Assert.Equal(1 / pictures, seconds, 0.0001);

            // A display holds the game up until it shows the picture.
            now += work;
            // Rounds up to the next refresh. At 60 Hz, work of 0.02 seconds ends at 1.2 refreshes
            // and is shown at the second, which makes 30 pictures a second.
            if (hertz > 0) now = Math.Ceiling(now * hertz) / hertz;
        }
        now = Math.Max(now, pacer.Due);
        // The lengths handed out must add up to the time that really passed, within 2
        // milliseconds, or the game would drift away from the clock.
        Assert.Equal(now, sum + pacer.Begin(now), 0.002);
    }

    [Fact]
    public void A_little_hiccup_changes_no_frame_and_a_long_one_counts_at_once()
    {
        var pacer = new FramePacer(0);
        // Turn 3.4 comes 0.4 of a frame late and turn 4 makes up for it, so both still count as
        // one. The gap from 5 to 10 is too long to smooth and counts as 5 at once.
        double[] lengths = [.. new[] { 1, 2, 3.4, 4, 5, 10, 11 }.Select(turn => pacer.Begin(turn * FramePacer.Frame))];
        Assert.Equal([1, 1, 1, 1, 1, 5, 1], lengths.Select(length => Math.Round(length / FramePacer.Frame, 3)));
    }

    [Fact]
    public void The_frame_after_a_sleep_is_a_normal_one() => Isolated.Run(() =>
    {
        var pacer = new FramePacer(0);
        Engine.Step(pacer.Begin(FramePacer.Frame));
        // Nearly an hour passes between the two frames. Real time takes it in full, while the game
        // moves on by one normal step.
        Engine.Step(pacer.Begin(3600));
        Assert.Equal(Time.FixedStep, Time.Delta);
        Assert.Equal(3600, Time.Real, 3);
    });

    /// <summary>On a display of 1024 × 768. Of one for no display at all it is enough that it opens.</summary>
    [Theory]
    [InlineData(0, false, 388, 691)]
    [InlineData(0, true, 921, 614)]
    [InlineData(400, true, 711, 400)]
    [InlineData(60_000, false, 4320, 7680)]
    public void The_window_suits_the_display(int height, bool follows, int wantedWidth, int wantedHeight) => Isolated.Run(() =>
        Assert.Equal((wantedWidth, wantedHeight), Open(new("Test", Height: height, FollowsDisplay: follows))));

    /// <summary>
    /// 300 × 600 fits the display of 1024 × 768 and comes back. 1200 is too wide, so the default of
    /// 921 × 614 is used, and a given height of 400 overrides what was stored.
    /// </summary>
    [Theory]
    [InlineData(300, 600, false, 0, 300, 600)]
    [InlineData(300, 600, true, 0, 300, 600)]
    [InlineData(300, 600, false, 400, 711, 400)]
    [InlineData(1200, 600, false, 0, 921, 614)]
    public void The_window_comes_back_as_the_player_left_it_if_it_fits_and_no_height_is_given(
        int width, int height, bool endsInFullScreen, int givenHeight, int wantedWidth, int wantedHeight)
    {
        // Shared by both runs below, since the second has to find what the first one stored under
        // the same SizeKey.
        string folder = Directory.CreateTempSubdirectory("window").FullName;
        Isolated.Run(() =>
        {
            Device.DataFolder = folder;
            Open(new("Test", FollowsDisplay: true, SizeKey: "size"), () =>
            {
                SDL_SetWindowSize(Window.Handle, width, height);
                // Comes after the resize, so the size to remember is that of the window and not
                // that of the full screen.
                if (endsInFullScreen) Window.IsFullScreen = true;
            });
        });
        Isolated.Run(() =>
        {
            Device.DataFolder = folder;
            var next = Open(new("Test", Height: givenHeight, FollowsDisplay: true, SizeKey: "size"));
            Assert.Equal((wantedWidth, wantedHeight), next);
        });
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Without_OpenGL_the_picture_is_drawn_in_software()
    {
        string log = Isolated.Run(() => Play("dummy", frame => frame < 3));
        // Three frames are drawn, but the missing OpenGL is reported only once.
        Assert.Single(log.Split('\n'), line => line.Contains("OpenGL"));
    }

    [Fact]
    public void A_lost_context_another_display_and_a_sleep_do_not_end_the_game() => Isolated.Run(() =>
    {
        bool hadOpenGl = false;
        int renewals = 0;
        Journal.Written += (_, line) => renewals += line.Contains("context was lost") ? 1 : 0;
        Play("offscreen", frame =>
        {
            // The assignment inside the condition also records false where there is no OpenGL.
            // Only otherwise is the context taken away.
            if (frame == 2 && (hadOpenGl = Window.UsesOpenGl)) SDL_GL_MakeCurrent(Window.Handle, null);
            if (frame == 6) Push(new() { type = (uint)SDL_EVENT_RENDER_DEVICE_RESET });
            if (frame == 9) Push(new() { type = (uint)SDL_EVENT_WINDOW_DISPLAY_CHANGED });
            if (frame == 10) Push(new() { type = (uint)SDL_EVENT_DID_ENTER_FOREGROUND });
            // From frame 2 on the way of drawing must stay the same: a lost context is renewed,
            // not given up for software.
            Assert.True(frame < 2 || hadOpenGl == Window.UsesOpenGl);
            return frame < 14;
        });
        // One renewal for the context taken in frame 2 and one for the reset in frame 6. The
        // change of display and the return to the foreground must cause none.
        Assert.Equal(hadOpenGl ? 2 : 0, renewals);
    });

    [Fact]
    public void Events_of_the_system_reach_the_game() => Isolated.Run(() =>
    {
        List<string> seen = [];
        Engine.MinimisedChanged += minimised => seen.Add($"minimised {minimised}");
        Play("dummy", frame =>
        {
            // Looks before it pushes, so an event pushed at the end of one frame is noticed in a
            // later one.
            if (Input.PointerPressed) seen.Add($"press {Input.PointerPosition.X:0} {Input.PointerPosition.Y:0}");
            if (Input.WasPressed(Key.Escape)) seen.Add("back");
            if (frame == 2)
                Push(new() { button = new() { type = SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, down = true, x = 45, y = 80 } });
            if (frame == 3)
                Push(new() { key = new() { type = SDL_EVENT_KEY_DOWN, scancode = SDL_SCANCODE_ESCAPE, down = true } });
            if (frame == 4) Push(new() { type = (uint)SDL_EVENT_WINDOW_MINIMIZED });
            if (frame == 6) Push(new() { type = (uint)SDL_EVENT_WINDOW_RESTORED });
            if (frame == 8) Push(new() { type = (uint)SDL_EVENT_WINDOW_CLOSE_REQUESTED });
            // The step does not ask for an end itself, so only the close request of frame 8 can
            // stop the run before this fails.
            Assert.True(frame < 10);
            return true;
        });
        // The click at 45 of 180 and 80 of 320 lies a quarter across and a quarter down. In a
        // picture of 1080 × 1920 with y upwards that is 270 and 1440.
        Assert.Equal(["press 270 1440", "back", "minimised True", "minimised False"], seen);
    });

    [Fact]
    public void Logging_out_runs_the_quit_hooks()
    {
        // The test needs sh and kill.
        if (OperatingSystem.IsWindows()) return;
        string log = Isolated.Run(() => Play("dummy", frame =>
        {
            if (frame == 2) new Node().Add<Farewell>();
            // Sends the usual request to terminate to the game's own process. WaitForExit waits
            // for the shell only, so the game may run on for some frames before it reacts, which
            // the wide limit below allows for.
            if (frame == 3) Process.Start("sh", ["-c", $"kill {Environment.ProcessId}"]).WaitForExit();
            Assert.True(frame < 600);
            return true;
        }));
        Assert.Contains("farewell", log);
    }

    [Fact]
    public void A_picture_is_drawn_only_if_it_is_another_one() => Isolated.Run(() =>
    {
        UseDriver("dummy");
        var texture = Texture.FromPixels(1, 1, [Scene]);
        // Both are filled in by the setup given to Window.Run. The table captures the variables,
        // not their values, so its actions find the objects when they run.
        RawImage box = null!;
        SpriteView thing = null!;
        int moves = 0;
        (string What, Action Do, int Pictures)[] changes =
        [
            ("nothing", () => { }, 0),
            ("a colour", () => box.Color = Color.Black, 1),
            ("the same colour", () => box.Color = Color.Black, 0),
            ("a place", () => box.Node.Rect.AnchoredPosition = new(10, 0), 1),
            ("the pixels of a texture", () => texture.SetPixels([Color.White]), 1),
            ("a thing of the world", () => thing.Node.Position += Vector3.UnitX / 10, 1),
            ("what a box hides", () => box.Node.Rect.Size = new(2000, 4000), 1),
            ("a thing behind a box", () => thing.Node.Position += Vector3.UnitX / 10, 0),
            ("a part of the window comes to light", () => Push(new() { type = (uint)SDL_EVENT_WINDOW_EXPOSED }), 1),
            ("five frames of movement, and one to see that it is over", () => moves = 5, 6),
        ];

        // Collected instead of asserted at once, so that one run names all the changes that drew a
        // wrong number of pictures.
        List<string> wrong = [];
        long before = 0;
        const int Frames = 10;
        Engine.At(Phase.EndOfFrame, () =>
        {
            // Runs before the schedule below, so the first of the five movements falls in the
            // frame after moves was set.
            if (moves-- > 0) box.Alpha -= 0.1f;
            // Every tenth frame checks the last change and makes the next. Frame 10 makes change
            // 0, frame 20 checks it and makes change 1, and frame 110 checks the tenth and quits.
            var (index, frame) = Math.DivRem((int)Time.Frame, Frames);
            if (frame != 0 || index == 0) return;
            if (index > 1 && Window.PictureCount - before != changes[index - 2].Pictures)
                wrong.Add($"{changes[index - 2].What}: {Window.PictureCount - before}");
            // Must be read before the next change is made, so that its pictures count for that
            // change.
            before = Window.PictureCount;
            if (index <= changes.Length) changes[index - 1].Do();
            else Engine.Quit();
        });
        Assert.True(Window.Run(new("Test", Height: 320), () =>
        {
            new Node().Add<Camera>();
            thing = new Node { Position = Vector3.UnitZ }.Add(new SpriteView { Sprite = new(texture) });
            box = new Node().Add<Canvas>().Node.AddChild("Box").Add<RawImage>();
        }));
        Assert.Empty(wrong);
    });

    /// <summary>It has to cover the window like what it was taken of, and may show nothing of what comes behind it.</summary>
    [Theory]
    [InlineData(800, 400)]
    [InlineData(300, 900)]
    public void A_picture_of_the_window_has_its_sides_too(int width, int height) => Isolated.Run(() =>
    {
        const int Pixels = 40_000;
        UseDriver("dummy");
        Texture? picture = null;
        Engine.At(Phase.EndOfFrame, () =>
        {
            picture = Window.Capture(Pixels);
            Engine.Quit();
        });
        Assert.True(Window.Run(new("Test", Height: height, Width: width, Software: true),
            () => new Node().Add(new Camera { Background = Scene })));
        // 800 × 400 keeps its ratio of 2. 300 × 900 is narrower than 9 : 16, so the picture stops
        // at that ratio.
        Assert.Equal(Math.Max(9f / 16, (float)width / height), (float)picture!.Width / picture.Height, 0.01f);
        // Whole pixels cannot hit the number exactly: at a ratio of 2, 282 × 141 gives 39,762.
        Assert.InRange(picture.Width * picture.Height, 0.98 * Pixels, Pixels);
        Assert.Equal(SKAlphaType.Opaque, picture.Image.AlphaType);
        // The background reaches into the sides, so no pixel may be of another colour.
        Assert.All(picture.GetPixels(), pixel => Assert.Equal(Scene, pixel));
    });

    /// <summary>Only what has changed is drawn. The window must show the same as if all had been.</summary>
    [Fact]
    public void A_little_change_leaves_the_whole_picture_right() => Isolated.Run(() =>
    {
        UseDriver("dummy");
        // The fixed seed makes a failure come back with the same changes.
        var random = new Random(1);
        List<RawImage> boxes = [];
        Node faded = null!;
        int small = 0;
        Engine.At(Phase.EndOfFrame, () =>
        {
            // The first frames are left alone, so that the window has a complete picture to start
            // from.
            if (Time.Frame < 10) return;
            var front = SDL_GetWindowSurface(Window.Handle);
            using var whole = SKSurface.Create(new SKImageInfo(front->w, front->h, SKColorType.Bgra8888, SKAlphaType.Premul));
            // Draws everything afresh beside the window's own surface, which was only patched.
            // This comes before the next change below, so both show the same state.
            Renderer.Draw(whole.Canvas, SKRectI.Create(front->w, front->h));
            using var wanted = whole.PeekPixels();
            for (int y = 0; y < front->h; y++)
            {
                // Rows of the window are pitch bytes apart, which may be more than their pixels
                // take. The wanted rows are counted in pixels.
                var shown = new ReadOnlySpan<uint>((byte*)front->pixels + y * front->pitch, front->w);
                var row = wanted.GetPixelSpan<uint>().Slice(y * front->w, front->w);
                // The mask drops the highest byte, which is alpha here, so only the colours are
                // compared.
                for (int x = 0; x < front->w; x++)
                    if (((row[x] ^ shown[x]) & 0xFFFFFF) != 0) Assert.Fail($"{x}, {y}: {shown[x]:X8} in place of {row[x]:X8}");
            }
            if (Time.Frame > 300) Engine.Quit();

            // In some frames nothing changes, so that the next change counts as a small one.
            if (Time.Frame % 2 == 0) return;
            var box = boxes[random.Next(boxes.Count)];
            small++;
            // 3 and 4 both fall to the default, so moving a box is twice as likely as each other
            // change.
            switch (random.Next(5))
            {
                case 0: box.Node.Active = !box.Node.Active; break;
                case 1: box.Color = Color.Hex((uint)random.Next(0x1000000)); break;
                case 2: faded.GetOrAdd<CanvasGroup>().Alpha = random.NextSingle(); break;
                default: box.Node.Rect.AnchoredPosition = Place(); break;
            }
        });
        Vector2 Place() => new(random.Next(-500, 500), random.Next(-900, 900));
        Assert.True(Window.Run(new("Test", Height: 640, Software: true), () =>
        {
            new Node().Add<Camera>();
            var canvas = new Node().Add<Canvas>().Node;
            faded = canvas.AddChild("Faded");
            for (int i = 0; i < 30; i++)
            {
                // Every third box hangs under the faded node, so one change of its alpha touches
                // ten boxes at different places.
                var node = (i % 3 == 0 ? faded : canvas).AddChild("Box");
                // Half transparent, so that a box drawn twice or in the wrong order shows in the
                // colours.
                boxes.Add(node.Add(new RawImage { Color = Color.Hex((uint)random.Next(0x1000000)).WithAlpha(0.5f) }));
                (node.Rect.Size, node.Rect.AnchoredPosition) = (new(random.Next(40, 400), random.Next(40, 400)), Place());
            }
        }));
        // Changes fall on the odd frames from 11 to 301, 146 in all. Far fewer would mean that the
        // run ended early and proved little.
        Assert.True(small > 100);
    });

    sealed class Farewell : Component
    {
        /// <summary>
        /// Goes to the console because the test looks for it in the log that the run hands back.
        /// </summary>
        protected internal override void OnQuitting() => Console.WriteLine("farewell");
    }

    /// <summary>Sees what was drawn before it.</summary>
    sealed class Onlooker : Drawable
    {
        public required Action<SKCanvas> Look;

        protected override void Draw(Painter painter, in Lens lens) => Look(painter.Canvas);
    }

    /// <summary>
    /// SDL copies the event into its queue, so the address of the parameter needs to hold only
    /// during the call.
    /// </summary>
    static void Push(SDL_Event e) => SDL_PushEvent(&e);

    /// <summary>Whatever driver the environment asks for, as it does on many a Linux desktop.</summary>
    static void UseDriver(string video)
    {
        // Has to be set before Window.Run, because SDL reads the driver when its video part
        // starts.
        SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, video, SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "dummy", SDL_HintPriority.SDL_HINT_OVERRIDE);
    }

    /// <summary>Opens a window for one frame and tells the size that it had at first.</summary>
    static (int Width, int Height) Open(WindowOptions options, Action? play = null)
    {
        UseDriver("dummy");
        (int, int) made = default;
        Engine.At(Phase.EndOfFrame, () =>
        {
            int width, height;
            // Reads the size before play runs, since play may change it. If it cannot be read,
            // made stays at zero and the comparison fails.
            if (SDL_GetWindowSize(Window.Handle, &width, &height)) made = (width, height);
            play?.Invoke();
            Engine.Quit();
        });
        Assert.True(Window.Run(options, () => { }));
        return made;
    }

    /// <summary>Runs a window of 180 × 320 while the step says so, and checks that the last picture showed the scene.</summary>
    static void Play(string driver, Func<long, bool> step)
    {
        UseDriver(driver);
        // An error in the journal ends the process at once with code 1, so a run that only logs
        // its failure does not reach the checks below.
        Journal.Written += (severity, _) =>
        {
            if (severity == Severity.Error) Environment.Exit(1);
        };
        (long Frame, SKColor Color) drawn = default;
        void Look(SKCanvas canvas)
        {
            // There is none while only notes are taken.
            if (canvas.Surface is not { } surface) return;
            using var pixel = new SKBitmap(1, 1);
            // The middle of the window of 180 × 320, which the sprite covers.
            surface.ReadPixels(pixel.Info, pixel.GetPixels(), pixel.RowBytes, 90, 160);
            drawn = (Time.Frame, pixel.GetPixel(0, 0));
        }
        Engine.At(Phase.EndOfFrame, () =>
        {
            if (!step(Time.Frame)) Engine.Quit();
        });

        Assert.True(Window.Run(new("Test", Height: 320), () =>
        {
            var eye = new Node();
            eye.Add<Camera>();
            var picture = new Node { Position = Vector3.UnitZ };
            picture.Add(new SpriteView { Sprite = new(Texture.FromPixels(1, 1, [Scene])) });
            // The higher order draws the onlooker after the sprite, so the pixel it reads already
            // shows the scene.
            picture.Add(new Onlooker { Look = Look, SortingOrder = 1 });
        }));
        // The colour says that the scene was visible, the frame number that it was drawn in the
        // last frame and not left over from an earlier one.
        Assert.Equal((Time.Frame, Scene.ToSkia()), drawn);
    }
}
