using System.Diagnostics;
using Engine.Native;

namespace Checks.Window;

/// One of the project's programs in a real window. Tests take pictures of the window, and click into it.
sealed class WindowedProgram : IDisposable
{
    readonly string _title;
    readonly Process _process;

    /// Keeps one program connected to the virtual screen. Otherwise the screen restarts when the last one ends, and refuses connections
    /// meanwhile.
    static WindowedProgram()
    {
        var client = Start("xdotool", ["sleep", "600"]);
        AppDomain.CurrentDomain.ProcessExit += (_, _) => client.Kill();
    }

    /// Starts the program with a new save, unless the arguments contain --data.
    internal WindowedProgram(string assembly, string title, params string[] args)
    {
        _title = title;
        string[] data = args.Contains("--data") ? [] : ["--data", Directory.CreateTempSubdirectory("wandlight-").FullName];
        _process = Start("dotnet", [Path.Combine(AppContext.BaseDirectory, $"{assembly}.dll"), .. args, .. data]);
    }

    /// Waits until the program ends, and returns its error messages.
    internal string WaitForEnd()
    {
        var errors = _process.StandardError.ReadToEnd();
        _process.WaitForExit();
        return errors;
    }

    static Process Start(string file, string[] args) =>
        Process.Start(new ProcessStartInfo(file, args) { RedirectStandardOutput = true, RedirectStandardError = true })!;

    static byte[] Run(string file, params string[] args)
    {
        using var process = Start(file, args);
        using var output = new MemoryStream();
        process.StandardOutput.BaseStream.CopyTo(output);
        process.WaitForExit();
        return output.ToArray();
    }

    /// Returns a picture of the window as soon as it shows more than one colour.
    internal Pixels TakePicture()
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

    /// Reads the output of xwd. Its header consists of big-endian numbers, such as the length of the header, the width, the height, the
    /// bytes per line and the number of colours.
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

    /// Returns the average difference of the colours, from 0 to 255.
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
