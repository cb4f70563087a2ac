using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Kite;

/// <summary>Draws with OpenGL, straight into the window's back buffer.</summary>
internal sealed unsafe class GlPresenter : Presenter
{
    /// <summary>We draw nothing with it, but without one Mesa's software OpenGL leaves square holes in the picture.</summary>
    const int StencilBits = 8;

    const uint Rgba8 = 0x8058;

    readonly SDL_GLContextState* context;
    readonly GRGlInterface functions;
    readonly GRContext skia;
    readonly SKPaint copying = new() { BlendMode = SKBlendMode.Src };
    readonly delegate* unmanaged<uint> resetStatus;
    readonly PartialSwap? partial;
    GRBackendRenderTarget? target;
    SKSurface? surface, kept;
    bool lost, usesKept;

    GlPresenter(SDL_Window* window, SDL_GLContextState* context, GRGlInterface functions, GRContext skia) : base(window)
    {
        this.context = context;
        this.functions = functions;
        this.skia = skia;
        if (SDL_GL_ExtensionSupported("GL_ARB_robustness"))
            resetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB");
        partial = PartialSwap.TryCreate(window);
        DisplayChanged();
    }

    /// <summary>Must come before the window is made.</summary>
    public static void AskForFormat()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_ALPHA_SIZE, 0);
    }

    public static GlPresenter? TryCreate(SDL_Window* window)
    {
        var context = CreateContext(window, modern: true);
        if (context == null) context = CreateContext(window, modern: false);
        if (context == null) return null;

        // On X11 the loader answers every name, and its stubs for "egl…" crash when Skia probes them.
        var functions = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal)
            ? IntPtr.Zero : SDL_GL_GetProcAddress(name));
        if (functions != null && GRContext.CreateGl(functions) is { } skia)
            return new GlPresenter(window, context, functions, skia);

        functions?.Dispose();
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override bool Works =>
        !(lost = lost || skia.IsAbandoned || resetStatus != null && resetStatus() != 0);

    public override SKSurface? Last => usesKept ? kept : null;

    public override SKSurface? Begin(SKSizeI size, bool isKept)
    {
        if (!Works) return null;
        if (target?.Size != size)
        {
            DropSurface();
            target = new GRBackendRenderTarget(size.Width, size.Height, 0, StencilBits, new GRGlFramebufferInfo(0, Rgba8));
            surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
        if (isKept) MakeReady();
        usesKept = isKept && kept is not null;
        return usesKept ? kept : surface;
    }

    public override void MakeReady()
    {
        if (kept is not null) return;
        kept = SKSurface.Create(skia, budgeted: false, new SKImageInfo(target!.Width, target.Height));
        // Skia gets the memory only when something is drawn.
        kept?.Canvas.Clear();
        kept?.Flush();
    }

    public override bool Present(IReadOnlyList<SKRectI> changed)
    {
        // What the window's own buffers hold after they have been shown is the driver's affair.
        if (usesKept && partial is not null) ShowParts(partial, changed);
        else
        {
            if (usesKept) surface!.Canvas.DrawSurface(kept, 0, 0, copying);
            skia.Flush();
            lost = !SDL_GL_SwapWindow(Handle);
        }
        return Works;
    }

    /// <remarks>Its bytes have the order of the picture that is kept: in another one it would need programs of its own.</remarks>
    public override SKSurface? MakeSurface(SKImageInfo format) =>
        Works ? SKSurface.Create(skia, budgeted: false, format.WithColorType(SKImageInfo.PlatformColorType)) : null;

    public override void DropUnused(float seconds)
    {
        // While everything moves, nothing builds on the last picture.
        if (!usesKept) DropKept();
        skia.PurgeUnusedResources((long)(1000 * seconds));
    }

    /// <summary>Gives the context up without another call into it, as is needed once the driver has reset.</summary>
    public void Lose() => lost = true;

    public override void DisplayChanged()
    {
        const int Never = 0, Always = 1, UnlessLate = -1;

        // Waiting for a display that is slower than our 60 frames would slow the game down.
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
        if (mode == null || mode->refresh_rate < 59) SDL_GL_SetSwapInterval(Never);
        else if (Window.VerticalSync || !SDL_GL_SetSwapInterval(UnlessLate)) SDL_GL_SetSwapInterval(Always);
    }

    public override void Dispose()
    {
        skia.AbandonContext(releaseResources: !lost);
        DropSurface();
        skia.Dispose();
        functions.Dispose();
        SDL_GL_DestroyContext(context);
    }

    // Only a context that asks for it is told when the driver resets; old drivers refuse the question.
    static SDL_GLContextState* CreateContext(SDL_Window* window, bool modern)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, modern ? 3 : 2);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, modern ? 3 : 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, modern ? (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE : 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, modern ? 1 : 0);
        return SDL_GL_CreateContext(window);
    }

    void ShowParts(PartialSwap partial, IReadOnlyList<SKRectI> changed)
    {
        var canvas = surface!.Canvas;
        foreach (var box in changed)
        {
            canvas.Save();
            canvas.ClipRect(box);
            canvas.DrawSurface(kept, 0, 0, copying);
            canvas.Restore();
        }
        skia.Flush();
        foreach (var box in changed) partial.Show(box, target!.Height);
    }

    void DropSurface()
    {
        surface?.Dispose();
        target?.Dispose();
        DropKept();
    }

    void DropKept()
    {
        kept?.Dispose();
        (kept, usesKept) = (null, false);
    }
}
