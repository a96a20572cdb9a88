using KZ.Gen.T;

namespace Codegen;

/// Extensions of Scoup for code that is written from a list.
static class Code
{
    /// Begins a file with a comment that names its list.
    internal static Scoup Begin(ListFile source)
    {
        var code = Scoup.New(new(), -1, 0);
        code.Add($"// Generated from {Path.GetFileName(source.Path)} during the build. Edit that list instead of this file.");
        code.Add("#nullable enable");
        return code;
    }

    internal static void AddLines(this Scoup code, params ReadOnlySpan<string> lines)
    {
        foreach (var line in lines) code.Add(line);
    }

    /// Adds a line of code. The compiler reports errors in it at the given line of the list.
    internal static void Add(this Scoup code, ListFile source, int number, string text) =>
        code.AddLines($"#line {number} \"{Path.GetFullPath(source.Path)}\"", text, "#line default");

    /// Opens the namespace and the outer classes of a full name, and returns the last part. "T.Guardian.Grade" is in a namespace,
    /// "T.Id+MainType" in a class.
    internal static Opened Open(this Scoup code, string fullName, out string name)
    {
        var opened = new Opened(code.Deepest);
        var outer = fullName.Split('+');
        var dot = outer[0].LastIndexOf('.');
        if (dot > 0) code.Child($"namespace {outer[0][..dot]}");
        outer[0] = outer[0][(dot + 1)..];
        foreach (var holder in outer[..^1]) code.Child($"public partial class {holder}");
        name = outer[^1];
        return opened;
    }

    /// Closes the scopes that were opened by Open, when it is disposed.
    internal readonly struct Opened(Scoup outer) : IDisposable
    {
        public void Dispose()
        {
            while (outer.Deepest != outer) outer.Deepest.Dispose();
        }
    }
}
