using System.Globalization;

/// Log messages and assertions for developers. Failed assertions have no effect.
public static class Dev
{
    /// Has the same values as the engine's LogLevel.
    public enum Level { Log, Warning, Error }

    /// Writes a message. The client sets this to the engine's log.
    public static Action<Level, string> Output { get; set; } = static (level, message) => Console.Error.WriteLine($"{level}: {message}");

    public static void Log(object? message) => Output(Level.Log, $"{message}");
    public static void LogWarning(object? message) => Output(Level.Warning, $"{message}");
    public static void LogError(object? message) => Output(Level.Error, $"{message}");

    public static void LogFormat(string format, params object?[] args) => Output(Level.Log, Fill(format, args));
    public static void LogWarningFormat(string format, params object?[] args) => Output(Level.Warning, Fill(format, args));
    public static void LogErrorFormat(string format, params object?[] args) => Output(Level.Error, Fill(format, args));

    public static void ConditionLogWarning(bool condition, object? message)
    {
        if (condition) LogWarning(message);
    }

    public static void ConditionLogWarningFormat(bool condition, string format, params object?[] args)
    {
        if (condition) LogWarningFormat(format, args);
    }

    public static void Assert(bool condition) { }
    public static void Assert(bool condition, object? message) { }
    public static void AssertFormat(bool condition, string format, params object?[] args) { }
    public static void DebugBreak() { }

    /// Returns the format unchanged if there are too few values.
    static string Fill(string format, object?[] args)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }
        catch (FormatException)
        {
            return format;
        }
    }
}
