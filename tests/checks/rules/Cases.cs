using Xunit;

namespace Checks;

static class Cases
{
    /// Fails with a list of all wrong values, not only the first.
    internal static void AssertAll(params ReadOnlySpan<(string What, object? Actual, object? Expected)> cases)
    {
        var wrong = new List<string>();
        foreach (var (what, actual, expected) in cases)
            if (!Equals(actual, expected)) wrong.Add($"{what}: {actual ?? "null"}, not {expected ?? "null"}");
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }
}
