using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// A sound that is playing. The game's thread controls it, and the thread of the speaker decodes it.
sealed unsafe class SdlVoice : Voice
{
    /// Seconds of sound that are decoded in advance.
    const double BufferLength = .4;

    readonly Lock _lock = new();
    readonly IEnumerator<ArraySegment<float>> _pieces;
    readonly SDL_AudioStream* _stream;
    readonly int _bufferBytes;
    bool _decoded, _stopped;

    internal SdlVoice(SDL_AudioDeviceID device, OggFile file, float volume, bool loop, double from)
    {
        _pieces = file.Play(loop, from).GetEnumerator();
        _bufferBytes = (int)(BufferLength * file.Rate) * file.Channels * sizeof(float);
        var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = file.Channels, freq = file.Rate };
        _stream = SDL_CreateAudioStream(&form, null);
        SDL_SetAudioStreamGain(_stream, volume);
        SDL_BindAudioStream(device, _stream);
    }

    public override float Volume { set { lock (_lock) if (!_stopped) SDL_SetAudioStreamGain(_stream, value); } }

    public override void Stop()
    {
        lock (_lock)
        {
            if (!_stopped) SDL_DestroyAudioStream(_stream);
            _stopped = true;
        }
    }

    /// Keeps enough samples in the stream. Returns false when everything has been played. Decoding is done outside the lock, so that the
    /// game never waits for it.
    internal bool Feed()
    {
        for (var queued = Queued(); queued >= 0; queued = Queued())
        {
            if (_decoded && queued == 0) Stop();
            else if (_decoded || queued >= _bufferBytes) return true;
            else if (Decode()) Put(_pieces.Current);
            else End();
        }
        _pieces.Dispose();
        return false;
    }

    /// Returns the number of bytes that wait to be played, or -1 if the sound was stopped.
    int Queued()
    {
        lock (_lock) return _stopped ? -1 : SDL_GetAudioStreamQueued(_stream);
    }

    bool Decode()
    {
        try
        {
            return _pieces.MoveNext();
        }
        catch (Exception broken)
        {
            Loop.PostToNextFrame(() => Log.Error("A sound stopped, because it could not be decoded", broken));
            return false;
        }
    }

    void Put(ArraySegment<float> piece)
    {
        lock (_lock)
            if (!_stopped)
                fixed (float* samples = piece.AsSpan()) SDL_PutAudioStreamData(_stream, (nint)samples, piece.Count * sizeof(float));
    }

    /// Plays what is left in the stream.
    void End()
    {
        _decoded = true;
        lock (_lock) if (!_stopped) SDL_FlushAudioStream(_stream);
    }
}
