using System.Text.RegularExpressions;
using KZ.Gen.T;

namespace Codegen;

/// T.Ud.Map Ud_Map
///     server int Level{1..40} = 1
/// Writes a class for each record. A line has the owner of the values ("client" or "server"), their type and name, and their initial value.
/// Options: "from 0" if the index of GetLevel begins at 0 instead of 1; "else 5" for its result outside the range, which is the initial
/// value by default; "by T.Hero.Skill" for an overload that takes this enumeration; "secret" for values that are never saved.
static partial class Records
{
    static readonly string[] s_plainTypes = ["int", "long", "bool", "float", "string", "DateTime"];

    internal static void Write(ListFile list, Scoup code)
    {
        foreach (var entry in list.Entries)
        {
            var heading = entry.Heading.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // "open" lets other records derive from it.
            var isOpen = heading[^1] == "open";
            if (isOpen) heading = heading[..^1];
            if (heading.Length is not (2 or 4))
                throw new ListException(list, entry.Number, "a record has a name and a kind, and may have \": Base\" and \"open\"");
            var rows = new List<Row>();
            // The first value of every record is its owner, UserId.
            foreach (var line in entry.Lines) rows.Add(new(list, line, rows.Count == 0 ? 1 : rows[^1].Position + rows[^1].Names.Length));

            using var space = code.Open(heading[0], out var name);
            var baseType = heading.Length == 4 ? heading[3] : "global::Records.Record";
            using var type = code.Child($"public {(isOpen ? "" : "sealed ")}partial class {name} : {baseType}");
            code.AddLines("static readonly global::Records.Fields s_fields = new()", "{");
            foreach (var row in rows) code.Add($"  {{ \"{string.Join(' ', row.Names)}\", {row.Field}, {row.Initial} }},");
            code.AddLines("};", $"public {name}() : base(T.IDqData.Kind.{heading[1]}, s_fields) => Begin();", "partial void Begin();");
            foreach (var row in rows)
                for (var i = 0; i < row.Names.Length; i++)
                {
                    var position = row.Position + i;
                    var accessors = $"get => {row.Get($"Values[{position}]")}; set => Change({position}, {row.Set});";
                    code.Add(list, row.Number, $"public {row.Type} {row.Names[i]} {{ {accessors} }}");
                }
            foreach (var family in rows.Where(row => row.Family != null).GroupBy(row => row.Family))
                WriteAccessors(list, code, [.. family]);
        }
    }

    /// Writes Get and Set for a family of numbered values, which may take several consecutive lines.
    static void WriteAccessors(ListFile list, Scoup code, Row[] rows)
    {
        var row = rows[0];
        for (var i = 1; i < rows.Length; i++)
            if (rows[i].Position != rows[i - 1].Position + rows[i - 1].Names.Length)
                throw new ListException(list, rows[i].Number, $"all values of {row.Family} must be on consecutive lines");

        var count = rows.Sum(r => r.Names.Length) / row.InnerCount;
        var parameter2 = "";
        var inRange = $"(uint){(row.FirstIndex == 0 ? "index" : $"(index - {row.FirstIndex})")} < {count}";
        var position = $"{row.Position - row.FirstIndex} + index";
        if (row.InnerCount > 1)
        {
            parameter2 = ", int index2";
            inRange += $" && (uint)index2 < {row.InnerCount}";
            position = $"{row.Position - row.FirstIndex * row.InnerCount} + index * {row.InnerCount} + index2";
        }
        var value = row.Get($"Values[{position}]");
        code.Add($"public {row.Type} Get{row.Family}(int index{parameter2}) => {inRange} ? {value} : {row.Fallback};");
        using (code.Child($"public void Set{row.Family}(int index{parameter2}, {row.Type} value)"))
            code.Add($"if ({inRange}) Change({position}, {row.Set});");
        if (row.KeyType == null) return;
        var argument2 = row.InnerCount > 1 ? ", index2" : "";
        code.Add($"public {row.Type} Get{row.Family}({row.KeyType} index{parameter2}) => Get{row.Family}((int)index{argument2});");
        var setter = $"Set{row.Family}";
        code.Add($"public void {setter}({row.KeyType} index{parameter2}, {row.Type} value) => {setter}((int)index{argument2}, value);");
    }

    [GeneratedRegex(@"\{(\d+)\.\.(\d+)\}")]
    private static partial Regex Range();

    /// One line of a record: a value, or a family of numbered values.
    sealed class Row
    {
        internal readonly int Number, Position, FirstIndex = 1, InnerCount = 1;
        internal readonly string[] Names;
        internal readonly string Type, Field, Initial = "default", Fallback;
        internal readonly string? Family, KeyType;
        readonly bool _isEnum;

        internal Row(ListFile list, Line line, int position)
        {
            Number = line.Number;
            Position = position;
            var words = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 3) throw new ListException(list, Number, "a value has an owner, a type and a name");
            var owner = words[0] switch
            {
                "client" => "OnlyClientSync",
                "server" => "OnlyServerSync",
                _ => throw new ListException(list, Number, $"values belong to the client or the server, not to \"{words[0]}\""),
            };
            _isEnum = !s_plainTypes.Contains(words[1]);
            Type = words[1] == "string" ? "string?" : words[1];
            Names = Braces.Expand(words[2]);
            var ranges = Range().Matches(words[2]);
            if (ranges.Count > 0) Family = Range().Replace(words[2], "").TrimEnd('_');
            if (ranges.Count > 1) InnerCount = int.Parse(ranges[1].Groups[2].Value);

            var secret = "false";
            string? fallback = null;
            for (var i = 3; i < words.Length; i++)
            {
                if (words[i] == "secret") secret = "true";
                else if (i + 1 == words.Length) throw new ListException(list, Number, $"the value after \"{words[i]}\" is missing");
                else if (words[i] == "=") Initial = words[++i];
                else if (words[i] == "else") fallback = words[++i];
                else if (words[i] == "by") KeyType = words[++i];
                else if (words[i] == "from")
                {
                    if (!int.TryParse(words[++i], out FirstIndex)) throw new ListException(list, Number, $"\"{words[i]}\" is not a number");
                }
                else throw new ListException(list, Number, $"unknown option \"{words[i]}\"");
            }
            Fallback = fallback ?? Initial;
            // The cast selects the conversion for the type of the value.
            if (Initial != "default") Initial = $"({(_isEnum ? "int" : Type)}){Initial}";
            var fieldType = _isEnum ? "Int" : char.ToUpperInvariant(words[1][0]) + words[1][1..];
            Field = $"global::Records.FieldType.{fieldType}, T.Dq.AssignPolicy.{owner}, {secret}";
        }

        internal string Get(string value) => _isEnum ? $"({Type})(int){value}" : value;

        internal string Set => _isEnum ? "(int)value" : "value";
    }
}
