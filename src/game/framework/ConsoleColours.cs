namespace KZ.Colors;

/// Colours and weights for texts in a console that knows escape sequences.
public static class ColorsExtension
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

    static readonly string[] Bow = ["red", "yellow", "green", "blue", "magenta"];

    /// The next colour is for the ground behind the text.
    static bool isBg;

    public static Dictionary<string, ColorWrap> Theme { get; set; } = DefaultTheme;

    public static string Wrap(this string text, string style)
    {
        var (start, end) = Theme[style];
        if (isBg && start is >= 30 and <= 37) (start, end) = ((byte)(start + 10), (byte)(end + 10));
        isBg = false;
        return $"{Escape}[{start}m{text}{Escape}[{end}m";
    }

    public static string Wrap(this char character, string style) => Wrap($"{character}", style);
    public static string Color(this string text, string style) => Wrap(text, style);

    public static string Bold(this string text) => Wrap(text, "bold");
    public static string Italic(this string text) => Wrap(text, "italic");
    public static string Underline(this string text) => Wrap(text, "underline");
    public static string Inverse(this string text) => Wrap(text, "inverse");
    public static string White(this string text) => Wrap(text, "white");
    public static string Grey(this string text) => Wrap(text, "grey");
    public static string Black(this string text) => Wrap(text, "black");
    public static string Blue(this string text) => Wrap(text, "blue");
    public static string Cyan(this string text) => Wrap(text, "cyan");
    public static string Green(this string text) => Wrap(text, "green");
    public static string Magenta(this string text) => Wrap(text, "magenta");
    public static string Red(this string text) => Wrap(text, "red");
    public static string Yellow(this string text) => Wrap(text, "yellow");

    public static string On(this string text)
    {
        isBg = true;
        return text;
    }

    public static string Reset(this string text) => Wrap("", "reset") + text;

    public static string? RunSequencer(this string? text, Func<string, int, char, string> sequencer) =>
        text is null ? null : string.Concat(text.Select((letter, i) => sequencer(text, i, letter)));

    public static string? Zebra(this string text) => RunSequencer(text, (_, i, letter) => i % 2 == 0 ? Wrap(letter, "inverse") : $"{letter}");
    public static string? Rainbow(this string text) => RunSequencer(text, (_, i, letter) => char.IsWhiteSpace(letter) ? $"{letter}" : Wrap(letter, Bow[(i + 1) % Bow.Length]));
}
