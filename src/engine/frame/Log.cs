using System.Runtime.InteropServices;

namespace Engine;

public enum LogLevel { Note, Warning, Error }

/// The log of the game. Writing to it never throws.
public static class Log
{
    /// Receives every message. The default writes to the console.
    public static Action<LogLevel, string> Sink { get; set; } = ToConsole;

    public static void Note(string text) => Write(LogLevel.Note, text);
    public static void Warn(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    static readonly Dictionary<(Type Where, Type Failure, string? StackTrace), int> Counts = [];

    /// Resets the counts of repeated exceptions, so that each is logged in full again.
    internal static void Reset() => Counts.Clear();

    /// Logs an exception that was caught. One that is thrown again and again, for example in every frame, is logged once and then only
    /// counted.
    public static void Error(object where, Exception failure)
    {
        var times = ++CollectionsMarshal.GetValueRefOrAddDefault(Counts, (where.GetType(), failure.GetType(), failure.StackTrace), out _);
        if (times > 1)
        {
            if (IsPowerOfTen(times)) Error($"{where.GetType().Name}: {failure.GetType().Name} {times} times so far");
            return;
        }
        string text;
        try { text = $"{where}: {failure}"; }
        catch { text = $"{where.GetType().Name}: {failure.GetType().Name} (no details, because ToString throws)"; }
        Error(text);
    }

    static bool IsPowerOfTen(int number)
    {
        while (number % 10 == 0) number /= 10;
        return number == 1;
    }

    public static void Write(LogLevel level, string text)
    {
        try { Sink(level, text); }
        catch { /* a broken sink must not stop the game */ }
    }

    static void ToConsole(LogLevel level, string text)
    {
        if (level == LogLevel.Note) Console.WriteLine(text);
        else Console.Error.WriteLine($"{level}: {text}");
    }
}
