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
            throw new InvalidDataException("a picture has a name, a kind, a source and perhaps options, with tabs between them");
        (Name, Kind, Source) = (cells[0], cells[1], cells[2]);
        if (!GoodName().IsMatch(Name)) throw new InvalidDataException($"\"{Name}\" should look like icons/crystal-ball");
        foreach (var option in cells.ElementAtOrDefault(3)?.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [])
        {
            if (option.Split('=') is not [var name, var value]) throw new InvalidDataException($"\"{option}\" should look like size=320");
            _options[name] = value;
        }
    }

    public int Number(string option, int otherwise)
    {
        if (!_options.Remove(option, out var value)) return otherwise;
        if (int.TryParse(value, out var number) && number >= 0) return number;
        throw new InvalidDataException($"{option} should be a number, not \"{value}\"");
    }

    public string? Word(string option) => _options.Remove(option, out var value) ? value : null;

    /// Returns numbers such as "128,40,90", or an empty array if the option is missing.
    public float[] Places(string option)
    {
        if (!_options.Remove(option, out var value)) return [];
        var words = value.Split(',');
        var places = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], CultureInfo.InvariantCulture, out places[i]))
                throw new InvalidDataException($"{option} should be numbers such as 128,40,90, not \"{value}\"");
        return places;
    }

    public SKColor Colour(string option, SKColor otherwise) => _options.ContainsKey(option) ? Colour(option) : otherwise;

    public SKColor Colour(string option) =>
        _options.Remove(option, out var value) && SKColor.TryParse(value, out var colour)
            ? colour
            : throw new InvalidDataException($"{option} should be a colour such as #F5275B");

    /// Throws if there are options that were not read.
    public void End()
    {
        if (_options.Count > 0) throw new InvalidDataException($"{Kind} has no option {string.Join(" and no ", _options.Keys)}");
    }

    [GeneratedRegex("^[a-z0-9-]+/[a-z0-9-]+$")]
    private static partial Regex GoodName();
}
