using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kite;

/// <summary>
/// X11 ends a program whose request it refuses. Yet a window can become smaller while a picture is on its way to it, and the
/// drivers then ask for more than there is: that may cost the picture, but not the game.
/// </summary>
internal static unsafe class RefusedRequests
{
    static bool wasTold;

    /// <summary>Call it once there is a window.</summary>
    public static void Survive(SDL_Window* window)
    {
        if (SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0) != 0)
            SetErrorHandler(&GoOn);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int GoOn(nint display, Refusal* refusal)
    {
        if (!wasTold) Journal.Info($"X11 refused request {refusal->Request}.{refusal->Part} with error {refusal->Error}.");
        wasTold = true;
        return 0;
    }

    [DllImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    static extern nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, Refusal*, int> handler);

    /// <summary>The system's <c>XErrorEvent</c>.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Refusal
    {
        public int Type;
        public nint Display;
        public nuint Resource, Serial;
        public byte Error, Request, Part;
    }
}
