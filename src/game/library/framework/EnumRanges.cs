namespace Dq
{
    partial class Tolvan
    {
        public static Type? BaseType(Type t) => t.BaseType;
        public static bool IsGenericType(Type t) => t.IsGenericType;
    }
}

namespace Utl
{
    partial class Common
    {
        public readonly record struct Range(int Begin, int End);

        public static Range EnumRange<TEnum>() where TEnum : struct, Enum => EnumRange(typeof(TEnum));
        public static Range EnumRange(Type type) => new(BeginEnum(type), EndEnum(type));
        public static int BeginEnum(Type type) => Find(type)?.Begin ?? 0;
    }
}
