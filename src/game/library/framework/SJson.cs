using System.Globalization;
using System.Text;

namespace PirelKettricCodeGenerator;

partial class SJSON
{
    public static Dictionary<string, object?> Decode(byte[] bytes) => Load(bytes);
    public static Dictionary<string, object?> GetHashTableByArrayBytes(byte[] bytes) => Load(bytes);
    public static Dictionary<string, object?> Load(string path) => Load(File.ReadAllBytes(path));

    /// Reads a table whose keys are numbers.
    public static Dictionary<int, string> GetDictionaryByArrayBytes(byte[] bytes)
    {
        var rows = new Dictionary<int, string>();
        foreach (var (key, value) in Load(bytes)) rows.Add(int.Parse(key, CultureInfo.InvariantCulture), (string)value!);
        return rows;
    }

    public static void Save(Dictionary<string, object?> table, string path) => File.WriteAllText(path, Encode(table));

    public static string Encode(Dictionary<string, object?> table)
    {
        var text = new StringBuilder();
        WriteRootObject(table, text);
        return text.ToString();
    }

    public static string EncodeObject(object? value)
    {
        var text = new StringBuilder();
        Write(value, text, 0);
        return text.ToString();
    }

    public static void WriteRootObject(Dictionary<string, object?> table, StringBuilder builder) => WritePairs(table, builder, 0);

    static void WritePairs(Dictionary<string, object?> table, StringBuilder text, int level)
    {
        foreach (var (key, value) in table.OrderBy(p => p.Key, StringComparer.CurrentCulture))
        {
            NewLine(text, level).Append(key).Append(" = ");
            Write(value, text, level);
        }
    }

    static StringBuilder NewLine(StringBuilder text, int level) => text.Append('\n').Append(' ', 4 * level);

    static void Write(object? value, StringBuilder text, int level)
    {
        switch (value)
        {
            case null: text.Append("null"); break;
            case bool truth: text.Append(truth ? "true" : "false"); break;
            case byte or int or float or double: text.Append(CultureInfo.InvariantCulture, $"{value}"); break;
            case string words: text.Append('"').Append(words.Replace("\\", "\\\\").Replace("\"", "\\\"")).Append('"'); break;
            case List<object?> list:
                text.Append('[');
                foreach (var item in list) Write(item, NewLine(text, level + 1), level + 1);
                NewLine(text, level).Append(']');
                break;
            case Dictionary<string, object?> table:
                text.Append('{');
                WritePairs(table, text, level + 1);
                NewLine(text, level).Append('}');
                break;
            default: throw new ArgumentException("Unknown object");
        }
    }
}
