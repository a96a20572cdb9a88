using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// One sound on its way through the mixer. The game's thread changes it, the feeder's fills it.
sealed unsafe class SdlVoice : Voice
{
    const double Ahead = .4;

    readonly Lock _lock = new();
    readonly IEnumerator<ArraySegment<float>> _pieces;
    readonly SDL_AudioStream* _stream;
    readonly int _wanted;
    bool _decoded, _stopped;

    internal SdlVoice(SDL_AudioDeviceID device, OggFile file, float volume, bool loop, double from)
    {
        _pieces = file.Play(loop, from).GetEnumerator();
        _wanted = (int)(Ahead * file.Rate) * file.Channels * sizeof(float);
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

    /// Keeps enough in the stream; false once everything is played. It decodes outside the lock, so that the game never waits for it.
    internal bool Feed()
    {
        for (var queued = Queued(); queued >= 0; queued = Queued())
        {
            if (_decoded && queued == 0) Stop();
            else if (_decoded || queued >= _wanted) return true;
            else if (Decode()) Put(_pieces.Current);
            else End();
        }
        _pieces.Dispose();
        return false;
    }

    /// Bytes that wait to be played, or -1 if it was stopped.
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
            Loop.Arrive(() => Log.Error("A sound breaks off", broken));
            return false;
        }
    }

    void Put(ArraySegment<float> piece)
    {
        lock (_lock)
            if (!_stopped)
                fixed (float* samples = piece.AsSpan()) SDL_PutAudioStreamData(_stream, (nint)samples, piece.Count * sizeof(float));
    }

    /// What is left in the stream is played to its end.
    void End()
    {
        _decoded = true;
        lock (_lock) if (!_stopped) SDL_FlushAudioStream(_stream);
    }
}
