using System.Globalization;

namespace Engine;

/// A table of texts in the language of the player.
public abstract class TextTable
{
    public abstract string Read(int row);
}

/// What a label says: a row of a table with values in it, or words from elsewhere.
/// It is read when it is shown, so it turns with the language.
public readonly struct Text : IEquatable<Text>
{
    static readonly object Digits = new();

    readonly object? _source;
    readonly long _row;
    readonly object[]? _values;

    Text(object? source, long row, object[]? values) => (_source, _row, _values) = (source, row, values);

    /// Goes up when the language changes: all texts must be read again.
    internal static int Version { get; private set; }

    /// Some languages write 1,000 for one; there a space parts the thousands.
    static NumberFormatInfo s_numbers = NumberFormatInfo.InvariantInfo;

    /// What parts the thousands, for those who put numbers together themselves.
    public static string Thousands => s_numbers.NumberGroupSeparator;

    /// What stands before tenths.
    public static string Point => s_numbers.NumberDecimalSeparator;

    public static void LanguageChanged(bool decimalComma = false)
    {
        s_numbers = decimalComma ? new() { NumberGroupSeparator = "\u00A0", NumberDecimalSeparator = "," } : NumberFormatInfo.InvariantInfo;
        Version++;
        foreach (var element in Scenes.GetAll<Element>(alsoOff: true)) element.Invalidate();
    }

    public static Text Of(TextTable table, int row, params object[] values) => new(table, row, values);

    /// Null for words from elsewhere.
    public TextTable? Table => _source as TextTable;

    /// Words that are the same in every language: numbers, names, what a player typed.
    public static Text Verbatim(string words) => new(words, 0, null);

    /// "12,345". It becomes words when a label shows it, so a clock can say the same second in every frame.
    public static Text Number(long value) => new(Digits, value, null);

    /// The same with values in its places; texts among them turn with the language too.
    public Text With(params object[] values) => new(_source, _row, values);

    public override string ToString()
    {
        if (_source == Digits) return _row.ToString("n0", s_numbers);
        var words = (_source as TextTable)?.Read((int)_row) ?? _source as string ?? "";
        return _values is { Length: > 0 } ? Fill(words, _values) : words;
    }

    /// A row whose places do not fit its values, as a slip in a translation, is shown as it is.
    static string Fill(string row, object[] values)
    {
        try
        {
            return string.Format(s_numbers, row, values);
        }
        catch (FormatException)
        {
            Log.Error($"The text \"{row}\" has places that {values.Length} values do not fill");
            return row;
        }
    }

    public bool Equals(Text other) =>
        Equals(_source, other._source) && _row == other._row && (_values ?? []).AsSpan().SequenceEqual(other._values ?? []);
    public override bool Equals(object? other) => other is Text text && Equals(text);
    public override int GetHashCode() => HashCode.Combine(_source, _row);
}
