using System.Reflection;
using KZ.Gen.T;
using KZ.KZAttribute.T;

namespace KZ.Generation.T
{
    /// A manager's function as its facade writes it.
    public sealed class MethodTextInfo
    {
        public string DelegateType, DefaultDelegateType, MethodName, Comment, ReturnText;
        public string? ParametersTextWithType, ParametersTextWithoutType, ParametersTextType;
        public MethodInfo MethodInfo;

        public MethodTextInfo(MethodInfo method, string comment)
        {
            var (parameters, isAction) = (method.GetParameters(), method.ReturnType == typeof(void));
            (MethodInfo, Comment, MethodName, ReturnText) = (method, comment, method.Name, isAction ? "void" : CodeName(method.ReturnType));
            if (parameters.Length > 0)
            {
                ParametersTextWithType = string.Join(
                    ", ", parameters.Select(static parameter => $"{CodeName(parameter.ParameterType)} {parameter.Name}"));
                ParametersTextWithoutType = string.Join(", ", parameters.Select(static parameter => parameter.Name));
                ParametersTextType = string.Join(", ", parameters.Select(static parameter => CodeName(parameter.ParameterType)));
            }
            var types = string.Join(
                ", ", ((string?[])[ParametersTextType, isAction ? null : ReturnText]).Where(static text => text != null));
            var arguments = types == "" ? "" : $"<{types}>";
            (DelegateType, DefaultDelegateType) =
                isAction
                    ? ($"System.Action{arguments}", $"DefaultAction{arguments}")
                    : ($"System.Func{arguments}", $"DefaultFunc{arguments}");
        }

        public bool IsMatch(MethodTextInfo compare) =>
            (DelegateType, MethodName, Comment, ReturnText,
                ParametersTextWithType) == (compare.DelegateType, compare.MethodName, compare.Comment, compare.ReturnText,
                    compare.ParametersTextWithType);

        /// The full name as code has it, also for lists and for types within types.
        static string CodeName(Type type)
        {
            if (type.IsArray) return $"{CodeName(type.GetElementType()!)}[]";
            if (!type.IsGenericType) return type.FullName!.Replace('+', '.');
            return $"{type.GetGenericTypeDefinition().FullName!.Split('`')[0].Replace('+', '.')}<{string.Join(", ", type.GetGenericArguments().Select(CodeName))}>";
        }
    }
}

namespace KZ.Generation
{
    public static partial class F
    {
        /// The part of a static facade that passes calls on to a manager's marked functions.
        public static string GenerateKZMgrMethod(Type type)
        {
            var methods = KZ.Reflection.F.GetMethodAttrebute<StaticMethodAutoGenerateAttribute>(type)
                .ConvertAll(static found => new T.MethodTextInfo(found.MethodInfo, found.Comment ?? ""));
            if (methods.Count == 0) return "";
            var code = Scoup.New(new(), 1, 1).InitRegion(C.KZMgrStaticMethods).Init(null);
            using (code)
            {
                foreach (var method in methods) code.Add($"private static {method.DelegateType} s_{method.MethodName};");
                using (code.Child("private static void KZMgrMethodsInit()"))
                {
                    code.Add($"var type = System.Type.GetType(\"{type.FullName}\");");
                    code.Add($"var methodes = KZ.Reflection.F.GetMethodAttrebute<{typeof(StaticMethodAutoGenerateAttribute).FullName}>(type);");
                    foreach (var method in methods)
                        code.Add($"s_{method.MethodName} = ({method.DelegateType})System.Delegate.CreateDelegate(typeof({method.DelegateType}), methodes.Find(found => found.MethodInfo.Name == \"{method.MethodName}\").MethodInfo);");
                }
                foreach (var method in methods)
                {
                    if (method.Comment != "") code.Add($"// {method.Comment}");
                    using (code.Child($"public static {method.ReturnText} {method.MethodName}({method.ParametersTextWithType})"))
                    {
                        using (code.Child($"if (s_{method.MethodName} == null)")) code.Add("KZMgrMethodsInit();");
                        code.Add($"{(method.ReturnText == "void" ? "" : "return ")}s_{method.MethodName}({method.ParametersTextWithoutType});");
                    }
                }
            }
            return code.Buffer.ToString();
        }
    }
}
