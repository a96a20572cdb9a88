using KZ.Gen.T;

namespace Codegen;

/// Writes what the numbers in packed ids mean. A main type has a category, and either one enumeration for all its indices, or rows for its
/// sub types:
/// BgLoadResource LoadResource
///     1..21 Textures.BG.ComicStoryBg__N_: ComicStoryBg
/// A row has an enumeration or a range (the end is exclusive), optionally the pattern of the pictures' names, and the sub types that use
/// it.
static class Links
{
    internal static void Write(ListFile list, Scoup code)
    {
        var patterns = new SortedSet<string>(StringComparer.Ordinal);
        using (code.Child("namespace T"))
        using (code.Child("partial class Id"))
        using (code.Child("static void DescribeAll()")) Describe(list, code, patterns);
        foreach (var pattern in patterns)
            using (code.Open("Assets.Resources+" + pattern.Replace('.', '+'), out var name))
                code.Add($"public sealed class {name} : ResourcePathType;");
    }

    static void Describe(ListFile list, Scoup code, SortedSet<string> patterns)
    {
        code.Add("Property type;");
        foreach (var entry in list.Entries)
        {
            var words = entry.Heading.Split(' ');
            if (words.Length is not (2 or 3))
                throw new ListException(list, entry.Number, "a main type has a category, and may have an enumeration");
            var link = words.ElementAtOrDefault(2) ?? "NoneProperty";
            if (entry.Lines.Count > 0) link = "SubProperty";
            code.Add($"type = Property.Create(MainType.{words[0]}, Category.{words[1]}, typeof({link}));");
            foreach (var (text, number) in entry.Lines)
            {
                if (text.Split(": ") is not [var description, var names])
                    throw new ListException(list, number, "a row has an enumeration or a range, then \": \" and its sub types");
                var parts = description.Split(' ', 2);
                var range = parts[0].Split("..") is [var begin, var end] ? $"{begin}, {end}" : $"typeof({parts[0]})";
                var method = "SetSubProperty";
                if (parts.ElementAtOrDefault(1) is { } pattern)
                {
                    patterns.Add(pattern);
                    method += $"<global::Assets.Resources.{pattern}>";
                }
                foreach (var name in names.Split(' ')) code.Add($"type.{method}(T.SubId.{words[0]}.{name}, {range});");
            }
        }
    }
}
