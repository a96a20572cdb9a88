using System.Text.RegularExpressions;

namespace R;

public static partial class Inner
{
    /// A place for a number, with its count of digits. Without one, the number has five digits.
    [GeneratedRegex(@"_N(\d*)_")]
    private static partial Regex Slot();

    const string Root = "Assets.Resources+";

    /// Returns the path of a pattern with these numbers in its places:
    /// Textures.Unit.Monster__N4__N1_ with 12 and 1 is Textures/Unit/Monster_00121.
    /// Returns an empty text if the pattern has another number of places.
    public static string TypeToResourcePath(Type type, params ReadOnlySpan<int> numbers)
    {
        var given = numbers.ToArray();
        var used = 0;
        var path = Slot().Replace(type.FullName![Root.Length..].Replace('+', '/'), slot =>
            used++ < given.Length ? given[used - 1].ToString($"D{(slot.Groups[1].Value is { Length: > 0 } digits ? digits : "5")}") : "");
        return used == given.Length ? path : "";
    }
}
