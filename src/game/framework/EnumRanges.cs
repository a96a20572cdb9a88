using System.Runtime.CompilerServices;

namespace T
{
    /// The range of an enumeration's real values. End is exclusive.
    public sealed record ClientEnumInfo(Type Type, int Begin, int End);
}

namespace Dq
{
    /// The types of the game's own code.
    public static partial class Tolvan
    {
        public static Type[] GetAllTypes() => typeof(Tolvan).Assembly.GetTypes();
    }
}

/// The ranges of the enumerations that screens and rules loop through. None, 선택안함 and End are left out.
public static class TypeInfo
{
    static readonly string[] s_namespaces = ["T.", "MainUI.", "ForemostUI.", "GameLobby."];

    internal static readonly Dictionary<Type, T.ClientEnumInfo> gClientEnumInfo =
        Dq.Tolvan.GetAllTypes().Where(IsListed).ToDictionary(static type => type, static type =>
        {
            var names = Enum.GetNames(type);
            var begin = names.Contains("None") || names.Contains("선택안함") ? 1 : 0;
            return new T.ClientEnumInfo(type, begin, names.Contains("End") ? names.Length - 1 : names.Length);
        });

    static bool IsListed(Type type) => type.IsEnum && s_namespaces.Any(space => type.FullName!.StartsWith(space, StringComparison.Ordinal));

    /// Finds the ranges in advance, so that no screen has to wait for them.
    public static void StaticInit() => RuntimeHelpers.RunClassConstructor(typeof(TypeInfo).TypeHandle);
}

namespace Utl
{
    public static partial class Common
    {
        public static int EndEnum(Type type) => Find(type)?.End ?? Enum.GetValues(type).Length;

        static T.ClientEnumInfo? Find(Type type)
        {
            if (TypeInfo.gClientEnumInfo.GetValueOrDefault(type) is { } info) return info;
            Dev.LogError($"{type.FullName}은 등록 되지 않았다.");
            return null;
        }
    }
}
