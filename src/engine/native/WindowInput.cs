using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// Hands the events of the window to Input, in the units of the screen.
sealed unsafe class WindowInput(SDL_Window* window)
{
    internal void Take(SDL_Event happened)
    {
        var time = happened.common.timestamp / 1e9;
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION: Input.Move(Place(happened.motion.x, happened.motion.y), time: time); break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT: Input.Press(Place(happened.button.x, happened.button.y), time: time); break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT: Input.Release(Place(happened.button.x, happened.button.y), time: time); break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_RIGHT: Input.PressRight(); break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: Input.Turn(happened.wheel.y); break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: Input.Press(Finger(happened.tfinger), Id(happened.tfinger), time); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: Input.Move(Finger(happened.tfinger), Id(happened.tfinger), time); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP: Input.Release(Finger(happened.tfinger), Id(happened.tfinger), time); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: Input.Cancel(Id(happened.tfinger)); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: Input.Type(happened.text.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING: Input.Compose(happened.edit.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when Pastes(happened.key) && SDL_TextInputActive(window): Input.Type(SDL_GetClipboardText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when KeyOf(happened.key.key) is { } key: Input.Press(key); break;
        }
    }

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

    static int Id(SDL_TouchFingerEvent finger) => (int)((ulong)finger.fingerID & int.MaxValue);

    Vector2 Finger(SDL_TouchFingerEvent finger)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        return Place(finger.x * width, finger.y * height);
    }

    /// From the window, y downwards, to the screen inside its bars, y upwards.
    Vector2 Place(float x, float y)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        var scale = Math.Min(width / (float)Screen.Width, height / (float)Screen.Height);
        return new((x - width / 2f) / scale + Screen.Width / 2f, Screen.Height / 2f - (y - height / 2f) / scale);
    }
}
