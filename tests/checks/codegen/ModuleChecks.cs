/*
 * Runs the module generator on configure files in a temporary folder and examines the code or the
 * error that comes out. Text builds the JSON of a module, Write stores it, and Run passes the
 * paths to the generator, which puts its code below Output. Writes additionally tells whether a
 * run wrote anything, by way of a marker file. Invalid files have to raise a
 * CodeGeneratorException that names both the file and the faulty entry.
 */
using KZ.Generation;
using Xunit;

namespace Checks;

/// Tests how the build generates code from configure files.
public sealed class ModuleChecks : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so each case has its own
    /// folder, which Dispose deletes.
    /// </summary>
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();

    /// <summary>
    /// The output folder has to exist before the first run, as Writes deletes the marker in it, and
    /// File.Delete throws if the folder is missing.
    /// </summary>
    public ModuleChecks() => Directory.CreateDirectory(Output);

    public void Dispose() => _folder.Delete(recursive: true);

    string Output => Path.Combine(_folder.FullName, "out");
    string Generated(string ending) => Path.Combine(Output, "Share/GeneratedCode", $"Module{ending}_AutoGen.cs");
    /// <summary>
    /// Marker file that the generator leaves in the output folder when a run has written code.
    /// </summary>
    string Written => Path.Combine(Output, "written");

    /// <summary>
    /// The arguments are the inner parts of the JSON objects, without braces. With two dollar
    /// signs, only double braces insert a value, and single ones are plain JSON. Members without a
    /// type of their own are int, as MemberValueConfigs says.
    /// </summary>
    static string Text(string kinds = "", string types = "") => $$"""
        {
          "Configs": { "ClassConfigs": {"Namespace": "KZ.Test"}, "MemberValueConfigs": {"Type": "int", "IsSet": true}, "KindConfigs": {} },
          "Kinds": { {{kinds}} },
          "Types": { {{types}} }
        }
        """;

    /// <summary>
    /// Overwrites an existing file, which the tests use to change a module between two runs. The
    /// name matters: its folder selects the project, and Event.json is read as a list of events.
    /// </summary>
    string Write(string text, string name = "Share/Module.json")
    {
        var path = Path.Combine(_folder.FullName, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }

    void Run(params string[] paths) => Codegen.Modules.Write(Output, paths);

    /// Runs the generator, and returns whether it has written anything.
    bool Writes(string path)
    {
        // A marker from an earlier run would make this run look as if it had written something.
        File.Delete(Written);
        Run(path);
        return File.Exists(Written);
    }

    [Fact]
    public void Only_the_code_of_changed_files_is_written_again()
    {
        var path = Write(Text("\"Colour\": {\"Values\": [\"Red\"]}", "\"Thing\": {\"ClassConfigs\": {}, \"Size\": {}}"));
        Assert.True(Writes(path));
        // The second run finds the same input and leaves the output alone.
        Assert.False(Writes(path));

        // Missing output has to be noticed even though the configure file is unchanged.
        File.Delete(Generated("Kinds"));
        Assert.True(Writes(path));
        Assert.Contains("Red", File.ReadAllText(Generated("Kinds")));

        // A file that was restored may have an older time.
        Write(Text("\"Colour\": {\"Values\": [\"Blue\"]}"));
        // Comparing for a newer time wouldn't detect this change, so the generator has to react to
        // an older one as well.
        File.SetLastWriteTimeUtc(path, DateTime.UtcNow.AddYears(-1));
        Assert.True(Writes(path));
        Assert.Contains("Blue", File.ReadAllText(Generated("Kinds")));
        // The new text has no types any more, so the file generated for them earlier has to
        // disappear.
        Assert.False(File.Exists(Generated("Types")));
        Assert.False(Writes(path));

        // A run without configure files removes the code of modules that are no longer passed.
        Run();
        Assert.Empty(Directory.GetFiles(Output, "*.cs", SearchOption.AllDirectories));
    }

    [Fact]
    public void An_existing_facade_is_not_overwritten()
    {
        // Adds IsSIClass after the namespace by replacing the quoted text, which makes the
        // generator create a facade.
        var path = Write(Text().Replace("\"KZ.Test\"", "\"KZ.Test\", \"IsSIClass\": true"));
        Run(path);
        // The facade is written next to the configure file and not to the output folder:
        // Share/Module.json leads to Share/ModuleAct.cs.
        var facade = Path.ChangeExtension(path, null) + "Act.cs";
        // The facade of the sample is compiled with these tests.
        var sample = Path.Combine(AppContext.BaseDirectory, "../../../codegen/modules/Share/SampleAct.cs");
        Assert.Equal(File.ReadAllText(sample).Replace("KZ.Sample", "KZ.Test"), File.ReadAllText(facade));
        File.WriteAllText(facade, "mine");
        // The configure file has to change again, as the run would otherwise have nothing to
        // write.
        Write(Text());
        Assert.True(Writes(path));
        Assert.Equal("mine", File.ReadAllText(facade));
    }

    /// <summary>
    /// The last argument is a part of the message that points to the cause, such as the unknown
    /// folder "Else" or the missing section "Kinds". For the unclosed brace it is a word from the
    /// message of the JSON parser.
    /// </summary>
    [Theory]
    [InlineData("Share/Module.json", "{", "depth")]
    [InlineData("Share/Module.json", "{}", "Configures")]
    [InlineData("Else/Module.json", "{}", "Else")]
    [InlineData(
        "Share/Module.json", """{"Configs": {"ClassConfigs": {"Namespaces": "KZ"}, "MemberValueConfigs": {}, "KindConfigs": {}}}""",
        "Namespaces")]
    [InlineData(
        "Share/Module.json", """{"Configs": {"ClassConfigs": {}, "MemberValueConfigs": {}, "KindConfigs": {}}, "Types": {}}""", "Kinds")]
    public void An_invalid_configure_file_is_named_in_the_error(string name, string text, string what)
    {
        var path = Write(text, name);
        var error = Assert.Throws<KZ.CodeGeneratorException>(() => Run(path));
        // The error carries the full path of the configure file, which the build needs for its
        // report.
        Assert.Equal(path, error.File);
        Assert.Contains(what, error.Message);
    }

    /// <summary>
    /// Each case breaks one rule, and the last argument has to appear in the message. Some rules
    /// depend on several entries: the members Name and Size both raise UpdateThing but have the
    /// types string and int. Others depend on options: "rhs" is refused as a member name in a plain
    /// class, whereas the case for "obj" turns on SupportClone and the one for "writer"
    /// SupportJson.
    /// </summary>
    [Theory]
    [InlineData("\"Colour\": {\"Values\": [\"5Green\"]}", "", "5Green")]
    [InlineData("\"Colour\": {\"Valus\": []}", "", "Valus")]
    [InlineData("\"Colour\": 5", "", "Colour")]
    [InlineData("\"Colour\": {}, \"Colour\": {}", "", "Colour")]
    [InlineData("", "\"Thing\": {\"Size\": {}}", "ClassConfigs")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {}, \"Size\": {\"IsEnum\": true, \"IsFlag\": true}}", "IsFlag")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {}, \"Size\": {\"ArrayLengthOrType\": \"many\"}}", "숫자가 아니다")]
    [InlineData(
        "\"Colour\": {\"EnumValueType\": \"hash\"}",
        "\"Thing\": {\"ClassConfigs\": {}, \"Size\": {\"ArrayLengthOrType\": \"@Share.Module.Kinds.Colour\"}}", "SupportEnumLevel")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {}, \"Size\": {\"ArrayLengthOrType\": \"@Share.Module.Types.Thing\"}}", "Kind 타입이 아니다")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {}, \"Size\": {\"ArrayLengthOrType\": \"@Share.Module.Kinds.Colour\"}}", "찾을 수 없다")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {}, \"Size\": {\"ArrayLengthOrType\": \"@Share.Module.Else.Colour\"}}", "잘못된 타입니다")]
    [InlineData(
        "",
        "\"Thing\": {\"ClassConfigs\": {\"SupportEvent\": true}, \"Name\": {\"Type\": \"string\", \"IsSetEvent\": true}, "
            + "\"Size\": {\"IsSetEvent\": true}}",
        "UpdateThing")]
    [InlineData(
        "",
        "\"Basis\": {\"ClassConfigs\": {\"SupportClone\": true}}, "
            + "\"Thing\": {\"ClassConfigs\": {\"SupportClone\": true, \"BaseClassName\": \"Basis\"}}",
        "SupportDeepCopy")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {\"SupportStorage\": 1}, \"Size\": {\"StorageMember\": 3}}", "Size")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {\"SupportStorage\": 1}, \"Size\": {\"StorageMember\": 1, \"IsSet\": false}}", "IsSet")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {\"IsSturct\": true, \"BaseClassName\": \"Basis\"}}", "BaseClassName")]
    [InlineData(
        "", "\"Pet\": {\"ClassConfigs\": {}}, \"Thing\": {\"ClassConfigs\": {\"SupportJson\": true}, \"Mine\": {\"Type\": \"Pet\"}}",
        "SupportJson")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {}, \"Thing\": {}}", "\"Thing\"")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {}, \"rhs\": {}}", "\"rhs\"")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {\"SupportClone\": true}, \"Clone\": {}}", "\"Clone\"")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {\"SupportClone\": true}, \"obj\": {}}", "\"obj\"")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {\"SupportJson\": true}, \"writer\": {}}", "\"writer\"")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {\"SupportAccess\": true}, \"GetInt\": {}}", "\"GetInt\"")]
    [InlineData("", "\"Thing\": {\"ClassConfigs\": {}, \"Size\": {\"Type\": \"byte\"}}", "byte")]
    [InlineData("\"Colour\": {\"Values\": [\"Red\", \"None\"]}", "", "None")]
    [InlineData("\"Colour\": {\"Values\": [\"new\"]}", "", "new")]
    public void An_invalid_entry_is_named_in_the_error(string kinds, string types, string what)
    {
        var path = Write(Text(kinds, types));
        var error = Assert.Throws<KZ.CodeGeneratorException>(() => Run(path));
        Assert.Equal(path, error.File);
        Assert.Contains(what, error.Message);
    }

    /// <summary>
    /// A parameter needs both its type and its name, and the message gives the path to the one that
    /// is missing. Unknown keys, names that aren't identifiers and groups that aren't objects are
    /// refused too.
    /// </summary>
    [Theory]
    [InlineData("""{"UI": {"Go": {"ParamType_0": "int"}}}""", "UI --> Event --> Go --> ParamName_0 이 비어있다.")]
    [InlineData("""{"UI": {"Go": {"ParamName_0": "Way"}}}""", "UI --> Event --> Go --> ParamType_0 이 비어있다.")]
    [InlineData("""{"UI": {"Go": {"ParmType_0": "int"}}}""", "ParmType_0")]
    [InlineData("""{"UI": {"Go on": {}}}""", "Go on")]
    [InlineData("""{"UI": []}""", "UI")]
    public void An_invalid_event_is_named_in_the_error(string text, string what)
    {
        // The file name makes the generator read the text as events instead of a module.
        var path = Write(text, "Share/Event.json");
        var error = Assert.Throws<KZ.CodeGeneratorException>(() => Run(path));
        Assert.Equal(path, error.File);
        Assert.Contains(what, error.Message);
    }

    [Fact]
    public void Classes_with_the_same_base_class_share_their_change_event()
    {
        // Used for both classes below. The event is named after the last part of the base class,
        // hence UpdateBasis, and not after One or Two.
        const string thing =
            "{\"ClassConfigs\": {\"BaseClassName\": \"KZ.Else.T.Basis\", \"SupportEvent\": true}, \"Size\": {\"IsSetEvent\": true}}";
        // Both files go into the same run, because the events of the module end up in the code
        // generated for Event.json.
        Run(Write(Text(types: $"\"One\": {thing}, \"Two\": {thing}")), Write("{\"Module\": {}}", "Share/Event.json"));
        const string call = "Event.F.Module.UpdateBasis(Event.K.Module_UpdateBasis.Size, updateData);";
        // Splitting at the call gives one part more than there are calls, so 2 means one call in
        // each class.
        Assert.Equal(2, File.ReadAllText(Generated("ExtraTypes")).Split(call).Length - 1);
        var types = File.ReadAllText(Path.Combine(Output, "Share/GeneratedCode/EventTypes_AutoGen.cs")).Split('\n');
        // Although two classes raise the event, its data type may be declared only once, or the
        // code wouldn't compile.
        Assert.Single(types, static line => line.Contains("OldSize"));
    }

    [Fact]
    public void The_name_of_a_type_may_begin_like_its_namespace()
    {
        // "Cat" is also the start of the namespace "Catalogue". A plain prefix comparison could
        // take the type for a qualified name and cut or change it.
        Run(Write(Text(types: "\"Thing\": {\"ClassConfigs\": {}, \"Pet\": {\"Type\": \"Cat\"}}").Replace("KZ.Test", "Catalogue")));
        Assert.Contains("public Cat Pet", File.ReadAllText(Generated("Types")));
    }

    [Fact]
    public void The_folder_of_a_configure_file_determines_its_project()
    {
        // The folder "Kettric" selects the root of the project, and the file name gives both the
        // subfolder and the start of the generated names. The results are Windows paths whatever
        // system the test runs on. An extension other than .json is refused.
        var paths = F.MakeGenerateFilePaths("/a/Kettric/Some.json", "");
        Assert.Equal(@"X:\Projects\KettricClient_Orvo\Assets\MainAssets\Some\GeneratedCode\SomeKinds_AutoGen.cs", paths.KindsAutoGenPath);
        Assert.Equal(@"X:\Projects\KettricClient_Orvo\Assets\MainAssets\Some\SomeAct.cs", paths.ActPath);
        Assert.Throws<KZ.CodeGeneratorException>(() => F.MakeGenerateFilePaths("/a/Kettric/Some.txt", ""));
    }
}
