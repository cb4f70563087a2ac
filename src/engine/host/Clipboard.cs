using static SDL.SDL3;

namespace Kite;

/// <summary>The system's clipboard. Without a window it is a text of this process alone.</summary>
public static class Clipboard
{
    static string own = "";

    public static string Text
    {
        get => Window.IsOpen ? SDL_GetClipboardText() ?? "" : own;
        set
        {
            own = value;
            if (Window.IsOpen) SDL_SetClipboardText(value);
        }
    }
}
