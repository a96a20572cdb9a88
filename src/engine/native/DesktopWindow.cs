using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Native;

/// The machine cannot show the game; the message says what to do.
public sealed class NoWindowException(string message, Exception? inner = null) : Exception(message, inner);

/// A window with graphics and sound, or the same pictures without any display.
public sealed unsafe class DesktopWindow : Platform, IDisposable
{
    const int MostWidth = 720, MostHeight = 1280;

    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _context;
    readonly GlPainter _painter;
    readonly WindowInput _input;
    readonly SdlSpeaker? _speaker;
    (int Left, int Bottom, int Width, int Height) _view;

    public override Raster Raster { get; } = new SkiaRaster();
    public override PageStore Pages { get; }
    public override Speaker? Speaker => _speaker;

    /// Offscreen needs no display and makes no sound.
    public static DesktopWindow Open(string title, bool offscreen = false)
    {
        const string advice = "Start it with --offscreen to draw without a display, or run tools/machine to install what is missing.";
        try
        {
            return new(title, offscreen);
        }
        catch (DllNotFoundException missing)
        {
            throw new NoWindowException($"A library is missing. {advice}", missing);
        }
        catch (InvalidOperationException failure)
        {
            throw new NoWindowException($"The window cannot be opened ({failure.Message}). {advice}", failure);
        }
    }

    DesktopWindow(string title, bool offscreen)
    {
        if (offscreen) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        var (width, height) = offscreen ? (MostWidth, MostHeight) : Fitting();
        _window = SDL_CreateWindow(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        Check(_window != null);
        _context = SDL_GL_CreateContext(_window);
        Check(_context != null);
        SDL_GL_SetSwapInterval(0);
        var gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        _painter = new(gl);
        Pages = new GlPages(gl);
        _input = new(_window);
        _speaker = offscreen ? null : SdlSpeaker.Open();
        Measure();
    }

    static void Check(bool done)
    {
        if (!done) throw new InvalidOperationException(SDL_GetError());
    }

    /// As tall as the desktop allows.
    static (int Width, int Height) Fitting()
    {
        SDL_Rect room;
        var height = SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) ? Math.Min(MostHeight, room.h - 40) : MostHeight;
        return (height * Screen.Width / Screen.Height, height);
    }

    /// The screen keeps its shape and stands in the middle of the window.
    void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        var scale = Math.Min(width / (float)Screen.Width, height / (float)Screen.Height);
        int viewWidth = (int)(Screen.Width * scale), viewHeight = (int)(Screen.Height * scale);
        _view = ((width - viewWidth) / 2, (height - viewHeight) / 2, viewWidth, viewHeight);
        Screen.Scale = viewWidth / (float)Screen.Width;
    }

    /// Takes what the player and the desktop did since the last frame.
    public void ReadEvents()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            switch (happened.Type)
            {
                case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EventType.SDL_EVENT_QUIT: Close(); break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: Measure(); break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED: WaitUntilRestored(); break;
                default: _input.Take(happened); break;
            }
        }
    }

    void WaitUntilRestored()
    {
        Pause(true);
        SDL_Event happened;
        while (!Over && SDL_WaitEvent(&happened))
        {
            if (happened.Type is SDL_EventType.SDL_EVENT_WINDOW_RESTORED) break;
            if (happened.Type is SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EventType.SDL_EVENT_QUIT) Close();
            else _input.Take(happened);
        }
        Pause(false);
    }

    /// Brings the last frame to the screen.
    public void Show()
    {
        _painter.Draw(View.Quads, _view);
        SDL_GL_SwapWindow(_window);
    }

    public override Pixels LastFrame
    {
        get
        {
            _painter.Draw(View.Quads, _view);
            return _painter.Read(_view);
        }
    }

    public override void BeginTyping(Rect field)
    {
        var scale = _view.Width / (float)Screen.Width / SDL_GetWindowPixelDensity(_window);
        var area = new SDL_Rect { x = (int)(field.Left * scale), y = (int)(field.Top * scale), w = (int)(field.Width * scale), h = (int)(field.Height * scale) };
        SDL_SetTextInputArea(_window, &area, 0);
        SDL_StartTextInput(_window);
    }

    public override void EndTyping() => SDL_StopTextInput(_window);

    public void Dispose()
    {
        _speaker?.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }
}
