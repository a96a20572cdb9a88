/*
 * Turns type names from configuration into pieces of C# source for a code generator. GetAccessType
 * sorts a name into a kind, and IsClass, GetAccessTypeAtGenerate and JsonConvertText build on that
 * result. The other methods for type names have their own alias tables, so a new alias has to be
 * added to each table that should know it. The second class indents generated code and shortens
 * full type names. Nothing here keeps state.
 */
using System.Text;
using KZ.Json;
using AccessType = KZ.Generation.T.MemberValueConfigs.AccessType;

namespace KZ.Types
{
    /// Converts type names from configure files to C#.
    public static class F
    {
        /// <summary>
        /// The flags win over the name, so an enum or flag type may have any name. Names are
        /// compared without case, and an unknown one counts as Object.
        /// </summary>
        public static AccessType GetAccessType(string type, bool isFlag, bool isEnum)
        {
            if (isFlag) return AccessType.UInt;
            if (isEnum) return AccessType.Enum;
            return type.ToLowerInvariant() switch
            {
                "int" or "int32" => AccessType.Int,
                "uint" or "uint32" => AccessType.UInt,
                "long" or "int64" => AccessType.Long,
                "bool" or "boolean" => AccessType.Bool,
                "f32" or "float" => AccessType.Float,
                "string" => AccessType.String,
                _ => AccessType.Object,
            };
        }

        /// True for a class, which has its own Clone and ToJson. Double has AccessType.Object as well, but is a number.
        public static bool IsClass(string type, bool isFlag, bool isEnum) =>
            GetAccessType(type, isFlag, isEnum) == AccessType.Object && type.ToLowerInvariant() is not ("double" or "f64");

        /// <summary>
        /// Enums, classes and double reach the last case and keep their name as it was written.
        /// </summary>
        public static string GetAccessTypeAtGenerate(string type, bool isFlag, bool isEnum) => GetAccessType(type, isFlag, isEnum) switch
        {
            AccessType.Bool => "bool",
            AccessType.Float => "float",
            AccessType.Int => "int",
            AccessType.Long => "long",
            AccessType.UInt => "uint",
            AccessType.String => "string",
            AccessType.None => "",
            _ => type,
        };

        /// Returns code that checks whether a JSON value can be converted to the type.
        public static string JsonConvertText(string type, bool isFlag, bool isEnum, string compareText)
        {
            string Is(JTokenType kind) => $"{compareText} == KZ.Json.{nameof(JTokenType)}.{kind}";
            // Enums, flags and double end in the last case and accept both number kinds. That text
            // contains a bare ||, so a caller that joins it with && has to add parentheses.
            return GetAccessType(type, isFlag, isEnum) switch
            {
                AccessType.Bool => Is(JTokenType.Boolean),
                AccessType.String or AccessType.None => Is(JTokenType.String),
                AccessType.Object when IsClass(type, isFlag, isEnum) => Is(JTokenType.String),
                _ => $"{Is(JTokenType.Float)} || {Is(JTokenType.Integer)}",
            };
        }

        /// <summary>
        /// Gives names such as GetInt32 or SetFloat. If both flags are set, isEnum wins.
        /// </summary>
        public static string GetFunctionName(bool isGet, bool isEnum, bool isFlag, string type)
        {
            var start = isGet ? "G" : "S";
            if (isEnum) return $"{start}etInt32";
            if (isFlag) return $"{start}etUInt32";
            // The switch binds tighter than the plus, so its result is appended to the first
            // letter. For a class Hero this gives "Get" or "SetHero", with the case of the type
            // kept.
            return start + type.ToLowerInvariant() switch
            {
                "bool" or "boolean" => "etBoolean",
                "int" or "int32" => "etInt32",
                "uint" or "uint32" or "flag" => "etUInt32",
                "int64" or "long" => "etInt64",
                "float" or "f32" => "etFloat",
                "double" or "f64" => "etDouble",
                "string" => "etString",
                _ => "et" + (isGet ? "" : type),
            };
        }

        /// Returns one name for all aliases of a number type, such as float for "f32".
        public static string NormalizeNumberType(string type) => type.ToLowerInvariant() switch
        {
            "uint" or "uint32" => "uint",
            "long" or "int64" => "long",
            "float" or "f32" => "float",
            "double" or "f64" => "double",
            _ => type,
        };

        /// <summary>
        /// The namespace is added only to names outside this table: Hero in Game becomes Game.Hero.
        /// </summary>
        public static string GetCodeGenerateType(string type, string? nameSpace) => type.ToLowerInvariant() switch
        {
            "int" or "int32" => "System.Int32",
            "string" => "System.String",
            "bool" or "boolean" => "System.Boolean",
            "flag" => "System.UInt32",
            _ => string.IsNullOrEmpty(nameSpace) ? type : $"{nameSpace}.{type}",
        };
    }
}

namespace KZ.CodeGenerateForMerge
{
    public static class F
    {
        public static void AddIndent(StringBuilder sb, int indent, bool isUseSpaceindent, int spaceLength) =>
            Generation.F.AddIndent(ref sb, indent, isUseSpaceindent, spaceLength);

        /// Returns the name of a type without the namespace that it shares with the other type.
        public static string TypeFullNameRemovedDuplicated(Type toGet, Type duplicatedCheck)
        {
            var name = toGet.FullName!;
            var other = duplicatedCheck.FullName!;
            var same = name.AsSpan().CommonPrefixLength(other) - 1;
            // Cuts after the last dot at or before the first difference, so only whole name parts
            // are removed. Game.Data.Hero against Game.Ui.Item shares 5 characters, same is 4, and
            // Data.Hero remains. Min keeps the start index inside the name when both types are
            // equal.
            return same < 1 ? name : name[(name.LastIndexOf('.', global::System.Math.Min(same + 1, name.Length - 1)) + 1)..];
        }
    }
}
