using SDL;
using SkiaSharp;

namespace Kite;

/// <summary>A way to get pictures into a window.</summary>
internal abstract unsafe class Presenter(SDL_Window* window) : IDisposable
{
    protected SDL_Window* Handle { get; } = window;

    /// <summary>False once the window's picture is lost and has to be drawn by other means.</summary>
    public virtual bool Works => true;

    /// <summary>A surface that is kept and still holds the last picture, so that only what has changed need be drawn.</summary>
    public abstract SKSurface? Last { get; }

    /// <summary>The surface for this frame, of the window's size in pixels; none if this way no longer works.</summary>
    /// <param name="isKept">Whether the next picture may build on this one. It costs a copy.</param>
    public abstract SKSurface? Begin(SKSizeI size, bool isKept);

    /// <summary>Gets the memory for a picture that is kept. In a frame that draws nothing, nobody notices how long that takes.</summary>
    public virtual void MakeReady() { }

    /// <summary>Shows what was drawn; false if that failed.</summary>
    /// <param name="changed">Where it differs from what is shown now, in pixels of the surface.</param>
    public abstract bool Present(IReadOnlyList<SKRectI> changed);

    /// <summary>A surface beside the window's, which draws as fast; none if one in memory does.</summary>
    public virtual SKSurface? MakeSurface(SKImageInfo format) => null;

    /// <summary>Frees the copies of pictures that have not been drawn for so many seconds.</summary>
    public virtual void DropUnused(float seconds) { }

    /// <summary>The window has come to another display, or this one has changed its mode, or the wish for vertical sync.</summary>
    public virtual void DisplayChanged() { }

    public abstract void Dispose();
}
