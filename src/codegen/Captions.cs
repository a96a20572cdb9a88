namespace Codegen;

/// A table of texts whose rows have names: [Common] with the row "Ok" becomes T.Lang.UI.Common.Ok.
static class Captions
{
    internal static void Write(ListFile list, Code code)
    {
        var group = Path.GetFileNameWithoutExtension(list.Path)["Lang".Length..];
        code.Line($"namespace T.Lang.{group};");
        var open = false;
        foreach (var (heading, number, _) in list.Entries)
        {
            var name = heading.Split('\t')[0];
            if (name is ['[', .. var table, ']'])
            {
                if (open) code.Line("}");
                code.Lines("", $"public enum {table}", "{");
                open = true;
            }
            else code.Line($"{Enumerations.Members(list, name, number).Single()},");
        }
        code.Line("}");
    }
}
