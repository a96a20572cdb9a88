/*
 * Writes static facade functions that forward to a manager's functions through cached delegates.
 * GenerateKZMgrMethod finds the marked methods by reflection, and MethodTextInfo turns each
 * signature into text. The output has a delegate field for each method, one function that binds
 * all fields, and a wrapper for each method that triggers the binding on first use. Field and
 * lookup depend on the method name alone, so marked methods need distinct names.
 */
using System.Reflection;
using KZ.Gen.T;
using KZ.KZAttribute.T;

namespace KZ.Generation.T
{
    /// The signature of a manager's function, as text for the generated facade.
    public sealed class MethodTextInfo
    {
        public string DelegateType, DefaultDelegateType, MethodName, Comment, ReturnText;
        /// <summary>
        /// Null for a method without parameters. String interpolation writes null as nothing, which
        /// leaves an empty pair of parentheses.
        /// </summary>
        public string? ParametersTextWithType, ParametersTextWithoutType, ParametersTextType;
        public MethodInfo MethodInfo;

        public MethodTextInfo(MethodInfo method, string comment)
        {
            var isAction = method.ReturnType == typeof(void);
            MethodInfo = method;
            Comment = comment;
            MethodName = method.Name;
            ReturnText = isAction ? "void" : CodeName(method.ReturnType);

            var parameters = method.GetParameters();
            List<string> types = [.. parameters.Select(static parameter => CodeName(parameter.ParameterType))];
            if (parameters.Length > 0)
            {
                ParametersTextWithType = string.Join(", ", parameters.Zip(types, static (parameter, type) => $"{type} {parameter.Name}"));
                ParametersTextWithoutType = string.Join(", ", parameters.Select(static parameter => parameter.Name));
                ParametersTextType = string.Join(", ", types);
            }
            // Func expects the result type last. It is added only now because ParametersTextType
            // must not contain it. For int Add(string a) the delegate is
            // System.Func<System.String, System.Int32>.
            if (!isAction) types.Add(ReturnText);
            var arguments = types.Count == 0 ? "" : $"<{string.Join(", ", types)}>";
            var kind = isAction ? "Action" : "Func";
            DelegateType = $"System.{kind}{arguments}";
            DefaultDelegateType = $"Default{kind}{arguments}";
        }

        /// <summary>
        /// Compares the text only, so a renamed parameter or a changed comment counts as a
        /// difference.
        /// </summary>
        public bool IsMatch(MethodTextInfo compare) =>
            (DelegateType, MethodName, ReturnText) == (compare.DelegateType, compare.MethodName, compare.ReturnText)
            && (Comment, ParametersTextWithType) == (compare.Comment, compare.ParametersTextWithType);

        /// Returns the full name as it is written in C#, including generic arguments and nested types.
        static string CodeName(Type type)
        {
            // Has to come first: IsGenericType is false for an array of List<int>, whose FullName
            // is not valid C#.
            if (type.IsArray) return $"{CodeName(type.GetElementType()!)}[]";
            if (!type.IsGenericType) return type.FullName!.Replace('+', '.');
            // Reflection names a generic type like Dictionary`2, so the part from the backtick on
            // is replaced by the arguments in angle brackets.
            var name = type.GetGenericTypeDefinition().FullName!.Split('`')[0].Replace('+', '.');
            return $"{name}<{string.Join(", ", type.GetGenericArguments().Select(CodeName))}>";
        }
    }
}

namespace KZ.Generation
{
    public static partial class F
    {
        /// Generates the static functions of a facade. They call the manager's functions that have StaticMethodAutoGenerateAttribute.
        public static string GenerateKZMgrMethod(Type type)
        {
            var methods = KZ.Reflection.F.GetMethodAttrebute<StaticMethodAutoGenerateAttribute>(type)
                .ConvertAll(static found => new T.MethodTextInfo(found.MethodInfo, found.Comment ?? ""));
            if (methods.Count == 0) return "";
            var code = Scoup.New(new(), 1, 1).InitRegion(C.KZMgrStaticMethods).Init(null);
            // The variable is declared outside the block because its buffer is read after the
            // scope has been closed.
            using (code)
            {
                foreach (var method in methods) code.Add($"private static {method.DelegateType} s_{method.MethodName};");
                using (code.Child("private static void KZMgrMethodsInit()"))
                {
                    // Type.GetType searches only the calling assembly and the core library for a
                    // name without an assembly, so the facade has to be compiled together with the
                    // manager.
                    code.Add($"var type = System.Type.GetType(\"{type.FullName}\");");
                    var attribute = typeof(StaticMethodAutoGenerateAttribute).FullName;
                    code.Add($"var methodes = KZ.Reflection.F.GetMethodAttrebute<{attribute}>(type);");
                    foreach (var method in methods)
                    {
                        var found = $"methodes.Find(found => found.MethodInfo.Name == \"{method.MethodName}\").MethodInfo";
                        // No target is passed and the delegate type has no parameter for an
                        // instance, so the method has to be static.
                        var created = $"System.Delegate.CreateDelegate(typeof({method.DelegateType}), {found})";
                        code.Add($"s_{method.MethodName} = ({method.DelegateType}){created};");
                    }
                }
                foreach (var method in methods)
                {
                    if (method.Comment != "") code.Add($"// {method.Comment}");
                    using (code.Child($"public static {method.ReturnText} {method.MethodName}({method.ParametersTextWithType})"))
                    {
                        // The first call of any wrapper binds all the fields, so later calls skip
                        // the reflection.
                        using (code.Child($"if (s_{method.MethodName} == null)")) code.Add("KZMgrMethodsInit();");
                        var call = $"s_{method.MethodName}({method.ParametersTextWithoutType});";
                        code.Add(method.ReturnText == "void" ? call : $"return {call}");
                    }
                }
            }
            return code.Buffer.ToString();
        }
    }
}
