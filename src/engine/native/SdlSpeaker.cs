using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// Plays sounds on the default audio device. One thread decodes all of them shortly before they are heard.
sealed unsafe class SdlSpeaker : Speaker, IDisposable
{
    /// Milliseconds between two calls of SdlVoice.Feed.
    const int FeedInterval = 50;

    readonly SDL_AudioDeviceID _device;
    readonly List<SdlVoice> _voices = [];
    readonly AutoResetEvent _voiceAdded = new(false);
    readonly Thread _feeder;
    volatile bool _isDisposed;

    /// Returns null if the machine has no audio device.
    internal static SdlSpeaker? Open()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        return device == 0 ? null : new(device);
    }

    SdlSpeaker(SDL_AudioDeviceID device)
    {
        _device = device;
        _feeder = new(Feed) { IsBackground = true, Name = "Sound" };
        _feeder.Start();
    }

    public override Voice Play(ReadOnlyMemory<byte> file, float volume, bool loop, double from = 0)
    {
        var voice = new SdlVoice(_device, OggFile.Of(file), volume, loop, from);
        lock (_voices) _voices.Add(voice);
        _voiceAdded.Set();
        return voice;
    }

    /// Stops all sounds until Resume, as if time stood still for them.
    internal void Pause() => SDL_PauseAudioDevice(_device);
    internal void Resume() => SDL_ResumeAudioDevice(_device);

    void Feed()
    {
        var playing = new List<SdlVoice>();
        while (!_isDisposed)
        {
            _voiceAdded.WaitOne(playing.Count > 0 ? FeedInterval : Timeout.Infinite);
            lock (_voices)
            {
                playing.AddRange(_voices);
                _voices.Clear();
            }
            playing.RemoveAll(static v => !v.Feed());
        }
        // Also those that were added since the last pass, as by the click that ends the game.
        lock (_voices) playing.AddRange(_voices);
        foreach (var voice in playing) voice.Destroy();
    }

    public void Dispose()
    {
        _isDisposed = true;
        _voiceAdded.Set();
        _feeder.Join();
        SDL_CloseAudioDevice(_device);
    }
}
