using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Native;

/// Thrown if this machine cannot show the game. The message tells the player what to do.
public sealed class NoWindowException(string message) : Exception(message);

/// A window with graphics and sound. It can also draw offscreen, without any display.
public sealed unsafe class DesktopWindow : Platform, IDisposable
{
    const int MaxWidth = 720, MaxHeight = 1280, MinWidth = 270, MinHeight = 480, TitleBar = 38;

    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _context;
    readonly GlPainter _painter;
    readonly WindowInput _input;
    SdlSpeaker? _speaker;
    readonly Stopwatch _watch = Stopwatch.StartNew();
    bool _haveDisplaysChanged;
    DateTime _startTime = DateTime.UtcNow;

    /// The sizes of the window before and after the last change by FitDisplay.
    (int Width, int Height) _fullSize, _fittedSize;

    /// True if an audio device was connected while none was open, until the game has tried to open it.
    bool _isAudioDeviceNew;

    public override Raster Raster { get; }
    public override PageStore Pages { get; }
    public override Speaker? Speaker => _speaker;
    public override float Scale => _input.Viewport.Scale;

    /// With offscreen, the window needs no display and plays no sound. Throws a NoWindowException if the machine lacks something.
    public static DesktopWindow Open(string title, bool offscreen = false)
    {
        try
        {
            return new(title, offscreen);
        }
        catch (Exception failure) when (failure
            is DllNotFoundException or TypeInitializationException { InnerException: DllNotFoundException })
        {
            throw new NoWindowException("A part of the game is missing or does not fit this machine: install the game again.");
        }
    }

