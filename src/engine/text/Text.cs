using System.Globalization;

namespace Engine;

/// A table of texts in the language of the player.
public abstract class TextTable
{
    public abstract string Read(int row);
}

/// The text of a label: a row of a table, with values inserted, or a fixed string. It is read when it is shown, so it follows changes of
/// the language.
public readonly struct Text : IEquatable<Text>
{
    /// The _source of a text that is a number. The number is in _row.
    static readonly object Digits = new();

    readonly object? _source;
    readonly long _row;
    readonly object[]? _values;

    Text(object? source, long row, object[]? values) => (_source, _row, _values) = (source, row, values);

    /// Increases when the language changes and all texts have to be read again.
    internal static int Version { get; private set; }

    /// Languages with a decimal comma separate thousands with a space.
    static NumberFormatInfo s_numbers = NumberFormatInfo.InvariantInfo;

    /// The separator between thousands, for code that formats numbers itself.
    public static string ThousandsSeparator => s_numbers.NumberGroupSeparator;

    /// The decimal separator.
    public static string DecimalSeparator => s_numbers.NumberDecimalSeparator;

    public static void LanguageChanged(bool decimalComma = false)
    {
        s_numbers = decimalComma ? new() { NumberGroupSeparator = "\u00A0", NumberDecimalSeparator = "," } : NumberFormatInfo.InvariantInfo;
        Version++;
        foreach (var element in Scenes.GetAll<Element>(includeHidden: true)) element.Invalidate();
    }

    public static Text Of(TextTable table, int row, params object[] values) => new(table, row, values);

    /// Null if the text does not come from a table.
    public TextTable? Table => _source as TextTable;

    /// A text that is the same in every language, such as a name or what a player typed.
    public static Text Verbatim(string words) => new(words, 0, null);

    /// A number such as "12,345". It is formatted only when it is shown, so setting the same number in every frame costs little.
    public static Text Number(long value) => new(Digits, value, null);

    /// Returns the same text with other values. Values that are texts follow the language, too.
    public Text With(params object[] values) => new(_source, _row, values);

    public override string ToString()
    {
        if (_source == Digits) return _row.ToString("n0", s_numbers);
        var words = (_source as TextTable)?.Read((int)_row) ?? _source as string ?? "";
        return _values is { Length: > 0 } ? Fill(words, _values) : words;
    }

    /// A row whose placeholders do not match the values, such as a faulty translation, is returned unchanged.
    static string Fill(string row, object[] values)
    {
        try
        {
            return string.Format(s_numbers, row, values);
        }
        catch (FormatException)
        {
            Log.Error($"The text \"{row}\" has placeholders that do not match its {values.Length} values");
            return row;
        }
    }

    public bool Equals(Text other) =>
        Equals(_source, other._source) && _row == other._row && (_values ?? []).AsSpan().SequenceEqual(other._values ?? []);
    public override bool Equals(object? other) => other is Text text && Equals(text);
    public override int GetHashCode() => HashCode.Combine(_source, _row);
}
