using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.Json;
using LocalServer;

// The server alone: --port N, --data DIR, --settings FILE.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
string? Word(string name) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;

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
    var settings = Settings.Read(Word("--settings"));
    settings.HasOwnClock = true;
    using var host = new Host(Word("--data") ?? Engine.Folders.Data, settings, ushort.Parse(Word("--port") ?? "0"));
    Console.WriteLine(host.Address);
    Utl.DqData.LoadTablesOnce();
    ended.Wait();
    return 0;
}
catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException or FormatException or OverflowException)
{
    Console.Error.WriteLine($"The server cannot start: {failure.Message}");
    return 1;
}
