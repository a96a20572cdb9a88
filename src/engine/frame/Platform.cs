namespace Engine;

/// What the layer stands on: a window with graphics and sound, or nothing at all. Everything else works without.
/// Raster turns vectors, letters and files into pixels, PageStore keeps the graphics card's pages, Speaker plays. Only native/ implements
/// them, and only it may use packages. Loop.Start(Platform.None) and Loop.RunFrame(step) run everything without window, graphics card or
/// sound.
public abstract class Platform
{
    /// No window, no graphics, no sound: enough for game logic and its tests.
    public static readonly Platform None = new Nothing();

    /// Draws shapes, letters and picture files into pixels; null means that letters have rough widths and pictures no pixels.
    public virtual Raster? Raster => null;

    /// Takes the pixels of the picture pages; null if nobody looks.
    public virtual PageStore? Pages => null;

    /// Plays sounds; null means silence.
    public virtual Speaker? Speaker => null;

    /// Pixels for one unit of the screen.
    public virtual float Scale => 1;

    /// The last complete frame, or null if nothing was drawn.
    public virtual Pixels? LastFrame => null;

    /// The game was hidden (true) or is back. No frames run in between.
    public event Action<bool>? Paused;

    /// The player closes the window. Whoever listens must end the game by Quit; without listeners, or if one fails, it ends at once.
    public event Action? Closing;

    /// The loop ends after this frame.
    public bool Over { get; private set; }

    public void Quit() => Over = true;

    /// A text field wants letters, composed ones too, and says where it is.
    public virtual void BeginTyping(Rect field) { }
    public virtual void EndTyping() { }

    protected void Pause(bool hidden)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Paused))
            Guard.Run((listener, hidden), static call => call.listener(call.hidden));
    }

    /// The game may ask for it, too.
    public void Close()
    {
        try
        {
            if (Closing is { } closing) closing();
            else Quit();
        }
        catch (Exception failure)
        {
            Log.Error(this, failure);
            Quit();
        }
    }

    sealed class Nothing : Platform;
}

/// The memory of the graphics card for the picture pages.
public abstract class PageStore
{
    public abstract void Write(int page, int x, int y, Pixels pixels);
}
