using System.Globalization;

namespace Engine;

/// Reads the tags in a text: <color=#RRGGBB>, <color=#RRGGBBAA> and <size=20>. They can be nested.
static class Markup
{
    internal readonly record struct Letter(int Rune, Colour? Colour, float? Size);

    internal static void Read(string text, bool plain, List<Letter> letters)
    {
        letters.Clear();
        Stack<(string Name, Colour? Colour, float? Size)>? open = null;
        (Colour? Colour, float? Size) now = default;
        for (var i = 0; i < text.Length;)
        {
            if (!plain && text[i] == '<' && text.IndexOf('>', i) is > 0 and var end && Tag(text.AsSpan(i + 1, end - i - 1), now) is { } tag)
            {
                if (tag.Closes)
                {
                    if (open is { Count: > 0 } && open.Peek().Name == tag.Name) (_, now.Colour, now.Size) = open.Pop();
                }
                else
                {
                    (open ??= []).Push((tag.Name, now.Colour, now.Size));
                    now = (tag.Colour, tag.Size);
                }
                i = end + 1;
                continue;
            }
            System.Text.Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length);
            letters.Add(new(rune.Value, now.Colour, now.Size));
            i += length;
        }
    }

    /// Returns null for an unknown tag, which is then shown as text.
    static (string Name, bool Closes, Colour? Colour, float? Size)? Tag(ReadOnlySpan<char> tag, (Colour? Colour, float? Size) now)
    {
        if (tag is "/color" or "/size") return (tag[1..].ToString(), true, null, null);
        var value = tag[(tag.IndexOf('=') + 1)..].Trim('"');
        if (tag.StartsWith("color=#") && value.Length is 7 or 9 && uint.TryParse(value[1..], NumberStyles.HexNumber, null, out _))
            return ("color", false, Engine.Colour.Hex(value.ToString()), now.Size);
        if (tag.StartsWith("size=") && float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size > 0)
            return ("size", false, now.Colour, size);
        return null;
    }
}
