using System.Text.RegularExpressions;
using KZ.Gen.T;

namespace Codegen;

/// UI
///     PlayResult  Type PlayType, bool Minigame, int VoiceIndex | PlayType, Minigame, VoiceIndex = 0 | PlayType, VoiceIndex
///         enum Type Clear TimeOut GiveUp
///     - TimerOn
/// Writes a class for each event, and the enumeration Header with their numbers. A heading is a group of events, in the order of their
/// numbers. A line is an event with its fields. Each "|" begins a factory method, with the fields that it takes as parameters or sets to a
/// value. Without "|", one factory method takes all fields.
/// "- Name" reserves the number of a removed event. "Name = Other" has the name Other in Header. "base Name" declares a base class, from
/// which ": Name" derives an event. "int Count = 1" is a field with an initial value.
static partial class Events
{
    const int MaxKinds = 15;

    internal static void Write(ListFile list, Scoup code)
    {
        code.Add("using System.Numerics;");
        using (code.Child("namespace E"))
        {
            using (code.Child("public enum Header")) WriteNumbers(list, code);
            WriteKinds(list, code);
        }
        WriteDoOverloads(code);
    }

    static void WriteNumbers(ListFile list, Scoup code)
    {
        code.Add("None,");
        foreach (var group in list.Entries)
        {
            var first = $" = 70_000_000 + 100_000 * (int)T.SubId.Event.{group.Heading}";
            foreach (var line in group.Lines)
            {
                if (line.Text.StartsWith("enum ") || line.Text.StartsWith("base ")) continue;
                code.Add(list, line.Number, $"{(line.Text.StartsWith("- ") ? line.Text[2..] : Kind.Read(list, line).Number)}{first},");
                first = "";
            }
        }
    }

    static void WriteKinds(ListFile list, Scoup code)
    {
        var bases = new Dictionary<string, Field[]>();
        foreach (var group in list.Entries)
            for (var i = 0; i < group.Lines.Count; i++)
            {
                var line = group.Lines[i];
                if (line.Text.StartsWith("- ")) continue;
                var kind = Kind.Read(list, line);
                if (line.Text.StartsWith("base ")) bases[kind.Name] = kind.Fields;
                var heading = kind.IsBase
                    ? $"public abstract class {kind.Name}(Header header) : Event(header)"
                    : $"public sealed partial class {kind.Name}() : {kind.Base ?? "Event"}(Header.{kind.Number})";
                using var type = code.Child(heading);
                foreach (var field in kind.Fields) code.Add(list, line.Number, $"public {field.Type} {field.Name}{field.Start};");
                for (; i + 1 < group.Lines.Count && group.Lines[i + 1].Text.StartsWith("enum "); i++)
                    WriteEnumeration(list, code, group.Lines[i + 1]);
                Field[] fields = [.. kind.Base == null ? [] : bases[kind.Base], .. kind.Fields];
                if (!kind.IsBase)
                    foreach (var factory in kind.Factories ?? [string.Join(", ", fields.Select(f => f.Name))])
                        WriteFactory(list, line.Number, code, kind.Name, fields, factory);
            }
    }

    static void WriteEnumeration(ListFile list, Scoup code, Line line)
    {
        var words = line.Text.Split(' ', 3);
        code.Add($"public enum {words[1]} {{ {string.Join(", ", Enumerations.Members(list, words[2], line.Number))} }}");
    }

    static void WriteFactory(ListFile list, int number, Scoup code, string kind, Field[] fields, string factory)
    {
        List<string> parameters = [], assignments = [];
        foreach (var item in factory.Split(", ", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var parts = item.Split(" = ");
            if (parts[0].Split(' ') is [var type, var parameter])
            {
                parameters.Add($"{type} {parameter}");
                continue;
            }
            var field = Array.Find(fields, f => f.Name == parts[0])
                ?? throw new ListException(list, number, $"{kind} has no field {parts[0]}");
            var argument = char.ToLowerInvariant(field.Name[0]) + field.Name[1..];
            var value = argument;
            if (parts.Length == 1) parameters.Add($"{field.Type} {argument}");
            else value = MemberName().IsMatch(parts[1]) ? $"{field.Type}.{parts[1]}" : parts[1];
            assignments.Add($"e.{field.Name} = {value};");
        }
        using var function = code.Child($"public static {kind} GetFromPool({string.Join(", ", parameters)})");
        code.Add($"var e = Inside.Events.Pool.GetFromPool<{kind}>();");
        code.AddLines([.. assignments]);
        code.Add("return e;");
    }

    /// Writes the overloads of Api.Events.Do for one to fifteen kinds of events.
    static void WriteDoOverloads(Scoup code)
    {
        using var space = code.Child("namespace Api");
        using var type = code.Child("partial class Events");
        for (var count = 1; count <= MaxKinds; count++)
        {
            string Each(string form, string between = ", ") =>
                string.Join(between, Enumerable.Range(1, count).Select(i => form.Replace("#", $"{i}")));
            var kinds = Each("where T# : E.Event", " ");
            using var function = code.Child($"public static void Do<{Each("T#")}>({Each("Action<T#> a#")}) {kinds}");
            code.Add("var events = Instance.EventList;");
            using var loop = code.Child("for (int i = 0, count = events.Count; i < count; i++)");
            code.AddLines("var e = events[i];", Each("if (e.GetType() == typeof(T#)) a#((T#)e);", " else "));
        }
    }

    /// Matches a member of the field's enumeration, in contrast to numbers, true and false.
    [GeneratedRegex("^(?!true$|false$)[A-Za-z_]+$")]
    private static partial Regex MemberName();

    [GeneratedRegex(@"^(?<base>base )?(?<name>\w+)( = (?<number>\w+)| : (?<parent>\w+))?( +(?<fields>[^|]*[^| ]))? *(?<factories>\|.*)?$")]
    private static partial Regex KindLine();

    [GeneratedRegex(@"^(?<type>\S+) (?<name>\w+)(?<start> = \S+)?$")]
    private static partial Regex FieldText();

    /// Start is the initial value, such as " = 1", or empty.
    sealed record Field(string Type, string Name, string Start);

    sealed record Kind(string Name, string Number, bool IsBase, string? Base, Field[] Fields, string[]? Factories)
    {
        internal static Kind Read(ListFile list, Line line)
        {
            var parts = KindLine().Match(line.Text).Groups;
            if (!parts["name"].Success) throw new ListException(list, line.Number, "an event has a name, then fields and factory methods");
            var name = parts["name"].Value;
            var fields = parts["fields"].Value.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(ReadField).ToArray();
            var factories = GetOptional("factories")?[1..].Split('|');
            return new(name, GetOptional("number") ?? name, parts["base"].Success, GetOptional("parent"), fields, factories);

            string? GetOptional(string part) => parts[part].Success ? parts[part].Value : null;

            Field ReadField(string text)
            {
                var words = FieldText().Match(text).Groups;
                if (!words["name"].Success) throw new ListException(list, line.Number, $"\"{text}\" is not a type and a name");
                return new(words["type"].Value, words["name"].Value, words["start"].Value);
            }
        }
    }
}
