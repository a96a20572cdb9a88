using System.Globalization;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using LocalServer;

// Runs the server without the game.
const string Help = """
    server [options]
      --port N         where it listens; without this, at any free port
      --data DIR       where the accounts live
      --settings FILE  what it does differently: any of src/server/Settings.cs; without this, settings.json beside the accounts
    """;
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Dictionary<string, string> words = [];
foreach (var pair in args.Chunk(2))
{
    if (pair is [("--port" or "--data" or "--settings") and var name, { Length: > 0 } value]
        && (name != "--port" || ushort.TryParse(value, out _))
        && words.TryAdd(name, value)) continue;
    if (pair[0] == "--help")
    {
        Console.WriteLine(Help);
        return 0;
    }
    Console.Error.WriteLine($"{string.Join(' ', pair)}: this is no option.\n{Help}");
    return 2;
}

using var ended = new ManualResetEventSlim();
void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    ended.Set();
}
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var closed = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
Dev.Output = static (_, text) => Console.Error.WriteLine(text);
try
{
    var folder = words.GetValueOrDefault("--data") ?? Engine.Folders.Data;
    var settings = Settings.Read(folder, words.GetValueOrDefault("--settings"));
    settings.HasOwnClock = true;
    // Only a server inside the game can sign the receipts that purchases need.
    settings.StoreGiftsPerDay = 0;
    using var host = new Host(folder, settings, ushort.Parse(words.GetValueOrDefault("--port", "0")));
    Console.WriteLine(host.Address);
    Utl.DqData.LoadTablesOnce();
    ended.Wait();
    return 0;
}
catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or FormatException or SocketException)
{
    Console.Error.WriteLine($"The server cannot start: {failure.Message}");
    return 1;
}
