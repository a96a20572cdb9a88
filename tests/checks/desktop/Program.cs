using System.Diagnostics;
using Engine.Native;

namespace Checks.Window;

/// A program of ours in a real window, seen and touched from outside.
sealed class Program : IDisposable
{
    readonly string _title;
    readonly Process _process;

    /// Without a guest who stays, the screen starts anew whenever the last program leaves it, and turns away whoever comes meanwhile.
    static Program()
    {
        var guest = Start("xdotool", ["sleep", "600"]);
        AppDomain.CurrentDomain.ProcessExit += (_, _) => guest.Kill();
    }

    /// Each has saves of its own, except where the words name others.
    internal Program(string assembly, string title, params string[] words)
    {
        _title = title;
        string[] data = words.Contains("--data") ? [] : ["--data", Directory.CreateTempSubdirectory("wandlight-").FullName];
        _process = Start("dotnet", [Path.Combine(AppContext.BaseDirectory, $"{assembly}.dll"), .. words, .. data]);
    }

    /// What it had to say.
    internal string WaitForEnd()
    {
        var said = _process.StandardError.ReadToEnd();
        _process.WaitForExit();
        return said;
    }

    static Process Start(string file, string[] words) =>
        Process.Start(new ProcessStartInfo(file, words) { RedirectStandardOutput = true, RedirectStandardError = true })!;

    static byte[] Run(string file, params string[] words)
    {
        using var process = Start(file, words);
        using var output = new MemoryStream();
        process.StandardOutput.BaseStream.CopyTo(output);
        process.WaitForExit();
        return output.ToArray();
    }

    /// The window as the screen shows it, once it shows more than one colour.
    internal Pixels Look()
    {
        for (var tries = 0; tries < 100; tries++)
        {
            Thread.Sleep(100);
            if (_process.HasExited) throw new InvalidOperationException($"The program ended: {_process.StandardError.ReadToEnd()}");
            var dump = Run("xwd", "-silent", "-name", _title);
            if (dump.Length == 0) continue;
            var picture = ReadDump(dump);
            if (picture.Data.Any(p => p != picture.Data[0])) return picture;
        }
        throw new TimeoutException($"No window named {_title} shows a picture");
    }

    internal static void Click(int x, int y)
    {
        Run("xdotool", "mousemove", $"{x}", $"{y}", "mousedown", "1");
        Thread.Sleep(100);
        Run("xdotool", "mouseup", "1");
    }

    /// The dump's header is a row of big-endian numbers: its own length, and further on width, height, bytes a line and the number of
    /// colours.
    static Pixels ReadDump(byte[] dump)
    {
        int Number(int index) => System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(dump.AsSpan(4 * index));
        int width = Number(4), height = Number(5), line = Number(12), start = Number(0) + 12 * Number(19);
        var picture = new Pixels(width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var at = start + y * line + 4 * x;
                picture.Data[y * width + x] = dump[at + 2] | (uint)dump[at + 1] << 8 | (uint)dump[at] << 16 | 0xFF000000;
            }
        return picture;
    }

    internal static Pixels ReadPicture(string file)
    {
        var raster = new SkiaRaster();
        var bytes = File.ReadAllBytes(file);
        return raster.Measure(bytes) is var (width, height) ? raster.Decode(bytes, width, height)! : throw new InvalidDataException(file);
    }

    /// The mean distance of all colours, 0 to 255.
    internal static double Distance(Pixels a, Pixels b)
    {
        Xunit.Assert.Equal((a.Width, a.Height), (b.Width, b.Height));
        double sum = 0;
        for (var i = 0; i < a.Data.Length; i++)
            for (var shift = 0; shift < 24; shift += 8) sum += Math.Abs((int)(a.Data[i] >> shift & 255) - (int)(b.Data[i] >> shift & 255));
        return sum / a.Data.Length / 3;
    }

    public void Dispose()
    {
        if (!_process.HasExited) _process.Kill();
        _process.Dispose();
    }
}
