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

    /// A failure inside something that the layer called; everything else goes on.
    public static void Error(object where, Exception failure)
    {
        string text;
        try { text = $"{where}: {failure}"; }
        catch { text = $"{where.GetType().Name}: {failure.GetType().Name}, and it cannot say more"; }
        Error(text);
    }

    static void Write(LogLevel level, string text)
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
