namespace Engine;

/// Plays one sound at a time while its object is active. The clock decides how long it plays, so IsPlaying also works without a speaker.
public sealed class SoundSource : Component
{
    /// Sources whose sound the speaker may still be playing.
    static readonly List<SoundSource> Audible = [];

    Voice? _voice;
    DateTime? _began;
    double? _pausedAt;

    /// Setting another sound stops the current one.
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
            ApplyVolume();
        }
    } = 1;

    /// Has to be set before Play.
    public bool Repeats { get; set; }

    /// False after the end of a sound that does not repeat, and also if the system clock was set back.
    public bool IsPlaying => _began is not null && (Repeats || Math.Abs(Position) < Sound!.Length);

    /// Seconds since the start of the sound, in real time, because sounds go on while the game is paused.
    double Position => (Clock.UtcNow - _began!.Value).TotalSeconds;

    /// Starts the sound from its beginning, also if it is already playing.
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

    public void Resume()
    {
        if (_pausedAt is { } position) Play(position);
    }

    void Play(double from)
    {
        Stop();
        if (Sound is not { Length: > 0 } sound || Object is not { Active: true }) return;
        _began = Clock.UtcNow.AddSeconds(-from);
        _voice = sound.Play(Volume * SoundOutput.Volume, Repeats, from);
        if (_voice is not null) Audible.Add(this);
    }

    void ApplyVolume() => _voice?.Volume = Volume * SoundOutput.Volume;

    internal static void VolumeChanged()
    {
        for (var i = 0; i < Audible.Count; i++) Audible[i].ApplyVolume();
    }

    protected override void OnDeactivate() => Stop();
    protected override void OnDestroy() => Stop();
}
