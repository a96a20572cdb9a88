/*
 * Turns the command line into options, starts a Host with them and waits until SIGINT or SIGTERM.
 * Both signals only set an event that the main thread waits for, so the host is disposed on the
 * way out. The exit code is 0 after a normal stop or --help, 1 if starting fails, and 2 for wrong
 * arguments.
 */
using System.Globalization;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using LocalServer;

// Runs the server without the game.
const string Help = """
    server [options]
      --port N         the port for requests from this machine (default: any free port)
      --data DIR       the folder of the accounts (default: the folder of the game's save)
      --settings FILE  a file with settings, see src/server/Settings.cs (default: settings.json in the folder of the accounts)
    """;
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Dictionary<string, string> options = [];
foreach (var pair in args.Chunk(2))
{
    var name = pair[0];
    if (name == "--help")
    {
        Console.WriteLine(Help);
        return 0;
    }
    // TryAdd stores a pair only after the other checks have passed: --port 70000 is refused here,
    // so ushort.Parse below cannot fail.
    var error = pair switch
    {
        _ when name is not ("--port" or "--data" or "--settings") => $"Unknown option: {name}.",
        [_] => $"{name} needs a value.",
        [_, var value] when value == "" || name == "--port" && !ushort.TryParse(value, out _) => $"Invalid value for {name}: \"{value}\".",
        _ => options.TryAdd(name, pair[1]) ? null : $"{name} is given twice.",
    };
    if (error is null) continue;
    Console.Error.WriteLine($"{error}\n{Help}");
    return 2;
}

using var stopped = new ManualResetEventSlim();
void Stop(PosixSignalContext signal)
{
    // Without this, the signal would end the process before the host is disposed.
    signal.Cancel = true;
    stopped.Set();
}
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
Dev.Output = static (_, text) => Console.Error.WriteLine(text);
try
{
    var folder = options.GetValueOrDefault("--data") ?? Engine.Folders.Data;
    var settings = Settings.Read(folder, options.GetValueOrDefault("--settings"));
    // Set after reading, so this overrides the file.
    settings.HasOwnClock = true;
    // Only a server inside the game can sign the receipts that purchases need.
    settings.StoreGiftsPerDay = 0;
    using var host = new Host(folder, settings, ushort.Parse(options.GetValueOrDefault("--port", "0")));
    Console.WriteLine(host.Address);
    // Requests load the tables too, so doing it now spares the first one the wait.
    Utl.DqData.LoadTablesOnce();
    stopped.Wait();
    return 0;
}
catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or FormatException or SocketException)
{
    Console.Error.WriteLine($"The server cannot start: {failure.Message}");
    return 1;
}
