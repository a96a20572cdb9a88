using KZ.Gen.T;

namespace Codegen;

/// A table of texts whose rows have names: [Common] with the row "Ok" becomes T.Lang.UI.Common.Ok.
static class Captions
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
