using System.Xml;
using System.Xml.Linq;

namespace KZ.Generation.T;

/// A project file, and the folders whose files it lists.
public sealed class VsProjectSync
{
    public string VsProjectPath = "";
    public List<string> SyncDirectories = [];
}

/// Updates project files that list the files of shared folders.
public sealed class VsProjectSyncConfigs : KZ.Reflection.T.ZeroName
{
    public static readonly KZ.Reflection.T.OrderedInfo<VsProjectSyncConfigs, VsProjectSync> OrderedInfo = new();

    public VsProjectSync? VsProjectSync0 { get; set; }
    public VsProjectSync? VsProjectSync1 { get; set; }
    public VsProjectSync? VsProjectSync2 { get; set; }
    public VsProjectSync? VsProjectSync3 { get; set; }
    public VsProjectSync? VsProjectSync4 { get; set; }
    public VsProjectSync? VsProjectSync5 { get; set; }
    public VsProjectSync? VsProjectSync6 { get; set; }
    public VsProjectSync? VsProjectSync7 { get; set; }
    public VsProjectSync? VsProjectSync8 { get; set; }
    public VsProjectSync? VsProjectSync9 { get; set; }

    string KZ.Reflection.T.ZeroName.ZeroName => nameof(VsProjectSync0);

    /// Updates all project files. Empty entries are skipped.
    public void Sync(string rootDirectory)
    {
        for (var i = OrderedInfo.Begin; i < OrderedInfo.End; i++)
            if (OrderedInfo.GetItemByIndex(this, i) is { VsProjectPath.Length: > 0 } entry) Sync(rootDirectory, entry);
    }

    static void Sync(string root, VsProjectSync entry)
    {
        var projectPath = Path.Combine(root, Real(entry.VsProjectPath));
        CodeGeneratorException Wrong(string what) => ConfigureChecker.Wrong($"{what}이 존재하지 않는다", projectPath);
        if (!File.Exists(projectPath)) throw Wrong($"csproj {entry.VsProjectPath}");
        var project = XDocument.Parse(IO.F.ReadText(projectPath));
        var groups = project.Descendants().Where(static element => element.Name.LocalName == "ItemGroup");
        var group = groups.FirstOrDefault(static group => group.Elements().FirstOrDefault()?.Name.LocalName == "Compile");
        if (group is null)
        {
            Console.WriteLine($"{projectPath}: <Compile />");
            return;
        }

        List<string> files = [];
        foreach (var name in entry.SyncDirectories)
        {
            var folder = Path.Combine(root, Real(name));
            if (!Directory.Exists(folder)) throw Wrong($"directory {folder}");
            CollectAllCsFile(files, folder, Path.GetDirectoryName(projectPath)!);
        }
        var listed = group.Elements().Select(static item => (string?)item.Attribute("Include")).ToList();
        if (listed.Count == files.Count && files.ToHashSet().SetEquals(listed!)) return;

        group.ReplaceNodes(files.Select(file => new XElement(group.Name.Namespace + "Compile", new XAttribute("Include", file))));
        // Written to memory first, so that the file stays intact if a name is not valid in XML.
        using var text = new MemoryStream();
        var settings = new XmlWriterSettings { Indent = true, IndentChars = "  ", OmitXmlDeclaration = project.Declaration is null };
        using (var writer = XmlWriter.Create(text, settings)) project.Save(writer);
        File.WriteAllBytes(projectPath, text.ToArray());
    }

    static string Real(string path) => path.Replace('\\', Path.DirectorySeparatorChar);

    /// Adds the files of a folder and its subfolders, relative to the project's folder.
    public static void CollectAllCsFile(List<string> collectFile, string directory, string vsProjectDirectory)
    {
        foreach (var file in Directory.GetFiles(directory).Order(StringComparer.Ordinal))
            collectFile.Add(Path.GetRelativePath(vsProjectDirectory, file).Replace('/', '\\'));
        foreach (var inner in Directory.GetDirectories(directory).Order(StringComparer.Ordinal))
            CollectAllCsFile(collectFile, inner, vsProjectDirectory);
    }
}
