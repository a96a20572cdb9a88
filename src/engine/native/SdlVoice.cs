using SDL;
using static SDL.SDL3;

namespace Engine.Native;

/// A sound that is playing. The game's thread controls it, and the thread of the speaker decodes it.
sealed unsafe class SdlVoice : Voice
{
    /// Seconds of sound that are decoded in advance.
    const double BufferLength = .4;

    /// Seconds in which a sound fades out when it is stopped. A sudden end would click.
    const double FadeLength = .005;

    readonly Lock _lock = new();
    readonly IEnumerator<ArraySegment<float>> _pieces;
    readonly SDL_AudioStream* _stream;
    readonly int _bufferBytes, _fadeSamples;
    ArraySegment<float> _lastPiece;
    bool _decoded, _ended;

    internal SdlVoice(SDL_AudioDeviceID device, OggFile file, float volume, bool loop, double from)
    {
        _pieces = file.Play(loop, from).GetEnumerator();
        _bufferBytes = (int)(BufferLength * file.Rate) * file.Channels * sizeof(float);
        _fadeSamples = (int)(FadeLength * file.Rate) * file.Channels;
        var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = file.Channels, freq = file.Rate };
        _stream = SDL_CreateAudioStream(&form, null);
        SDL_SetAudioStreamGain(_stream, volume);
        SDL_BindAudioStream(device, _stream);
    }

    public override float Volume { set { lock (_lock) if (!_ended) SDL_SetAudioStreamGain(_stream, value); } }

    public override void Stop()
    {
        lock (_lock) if (!_ended && !FadeOut()) Destroy();
    }

    /// Replaces the samples that are left in the stream by a short fade. Returns false if there are none, or more than in the last piece.
    /// That is only the case for music, which the game has faded out before.
    bool FadeOut()
    {
        SDL_LockAudioStream(_stream);
        var left = SDL_GetAudioStreamQueued(_stream) / sizeof(float);
        var fades = left > 0 && left <= _lastPiece.Count;
        if (fades)
        {
            Span<float> fade = stackalloc float[Math.Min(left, _fadeSamples)];
            _lastPiece.AsSpan(_lastPiece.Count - left, fade.Length).CopyTo(fade);
            for (var i = 0; i < fade.Length; i++) fade[i] *= 1 - (float)i / fade.Length;
            SDL_ClearAudioStream(_stream);
            Put(fade);
            SDL_FlushAudioStream(_stream);
            _lastPiece = default;
            _decoded = true;
        }
        SDL_UnlockAudioStream(_stream);
        return fades;
    }

    /// Ends the sound at once. After this, the speaker can be closed.
    internal void Destroy()
    {
        lock (_lock)
        {
            if (!_ended) SDL_DestroyAudioStream(_stream);
            _ended = true;
        }
    }

    /// Keeps enough samples in the stream. Returns false when everything has been played. Decoding is done outside the lock, so that the
    /// game never waits for it.
    internal bool Feed()
    {
        for (var queued = Queued(); queued >= 0; queued = Queued())
        {
            if (_decoded && queued == 0) Destroy();
            else if (_decoded || queued >= _bufferBytes) return true;
            else if (Decode()) Add(_pieces.Current);
            else End();
        }
        _pieces.Dispose();
        return false;
    }

    /// Returns the number of bytes that wait to be played, or -1 after the end.
    int Queued()
    {
        lock (_lock) return _ended ? -1 : SDL_GetAudioStreamQueued(_stream);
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

    void Add(ArraySegment<float> piece)
    {
        lock (_lock)
        {
            if (_ended || _decoded) return;
            Put(piece);
            _lastPiece = piece;
        }
    }

    void Put(ReadOnlySpan<float> samples)
    {
        fixed (float* first = samples) SDL_PutAudioStreamData(_stream, (nint)first, samples.Length * sizeof(float));
    }

    /// Plays what is left in the stream.
    void End()
    {
        _decoded = true;
        lock (_lock) if (!_ended) SDL_FlushAudioStream(_stream);
    }
}
