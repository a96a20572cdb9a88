/*
 * Generates, for each entry of a list, a struct and a partial class that holds one static instance
 * of it. Read turns a line into Parts, one for each name, and Write uses them twice: as fields of
 * the struct and as static shortcuts to these fields.
 */
using System.Text.RegularExpressions;
using KZ.Gen.T;

namespace Codegen;

/// UI.Subject in G
///     int FocusUnitId FocusCostume
///     T.Guardian.GuardianType FocusSummonGuardian = (T.Guardian.GuardianType)31
/// Writes a struct, and static access to its current value: G.Subject is the struct, G.FocusCostume one of its fields.
static partial class Subjects
{
    internal static void Write(ListFile list, Scoup code)
    {
        foreach (var entry in list.Entries)
        {
            if (entry.Heading.Split(" in ") is not [var fullName, var holder])
                throw new ListException(list, entry.Number, "a subject has a name and \" in Holder\"");
            // The query is lazy. Collecting it here makes a wrong line throw before the entry
            // writes code.
            Part[] parts = [.. entry.Lines.SelectMany(line => Read(list, line))];
            using var outer = code.Open(fullName, out var name);
            // The "()" declares a constructor, which C# demands of a struct with field
            // initializers.
            using (code.Child($"public struct {name}()"))
                foreach (var part in parts) code.Add(list, part.Number, $"public {part.Type} {part.Name}{part.Start};");
            using var type = code.Child($"partial class {holder}");
            code.Add($"public static {name} {name} = new();");
            // It returns by ref, so assigning to G.FocusCostume changes the stored struct.
            foreach (var part in parts) code.Add($"public static ref {part.Type} {part.Name} => ref {name}.{part.Name};");
        }
    }

    static IEnumerable<Part> Read(ListFile list, Line line)
    {
        var words = PartLine().Match(line.Text).Groups;
        if (!words["type"].Success)
            throw new ListException(list, line.Number, "a line has a type and names, and may have \" = value\" for all of them");
        // "int FocusUnitId FocusCostume" gives two parts of type int. The start includes its " =
        // ", and is empty if the line has none.
        return words["name"].Captures.Select(name => new Part(line.Number, words["type"].Value, name.Value, words["start"].Value));
    }

    [GeneratedRegex(@"^(?<type>\S+)( +(?<name>\w+))+(?<start> = .+)?$")]
    private static partial Regex PartLine();

    readonly record struct Part(int Number, string Type, string Name, string Start);
}
