using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// Plays sounds through the machine's mixer. Each sound has a stream that is decoded a little ahead on one thread for all.
sealed unsafe class SdlSpeaker : Speaker, IDisposable
{
    readonly SDL_AudioDeviceID _device;
    readonly List<SdlVoice> _voices = [];
    readonly Thread _feeder;
    volatile bool _over;

    /// Null if the machine has no sound device.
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
        var voice = new SdlVoice(_device, file, loop, from) { Volume = volume };
        voice.Feed();
        lock (_voices) _voices.Add(voice);
        return voice;
    }

    void Feed()
    {
        while (!_over)
        {
            lock (_voices) _voices.RemoveAll(static v => !v.Feed());
            Thread.Sleep(50);
        }
    }

    public void Dispose()
    {
        _over = true;
        _feeder.Join();
        foreach (var voice in _voices) voice.Stop();
        SDL_CloseAudioDevice(_device);
    }
}

sealed unsafe class SdlVoice : Voice
{
    const double Ahead = .4;

    readonly Lock _lock = new();
    readonly VorbisReader _reader;
    readonly SDL_AudioStream* _stream;
    readonly bool _loop;
    readonly float[] _buffer;
    bool _ended, _stopped;

    internal SdlVoice(SDL_AudioDeviceID device, ReadOnlyMemory<byte> file, bool loop, double from)
    {
        _loop = loop;
        _reader = new(new MemoryStream(file.ToArray()));
        _buffer = new float[_reader.SampleRate * _reader.Channels / 4];
        if (from > 0) _reader.TimePosition = TimeSpan.FromSeconds(Math.Min(from, _reader.TotalTime.TotalSeconds));
        var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = _reader.Channels, freq = _reader.SampleRate };
        _stream = SDL_CreateAudioStream(&form, null);
        SDL_BindAudioStream(device, _stream);
    }

    public override float Volume { set { lock (_lock) if (!_stopped) SDL_SetAudioStreamGain(_stream, value); } }

    /// Keeps enough in the stream; false once everything is played.
    internal bool Feed()
    {
        lock (_lock)
        {
            var wanted = (int)(Ahead * _reader.SampleRate) * _reader.Channels * sizeof(float);
            while (!_stopped && !_ended && SDL_GetAudioStreamQueued(_stream) < wanted)
            {
                var count = _reader.ReadSamples(_buffer, 0, _buffer.Length);
                fixed (float* samples = _buffer) SDL_PutAudioStreamData(_stream, (nint)samples, count * sizeof(float));
                if (count > 0) continue;
                if (_loop && _reader.TotalSamples > 0) _reader.SamplePosition = 0;
                else _ended = true;
            }
            if (_ended && !_stopped)
            {
                SDL_FlushAudioStream(_stream);
                if (SDL_GetAudioStreamQueued(_stream) == 0) End();
            }
            return !_stopped;
        }
    }

    public override void Stop()
    {
        lock (_lock) End();
    }

    void End()
    {
        if (_stopped) return;
        _stopped = true;
        SDL_DestroyAudioStream(_stream);
        _reader.Dispose();
    }
}
