/*
 * Holds a sound as two arrays of samples, and mixes, measures, levels and exports it. Add and
 * SetLoudness change the samples in place. A clip is mixed first, then levelled, and then exported
 * with ToWav, which needs the limited peaks that SetLoudness leaves. Both loudness methods build
 * on Power: SetLoudness takes it from the samples as they are, PerceivedLoudness from a filtered
 * copy.
 */
namespace SoundTool;

/// A stereo sound.
sealed class Wave(int length)
{
    internal const int Rate = 44_100;

    internal readonly float[] Left = new float[length], Right = new float[length];

    internal double Seconds => (double)Left.Length / Rate;
    internal double Peak => Left.Concat(Right).Max(MathF.Abs);

    internal static Wave Silence(double seconds) => new((int)(seconds * Rate));

    /// Mixes another sound into this one, from `at` seconds on.
    internal Wave Add(Wave other, double at = 0, double volume = 1)
    {
        var start = (int)(at * Rate);
        // What reaches past the end of this wave is dropped; the wave does not grow.
        for (var i = 0; i < other.Left.Length && start + i < Left.Length; i++)
        {
            Left[start + i] += (float)(other.Left[i] * volume);
            Right[start + i] += (float)(other.Right[i] * volume);
        }
        return this;
    }

    /// Returns the average power, without silent parts.
    double Power()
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
        // Blocks 20 dB or more below the loudest are left out, so a long pause does not make a
        // clip count as quiet. In a wave of pure silence no block is left, and Average throws.
        return powers.Where(power => power > loudest / 100).Average();
    }

    /// Sets the loudness in decibels. Peaks that are too high are rounded off.
    internal void SetLoudness(double decibels)
    {
        // The root of the power is the effective amplitude. For -20 dB the target is .1, so a wave
        // at .05 gets a gain of 2.
        var gain = Math.Pow(10, decibels / 20) / Math.Sqrt(Power());
        foreach (var channel in (float[][])[Left, Right])
            for (var i = 0; i < channel.Length; i++) channel[i] = (float)SoftClip(channel[i] * gain);
    }

    /// Returns the perceived loudness in decibels. Low tones count less, because ears hear them less, and small speakers hardly play them.
    internal double PerceivedLoudness()
    {
        // The coefficients of the A-weighting filter at 44,100 samples a second.
        double[] inputFactors =
        [
            .255741125204258, -.511482250408515, -.255741125204258, 1.02296450081703,
            -.255741125204258, -.511482250408515, .255741125204258,
        ];
        double[] outputFactors =
            [1, -4.01957618111583, 6.18940644292069, -4.45319890354412, 1.42084294962188, -.141825473830305, .00435117723349511];
        // The spare millisecond keeps the index in range if turning the length into seconds and
        // back loses a sample to rounding.
        var filtered = Silence(Seconds + .001);
        double[] inputs = new double[7], outputs = new double[7];
        for (var i = 0; i < Left.Length; i++)
        {
            Array.Copy(inputs, 0, inputs, 1, 6);
            Array.Copy(outputs, 0, outputs, 1, 6);
            inputs[0] = (Left[i] + Right[i]) / 2;
            // Clears the previous output, which is still here after the shift and would enter the
            // sum with the factor 1.
            outputs[0] = 0;
            var sum = 0.0;
            for (var k = 0; k < 7; k++) sum += inputFactors[k] * inputs[k] - outputFactors[k] * outputs[k];
            outputs[0] = sum;
            filtered.Left[i] = filtered.Right[i] = (float)sum;
        }
        return 10 * Math.Log10(filtered.Power());
    }

    /// <summary>
    /// Bends values from .6 on towards a limit of .95, without a kink: 1 becomes about .89.
    /// </summary>
    static double SoftClip(double x) => Math.Abs(x) < .6 ? x : Math.Sign(x) * (.6 + .35 * Math.Tanh((Math.Abs(x) - .6) / .35));

    internal byte[] ToWav()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        var size = Left.Length * 4;
        writer.Write("RIFF"u8);
        // 36 is the rest of the header: 4 bytes for "WAVE", 24 for the format block, and 8 for the
        // name and size of the data.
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
