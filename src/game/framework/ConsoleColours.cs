namespace KZ.Colors;

/// Adds colours and styles to console texts, as escape sequences.
public static partial class ColorsExtension
{
    const char Escape = '\x1b';

    /// The codes that switch a style on and off.
    public readonly record struct ColorWrap(byte Start, byte End);

    public static readonly Dictionary<string, ColorWrap> DefaultTheme = new()
    {
        ["bold"] = new(1, 22), ["italic"] = new(3, 23), ["underline"] = new(4, 24), ["inverse"] = new(7, 27), ["reset"] = new(39, 49),
        ["white"] = new(37, 39), ["grey"] = new(90, 39), ["black"] = new(30, 39), ["blue"] = new(34, 39), ["cyan"] = new(36, 39),
        ["green"] = new(32, 39), ["magenta"] = new(35, 39), ["red"] = new(31, 39), ["yellow"] = new(33, 39),
    };

    /// True if the next colour is for the background.
    static bool isBg;

    public static Dictionary<string, ColorWrap> Theme { get; set; } = DefaultTheme;

    public static string Wrap(this string text, string style)
    {
        var (start, end) = Theme[style];
        if (isBg && start is >= 30 and <= 37) (start, end) = ((byte)(start + 10), (byte)(end + 10));
        isBg = false;
        return $"{Escape}[{start}m{text}{Escape}[{end}m";
    }

    public static string Bold(this string text) => Wrap(text, "bold");
    public static string Green(this string text) => Wrap(text, "green");
    public static string Red(this string text) => Wrap(text, "red");
    public static string Yellow(this string text) => Wrap(text, "yellow");
}
