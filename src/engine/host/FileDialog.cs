using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kite;

/// <summary>
/// The system's dialog for choosing a file. While it is open, the game does not count as having lost the focus.
/// </summary>
public static unsafe class FileDialog
{
    static Action<string?>? waiting;

    // SDL reads the filter for as long as the dialog is open.
    static SDL_DialogFileFilter* filter;

    public static bool IsOpen => waiting is not null;

    /// <summary>
    /// Answers in a later frame: with the chosen path, or with none if the player cancels or no dialog can be shown.
    /// </summary>
    /// <param name="kind">What the files are called in the dialog.</param>
    /// <param name="extensions">Without dots.</param>
    /// <param name="done">Takes the answer, on the main thread.</param>
    public static void Open(string kind, string[] extensions, Action<string?> done)
    {
        if (IsOpen || !Window.IsOpen)
        {
            Background.Post(() => done(null));
            return;
        }

        waiting = done;
        filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));
        filter->name = (byte*)Marshal.StringToCoTaskMemUTF8(kind);
        filter->pattern = (byte*)Marshal.StringToCoTaskMemUTF8(string.Join(';', extensions));
        SDL_ShowOpenFileDialog(&OnAnswer, 0, Window.Handle, filter, 1, (byte*)null, false);
    }

    // On any thread.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnAnswer(nint state, byte** files, int chosenFilter)
    {
        string? failure = files == null ? SDL_GetError() : null;
        string? path = files == null ? null : Marshal.PtrToStringUTF8((nint)files[0]);
        Background.Post(() => Finish(path, failure));
    }

    static void Finish(string? path, string? failure)
    {
        Marshal.FreeCoTaskMem((nint)filter->name);
        Marshal.FreeCoTaskMem((nint)filter->pattern);
        NativeMemory.Free(filter);
        if (failure is not null) Journal.Warning($"No file dialog can be shown: {failure}");
        var done = waiting!;
        waiting = null;
        done(string.IsNullOrEmpty(path) ? null : path);
    }
}
