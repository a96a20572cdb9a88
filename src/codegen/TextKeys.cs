using KZ.Gen.T;

namespace Codegen;

/// Writes enumerations for tables of named texts: the row "Ok" of the table [Common] becomes T.Lang.UI.Common.Ok.
static class TextKeys
{
    internal static void Write(ListFile list, Scoup code)
    {
        var group = Path.GetFileNameWithoutExtension(list.Path)["Lang".Length..];
        code.Add($"namespace T.Lang.{group};");
        Scoup? open = null;
        foreach (var (heading, number, _) in list.Entries)
        {
            var name = heading.Split('\t')[0];
            if (name is ['[', .. var table, ']'])
            {
                open?.Dispose();
                open = code.Child($"public enum {table}");
            }
            else code.Add(list, number, $"{Enumerations.Members(list, name, number).Single()},");
        }
        open?.Dispose();
    }
}
