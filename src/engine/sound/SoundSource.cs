namespace Engine;

/// Plays one sound at a time while its object is on. How long it plays follows the clock, with and without a speaker.
public sealed class SoundSource : Component
{
    /// Those that the speaker may still be playing.
    static readonly List<SoundSource> Audible = [];

    Voice? _voice;
    DateTime? _began;
    double? _pausedAt;

    /// Another sound ends the one that plays.
    public Sound? Sound
    {
        get;
        set
        {
            if (field == value) return;
            Stop();
            field = value;
        }
    }

    public float Volume
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ShowVolume();
        }
    } = 1;

    /// Begins again at its end. Choose before playing.
    public bool Repeats { get; set; }

    /// False once a sound that does not repeat has ended. A player who sets his clock back ends it too.
    public bool IsPlaying => _began is not null && (Repeats || Math.Abs(Position) < Sound!.Length);

    /// Seconds since its beginning. Real time: a stopped game does not stop its sounds.
    double Position => (Clock.UtcNow - _began!.Value).TotalSeconds;

    /// From the start, also if it is playing already.
    public void Play() => Play(from: 0);

    public void Stop()
    {
        if (_voice is not null) Audible.Remove(this);
        _voice?.Stop();
        _voice = null;
        _began = null;
        _pausedAt = null;
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        var position = Position % Sound!.Length;
        Stop();
        _pausedAt = position;
    }

    /// Goes on where it was paused.
    public void Resume()
    {
        if (_pausedAt is { } position) Play(position);
    }

    void Play(double from)
    {
        Stop();
        if (Sound is not { Length: > 0 } sound || Object is not { Active: true }) return;
        _began = Clock.UtcNow.AddSeconds(-from);
        _voice = sound.Speak(Volume * Listener.Volume, Repeats, from);
        if (_voice is not null) Audible.Add(this);
    }

    void ShowVolume() => _voice?.Volume = Volume * Listener.Volume;

    internal static void VolumeChanged()
    {
        for (var i = 0; i < Audible.Count; i++) Audible[i].ShowVolume();
    }

    protected override void OnDeactivate() => Stop();
    protected override void OnDestroy() => Stop();
}
