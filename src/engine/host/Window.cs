using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Kite;

/// <summary>The program's window: it shows the picture, takes the player's input and runs 60 frames a second.</summary>
public static unsafe partial class Window
{
    /// <summary>The line in the log once the first picture is up.</summary>
    public const string ShownLine = "The window is open.";

    /// <summary>Shares of the display: what the window takes at most, and how high a landscape one is.</summary>
    const float MostOfDisplay = 0.9f, HeightOfLandscape = 0.8f;

    const int LeastHeight = 320;

    /// <summary>Seconds after which a new scene has what it needs; what it has not drawn for half of them was for its arrival.</summary>
    const float Aftermath = 2;

    /// <summary>Seconds without a large change, after which a screen is taken to stand still.</summary>
    const float Calm = 2;

    /// <summary>After which the memory for another screen is made ready.</summary>
    const float SecondsOfStock = 1;

    /// <summary>No display is higher, and the system ends a program that asks for much more.</summary>
    const int MostHeight = 7680;

    // A context that fails this often in a row will not come back.
    const int MostRetries = 3;

    /// <summary>
    /// After so many new pictures in a row the next one is taken to be new too. Changes up to this share of it do not count:
    /// they are drawn alone, for which the picture has to be kept. With larger ones that would cost more than it saves.
    /// </summary>
    const int SureToMove = 3;
    const float SmallShare = 0.2f;

    static readonly Action DrawAction = Draw;
    static readonly Sides Sides = new();
    static readonly Notes Notes = new();
    static readonly SKRectI[] Whole = new SKRectI[1];
    static WindowOptions options;
    static Presenter? presenter;
    static FramePacer pacer = new(0);
    static Fit fit = Fit.Into(new(Screen.Width, Screen.Height));
    static int failures, newInARow;
    static double lastMoved;
    static bool isShown, isMinimised, isTidy;

    // False until the picture of the present notes has reached the window and is known to be there still.
    static bool isUpToDate;

    public static bool IsOpen => Handle != null;

    public static bool UsesOpenGl => presenter is GlPresenter;

    /// <summary>How many pictures were drawn. One that would be the same as the last is left out.</summary>
    public static long PictureCount { get; private set; }

    /// <summary>How long drawing and handing over the last picture took, or finding out that it would be the same.</summary>
    public static TimeSpan DrawTime { get; private set; }

