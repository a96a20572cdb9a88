using KZ.Gen.T;

namespace Codegen;

/// UserRecord
///     AcquireRuby_FreeAds AcquireRuby_TinkerBellAds
/// Writes a class of counters. A sum outside the range of int is clamped.
static class Counters
{
    internal static void Write(ListFile list, Scoup code)
    {
        foreach (var entry in list.Entries)
        {
            var names = entry.Lines.SelectMany(line => line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToArray();
            using var outer = code.Open(entry.Heading, out var name);
            using var type = code.Child($"public partial class {name}");
            foreach (var counter in names) code.Add($"public int {counter} {{ get; set; }}");
            foreach (var counter in names) code.Add($"public void Acc{counter}(int rhs) => {counter} = Sum({counter}, rhs);");
            code.Add("static int Sum(int a, int b) => (int)global::System.Math.Clamp((long)a + b, int.MinValue, int.MaxValue);");
            using (code.Child($"public void AccumulateAll({name} val)"))
                foreach (var counter in names) code.Add($"Acc{counter}(val.{counter});");
            using (code.Child($"public void Assign({name} rhs)"))
                foreach (var counter in names) code.Add($"{counter} = rhs.{counter};");
        }
    }
}
