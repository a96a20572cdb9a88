using System.Text;

namespace KZ.Gen.T;

/// Writes indented lines of code. A scope is a heading with braces, which are closed when it is disposed. Lines are added to the innermost
/// open scope:
/// using (code.Child("namespace T"))
///     code.Add("public enum Colour { Red }");
public sealed class Scoup : IDisposable
{
    public const string NewLine = "\r\n";

    public static bool IsUseSpaceindent = true;
    public static int SpaceLength = 2;

    Scoup _deepest;

    public Scoup Root { get; }
    public Scoup Parent { get; }
    public StringBuilder Buffer { get; }
    public int Indent { get; }

    /// The innermost open scope.
    public Scoup Deepest => Root._deepest;

    /// Number of line breaks after the closing brace.
    public int LastLineBreak { get; }
    public bool IsAddBrace { get; private set; } = true;
    public string? InitText { get; private set; }

    /// The symbol of the #if around the scope, or null.
    public string? Define { get; private set; }
    public bool InnerAtScope { get; private set; }

    /// The region around the scope, or null. Consecutive scopes can share one: the first begins it, the last ends it.
    public string? Region { get; private set; }
    public int RegionCurrentLoopCount { get; private set; }
    public int RegionMaxLoopCount { get; private set; }
    public int RegionAddIndet { get; private set; }

    Scoup(StringBuilder buffer, int indent, int lastLineBreak, Scoup? parent)
    {
        Buffer = buffer;
        Indent = indent;
        LastLineBreak = lastLineBreak;
        Parent = parent ?? this;
        Root = parent?.Root ?? this;
        Root._deepest = _deepest = this;
    }

    public static Scoup New(StringBuilder buffer, int indent, int lastLineBreak) => new(buffer, indent, lastLineBreak, null);
    public static Scoup New(Scoup parent) => new(parent.Buffer, parent.Indent + 1, 1, parent);

    /// Opens a scope inside the innermost one.
    public Scoup Child(string? heading) => New(Deepest).Init(heading);

    public Scoup InitDefine(bool innerAtScope, string? define)
    {
        if (define == null) return this;
        InnerAtScope = innerAtScope;
        Define = define;
        return this;
    }

    public Scoup InitRegion(string? region, int currentLoopCount = 0, int maxLoopCount = 0)
    {
        Region = region;
        RegionCurrentLoopCount = currentLoopCount;
        RegionMaxLoopCount = maxLoopCount;
        return this;
    }

    public Scoup InitIsAddBrace(bool isAddBrace)
    {
        IsAddBrace = isAddBrace;
        return this;
    }

    public Scoup InitFormat(string format, params object?[] args) => Init(string.Format(format, args));

    /// Writes the heading and the opening brace. Without a heading, there are no braces.
    public Scoup Init(string? text)
    {
        InitText = text;
        RegionAddIndet = text == null ? 1 : 0;
        if (!InnerAtScope) OpenDirectives();
        if (text != null)
        {
            Line(0, text);
            if (IsAddBrace) Line(0, "{");
        }
        if (InnerAtScope) OpenDirectives();
        return this;
    }

    public void AddFormat(string format, params object?[] args) => Add(string.Format(format, args));

    public void Add(string? text = null, bool forceNotAppendIndent = false)
    {
        if (string.IsNullOrEmpty(text) || text[0] == '#' || forceNotAppendIndent) Buffer.Append(text).Append(NewLine);
        else Line(1, text);
    }

    public void AddIndent(int addCount) => Buffer.Append(GetCurrentIndex(addCount));

    public string GetCurrentIndex(int addCount)
    {
        var units = global::System.Math.Max(0, addCount + Deepest.Indent);
        return IsUseSpaceindent ? new(' ', units * SpaceLength) : new('\t', units);
    }

    public bool CanAddStartRetion() => !string.IsNullOrEmpty(Region) && (RegionMaxLoopCount < 1 || RegionCurrentLoopCount == 0);
    public bool CanAddEndRetion() =>
        !string.IsNullOrEmpty(Region) && (RegionMaxLoopCount < 1 || RegionMaxLoopCount == RegionCurrentLoopCount + 1);

    public void Dispose()
    {
        if (InnerAtScope) CloseDirectives(NewLine);
        if (InitText != null && IsAddBrace) Buffer.Append(GetCurrentIndex(0)).Append('}');
        if (!InnerAtScope) CloseDirectives("");
        for (var i = IsAddBrace ? 0 : 1; i < LastLineBreak; i++) Buffer.Append(NewLine);
        Root._deepest = Parent;
    }

    void Line(int indent, string text) => Buffer.Append(GetCurrentIndex(indent)).Append(text).Append(NewLine);

    void OpenDirectives()
    {
        if (CanAddStartRetion()) Line(RegionAddIndet, Generation.Utl.F.StartRegionText(Region!));
        if (!string.IsNullOrEmpty(Define)) Buffer.Append($"#if {Define}{NewLine}");
    }

    /// Writes #endif and the end of the region on their own lines, even if the last line is unfinished.
    void CloseDirectives(string before)
    {
        if (Buffer.Length == 0) return;
        var (first, last) = Buffer[^1] == '\n' ? ("", NewLine) : (NewLine, "");
        if (!string.IsNullOrEmpty(Define)) Buffer.Append($"{first}{before}#endif // {Define}{last}");
        if (CanAddEndRetion())
            Buffer.Append($"{first}{GetCurrentIndex(RegionAddIndet)}{before}{Generation.Utl.F.EndRegionText(Region!)}{last}");
    }
}
