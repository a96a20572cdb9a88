using System.Buffers.Binary;

namespace Engine;

/// A sound: an OGG file, or samples created at runtime.
public sealed class Sound
{
    readonly byte[] _file;
    bool _broken;

    public Sound(string name, byte[] file)
    {
        Name = name;
        _file = file;
        Length = Measure(file);
        if (Length == 0) Report("its length is unknown");
    }

    /// Creates a sound from one channel of samples between -1 and 1.
    public static Sound Of(string name, ReadOnlySpan<float> samples, int rate) => new(name, Wave.Write(samples, rate));

    public string Name { get; }

    /// The length in seconds; 0 if the file is broken.
    public double Length { get; }

    /// Returns null if there is no speaker or the file cannot be played.
    internal Voice? Play(float volume, bool repeats, double from)
    {
        if (_broken || Loop.Platform.Speaker is not { } speaker) return null;
        try
        {
            return speaker.Play(_file, volume, repeats, from);
        }
        catch (Exception failure)
        {
            Report(failure.Message);
            return null;
        }
    }

    void Report(string why)
    {
        _broken = true;
        Log.Error($"The sound {Name} cannot be played: {why}");
    }

    /// The first page of an OGG file contains the sample rate, and the last one the number of all samples.
    static double Measure(ReadOnlySpan<byte> file)
    {
        if (Wave.Read(file) is var (waveSamples, waveRate)) return waveSamples.Length / (double)waveRate;
        int first = file.IndexOf("\u0001vorbis"u8), last = file.LastIndexOf("OggS"u8);
        if (first < 0 || last < 0 || file.Length < Math.Max(first + 16, last + 14)) return 0;
        var rate = BinaryPrimitives.ReadUInt32LittleEndian(file[(first + 12)..]);
        var samples = BinaryPrimitives.ReadInt64LittleEndian(file[(last + 6)..]);
        return rate > 0 && samples > 0 ? samples / (double)rate : 0;
    }
}
