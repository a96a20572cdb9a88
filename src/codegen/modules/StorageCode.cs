using System.Text;
using KZ.Colors;
using KZ.Gen.T;
using KZ.Generation.T;

namespace KZ.Generation;

public static partial class F
{
    /// Writes a class for a database row, with a column for each value of a record.
    static void WriteStorage(TypesInfo type, StringBuilder normal, StringBuilder extra, int indent)
    {
        var space = $"namespace {type.ClassConfigs.Namespace}.Storage";
        var instance = $"T.{type.Name}";
        List<string> columns = [], from = [], to = [];
        foreach (var member in type.MemberInfos)
        {
            var column = $"public {member.TypeText} {member.Name} {{ get; set; }}";
            switch (member.MemberValueConfigs.GetStorageMember())
            {
                case MemberValueConfigs.StorageMemberKind.Key:
                    CheckColumn(type, member);
                    if (member.IsArray) throw Wrong(type, member, nameof(member.MemberValueConfigs.ArrayLengthOrType));
                    Add(columns, member, "[System.ComponentModel.DataAnnotations.Key]", column);
                    Add(to, member, $"lhs.Set{member.Name}({member.Name});");
                    break;
                case MemberValueConfigs.StorageMemberKind.Value: columns.Add("// 구현 예정"); break;
                case MemberValueConfigs.StorageMemberKind.ChildValue:
                    if (member.IsObject) throw Wrong(type, member, member.MemberValueConfigs.Type!);
                    Add(columns, member, column);
                    break;
                case MemberValueConfigs.StorageMemberKind.Parent:
                    WrapInIf(member.MemberValueConfigs.Define, AddToAll, () => AddParent(type, member, columns, from, to));
                    break;
            }
        }

        var define = type.ClassConfigs.IsOnlyKZOrvo ? "KZ_ORVO" : null;
        using (var code = Scoup.New(normal, indent, 2).InitDefine(false, define).Init(space))
        using (code.Child($"public partial class {type.Name}"))
            foreach (var column in columns) code.Add(column);
        using (var code = Scoup.New(extra, indent, 2).InitDefine(false, define).Init(space))
        using (code.Child($"public partial class {type.Name}"))
        {
            using (code.Child($"public {type.Name} FromInstance({instance} rhs)"))
            {
                foreach (var line in from) code.Add(line);
                code.Add("return this;");
            }
            using (code.Child($"public void ToInstance({instance} lhs)"))
                foreach (var line in to) code.Add(line);
        }

        void AddToAll(string line)
        {
            columns.Add(line);
            from.Add(line);
            to.Add(line);
        }
    }

    /// Throws if the member cannot be a column, because it is an object or has no setter.
    static void CheckColumn(TypesInfo type, MemberInfo member)
    {
        var configs = member.MemberValueConfigs;
        if (member.IsObject || configs.IsFlagType() && !member.IsArray) throw Wrong(type, member, configs.Type!);
        if (!configs.IsSet || type.ClassConfigs.IsSturct) throw Wrong(type, member, nameof(configs.IsSet));
    }

    static CodeGeneratorException Wrong(TypesInfo type, MemberInfo member, string what) =>
        ConfigureChecker.Wrong(
            $"{type.Name} --> {member.Name}: {nameof(MemberValueConfigs.StorageMember)}, {what.Yellow()}", type.Parent.FullName);

    static void Add(List<string> lines, MemberInfo member, params string[] what) =>
        WrapInIf(member.MemberValueConfigs.Define, lines.Add, () => lines.AddRange(what));

    /// Adds the columns of an array of records: "Rank_7" is the rank of record 7, "SkillLevelArray_7_2" its skill level 2.
    static void AddParent(TypesInfo type, MemberInfo parent, List<string> columns, List<string> from, List<string> to)
    {
        var reference = "@" + type.Parent.GetCoreName(parent.FieldNameWithoutArraySuffix);
        if (!parent.IsArray || type.FindInfo(reference) is not TypesInfo element)
            throw ConfigureChecker.Wrong($"{type.Name} --> {parent.Name}: {reference}", type.Parent.FullName);
        if (!parent.MemberValueConfigs.IsSet || type.ClassConfigs.IsSturct)
            throw Wrong(type, parent, nameof(parent.MemberValueConfigs.IsSet));
        foreach (var member in element.MemberInfos) CheckColumn(element, member);
        for (var x = parent.ArrayRange.Begin; x < parent.ArrayRange.End; x++)
        {
            to.Add($"// {x}");
            to.Add("{");
            to.Add($"  var val = {GetElementCode(parent, "lhs.", $"{x}")};");
            foreach (var member in element.MemberInfos)
            {
                var (begin, end) = member.IsArray ? member.ArrayRange : (0, 1);
                for (var y = begin; y < end; y++)
                {
                    var column = member.IsArray ? $"{member.Name}_{x}_{y}" : $"{member.Name}_{x}";
                    Add(columns, member, $"public {member.TypeText} {column} {{ get; set; }}");
                    var value = member.IsArray ? GetElementCode(member, "", $"{y}") : member.Name;
                    Add(from, member, $"{column} = {GetElementCode(parent, "rhs.", $"{x}")}.{value};");
                    Add(to, member, $"  {GetSetterCode(member, "val.", $"{y}", column)}");
                }
            }
            to.Add($"  {GetSetterCode(parent, "lhs.", $"{x}", "val")}");
            to.Add("}");
        }
    }
}
