using System.Runtime.InteropServices;

namespace Engine;

public enum LogLevel { Note, Warning, Error }

/// One line a message. Writing to it never throws.
public static class Log
{
    /// Where lines go; the console unless somebody listens.
    public static Action<LogLevel, string> Sink { get; set; } = ToConsole;

    public static void Note(string text) => Write(LogLevel.Note, text);
    public static void Warn(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    static readonly Dictionary<(Type Where, Type Failure, string? Way), int> Failures = [];

    /// What failed before is told anew.
    internal static void Reset() => Failures.Clear();

    /// A failure inside something that the layer called; everything else goes on.
    /// One that comes again, as in every frame, is told once and then counted.
    public static void Error(object where, Exception failure)
    {
        var times = ++CollectionsMarshal.GetValueRefOrAddDefault(Failures, (where.GetType(), failure.GetType(), failure.StackTrace), out _);
        if (times > 1)
        {
            if (IsRound(times)) Error($"{where.GetType().Name}: {failure.GetType().Name} {times} times by now");
            return;
        }
        string text;
        try { text = $"{where}: {failure}"; }
        catch { text = $"{where.GetType().Name}: {failure.GetType().Name}, and it cannot say more"; }
        Error(text);
    }

    /// 10, 100, 1000 and so on.
    static bool IsRound(int number)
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
