using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Kite;

/// <summary>
/// Shows a part of the back buffer. Where Mesa draws on the processor, handing over the whole picture takes longer than drawing
/// a small change; a graphics card does that in no time, and is left alone.
/// </summary>
internal sealed unsafe class PartialSwap
{
    const int IsAccelerated = 0x8186;

    readonly delegate* unmanaged<nint, nint, int, int, int, int, void> copy;
    readonly nint display, window;

    PartialSwap(nint display, nint window)
    {
        (this.display, this.window) = (display, window);
        copy = (delegate* unmanaged<nint, nint, int, int, int, int, void>)SDL_GL_GetProcAddress("glXCopySubBufferMESA");
    }

    /// <summary>None where it is not needed or does not work. The window's context must be the current one.</summary>
    public static PartialSwap? TryCreate(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        nint display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0 || SDL_EGL_GetCurrentDisplay() != 0) return null;

        var list = (delegate* unmanaged<nint, int, nint>)SDL_GL_GetProcAddress("glXQueryExtensionsString");
        int screen = (int)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_SCREEN_NUMBER, 0), accelerated;
        string extensions = Marshal.PtrToStringUTF8(list(display, screen)) ?? "";
        if (!extensions.Contains("GLX_MESA_copy_sub_buffer") || !extensions.Contains("GLX_MESA_query_renderer")) return null;

        var ask = (delegate* unmanaged<int, int*, int>)SDL_GL_GetProcAddress("glXQueryCurrentRendererIntegerMESA");
        return ask(IsAccelerated, &accelerated) != 0 && accelerated == 0
            ? new(display, (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0))
            : null;
    }

    /// <param name="box">In pixels from the top left.</param>
    /// <param name="height">The window's.</param>
    public void Show(SKRectI box, int height) =>
        copy(display, window, box.Left, height - box.Bottom, box.Width, box.Height);
}
