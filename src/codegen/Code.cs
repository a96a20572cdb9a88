using System.Text;

namespace Codegen;

/// Lines of C#, indented by their braces.
sealed class Code(ListFile source)
{
    readonly StringBuilder _text = new($"// Written from {Path.GetFileName(source.Path)} while building: change the list, not this.\n#nullable enable\n");
    int _depth;

    internal void Line(string line = "")
    {
        if (line.StartsWith('}')) _depth--;
        _text.Append(' ', line == "" ? 0 : 4 * _depth).Append(line).Append('\n');
        if (line == "{") _depth++;
    }

    internal void Lines(params ReadOnlySpan<string> lines)
    {
        foreach (var line in lines) Line(line);
    }

    /// Opens what the full name lies in and gives back the last name: "T.Guardian.Grade" lies in a namespace, "T.Id+MainType" in a class.
    internal string Open(string fullName)
    {
        var outer = fullName.Split('+');
        var dot = outer[0].LastIndexOf('.');
        if (dot > 0) Lines($"namespace {outer[0][..dot]}", "{");
        outer[0] = outer[0][(dot + 1)..];
        foreach (var name in outer[..^1]) Lines($"public partial class {name}", "{");
        return outer[^1];
    }

    internal void Close(string fullName)
    {
        if (fullName.Split('+')[0].Contains('.')) Line("}");
        foreach (var _ in fullName.Where(letter => letter == '+')) Line("}");
    }

    public override string ToString() => _text.ToString();
}
