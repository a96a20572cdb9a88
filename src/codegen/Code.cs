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

    /// Opens what the full name lies in, "T.Guardian.Grade" for example, and gives back the last name.
    internal string Open(string fullName)
    {
        var dot = fullName.LastIndexOf('.');
        if (dot > 0) Lines($"namespace {fullName[..dot]}", "{");
        return fullName[(dot + 1)..];
    }

    internal void Close(string fullName)
    {
        if (fullName.Contains('.')) Line("}");
    }

    public override string ToString() => _text.ToString();
}
