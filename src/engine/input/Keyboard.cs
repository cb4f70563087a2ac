/*
 * Keeps two sets of flags per key: Press and Release change the coming ones as reports arrive, and
 * Take copies them into the present ones, which Has reads until the next Take. Text is handed over
 * the same way.
 */
namespace Kite;

[Flags]
internal enum KeyState : byte { None = 0, Held = 1, Pressed = 2, Released = 4, Typed = 8 }

/// <summary>Gathers keys and text between two frames. A key that went down and up in between counts as both.</summary>
internal sealed class Keyboard
{
    const int KeyCount = 256;

    readonly KeyState[] coming = new KeyState[KeyCount];
    readonly KeyState[] present = new KeyState[KeyCount];
    string comingText = "";

    public string Text { get; private set; } = "";

    /// <summary>
    /// The cast turns a negative key into a huge number, so one comparison rejects both ends.
    /// </summary>
    public bool Has(Key key, KeyState state) => (uint)key < KeyCount && (present[(int)key] & state) != 0;

    public void Press(Key key)
    {
        ref var state = ref coming[(int)key];
        // A repeat finds the key held already and adds only Typed.
        if ((state & KeyState.Held) == 0) state |= KeyState.Pressed;
        state |= KeyState.Held | KeyState.Typed;
    }

    public void Release(Key key)
    {
        ref var state = ref coming[(int)key];
        if ((state & KeyState.Held) != 0) state = state & ~KeyState.Held | KeyState.Released;
    }

    public void ReleaseAll()
    {
        for (int key = 0; key < KeyCount; key++)
            Release((Key)key);
    }

    public void Type(string text) => comingText += text;

    public void Take()
    {
        (Text, comingText) = (comingText, "");
        for (int key = 0; key < KeyCount; key++)
        {
            present[key] = coming[key];
            // Held alone carries over; the other flags last one frame.
            coming[key] &= KeyState.Held;
        }
    }
}
