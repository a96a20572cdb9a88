namespace Engine;

/// What the engine needs from the machine: graphics, sound and a window. All of them are optional.
/// The game's implementation is in native/, the only folder of the engine that may use packages.
public abstract class Platform
{
    /// A platform without window, graphics and sound, for tests and for game logic alone.
    public static readonly Platform None = new Nothing();

    /// Renders shapes, letters and picture files. Null if nothing is rendered; letters then have estimated widths.
    public virtual Raster? Raster => null;

    /// Receives the pixels of the picture pages; null if nothing is shown.
    public virtual PageStore? Pages => null;

    /// Null if there is no sound.
    public virtual Speaker? Speaker => null;

    /// Pixels per unit of the screen.
    public virtual float Scale => 1;

    /// The last complete frame, or null if nothing was drawn.
    public virtual Pixels? LastFrame => null;

    /// Raised with true when the game is hidden, and with false when it is back. No frames run in between.
    public event Action<bool>? Paused;

    /// Raised when the player closes the window. A listener has to call Quit. If there is none, or one throws, the game quits at once.
    public event Action? Closing;

    /// True if the loop ends after this frame.
    public bool IsQuitting { get; private set; }

    public void Quit() => IsQuitting = true;

    /// Starts text input for a field. Input methods show their candidates beside it.
    public virtual void BeginTyping(Rect field) { }
    public virtual void EndTyping() { }

    protected void RaisePaused(bool hidden)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Paused))
            Guard.Run((listener, hidden), static call => call.listener(call.hidden));
    }

    /// Does the same as the close button of the window.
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

/// The graphics card's copy of the picture pages.
public abstract class PageStore
{
    public abstract void Write(int page, int x, int y, Pixels pixels);
}
