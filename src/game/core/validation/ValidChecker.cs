using System.Reflection;
using T.Maths;
using ValidTypes;

/// Checks the members of data objects with the rules in ValidData. It only reports errors and changes nothing.
public static class ValidChecker
{
    const string ValidDataNameWithDot = "ValidData.";

    /// The check class for each type of a member: for a single value, a list and an array. Of lists of objects, only the length is checked.
    static readonly (Predicate<Type> Fits, Type? Single, Type List, Type Array)[] s_checkTypes =
    [
        (type => type == typeof(string), typeof(StringCheck), typeof(StringListCheck), typeof(StringArrayCheck)),
        (type => type == typeof(bool), typeof(BoolCheck), typeof(BoolListCheck), typeof(BoolArrayCheck)),
        (type => type == typeof(int), typeof(IntCheck), typeof(IntListCheck), typeof(IntArrayCheck)),
        (type => type == typeof(long), typeof(LongCheck), typeof(LongListCheck), typeof(LongArrayCheck)),
        (type => type == typeof(float) || type == typeof(Vec2), typeof(FloatCheck), typeof(FloatListCheck), typeof(FloatArrayCheck)),
        (type => type == typeof(DateTime), typeof(DateTimeCheck), typeof(DateTimeListCheck), typeof(DateTimeArrayCheck)),
        (type => type.IsEnum, typeof(EnumCheck), typeof(EnumListCheck), typeof(EnumArrayCheck)),
        (type => type.BaseType == typeof(T.IDqData), null, typeof(ObjectListCheck), typeof(ObjectArrayCheck)),
    ];

    public static Result Check<TData>(TData data, string name) where TData : notnull
    {
        var result = new Result();
        var rules = GetRules(data.GetType().FullName!);
        foreach (var member in Utl.Reflection.GetMemberInfos(data.GetType(), BindingFlags.Public | BindingFlags.Instance))
        {
            var rule = GetRule(rules, member.Name);
            var type = member is PropertyInfo property ? property.PropertyType : ((FieldInfo)member).FieldType;
            // Most values of a save are numbers without a rule. Reading them would only delay the start.
            var value = rule == null && type.IsValueType ? null : Utl.Reflection.GetValue(member, data);
            if (value != null) type = value.GetType();
            else if (!type.IsValueType) continue;
            if (GetCheckType(type) is not { } checkType)
                result.AddWarning($"{name}의 {member.Name}의 타입 {type.Name}의 적당한 ValidCheckType이 존재하지 않는다.");
            else if (rule == null) result.AddWarning($"{name}의 {member.Name}의 ValidCheckData가 없다.");
            else if (rule.GetType() != checkType)
                result.AddWarning($"{name}의 {member.Name}의 타입({checkType.Name})은 이어야 한다. 하지만 실제 타입은 ({type.Name})이다");
            else if (rule.Check(value, name, member.Name) is { ErrorCode: not ErrorCode.Success } failed)
            {
                failed.AddWarnings(result.Warnings);
                return failed;
            }
        }
        return result;
    }

    /// Returns the rule for a member by the names of its class and itself, or null.
    public static ICheck? GetValidData(string fullClassName, string memberName) => GetRule(GetRules(fullClassName), memberName);

    static Type? GetRules(string fullClassName) => typeof(ValidChecker).Assembly.GetType(ValidDataNameWithDot + fullClassName);
    static ICheck? GetRule(Type? rules, string memberName) => rules?.GetField(memberName)?.GetValue(null) as ICheck;

    static Type? GetCheckType(Type type)
    {
        var isList = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);
        var element = isList ? type.GenericTypeArguments[0] : type.GetElementType() ?? type;
        var checkTypes = Array.Find(s_checkTypes, types => types.Fits(element));
        return isList ? checkTypes.List : type.IsArray ? checkTypes.Array : checkTypes.Single;
    }
}
