using System.Globalization;
using System.Runtime.InteropServices;
using Engine;
using Engine.Native;

namespace Wandlight;

/// Runs a game in its window, or without one.
public static class Desktop
{
    /// The game begins in what `begin` loads. Returns the exit code.
    public static int Run(ReadOnlySpan<string> words, string title, Action<Options> begin)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (words.Contains("--help"))
        {
            Console.WriteLine(Options.Help);
            return 0;
        }
        try
        {
            var options = Options.Read(words);
            if (options.Data is { } folder) Folders.Data = folder;
            // Another server knows another player. With one save for both, each would spoil what the other has.
            if (OwnServer.Other is { } place) Folders.Data = Path.Combine(Folders.Data, Uri.EscapeDataString(place.Authority));
            // Whoever plays for hours wants to find them again.
            if (!options.Offscreen && Preferences.Trouble is { } why) return Fail($"Nothing can be saved in {Folders.Data}: {why}\nIs the game running already? --data DIR takes another folder.", 1);
            using var window = DesktopWindow.Open(title, options.Offscreen);
            Loop.Start(window);
            Dq.UtcClock.Source = static () => Clock.UtcNow;
            Dev.Output = static (level, text) => Log.Write((LogLevel)level, text);
            begin(options);
            Run(window, options);
            return options.Shot is { } file ? Save(window, file) : 0;
        }
        catch (WrongOptionException wrong)
        {
            return Fail($"{wrong.Message}\n{Options.Help}", 2);
        }
        catch (NoWindowException nothing)
        {
            return Fail(nothing.Message, 1);
        }
    }

    static void Run(DesktopWindow window, Options options)
    {
        var asked = false;
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var left = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
        var pace = new Pace(options.Speed);
        for (var frame = 0; frame != options.Frames && !window.Over; frame++)
        {
            window.ReadEvents();
            Loop.RunFrame(pace.Step(), options.Speed == 1 ? DateTime.UtcNow : null);
            if (!options.Offscreen) pace.Show(window.Show);
            window.Rest();
            pace.Rest();
        }

        // The game gets the time to save, once.
        void Close(PosixSignalContext signal)
        {
            (signal.Cancel, asked) = (!asked, true);
            window.AskToClose();
        }
    }

    static int Save(DesktopWindow window, string file)
    {
        try
        {
            File.WriteAllBytes(file, window.Raster.Png(window.LastFrame));
            return 0;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return Fail($"The picture is not saved: {failure.Message}", 1);
        }
    }

    internal static int Fail(string why, int code)
    {
        Console.Error.WriteLine(why);
        // Windows gives a program none if it was started by its icon.
        if (Console.OpenStandardError() == Stream.Null) DesktopWindow.Tell("Wandlight", why);
        return code;
    }
}
