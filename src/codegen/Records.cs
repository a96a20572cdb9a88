using System.Text.RegularExpressions;
using KZ.Gen.T;

namespace Codegen;

/// T.Ud.Map Ud_Map
///     server int Level{1..40} = 1
/// A line has the owner of the values, their type and name, and their initial value. Options: "from 0" if the index of GetLevel begins at 0
/// instead of 1; "else 5" for its result outside the range, which is the initial value by default; "by T.Hero.Skill" for an overload that
/// takes this enumeration; "secret" for values that are never saved.
static partial class Records
{
    static readonly string[] s_plain = ["int", "long", "bool", "float", "string", "DateTime"];

    internal static void Write(ListFile list, Scoup code)
    {
        foreach (var entry in list.Entries)
        {
            var heading = entry.Heading.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // "open" lets other records derive from it.
            var isOpen = heading[^1] == "open";
            if (isOpen) heading = heading[..^1];
            if (heading.Length is not (2 or 4))
                throw new ListError(list, entry.Number, "a record has a name and a kind, and may have \": Base\" and \"open\"");
            var rows = new List<Row>();
            // The first value of every record is its owner, UserId.
            foreach (var line in entry.Lines) rows.Add(new(list, line, rows.Count == 0 ? 1 : rows[^1].Place + rows[^1].Names.Length));

            using var space = code.Open(heading[0], out var name);
            var above = heading.Length == 4 ? heading[3] : "global::Records.Record";
            using var type = code.Child($"public {(isOpen ? "" : "sealed ")}partial class {name} : {above}");
            code.Lines("static readonly global::Records.Fields s_fields = new()", "{");
            foreach (var row in rows) code.Add($"  {{ \"{string.Join(' ', row.Names)}\", {row.Field}, {row.Initial} }},");
            code.Lines("};", $"public {name}() : base(T.IDqData.Kind.{heading[1]}, s_fields) => Begin();", "partial void Begin();");
            foreach (var row in rows)
                for (var i = 0; i < row.Names.Length; i++)
                {
                    var place = row.Place + i;
                    var ways = $"get => {row.Get($"Values[{place}]")}; set => Change({place}, {row.Set});";
                    code.Add(list, row.Number, $"public {row.Shown} {row.Names[i]} {{ {ways} }}");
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
            if (rows[i].Place != rows[i - 1].Place + rows[i - 1].Names.Length)
                throw new ListError(list, rows[i].Number, $"{row.Family} goes on here, but other values stand between");

        var count = rows.Sum(r => r.Names.Length) / row.Depth;
        var more = "";
        var inRange = $"(uint){(row.From == 0 ? "index" : $"(index - {row.From})")} < {count}";
        var place = $"{row.Place - row.From} + index";
        if (row.Depth > 1)
        {
            more = ", int index2";
            inRange += $" && (uint)index2 < {row.Depth}";
            place = $"{row.Place - row.From * row.Depth} + index * {row.Depth} + index2";
        }
        code.Add($"public {row.Shown} Get{row.Family}(int index{more}) => {inRange} ? {row.Get($"Values[{place}]")} : {row.Else};");
        using (code.Child($"public void Set{row.Family}(int index{more}, {row.Shown} value)"))
            code.Add($"if ({inRange}) Change({place}, {row.Set});");
        if (row.By == null) return;
        var pass = row.Depth > 1 ? ", index2" : "";
        code.Add($"public {row.Shown} Get{row.Family}({row.By} index{more}) => Get{row.Family}((int)index{pass});");
        code.Add($"public void Set{row.Family}({row.By} index{more}, {row.Shown} value) => Set{row.Family}((int)index{pass}, value);");
    }

    [GeneratedRegex(@"\{(\d+)\.\.(\d+)\}")]
    private static partial Regex Range();

    /// One line of a record: a value, or a family of numbered values.
    sealed class Row
    {
        internal readonly int Number, Place, From = 1, Depth = 1;
        internal readonly string[] Names;
        internal readonly string Shown, Field, Initial = "default", Else;
        internal readonly string? Family, By;
        readonly bool _enumeration;

        internal Row(ListFile list, Line line, int place)
        {
            Number = line.Number;
            Place = place;
            var words = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 3) throw new ListError(list, Number, "a value has an owner, a type and a name");
            var owner = words[0] switch
            {
                "client" => "OnlyClientSync",
                "server" => "OnlyServerSync",
                _ => throw new ListError(list, Number, $"values belong to the client or the server, not to \"{words[0]}\""),
            };
            _enumeration = !s_plain.Contains(words[1]);
            Shown = words[1] == "string" ? "string?" : words[1];
            Names = Braces.Expand(words[2]);
            var ranges = Range().Matches(words[2]);
            if (ranges.Count > 0) Family = Range().Replace(words[2], "").TrimEnd('_');
            if (ranges.Count > 1) Depth = int.Parse(ranges[1].Groups[2].Value);

            var secret = "false";
            string? outside = null;
            for (var i = 3; i < words.Length; i++)
            {
                if (words[i] == "secret") secret = "true";
                else if (i + 1 == words.Length) throw new ListError(list, Number, $"something is missing after \"{words[i]}\"");
                else if (words[i] == "=") Initial = words[++i];
                else if (words[i] == "else") outside = words[++i];
                else if (words[i] == "by") By = words[++i];
                else if (words[i] == "from")
                {
                    if (!int.TryParse(words[++i], out From)) throw new ListError(list, Number, $"\"{words[i]}\" is no number");
                }
                else throw new ListError(list, Number, $"what does \"{words[i]}\" mean?");
            }
            Else = outside ?? Initial;
            // The cast selects the conversion for the type of the value.
            if (Initial != "default") Initial = $"({(_enumeration ? "int" : Shown)}){Initial}";
            var kept = _enumeration ? "Int" : char.ToUpperInvariant(words[1][0]) + words[1][1..];
            Field = $"global::Records.FieldType.{kept}, T.Dq.AssignPolicy.{owner}, {secret}";
        }

        internal string Get(string value) => _enumeration ? $"({Shown})(int){value}" : value;

        internal string Set => _enumeration ? "(int)value" : "value";
    }
}
