/*
 * Reads the game's compiled module and reports shared methods that use types of the client or the
 * engine layer. The debug symbols name the source file of a method, IsShared selects by that path,
 * Uses walks the method's IL for the types it touches, and IsOfClient judges them. The findings go
 * into a sorted set, so a failure lists each of them once.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Xunit;

namespace Checks;

public class BorderChecks
{
    /// Client and server run the same rules. What only the client can do stands in files of their own.
    static bool IsShared(string file) =>
        file.Split("/src/game/") is [_, var path] && !path.EndsWith(".Client.cs") && !path.Contains("Api.")
        && (path.StartsWith("userdata/") || path.StartsWith("rules/") && !path.StartsWith("rules/combat/") || path.StartsWith("shared/") || path.StartsWith("core/data/") && !path.Contains("Utl."));

    static readonly Type[] s_client = [typeof(G), typeof(UI.G), typeof(Api.Query), typeof(Api.Disk), typeof(Dq.Timer), typeof(Dq.Starter), typeof(Utl.DqData)];

    /// <summary>
    /// A nested type counts as client code if a type around it does; null ends the recursion with
    /// false.
    /// </summary>
    static bool IsOfClient(Type? type) => type is not null && (type.Assembly == typeof(Component).Assembly || type.IsAssignableTo(typeof(Component)) || s_client.Contains(type) || IsOfClient(type.DeclaringType));

    /// <summary>
    /// Keyed by the signed value, so two-byte codes have negative keys: ceq, 0xFE01, is -511.
    /// </summary>
    static readonly Dictionary<short, OpCode> s_codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    [Fact]
    public void Shared_code_asks_neither_the_engine_layer_nor_the_running_client()
    {
        var game = typeof(DataBase).Module;
        using var file = File.OpenRead(Path.ChangeExtension(game.FullyQualifiedName, ".pdb"));
        using var provider = MetadataReaderProvider.FromPortablePdbStream(file);
        var lines = provider.GetMetadataReader();
        var (seen, wrong) = (0, new SortedSet<string>());
        foreach (var handle in lines.MethodDebugInformation)
        {
            var document = lines.GetMethodDebugInformation(handle).Document;
            if (document.IsNil || !IsShared(lines.GetString(lines.GetDocument(document).Name))) continue;
            var method = game.ResolveMethod(MetadataTokens.GetToken(handle.ToDefinitionHandle()))!;
            seen++;
            foreach (var type in Uses(game, method))
                if (IsOfClient(type)) wrong.Add($"{method.DeclaringType}.{method.Name} uses {type}");
        }
        // If the path filter matched nothing, the list of wrong uses would be empty too, so a
        // minimum of methods is required.
        Assert.InRange(seen, 500, 100_000);
        Assert.Empty(wrong);
    }

    /// The types whose members a method calls or reads.
    static IEnumerable<Type?> Uses(Module module, MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code) yield break;
        // Tokens in generic code can refer to type parameters, which ResolveMember resolves only
        // with these arguments.
        var ofType = method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null;
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (var at = 0; at < code.Length;)
        {
            var op = code[at] == 0xFE ? s_codes[(short)(0xFE00 | code[at + 1])] : s_codes[code[at]];
            at += op.Size;
            if (op.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
            {
                var member = module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod);
                yield return member as Type ?? member!.DeclaringType;
            }
            // Skips the operand; with a wrong length, operand bytes would be read as opcodes. A
            // switch stores a count and that many four-byte targets, so three targets take 4 + 4 *
            // 3 = 16 bytes.
            at += op.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
