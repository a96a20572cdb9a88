/*
 * Checks the architecture of the program by reading its compiled code. Methods pairs the game's
 * methods with their source files from the debug symbols, and Uses decodes the instructions of a
 * method to find the members and types it refers to. The tests compare the two with the order of
 * layers, with a list of client types and with the ban on the library. They therefore need a
 * portable .pdb file next to the game's assembly, with source paths that contain /src/game/.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Xunit;

namespace Checks;

public class LayerChecks
{
    /// The layers of the game's folders. Code may use its own layer and those above it in this list, so that no other folder can use the
    /// library.
    static readonly string[] s_layers =
    [
        "framework", "framework/runtime",
        "core/data core/ids core/validation userdata rules shared",
        "core", "ui/layout art resources", "net", "game/battle", "systems",
        "modules ui/framework ui/tutorial", "ui/pieces", "game/hud", "ui/main", "ui/menu", "ui/lobby", "ui/popups", "ui/windows",
        "game", "library",
    ];

    /// True for files that client and server share. Code for the client alone is in *.Client.cs.
    static bool IsShared(string file)
    {
        if (PathOf(file) is not { } path || path.EndsWith(".Client.cs")) return false;
        // The 2 is a position in s_layers, so adding or moving an entry before it requires
        // changing this number. The runtime folder is excluded although it lies inside framework.
        return path.StartsWith("framework/") && !path.StartsWith("framework/runtime/") || LayerOf(path) == 2;
    }

    /// <summary>
    /// Returns the path below the game's source folder, such as core/ids/A.cs, or null for files
    /// elsewhere and for generated ones in obj. It splits at forward slashes only.
    /// </summary>
    static string? PathOf(string file) => file.Split("/src/game/") is [_, var path] && !path.StartsWith("obj/") ? path : null;

    /// Returns the layer of the longest matching folder, or -1.
    static int LayerOf(string path)
    {
        int layer = -1, length = 0;
        for (var i = 0; i < s_layers.Length; i++)
            foreach (var folder in s_layers[i].Split(' '))
                if (folder.Length > length && path.StartsWith($"{folder}/")) (layer, length) = (i, folder.Length);
        return layer;
    }

    static readonly Type[] s_clientTypes = [
        typeof(G), typeof(UI.G), typeof(Api.Query), typeof(Api.Disk), typeof(Dq.Timer), typeof(Dq.Starter), typeof(Utl.DqData),
    ];

    /// <summary>
    /// A type belongs to the client if it comes from the engine's assembly, derives from Component
    /// or is listed above. Types nested in such a type count too, which the recursion finds by
    /// going outwards until there is no declaring type.
    /// </summary>
    static bool IsClientType(Type? type)
    {
        if (type is null) return false;
        if (type.Assembly == typeof(Component).Assembly || type.IsAssignableTo(typeof(Component))) return true;
        return s_clientTypes.Contains(type) || IsClientType(type.DeclaringType);
    }

    /// <summary>
    /// Keys are signed 16-bit values, so codes of two bytes have negative keys: FE 01 becomes -511.
    /// Uses has to cast in the same way to find them.
    /// </summary>
    static readonly Dictionary<short, OpCode> s_codes =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// Returns the methods of the game that are not generated, with their files.
    static IEnumerable<(string File, MethodBase Method)> Methods()
    {
        var game = typeof(DataBase).Module;
        using var file = File.OpenRead(Path.ChangeExtension(game.FullyQualifiedName, ".pdb"));
        using var provider = MetadataReaderProvider.FromPortablePdbStream(file);
        var lines = provider.GetMetadataReader();
        // Rows of the debug table correspond to rows of the method table, so the handle gives the
        // method's token directly. Methods without a single source document have a nil document
        // and are skipped. The symbol file stays open until the caller finishes the enumeration.
        foreach (var handle in lines.MethodDebugInformation)
        {
            var document = lines.GetMethodDebugInformation(handle).Document;
            if (!document.IsNil && PathOf(lines.GetString(lines.GetDocument(document).Name)) is { } path)
                yield return (path, game.ResolveMethod(MetadataTokens.GetToken(handle.ToDefinitionHandle()))!);
        }
    }

    [Fact]
    public void Shared_code_uses_neither_the_engine_nor_the_running_client()
    {
        var seen = 0;
        var wrong = new SortedSet<string>();
        foreach (var (file, method) in Methods())
        {
            // IsShared expects a full path, but Methods has already cut off the beginning, so it
            // is put back here.
            if (!IsShared($"/src/game/{file}")) continue;
            seen++;
            foreach (var member in Uses(typeof(DataBase).Module, method))
                if (IsClientType(member as Type ?? member.DeclaringType))
                    wrong.Add($"{method.DeclaringType}.{method.Name} uses {member.DeclaringType}.{member.Name}");
        }
        // A test that finds no methods would pass without checking anything. The lower limit makes
        // it fail if symbols or paths no longer match.
        Assert.InRange(seen, 500, 100_000);
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// Both can run in one process, but they exchange only requests and responses. Exceptions are the tables, which are loaded once, and
    /// the data folder.
    [Fact]
    public void The_server_does_not_use_the_running_client()
    {
        var server = typeof(LocalServer.Host).Module;
        var seen = 0;
        var wrong = new SortedSet<string>();
        foreach (var type in server.GetTypes())
            foreach (var method in MethodsOf(type))
            {
                seen++;
                foreach (var member in Uses(server, method))
                {
                    // The exceptions are recognized by name alone, so a member called get_Data is
                    // accepted on any type.
                    if (member.Name is nameof(Utl.DqData.LoadTablesOnce) or "get_Data") continue;
                    if (IsClientType(member as Type ?? member.DeclaringType))
                        wrong.Add($"{type}.{method.Name} uses {member.DeclaringType}.{member.Name}");
                }
            }
        Assert.InRange(seen, 200, 10_000);
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// Files by metadata token, which is the same for all uses of a generic method.
    static readonly Dictionary<int, string> s_files = Methods().ToDictionary(method => method.Method.MetadataToken, method => method.File);

    /// <summary>
    /// Tokens are unique only within one module, so members of other modules must not be looked up
    /// and give null.
    /// </summary>
    static string? FileOf(MemberInfo member) =>
        member.Module == typeof(DataBase).Module ? s_files.GetValueOrDefault(member.MetadataToken) : null;

    [Fact]
    public void Code_uses_only_its_own_layer_and_those_above()
    {
        var wrong = new SortedSet<string>();
        foreach (var (file, method) in Methods())
        {
            var layer = LayerOf(file);
            if (layer < 0) wrong.Add($"{file} belongs to no layer");
            // These files may use later layers as well, but still not the library. For others, a
            // file in rules (layer 2) may not use one in net (layer 5), while the reverse is
            // allowed.
            var canUseLowerLayers = file.StartsWith("core/queries/") || file.EndsWith(".Client.cs");
            foreach (var member in Uses(typeof(DataBase).Module, method))
                if (FileOf(member) is { } usedFile && LayerOf(usedFile) > layer && (!canUseLowerLayers || usedFile.StartsWith("library/")))
                    wrong.Add($"{file} uses {usedFile}");
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    [Theory]
    [InlineData("Wandlight")]
    [InlineData("WandlightServer")]
    public void No_program_uses_the_library(string program)
    {
        var module = Assembly.Load(program).ManifestModule;
        var members = module.GetTypes().SelectMany(MethodsOf).SelectMany(method => Uses(module, method)).ToArray();
        // Proves that uses of the game's code are found at all. Otherwise the next check would
        // also pass if the lookup of files failed.
        Assert.Contains(members, member => FileOf(member) is not null);
        Assert.DoesNotContain(members, member => FileOf(member)?.StartsWith("library/") == true);
    }

    /// <summary>
    /// Includes constructors and property accessors. Inherited methods are left out, since they are
    /// found at the type that declares them.
    /// </summary>
    static IEnumerable<MethodBase> MethodsOf(Type type)
    {
        const BindingFlags visible = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;
        return type.GetMembers(visible | BindingFlags.DeclaredOnly).OfType<MethodBase>();
    }

    /// Returns the members and types that a method uses.
    static IEnumerable<MemberInfo> Uses(Module module, MethodBase method)
    {
        // Abstract and external methods have no body and use nothing.
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code) yield break;
        // Tokens inside generic code can refer to type parameters, which can be resolved only with
        // the arguments of the type and the method.
        var ofType = method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null;
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (var at = 0; at < code.Length;)
        {
            // The byte 0xFE introduces a code of two bytes; others have one.
            var op = code[at] == 0xFE ? s_codes[(short)(0xFE00 | code[at + 1])] : s_codes[code[at]];
            at += op.Size;
            // Only these operands hold a token of a member or type. Strings and signatures have
            // tokens too, but those name no member.
            if (op.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
            {
                yield return module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod)!;
            }
            // The step must match the operand's size exactly, or the following bytes would be read
            // as the wrong instructions. A switch has a count and then 4 bytes for a target, so
            // three targets take 4 + 4 x 3 = 16 bytes.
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
