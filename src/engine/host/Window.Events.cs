/*
 * Empties SDL's event queue and passes what it holds to the engine, the input or the presenter.
 * TakeEvents offers each event to TakeSystemEvent and then to TakeInputEvent, whose switches
 * handle different types. Once the queue is empty, it brings the cursor and text input in line
 * with what the game wants. Places are converted through fit, so the input gets them in the
 * picture's coordinates.
 */
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Kite;

public static unsafe partial class Window
{
    static SDL_Cursor* hand;
    static bool takesText, showsHand;

    static void TakeEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            TakeSystemEvent(e);
            TakeInputEvent(e);
        }

        // SDL is called only when the wish differs from the state remembered here, not in every
        // frame.
        if (showsHand != Pointers.CanClick)
        {
            showsHand = !showsHand;
            SDL_SetCursor(showsHand ? hand : SDL_GetDefaultCursor());
        }

        // This returns in most frames, so a step added below would run only when the wish for text
        // changes.
        if (takesText == Input.WantsText) return;
        takesText = Input.WantsText;
        if (takesText) SDL_StartTextInput(Handle);
        else SDL_StopTextInput(Handle);
    }

    static void TakeSystemEvent(in SDL_Event e)
    {
        // Whatever happens to a window may have cost it some of its picture.
        if (e.Type is >= SDL_EVENT_WINDOW_FIRST and <= SDL_EVENT_WINDOW_LAST) isUpToDate = false;

        switch (e.Type)
        {
            case SDL_EVENT_QUIT or SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Engine.Quit();
                break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED:
                Engine.SetFocus(true);
                break;
            case SDL_EVENT_WINDOW_FOCUS_LOST:
                // Held input is let go even while a file dialog is open, since the releases may go
                // to another window. The engine itself keeps its focus then.
                Input.LetGo();
                if (!FileDialog.IsOpen) Engine.SetFocus(false);
                break;
            case SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                // The pointer's next places are those in the new size.
                TakeSize();
                break;
            case SDL_EVENT_WINDOW_MINIMIZED:
                SetMinimised(true);
                break;
            case SDL_EVENT_WINDOW_RESTORED or SDL_EVENT_WINDOW_MAXIMIZED:
                SetMinimised(false);
                break;
            case SDL_EVENT_DID_ENTER_FOREGROUND:
                Time.ForgiveLongFrame();
                break;
            case SDL_EVENT_WINDOW_DISPLAY_CHANGED or SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED or SDL_EVENT_DISPLAY_REMOVED:
                presenter?.DisplayChanged();
                break;
            case SDL_EVENT_RENDER_DEVICE_RESET or SDL_EVENT_RENDER_DEVICE_LOST:
                (presenter as GlPresenter)?.Lose();
                break;
        }
    }

    static void TakeInputEvent(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EVENT_MOUSE_MOTION:
                TakeMouse(TouchPhase.Moved, e.motion.x, e.motion.y);
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                TakeMouse(e.button.down ? TouchPhase.Began : TouchPhase.Ended, e.button.x, e.button.y);
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                Input.Turn(new(e.wheel.x, e.wheel.y));
                break;
            case SDL_EVENT_FINGER_DOWN:
                TakeFinger(TouchPhase.Began, e.tfinger);
                break;
            case SDL_EVENT_FINGER_MOTION:
                TakeFinger(TouchPhase.Moved, e.tfinger);
                break;
            case SDL_EVENT_FINGER_UP:
                TakeFinger(TouchPhase.Ended, e.tfinger);
                break;
            case SDL_EVENT_FINGER_CANCELED:
                TakeFinger(TouchPhase.Cancelled, e.tfinger);
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP:
                TakeKey(e.key);
                break;
            case SDL_EVENT_TEXT_INPUT:
                Input.Keyboard.Type(e.text.GetText() ?? "");
                break;
        }
    }

    static void SetMinimised(bool minimised)
    {
        // Maximising a window that was not minimised changes nothing, so the engine does not hear
        // of it.
        if (isMinimised != minimised) Engine.SetMinimised(isMinimised = minimised);
    }

    // The mouse is reported in the window's own units, which are not pixels on a dense display.
    static void TakeMouse(TouchPhase phase, float x, float y)
    {
        int width, height;
        if (!SDL_GetWindowSize(Handle, &width, &height)) return;
        // ToPicture takes shares of the window: in one 800 units wide, x = 200 becomes 0.25,
        // whatever the number of pixels.
        var place = fit.ToPicture(x / width, y / height);
        Input.Hover(place);
        Input.Fingers.Add(Fingers.Mouse, phase, place);
    }

    // Some systems report the fingers on a touch pad too, although those only move the mouse.
    static void TakeFinger(TouchPhase phase, in SDL_TouchFingerEvent finger)
    {
        if (SDL_GetTouchDeviceType(finger.touchID) is SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE
            or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE) return;
        // SDL already gives a finger's place as shares from 0 to 1, so there is nothing to divide
        // by.
        Input.Fingers.Add((long)finger.fingerID, phase, fit.ToPicture(finger.x, finger.y));
    }

    static void TakeKey(in SDL_KeyboardEvent e)
    {
        // Key shares SDL's numbers up to the left GUI key, 227. The right modifiers, 228 to 231,
        // lie 4 above the left ones and become those: right Ctrl, 228, turns into 224. The
        // keypad's Enter has to come before the range that would otherwise take it.
        var key = e.scancode switch
        {
            SDL_Scancode.SDL_SCANCODE_KP_ENTER => Key.Enter,
            SDL_Scancode.SDL_SCANCODE_AC_BACK => Key.Escape,
            >= SDL_Scancode.SDL_SCANCODE_RCTRL and <= SDL_Scancode.SDL_SCANCODE_RGUI => (Key)(e.scancode - 4),
            <= SDL_Scancode.SDL_SCANCODE_LGUI => (Key)e.scancode,
            _ => Key.None,
        };
        // F11 is never pressed for the game but switches full screen, and only on its first event:
        // holding it sends repeats, which would switch back and forth.
        if (!e.down) Input.Keyboard.Release(key);
        else if (key != Key.F11) Input.Keyboard.Press(key);
        else if (!e.repeat) IsFullScreen = !IsFullScreen;
    }
}
