using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Art;

/// A line of a list of pictures. Its options look like "size=320 quality=90".
sealed partial class Row
{
    readonly Dictionary<string, string> _options = [];

    public string Name { get; }
    public string Kind { get; }
    public string Source { get; }

    public Row(string[] cells)
    {
        if (cells.Length is < 3 or > 4)
            throw new InvalidDataException("a picture needs a name, a kind, a source and perhaps options, separated by tabs");
        (Name, Kind, Source) = (cells[0], cells[1], cells[2]);
        if (!NamePattern().IsMatch(Name)) throw new InvalidDataException($"\"{Name}\" should look like icons/crystal-ball");
        foreach (var option in cells.ElementAtOrDefault(3)?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            if (option.Split('=') is not [var name, var value]) throw new InvalidDataException($"\"{option}\" should look like size=320");
            _options[name] = value;
        }
    }

    public int Number(string option, int fallback)
    {
        if (!_options.Remove(option, out var value)) return fallback;
        if (int.TryParse(value, out var number) && number >= 0) return number;
        throw new InvalidDataException($"{option} should be a number, not \"{value}\"");
    }

    public string? Word(string option) => _options.Remove(option, out var value) ? value : null;

    /// Returns numbers such as "128,40,90", or an empty array if the option is missing.
    public float[] Numbers(string option)
    {
        if (!_options.Remove(option, out var value)) return [];
        var words = value.Split(',');
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], CultureInfo.InvariantCulture, out numbers[i]))
                throw new InvalidDataException($"{option} should be numbers such as 128,40,90, not \"{value}\"");
        return numbers;
    }

    public SKColor Colour(string option, SKColor fallback) => _options.ContainsKey(option) ? Colour(option) : fallback;

    public SKColor Colour(string option) =>
        _options.Remove(option, out var value) && SKColor.TryParse(value, out var colour)
            ? colour
            : throw new InvalidDataException($"{option} should be a colour such as #F5275B");

    /// Throws if there are options that were not read.
    public void RejectUnreadOptions()
    {
        if (_options.Count > 0) throw new InvalidDataException($"unknown option of {Kind}: {string.Join(", ", _options.Keys)}");
    }

    [GeneratedRegex("^[a-z0-9-]+/[a-z0-9-]+$")]
    private static partial Regex NamePattern();
}
