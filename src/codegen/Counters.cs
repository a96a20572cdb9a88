namespace Codegen;

/// UserRecord
///     AcquireRuby_FreeAds AcquireRuby_TinkerBellAds
/// A class of numbers that only grow. They stop where an int ends.
static class Counters
{
    internal static void Write(ListFile list, Code code)
    {
        foreach (var entry in list.Entries)
        {
            var names = entry.Lines.SelectMany(line => line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToArray();
            var name = code.Open(entry.Heading);
            code.Lines($"public partial class {name}", "{");
            foreach (var counter in names) code.Line($"public int {counter} {{ get; set; }}");
            code.Line();
            foreach (var counter in names) code.Line($"public void Acc{counter}(int rhs) => {counter} = Sum({counter}, rhs);");
            code.Lines("", "static int Sum(int a, int b) => (int)global::System.Math.Clamp((long)a + b, int.MinValue, int.MaxValue);");
            code.Lines("", $"public void AccumulateAll({name} val)", "{");
            foreach (var counter in names) code.Line($"Acc{counter}(val.{counter});");
            code.Lines("}", "", $"public void Assign({name} rhs)", "{");
            foreach (var counter in names) code.Line($"{counter} = rhs.{counter};");
            code.Lines("}", "}");
            code.Close(entry.Heading);
        }
    }
}
