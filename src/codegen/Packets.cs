using KZ.Gen.T;

namespace Codegen;

/// RaidInfo
///     req int ReqValue = -1
///     res T.Map.RaidInfo? RaidInfo, string? RaidURL
///     get ReqValue = 1
/// Writes the class P.RaidInfo with Req and Res. "get" declares a factory method of Req: "Field" is a parameter that sets the
/// field, "Field = value" sets it to a value, and "Type name" is a parameter for use in such values.
static class Packets
{
    const string Rubies = "int AddRuby = -1, int CurrentFreeRuby = -1, int CurrentPaidRuby = -1";

    internal static void Write(ListFile list, Scoup code)
    {
        code.AddLines("using System.Text.Json.Nodes;", "", "namespace P;");
        foreach (var (kind, _, lines) in list.Entries)
        {
            string[] Lines(string word) =>
                [.. lines.Where(line => line.Text.StartsWith($"{word} ")).Select(line => line.Text[4..].Replace("rubies", Rubies))];
            if (lines.Find(line => line.Text.Split(' ')[0] is not ("req" or "res" or "get")) is { Text: not null } unknown)
                throw new ListException(list, unknown.Number, "a line must begin with \"req\", \"res\" or \"get\"");
            var requestFields = Fields(Lines("req"));
            using var packet = code.Child($"public partial class {kind}() : IPacket(Packet.{kind})");
            code.Add("public static readonly Req gReq = new();");
            using (code.Child($"public sealed partial class Req() : IReq(Packet.{kind})"))
            {
                foreach (var (type, name, start) in requestFields) code.Add($"public {type} {name}{start};");
                code.Add("public override IRes ParseRes(string text) => Dq.Json.ToObject<Res>(text);");
                var factories = Lines("get");
                // By default, the factory takes all fields.
                if (factories.Length == 0) factories = [string.Join(", ", requestFields.Select(field => field.Name))];
                foreach (var factory in factories) WriteFactory(code, requestFields, factory);
            }
            const string response = "public sealed partial class Res(JsonObject? serverUd, JsonObject? postUd)";
            using (code.Child($"{response} : IRes(Packet.{kind}, serverUd, postUd)"))
            {
                code.Add("public Res() : this(null, null) { }");
                foreach (var (type, name, start) in Fields(Lines("res"))) code.Add($"public {type} {name}{start};");
            }
        }
    }

    static (string Type, string Name, string Start)[] Fields(string[] lines)
    {
        return [.. lines.SelectMany(line => line.Split(", ")).Select(Read)];

        static (string, string, string) Read(string field)
        {
            var words = field.Split(' ', 3);
            return (words[0], words[1], words.Length > 2 ? $" {words[2]}" : "");
        }
    }

    static void WriteFactory(Scoup code, (string Type, string Name, string Start)[] fields, string text)
    {
        List<string> parameters = [], assignments = [];
        foreach (var item in Items(text))
        {
            if (item.Split(" = ", 2) is [var field, var value]) assignments.Add($"gReq.{field} = {value};");
            else if (item.Contains(' ')) parameters.Add(item);
            else
            {
                var argument = char.ToLowerInvariant(item[0]) + item[1..];
                parameters.Add($"{fields.First(f => f.Name == item).Type} {argument}");
                assignments.Add($"gReq.{item} = {argument};");
            }
        }
        using var factory = code.Child($"public static Req GetFromPool({string.Join(", ", parameters)})");
        code.AddLines([.. assignments]);
        code.Add("return gReq;");
    }

    /// Splits the text at commas, except inside braces.
    static IEnumerable<string> Items(string text)
    {
        int start = 0, depth = 0;
        for (var i = 0; i <= text.Length; i++)
        {
            if (i < text.Length) depth += text[i] switch { '{' => 1, '}' => -1, _ => 0 };
            if (i < text.Length && (text[i] != ',' || depth > 0)) continue;
            yield return text[start..i].Trim();
            start = i + 1;
        }
    }
}
