namespace Engine;

/// The sound output of the machine.
public abstract class Speaker
{
    /// Plays a sound file, starting at this second.
    public abstract Voice Play(ReadOnlyMemory<byte> file, float volume, bool loop, double from = 0);
}

/// A sound that is playing.
public abstract class Voice
{
    public abstract float Volume { set; }
    public abstract void Stop();
}
