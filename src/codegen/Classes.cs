using KZ.Gen.T;

namespace Codegen;

/// T.Ranking.RankingRaidSeason{1..50} : UserDetail
/// Writes classes that differ from their base class only in the name.
static class Classes
{
    internal static void Write(ListFile list, Scoup code)
    {
        foreach (var entry in list.Entries)
        {
            if (entry.Heading.Split(" : ") is not [var names, var parent])
                throw new ListException(list, entry.Number, "a class has a name and \": Base\"");
            foreach (var fullName in Braces.Expand(names))
                using (code.Open(fullName, out var name)) code.Add($"public sealed class {name} : {parent};");
        }
    }
}
