namespace SoundTool;

/// Sound in two channels.
sealed class Wave(int length)
{
    internal const int Rate = 44_100;

    internal readonly float[] Left = new float[length], Right = new float[length];

    internal double Seconds => (double)Left.Length / Rate;
    internal double Peak => Left.Concat(Right).Max(MathF.Abs);

    internal static Wave Silence(double seconds) => new((int)(seconds * Rate));

    internal Wave Add(Wave other, double at = 0, double volume = 1)
    {
        var start = (int)(at * Rate);
        for (var i = 0; i < other.Left.Length && start + i < Left.Length; i++)
        {
            Left[start + i] += (float)(other.Left[i] * volume);
            Right[start + i] += (float)(other.Right[i] * volume);
        }
        return this;
    }

    /// Brings the sound to a loudness in decibels, measured where it sounds at all, and rounds off what would be too loud.
    internal void Level(double decibels)
    {
        const int block = Rate / 20;
        var powers = new List<double>();
        for (var start = 0; start < Left.Length; start += block)
        {
            var sum = 0.0;
            var end = Math.Min(start + block, Left.Length);
            for (var i = start; i < end; i++) sum += Left[i] * Left[i] + Right[i] * Right[i];
            powers.Add(sum / (2 * (end - start)));
        }
        var loudest = powers.Max();
        var mean = powers.Where(power => power > loudest / 100).Average();
        var gain = Math.Pow(10, decibels / 20) / Math.Sqrt(mean);
        foreach (var channel in (float[][])[Left, Right])
            for (var i = 0; i < channel.Length; i++) channel[i] = (float)Soft(channel[i] * gain);
    }

    static double Soft(double x) => Math.Abs(x) < .6 ? x : Math.Sign(x) * (.6 + .35 * Math.Tanh((Math.Abs(x) - .6) / .35));

    internal byte[] ToFile()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        var size = Left.Length * 4;
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(Rate);
        writer.Write(Rate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(size);
        for (var i = 0; i < Left.Length; i++)
        {
            writer.Write((short)(Left[i] * short.MaxValue));
            writer.Write((short)(Right[i] * short.MaxValue));
        }
        return stream.ToArray();
    }
}
