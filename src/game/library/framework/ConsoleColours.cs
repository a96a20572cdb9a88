/*
 * Marks up text for a console by passing it with the name of a style to Wrap. The methods return
 * the new text, so they can be chained. RunSequencer applies a function to each character, and
 * Zebra and Rainbow are built on it.
 */
namespace KZ.Colors;

partial class ColorsExtension
{
    static readonly string[] Colours = ["red", "yellow", "green", "blue", "magenta"];

    public static string Wrap(this char character, string style) => Wrap($"{character}", style);
    public static string Color(this string text, string style) => Wrap(text, style);
    public static string Italic(this string text) => Wrap(text, "italic");
    public static string Underline(this string text) => Wrap(text, "underline");
    public static string Inverse(this string text) => Wrap(text, "inverse");
    public static string White(this string text) => Wrap(text, "white");
    public static string Grey(this string text) => Wrap(text, "grey");
    public static string Black(this string text) => Wrap(text, "black");
    public static string Blue(this string text) => Wrap(text, "blue");
    public static string Cyan(this string text) => Wrap(text, "cyan");
    public static string Magenta(this string text) => Wrap(text, "magenta");

    /// <summary>
    /// Returns the text unchanged and only sets the static isBg. In text.On().Blue() the flag is
    /// therefore set before Blue calls Wrap.
    /// </summary>
    public static string On(this string text)
    {
        isBg = true;
        return text;
    }

    /// <summary>
    /// The style is wrapped around an empty text placed in front, not around the text itself.
    /// </summary>
    public static string Reset(this string text) => Wrap("", "reset") + text;

    /// <summary>
    /// The function gets the whole text, the index and the character, and its results are joined in
    /// order. An empty text gives an empty text.
    /// </summary>
    public static string? RunSequencer(this string? text, Func<string, int, char, string> sequencer) =>
        text is null ? null : string.Concat(text.Select((letter, i) => sequencer(text, i, letter)));

    /// <summary>
    /// Inverts the characters at even indices: in "abc", a and c.
    /// </summary>
    public static string? Zebra(this string text) =>
        RunSequencer(text, (_, i, letter) => i % 2 == 0 ? Wrap(letter, "inverse") : $"{letter}");
    /// <summary>
    /// Spaces stay plain but still use up a colour. In "ab cd", a is yellow, b green, c magenta and
    /// d red; blue falls on the space.
    /// </summary>
    public static string? Rainbow(this string text) =>
        RunSequencer(text, (_, i, letter) => char.IsWhiteSpace(letter) ? $"{letter}" : Wrap(letter, Colours[(i + 1) % Colours.Length]));
}
