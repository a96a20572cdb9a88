namespace Engine;

/// Plays sounds on the machine. Which sounds play, and for how long, is decided without it.
public abstract class Speaker
{
    /// Plays an OGG file from its start, or from a later second.
    public abstract Voice Play(ReadOnlyMemory<byte> file, float volume, bool loop, double from = 0);
}

/// One sound that is being played.
public abstract class Voice
{
    public abstract float Volume { set; }
    public abstract void Stop();
}