    /// <summary>
    /// Whether a picture that comes too late waits for the display's next turn. Else it is shown at once, where the driver can.
    /// </summary>
    public static bool VerticalSync
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            presenter?.DisplayChanged();
        }
    }

    public static bool IsFullScreen
    {
        get => IsOpen && (SDL_GetWindowFlags(Handle) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            if (!IsOpen) return;
            KeepSize();
            SDL_SetWindowFullscreen(Handle, value);
        }
    }

    /// <summary>Brings the window to the front, as far as the system allows it.</summary>
    public static void Raise()
    {
        if (!IsOpen) return;
        if (isMinimised) SDL_RestoreWindow(Handle);
        SDL_RaiseWindow(Handle);
    }

    /// <summary>
    /// What the window has shown last, also beside the picture, with at most so many pixels. Their memory is new each time, and the
    /// system provides it page by page within the frame.
    /// </summary>
    public static Texture Capture(int pixels)
    {
        var (width, height) = (fit.Surface.Width, fit.Area.Height);
        float scale = MathF.Min(1, MathF.Sqrt((float)pixels / width / height));
        var format = Texture.Format((int)(scale * width), (int)(scale * height), SKAlphaType.Opaque);
        using var surface = MakeSurface(format) ?? SKSurface.Create(format);
        if (presenter?.Last is { } last)
        {
            using var picture = last.Snapshot();
            // Half a pixel less than the picture, or smoothing would mix in what lies above and below it.
            var shown = SKRect.Inflate(new(0, fit.Area.Top, fit.Surface.Width, fit.Area.Bottom), -0.5f, -0.5f);
            surface.Canvas.DrawImage(picture, shown, format.Rect, new SKSamplingOptions(SKFilterMode.Linear));
        }
        else
        {
            // Between two frames, what has just come up has no size yet.
            Layout.Update();
            var inside = Fit.Into(new(format.Width, format.Height));
            Renderer.Draw(surface.Canvas, inside.Area, format.Rect);
            new Sides().Fill(surface, inside, follows: true);
        }
        return Texture.Take(surface);
    }

    internal static SDL_Window* Handle { get; private set; }

    /// <summary>In device pixels; without a window what it would have.</summary>
    internal static SKSizeI Size => fit.Surface;

    /// <summary>Takes on this size: from now on one sees as far to the sides.</summary>
    internal static void Suit(SKSizeI size)
    {
        if (Fit.Into(size) is var suited && suited != fit) Input.Fingers.FollowPicture();
        fit = suited;
        Renderer.LookAt(fit.Area, SKRectI.Create(size));
    }

    internal static SKSurface? MakeSurface(SKImageInfo format) => presenter?.MakeSurface(format);

    static double Now => (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency;

    /// <summary>
    /// Opens the window, lets the program build its first scene, and runs frames until it quits.
    /// False, with a line in the log, if there is no display to open a window on.
    /// </summary>
    public static bool Run(WindowOptions wanted, Action start)
    {
        options = wanted;
        if (Open() is { } failure)
        {
            Journal.Error($"No window can be opened: {failure}");
            return false;
        }

        Scenes.Loaded += (_, mode) =>
        {
            if (mode != LoadMode.Replace) return;
            // Else what the last scene has left would still be there when this one has uploaded its pictures.
            presenter?.DropUnused(0);
            Tidying.Run();
            Calls.After(Aftermath, () =>
            {
                presenter?.DropUnused(Aftermath / 2);
                Task.Run(NativeHeap.GiveBackFreedMemory);
            });
        };
        NativeHeap.KeepFreedMemory();
        start();
        Engine.Step(FramePacer.Frame, DrawAction);
        Journal.Info(ShownLine);

        // None of this is needed for the first picture, and all of it takes its time.
        Engine.Guarded(SetIcon);
        if (UsesOpenGl) Engine.Guarded(Rehearse);
        Audio.Open();
        KeepMemoryReady();
        using var logOut = QuitOn(PosixSignal.SIGTERM);
        using var interrupt = QuitOn(PosixSignal.SIGINT);

        pacer = new FramePacer(Now);
        while (!Engine.IsQuitRequested) Step();

        KeepSize();
        SDL_HideWindow(Handle);
        Engine.Shutdown();
        Close();
        return true;
    }

    /// <summary>Runs the next frame once its time has come.</summary>
    internal static void Step()
    {
        if (pacer.Due - Now is > 0 and var wait) SDL_DelayNS((ulong)(wait * 1e9));
        TakeEvents();
        Engine.Step(pacer.Begin(Now), DrawAction);
    }

    /// <summary>On the back buffer, where the next picture covers it.</summary>
    static void Rehearse()
    {
        if (Begin(isKept: false) is not { } surface) return;
        Renderer.Rehearse(surface.Canvas);
        surface.Flush(submit: true);

        // A picture that is kept has programs of its own, and so has the afterimage that is made of it.
        if (presenter!.Begin(fit.Surface, isKept: true) is not { } kept) return;
        Renderer.Rehearse(kept.Canvas);
        kept.Flush(submit: true);
        Capture(10_000).Destroy();
    }

    static void KeepMemoryReady()
    {
        NativeHeap.FillStock();
        Calls.After(SecondsOfStock, KeepMemoryReady, realTime: true);
    }

    // Logging out or Ctrl+C ends the program as the close button does, with its quit hooks; asked twice, it ends at once.
    static PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = !Engine.IsQuitRequested;
        Engine.Quit();
    });

    /// <summary>Returns what went wrong, if anything did.</summary>
    static string? Open()
    {
        // The mouse and fingers are told apart here, so neither may pose as the other.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        SDL_SetHint(SDL_HINT_APP_NAME, options.Title);

        // What a taskbar groups and names windows by; else the runtime's name.
        SDL_SetHint(SDL_HINT_APP_ID, options.Title);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) return SDL_GetError();

        // Without a display SDL falls back on a driver that shows nothing: the game would run unseen for ever.
        if (SDL_GetCurrentVideoDriver() is "offscreen" or "dummy" && SDL_GetHint(SDL_HINT_VIDEO_DRIVER) is null)
            return "there is no display";

        hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
        GlPresenter.AskForFormat();
        if (!options.Software && Create(SDL_WindowFlags.SDL_WINDOW_OPENGL)) presenter = GlPresenter.TryCreate(Handle);
        return presenter is not null || FallBackOnSoftware() ? null : SDL_GetError();
    }

    // A window that was made for OpenGL cannot take plain pixels everywhere, so it is made anew.
    static bool FallBackOnSoftware()
    {
        if (!options.Software) Journal.Info("OpenGL is not available: drawing in software.");
        if (IsOpen) SDL_DestroyWindow(Handle);
        // SDL would hand the pixels over through OpenGL after all, which takes 4 ms instead of 0.4.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        if (!Create(0)) return false;
        presenter = new SoftwarePresenter(Handle);
        return true;
    }

    // Hidden until the first picture is drawn, so that no empty window flashes up.
    static bool Create(SDL_WindowFlags kind)
    {
        var (width, height) = FirstSize();
        isShown = takesText = showsHand = false;
        Handle = SDL_CreateWindow(options.Title, width, height, kind
            | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (IsOpen) RefusedRequests.Survive(Handle);
        return IsOpen && SDL_SetWindowMinimumSize(Handle, LeastHeight * Screen.Width / Screen.Height, LeastHeight);
    }

    static (int Width, int Height) FirstSize()
    {
        SDL_Rect display;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &display)) display = new() { h = 1080 };
        if (options is { Height: 0, SizeKey: { } key } && Prefs.GetText(key).Split('x') is [var across, var down]
            && int.TryParse(across, out int keptWidth) && int.TryParse(down, out int keptHeight)
            && keptWidth <= display.w && keptHeight <= display.h) return (keptWidth, keptHeight);

        bool isLandscape = options.FollowsDisplay && display.w > display.h;
        int height = options.Height == 0
            ? (int)(display.h * (isLandscape ? HeightOfLandscape : MostOfDisplay)) : Math.Min(options.Height, MostHeight);
        int width = isLandscape
            ? Math.Min(height * 16 / 9, (int)(display.w * MostOfDisplay)) : height * Screen.Width / Screen.Height;
        return (options.Width == 0 ? width : options.Width, height);
    }

    /// <summary>Only one that the player has chosen: the first one follows the display, which may be another next time.</summary>
    static void KeepSize()
    {
        const SDL_WindowFlags Filling = SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED;
        int width, height;
        if (options.SizeKey is { } key && (SDL_GetWindowFlags(Handle) & Filling) == 0
            && SDL_GetWindowSize(Handle, &width, &height) && (width, height) != FirstSize())
            Prefs.SetText(key, $"{width}x{height}");
    }

    static void Close()
    {
        presenter?.Dispose();
        presenter = null;
        SDL_DestroyWindow(Handle);
        Handle = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>False while the window has none.</summary>
    static bool TakeSize()
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(Handle, &width, &height) || width < 1 || height < 1) return false;
        Suit(new(width, height));
        return true;
    }

    static void Draw()
    {
        if (isMinimised) return;
        long start = Stopwatch.GetTimestamp();
        if (!TakeSize()) return;

        // Taking notes costs a small part of drawing, but would be wasted while everything moves.
        bool looksFirst = isUpToDate && Sides.IsSettled && presenter!.Works && newInARow < SureToMove;
        bool isNew = looksFirst ? Compose(null) : DrawAnew(isKept: false);
        // Once all that still moves is small, the next picture is looked at first again.
        bool isSmall = IsSmall(Notes.Changed);
        if (looksFirst && isNew) DrawNoted(isSmall);
        else if (looksFirst) Rest();
        newInARow = isNew && !isSmall ? newInARow + 1 : 0;
        if (newInARow > 0) (lastMoved, isTidy) = (Now, false);
        DrawTime = Stopwatch.GetElapsedTime(start);
    }

    static void DrawNoted(bool isSmall)
    {
        if (isSmall && presenter!.Last is not null) DrawChange();
        else DrawAnew(isKept: isSmall);
    }

    /// <summary>The picture would be the same as before.</summary>
    static void Rest()
    {
        presenter!.MakeReady();
        Tidying.RunInPassing();
        if (isTidy || Now <= lastMoved + Calm) return;
        isTidy = true;
        Tidying.RunAtRest();
    }

    /// <summary>Draws what the notes have found to be new, so that a small thing that moves costs little.</summary>
    static void DrawChange()
    {
        if (Begin(isKept: true) is not { } surface) return;
        foreach (var box in Notes.Changed) Renderer.DrawAgain(surface.Canvas, fit.Area, box);
        Sides.Watch(surface);
        Present(Notes.Changed);
    }

    /// <summary>Tells whether the picture is another one than before.</summary>
    static bool DrawAnew(bool isKept)
    {
        if (Begin(isKept) is not { } surface) return true;
        bool isNew = Compose(surface.Canvas);
        Sides.Fill(surface, fit, follows: !isKept);
        Whole[0] = SKRectI.Create(fit.Surface);
        Present(Whole);
        return isNew;
    }

    static bool IsSmall(List<SKRectI> boxes)
    {
        float sum = 0;
        foreach (var box in boxes) sum += (float)box.Width * box.Height;
        return sum < SmallShare * fit.Area.Width * fit.Area.Height;
    }

    static SKSurface? Begin(bool isKept)
    {
        isUpToDate = false;
        var surface = presenter!.Begin(fit.Surface, isKept);
        if (surface is null) Recover();
        return surface;
    }

    static void Present(IReadOnlyList<SKRectI> changed)
    {
        if (!isShown) isShown = SDL_ShowWindow(Handle);
        if (!presenter!.Present(changed)) return;
        (failures, isUpToDate) = (0, true);
        PictureCount++;
    }

    /// <summary>Draws the picture, or without a canvas only takes notes; tells whether they differ from those before.</summary>
    static bool Compose(SKCanvas? canvas)
    {
        Notes.Begin();
        Notes.Start(Notes.Everywhere);
        Notes.Add(fit.Surface);
        Renderer.Draw(canvas, fit.Area, SKRectI.Create(fit.Surface), Notes);
        Notes.End();
        return Notes.AreNew;
    }

    // Textures keep their pixels in main memory, so a new context needs nothing but itself.
    static void Recover()
    {
        if (presenter is not GlPresenter) return;
        Journal.Info("The graphics context was lost: making a new one.");
        presenter.Dispose();
        presenter = ++failures <= MostRetries ? GlPresenter.TryCreate(Handle) : null;
        if (presenter is not null) return;
        if (FallBackOnSoftware()) Engine.Guarded(SetIcon);
        else Engine.Quit();
    }

    static void SetIcon()
    {
        if (options.Icon?.Invoke() is not { } icon) return;
        using var bitmap = new SKBitmap(Texture.Format(icon.Width, icon.Height, SKAlphaType.Unpremul));
        icon.Image.ReadPixels(bitmap.Info, bitmap.GetPixels());
        var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
            bitmap.GetPixels(), bitmap.RowBytes);
        SDL_SetWindowIcon(Handle, surface);
        SDL_DestroySurface(surface);
    }
}
