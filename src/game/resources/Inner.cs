using System.Text.RegularExpressions;

namespace R;

public static partial class Inner
{
    /// A number of so many digits, five where none are named.
    [GeneratedRegex(@"_N(\d*)_")]
    private static partial Regex Slot();

    const string Root = "Assets.Resources+";

    /// The path that a pattern gives with these numbers in its slots:
    /// Textures.Unit.Monster__N4__N1_ with 12 and 1 is Textures/Unit/Monster_00121.
    /// Empty if it has another number of slots.
    public static string TypeToResourcePath(Type type, params ReadOnlySpan<int> numbers)
    {
        var given = numbers.ToArray();
        var used = 0;
        var path = Slot().Replace(type.FullName![Root.Length..].Replace('+', '/'), slot =>
            used++ < given.Length ? given[used - 1].ToString($"D{(slot.Groups[1].Value is { Length: > 0 } digits ? digits : "5")}") : "");
        return used == given.Length ? path : "";
    }
}
