using System.Text.RegularExpressions;

namespace R;

public static partial class Inner
{
    /// A placeholder for a number, such as "_N3_" for three digits. "_N_" stands for five.
    [GeneratedRegex(@"_N(\d*)_")]
    private static partial Regex Slot();

    const string Root = "Assets.Resources+";

    /// Returns the path of a pattern with these numbers in its placeholders:
    /// Textures.Unit.Monster__N4__N1_ with 12 and 1 is Textures/Unit/Monster_00121.
    /// Returns an empty text if the pattern has another number of placeholders.
    public static string TypeToResourcePath(Type type, params ReadOnlySpan<int> numbers)
    {
        var given = numbers.ToArray();
        var used = 0;
        var path = Slot().Replace(type.FullName![Root.Length..].Replace('+', '/'), slot =>
            used++ < given.Length ? given[used - 1].ToString($"D{(slot.Groups[1].Value is { Length: > 0 } digits ? digits : "5")}") : "");
        return used == given.Length ? path : "";
    }
}
