/*
 * Skia draws straight into the memory of an SDL surface, so Begin hands out the same picture frame
 * after frame until the size changes, and Present copies only the changed boxes into the window's
 * own surface.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Kite;

/// <summary>Draws into memory and copies that into the window: the same picture where there is no OpenGL.</summary>
internal sealed unsafe class SoftwarePresenter(SDL_Window* window) : Presenter(window)
{
    SKSurface? surface;
    SDL_Surface* pixels;

    public override SKSurface? Last => surface;

    public override SKSurface? Begin(SKSizeI size, bool isKept)
    {
        if (pixels != null && pixels->w == size.Width && pixels->h == size.Height) return surface;

        Dispose();
        pixels = SDL_CreateSurface(size.Width, size.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
        if (pixels == null) return null;
        var format = new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
        // The two formats must agree: on a little-endian machine XRGB8888 lies in memory as B, G,
        // R, X.
        return surface = SKSurface.Create(format, pixels->pixels, pixels->pitch);
    }

    public override bool Present(IReadOnlyList<SKRectI> changed)
    {
        var front = SDL_GetWindowSurface(Handle);
        if (front == null) return false;
        foreach (var box in changed)
        {
            SDL_Rect place = new() { x = box.Left, y = box.Top, w = box.Width, h = box.Height };
            if (!SDL_BlitSurface(pixels, &place, front, &place) || !SDL_UpdateWindowSurfaceRects(Handle, &place, 1)) return false;
        }
        return true;
    }

    public override void Dispose()
    {
        // Skia's surface goes first, since it points into the memory that SDL frees next.
        surface?.Dispose();
        SDL_DestroySurface(pixels);
        surface = null;
        pixels = null;
    }
}
