using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// Passes the events of the window to Input, in units of the screen.
sealed unsafe class WindowInput(SDL_Window* window)
{
    internal Viewport Viewport { get; set; }

    internal void Handle(SDL_Event e)
    {
        var time = e.common.timestamp / 1e9;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION: Input.Move(Place(e.motion.x, e.motion.y), time: time); break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.Press(Place(e.button.x, e.button.y), time: time);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Input.Release(Place(e.button.x, e.button.y), time: time);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_RIGHT:
                Input.PressRight();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: Input.TurnWheel(e.wheel.y); break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: Input.Press(Place(e.tfinger), Id(e.tfinger), time); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: Input.Move(Place(e.tfinger), Id(e.tfinger), time); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP: Input.Release(Place(e.tfinger), Id(e.tfinger), time); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: Input.Cancel(Id(e.tfinger)); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: Input.Type(e.text.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING: Input.Compose(e.edit.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when Pastes(e.key) && SDL_TextInputActive(window):
                Input.Type(SDL_GetClipboardText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when KeyOf(e.key.key) is { } key && (!e.key.repeat || Repeats(key)):
                Input.Press(key);
                break;
        }
    }

    /// Starts text input. An input method shows its suggestions beside the field.
    internal void BeginTyping(Rect field)
    {
        var (left, top, width, height) = Viewport.ToWindow(field);
        var density = SDL_GetWindowPixelDensity(window);
        var area = new SDL_Rect
        {
            x = (int)(left / density), y = (int)(top / density), w = (int)(width / density), h = (int)(height / density),
        };
        SDL_SetTextInputArea(window, &area, 0);
        SDL_StartTextInput(window);
    }

    internal void EndTyping() => SDL_StopTextInput(window);

    static bool Pastes(SDL_KeyboardEvent pressed) =>
        pressed.key == SDL_Keycode.SDLK_V && (pressed.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;

    static Key? KeyOf(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Back,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_A => Key.A,
        _ => null,
    };

    /// True if the key acts repeatedly while it is held, as only keys that edit a text do.
    static bool Repeats(Key key) => key is Key.Back or Key.Delete or Key.Left or Key.Right;

    static int Id(SDL_TouchFingerEvent finger) => (int)((ulong)finger.fingerID & int.MaxValue);

    /// SDL reports the mouse in points, which can be larger than pixels.
    Vector2 Place(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return Viewport.ToScreen(x * density, y * density);
    }

    /// SDL reports fingers as a share of the window, from 0 to 1.
    Vector2 Place(SDL_TouchFingerEvent finger) => Viewport.ToScreen(finger.x * Viewport.WindowWidth, finger.y * Viewport.WindowHeight);
}