    DesktopWindow(string title, bool offscreen)
    {
        SkiaSharpVersion.CheckNativeLibraryCompatible(throwIfIncompatible: true);
        Raster = new SkiaRaster();
        SDL_SetAppMetadata(title, null, title);
        // Linux can draw without a desktop, but needs this driver even if the player has chosen another one for windows. Other systems hide
        // the window.
        if (offscreen && OperatingSystem.IsLinux())
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "offscreen", SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        // Pens act as a mouse. By default they are also fingers, and every tap would click twice.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0");
        // Text fields show the letters that are being composed, so the desktop does not have to.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        // The screen stays on only while the player is in the game, as on a phone. Otherwise it would never turn off or lock, because the
        // game can be open behind other windows for days.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO), "There is no display to open a window on", "use --offscreen to draw without one");
        // Otherwise an error of the X server, for example about a driver that was just updated, ends the game before the player is told.
        if (SDL_GetCurrentVideoDriver() == "x11") XSetErrorHandler(&IgnoreError);

        const string noGraphics = "This machine cannot draw";
        const string drivers = "install a graphics driver with OpenGL 3.1 (on Debian and Ubuntu: libegl1 libgl1 libgl1-mesa-dri), or, " +
            "if the graphics card is too old for it, set LIBGL_ALWAYS_SOFTWARE=1 to draw without";
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        var (width, height) = offscreen ? (MaxWidth, MaxHeight) : GetFittingSize(SDL_GetPrimaryDisplay());
        var kind = offscreen
            ? SDL_WindowFlags.SDL_WINDOW_HIDDEN
            : SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        _window = SDL_CreateWindow(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | kind);
        Check(_window != null, noGraphics, drivers);
        _context = SDL_GL_CreateContext(_window);
        if (_context == null)
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 1);
            _context = SDL_GL_CreateContext(_window);
        }
        Check(_context != null, noGraphics, drivers);
        SDL_SetWindowMinimumSize(_window, MinWidth, MinHeight);
        SDL_GL_SetSwapInterval(0);

        var gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        var pages = new GlPages(gl);
        Pages = pages;
        _painter = new(gl, pages);
        _input = new(_window);
        _speaker = offscreen ? null : SdlSpeaker.Open();
        Measure();
    }

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    [UnmanagedCallersOnly]
    static int IgnoreError(nint display, nint error) => 0;

    /// Shows an error to players who started the game without a console.
    public static void ShowErrorBox(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    static void Check(bool done, string what, string remedy)
    {
        if (!done) throw new NoWindowException($"{what} ({SDL_GetError()}): {remedy}.");
    }

    /// Returns the largest size that fits the display. Windows are centred without their title bar, so its height has to be free at the top
    /// and the bottom. Wayland does not tell how high the desktop's panel is, which also needs this room.
    static (int Width, int Height) GetFittingSize(SDL_DisplayID display)
    {
        SDL_Rect room;
        // The scale of the desktop, but 1 where sizes are in points.
        var scale = Math.Max(1, SDL_GetDisplayContentScale(display));
        var height = (int)(MaxHeight * scale);
        if (SDL_GetDisplayUsableBounds(display, &room))
            height = Math.Min(height, Math.Min(room.h - (int)(2 * TitleBar * scale), room.w * Screen.Height / Screen.Width));
        // SDL makes no smaller windows. FitDisplay has to recognise its own size.
        height = Math.Max(MinHeight, height);
        return (height * Screen.Width / Screen.Height, height);
    }

    /// Makes the window smaller if it is larger than its display. When a laptop loses its monitor, all buttons would be below the edge.
    void FitDisplay()
    {
        const SDL_WindowFlags otherSize =
            SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        // Checked again when the window has its normal size, which can be too large as well.
        if ((SDL_GetWindowFlags(_window) & otherSize) != 0) return;
        _haveDisplaysChanged = false;
        SDL_Rect room;
        int width, height;
        var display = SDL_GetDisplayForWindow(_window);
        // A display that was turned off has no size, but the window can still be there.
        var isOff = SDL_GetDisplayUsableBounds(display, &room) && room.w == 0;
        if (isOff)
        {
            using var displays = SDL_GetDisplays();
            for (var i = 0; i < displays?.Count && room.w == 0; i++) SDL_GetDisplayUsableBounds(display = displays[i], &room);
        }
        SDL_GetWindowSize(_window, &width, &height);
        var size = (Width: width, Height: height);
        // A monitor that sleeps can be lost as well. When it is back, the window gets its earlier size again.
        var full = size == _fittedSize ? _fullSize : size;
        var fitted = full.Width > room.w || full.Height > room.h ? GetFittingSize(display) : full;
        if (room.w == 0 || !isOff && fitted == size) return;
        if (fitted != size)
        {
            (_fullSize, _fittedSize) = (full, fitted);
            SDL_SetWindowSize(_window, fitted.Width, fitted.Height);
        }
        SDL_SetWindowPosition(_window, room.x + (room.w - fitted.Width) / 2, room.y + (room.h - fitted.Height) / 2);
    }

    void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        // A hidden window can have no size. Keep the last one until it is visible again.
        if (width > 0 && height > 0) _input.Viewport = Viewport.In(width, height);
    }

    /// Handles all events since the last frame. While the window is minimised, this method does not return, and the sound pauses.
    public void ReadEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e)) Handle(e);
        if (Hidden)
        {
            RaisePaused(true);
            _speaker?.Pause();
            while (Hidden && !IsQuitting && SDL_WaitEvent(&e)) Handle(e);
            // A hidden window gets no event when the mouse button is released. Lists would follow the mouse until the next click.
            Input.Cancel(Input.Mouse);
            _speaker?.Resume();
            RaisePaused(false);
        }
        if (_haveDisplaysChanged) FitDisplay();
        if (_isAudioDeviceNew) OpenSpeaker();
        ClearPagesAfterSleep();
    }

    /// Opens the new audio device as soon as it is the default one, which can be some frames after it was connected.
    void OpenSpeaker()
    {
        if (SDL_GetAudioDeviceName(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK) is null) return;
        _isAudioDeviceNew = false;
        _speaker = SdlSpeaker.Open();
    }

    /// Some graphics drivers for Linux lose all textures while the computer sleeps. The stopwatch stands still in that time, so that the
    /// game seems to have started later.
    void ClearPagesAfterSleep()
    {
        var startTime = DateTime.UtcNow - _watch.Elapsed;
        if ((startTime - _startTime).TotalSeconds > 1) Engine.Pages.Clear();
        _startTime = startTime;
    }

    bool Hidden => SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    void Handle(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EventType.SDL_EVENT_QUIT: Close(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: Measure(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: SDL_DisableScreenSaver(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: SDL_EnableScreenSaver(); break;
            case >= SDL_EventType.SDL_EVENT_DISPLAY_FIRST and <= SDL_EventType.SDL_EVENT_DISPLAY_LAST: _haveDisplaysChanged = true; break;
            // A machine without speakers may get a headset later.
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !e.adevice.recording: _isAudioDeviceNew = _speaker is null; break;
            default: _input.Handle(e); break;
        }
    }

    /// Does the same as closing the window. Can be called on any thread.
    public void RequestClose()
    {
        var quit = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT };
        SDL_PushEvent(&quit);
    }

    internal void Resize(int width, int height)
    {
        SDL_SetWindowSize(_window, width, height);
        SDL_SyncWindow(_window);
    }

    /// Draws the last frame in the window.
    public void Show()
    {
        _painter.Draw(View.Quads, _input.Viewport);
        SDL_GL_SwapWindow(_window);
    }

    /// Called between two frames for work that would delay a later frame.
    public void RunIdleWork() => ((GlPages)Pages).PrepareTexture();

    public override Pixels LastFrame => _painter.Picture(View.Quads, _input.Viewport);

    public override void BeginTyping(Rect field) => _input.BeginTyping(field);
    public override void EndTyping() => _input.EndTyping();

    public void Dispose()
    {
        _speaker?.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }
}
