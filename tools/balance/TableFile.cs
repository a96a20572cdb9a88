using System.Text;
using System.Text.Json.Nodes;

namespace Balance;

/// Writes a table as text, with a line for each row, so that a diff shows what has changed.
static class TableFile
{
    internal static string ToText(T.IDqData table)
    {
        var data = Parse(table);
        var empty = Parse(T.DqData.GetInfo(table)!.New());
        // Default values are left out, because the game has them as well.
        foreach (var (key, value) in empty)
            if (JsonNode.DeepEquals(data[key], value)) data.Remove(key);
        var text = new StringBuilder();
        Write(text, data);
        return text.Append('\n').ToString();
    }

    static JsonObject Parse(T.IDqData table) => JsonNode.Parse(Dq.Json.ToDiskJson(table))!.AsObject();

    static void Write(StringBuilder text, JsonNode? node)
    {
        if (node is JsonObject table && table.Any(pair => HasRows(pair.Value)))
            Write(text, '{', '}', table, pair => Write(text.Append($"\"{pair.Key}\":"), pair.Value));
        else if (node is JsonArray rows && HasRows(rows)) Write(text, '[', ']', rows, row => text.Append(row?.ToJsonString()));
        else text.Append(node?.ToJsonString() ?? "null");
    }

    static void Write<TPart>(StringBuilder text, char first, char last, IEnumerable<TPart> parts, Action<TPart> write)
    {
        text.Append(first);
        var next = "\n";
        foreach (var part in parts)
        {
            text.Append(next);
            write(part);
            next = ",\n";
        }
        text.Append('\n').Append(last);
    }

    static bool HasRows(JsonNode? node) =>
        node is JsonObject || node is JsonArray { Count: > 0 } list && list[^1] is JsonObject or JsonArray;
}
