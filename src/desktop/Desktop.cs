using System.Globalization;
using System.Runtime.InteropServices;
using Engine;
using Engine.Native;

namespace Wandlight;

/// Runs a game in its window, or without one.
public static class Desktop
{
    /// Runs until the window is closed, and returns the exit code. `begin` loads the first scene. `afterStart` is called when that scene
    /// has been shown, for work that would delay it.
    public static int Run(ReadOnlySpan<string> args, string title, Action<Options> begin, Action? afterStart = null)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (args.Contains("--help"))
        {
            Console.WriteLine(Options.Help);
            return 0;
        }
        try
        {
            var options = Options.Read(args);
            if (options.Data is { } folder) Folders.Data = folder;
            var error = OwnServer.OtherServer is { } server ? UseSeparateDataFolder(server) : null;
            // Checked before the start, so that the player does not lose hours of progress.
            if (!options.Offscreen) error ??= Preferences.StorageError;
            const string remedy = "Is the game running already? --data DIR uses another folder.";
            if (error is not null) return Fail($"Nothing can be saved in {Folders.Data}: {error}\n{remedy}", 1);
            using var window = DesktopWindow.Open(title, options.Offscreen);
            Loop.Start(window);
            Dq.UtcClock.Source = static () => Clock.UtcNow;
            Dev.Output = static (level, text) => Log.Write((LogLevel)level, text);
            begin(options);
            Run(window, options, afterStart);
            return options.Shot is { } file ? Save(window, file) : 0;
        }
        catch (WrongOptionException wrong)
        {
            return Fail($"{wrong.Message}\n{Options.Help}", 2);
        }
        catch (NoWindowException failure)
        {
            return Fail(failure.Message, 1);
        }
    }

    /// Uses a separate save for another server, because that has other accounts. Returns the reason if this fails, otherwise null.
    static string? UseSeparateDataFolder(Uri server)
    {
        var folder = Path.Combine(Folders.Data, Uri.EscapeDataString(server.Authority));
        try
        {
            if (!Directory.Exists(folder))
            {
                // Older versions had one save for all servers. The new one begins as a copy, because only the save contains the id of a
                // guest.
                var unfinished = Directory.CreateDirectory($"{folder}~").FullName;
                foreach (var name in (string[])["device", "key", "preferences"])
                    if (Path.Combine(Folders.Data, name) is var file && File.Exists(file))
                        File.Copy(file, Path.Combine(unfinished, name), overwrite: true);
                Directory.Move(unfinished, folder);
            }
            Folders.Data = folder;
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return failure.Message;
        }
    }

    static void Run(DesktopWindow window, Options options, Action? afterStart)
    {
        var isClosing = false;
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
        var pace = new Pace(options.Speed);
        for (var frame = 0; frame != options.Frames && !window.IsQuitting; frame++)
        {
            window.ReadEvents();
            Loop.RunFrame(pace.Step(), options.Speed == 1 ? DateTime.UtcNow : null);
            if (!options.Offscreen) pace.Show(window.Show);
            // The first frame builds the scene, the second draws it.
            if (frame == 1) afterStart?.Invoke();
            window.RunIdleWork();
            pace.WaitForNextFrame();
        }

        // Lets the game save and close. A second signal ends it at once.
        void Close(PosixSignalContext signal)
        {
            signal.Cancel = !isClosing;
            isClosing = true;
            window.RequestClose();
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
            return Fail($"The picture could not be saved: {failure.Message}", 1);
        }
    }

    internal static int Fail(string message, int code)
    {
        Console.Error.WriteLine(message);
        // On Windows, a program that was started by its icon has no console.
        if (Console.OpenStandardError() == Stream.Null) DesktopWindow.ShowErrorBox("Wandlight", message);
        return code;
    }
}
