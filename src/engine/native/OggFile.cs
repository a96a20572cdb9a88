using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using NVorbis;

namespace Engine.Native;

/// Decodes a sound file. Short sounds are played often, so they are decoded once and cached. Long ones are decoded while they play.
sealed class OggFile
{
    const double MaxCachedSeconds = 3;

    static readonly ConditionalWeakTable<byte[], OggFile> Cache = [];

    readonly byte[] _file;
    readonly long _length;
    float[]? _samples;

    internal int Rate { get; }
    internal int Channels { get; }

    /// Throws if the file is not a sound.
    internal static OggFile Of(ReadOnlyMemory<byte> file) =>
        MemoryMarshal.TryGetArray(file, out var bytes) && bytes.Array!.Length == file.Length
            ? Cache.GetValue(bytes.Array, static b => new(b))
            : new(file.ToArray());

    OggFile(byte[] file)
    {
        _file = file;
        if (Wave.Read(file) is var (samples, rate))
        {
            _samples = samples;
            Rate = rate;
            Channels = 1;
            _length = samples.Length;
            return;
        }
        using var reader = Open();
        Rate = reader.SampleRate;
        Channels = reader.Channels;
        _length = reader.TotalSamples;
        if (_length <= 0) throw new InvalidDataException("The sound is empty");
    }

    VorbisReader Open() => new(new MemoryStream(_file));

    /// Returns the samples in pieces. Each piece is valid until the next one is requested. With loop, there is no end.
    internal IEnumerable<ArraySegment<float>> Play(bool loop, double from)
    {
        var first = Math.Clamp((long)(from * Rate), 0, _length);
        if (_samples is not null || _length <= MaxCachedSeconds * Rate)
        {
            _samples ??= ReadAll();
            yield return new ArraySegment<float>(_samples)[Math.Min((int)first * Channels, _samples.Length)..];
            while (loop) yield return _samples;
            yield break;
        }
        var piece = new float[Rate * Channels / 4];
        do
        {
            // A reader that returns to its start skips the first samples, so each repetition needs a new one.
            using var reader = Open();
            if (first > 0) reader.SamplePosition = first;
            while (reader.ReadSamples(piece, 0, piece.Length) is > 0 and var count) yield return new(piece, 0, count);
            first = 0;
        } while (loop);
    }

    float[] ReadAll()
    {
        using var reader = Open();
        var samples = new float[_length * Channels];
        var count = 0;
        while (count < samples.Length && reader.ReadSamples(samples, count, samples.Length - count) is > 0 and var more) count += more;
        return samples;
    }
}
