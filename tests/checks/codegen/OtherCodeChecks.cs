/*
 * Checks the generators that produce text for other projects. Link classes and tag helpers are
 * made from small lists in memory and compared as text, including indentation and Windows line
 * ends. The project file test instead works on real files: it builds a folder tree, lets
 * VsProjectSyncConfigs.Sync update the lists in the projects, and reads them back.
 */
using System.Text.Json.Nodes;
using KZ.Generation;
using KZ.Generation.T;
using Xunit;

namespace Checks;

/// Code for other projects: links, tags of web pages, and project files that list the files of shared folders.
public class OtherCodeChecks
{
    static readonly ClassConfigs s_configs = new() { Namespace = "Web" };

    [Fact]
    public void A_link_class_returns_its_texts_by_name()
    {
        // One link has two texts and the other has none, so both forms of the generated accessors
        // are covered.
        KZ.Generation.T.Links links = new() { List = [new() { LinkName = "Shop", Datas = ["Title", "Url"] }, new() { LinkName = "Bare" }] };
        var made = F.GenerateLinkClass(links, s_configs, "", 0, true, 2);
        Assert.Equal(["Shop", "Bare"], made.Select(static link => link.Name));
        // The texts are looked up by a chain of comparisons, one branch per entry in Datas.
        Assert.Contains(
            "      if (key == \"Title\")\r\n      {\r\n        return Title;\r\n      }\r\n      else if (key == \"Url\")\r\n",
            made[0].Content);
        // Without entries in Datas there is nothing to compare, and the method is still written,
        // with an empty body, as it overrides a member of the base class.
        Assert.Contains("    public override void SetString(string key, string rhs)\r\n    {\r\n    }\r\n", made[1].Content);
    }

    [Fact]
    public void A_new_file_of_links_is_valid_JSON()
    {
        // ClassConfigs is passed along but isn't a field of a link, so it must be left out. The
        // quote in the other name would break the JSON if it weren't escaped.
        var text = F.MakeDefaultLinkData("", new() { ["ClassConfigs"] = null, ["Ti\"tle"] = null });
        Assert.EndsWith("]\r\n}", text);
        Assert.Equal(
            """{"Default":{"Ti\u0022tle":"","Id":0,"LinkState":0,"Priority":0,"Category":0},"Links":[]}""",
            JsonNode.Parse(text)!.ToJsonString());
    }

    [Fact]
    public void Tag_helpers_are_separated_by_an_empty_line()
    {
        TagHelpers tags = new() { List = [new() { Tag = "A", CanGetChildContent = true }, new() { Tag = "B" }] };
        // The empty line stands between the two classes but not after the last one. The two empty
        // strings at the end stand for the two line breaks that follow the closing brace.
        string[] lines =
        [
            "namespace Web.Dym", "{",
            "  public sealed class A : ITagHelper<A.In, A.Out>", "  {", "    {AInsert}", "  }", "",
            "  public sealed class B : ITagHelper<B.In, B.Out>", "  {", "    {BInsert}", "  }",
            "}", "", "",
        ];
        Assert.Equal(lines, $"{F.GenerateDyamicTagHelpers(tags, s_configs, "", 0, true, 2)}".Split("\r\n"));
        var text = F.GenerateStaticTagHelpers(tags, s_configs, "", 0, true, 2);
        // Splitting gives one part more than there are matches: ProcessAsync occurs once, for the
        // tag that can read its child content, and the synchronous override twice.
        Assert.Equal((2, 3), (text.Split("ProcessAsync").Length, text.Split("public override void Process").Length));
        Assert.Contains(
            "      switch (inData.Enum)\r\n      {\r\n        case In.Opt:\r\n          inData.IsRequire = false;\r\n",
            F.DefaultDyamicTagHelper("A", "", 0, true, 2));
    }

    [Fact]
    public void A_project_file_lists_the_files_of_its_folders()
    {
        var root = Directory.CreateTempSubdirectory().FullName;
        try
        {
            // Creates missing folders on the way, so the calls below can list files in any order.
            void Write(string path, string text = "")
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(root, path))!);
                File.WriteAllText(Path.Combine(root, path), text);
            }
            // Builds both the input and the expected project text, so the two differ only in their
            // Compile items.
            string Project(params string[] files)
            {
                var items = files.Select(static file => $"    <Compile Include=\"{file}\" />\n");
                return $"<Project>\n  <ItemGroup>\n{string.Concat(items)}  </ItemGroup>\n</Project>";
            }

            Write("my.app/a.txt");
            Write("my.app/in/b.cs");
            Write("shared/c.cs");
            Write("shop/none.csproj", "<Project />");
            // The list starts with a duplicate and a file that doesn't exist. Both have to be gone
            // after the sync.
            Write("shop/shop.csproj", Project("""..\shared\c.cs""", """..\shared\c.cs""", "gone.cs"));
            // The first project has no item group and the entry for number 2 is empty; Sync has to
            // get past both without an error and still update the shop project.
            var sync = new VsProjectSyncConfigs
            {
                VsProjectSync0 = new() { VsProjectPath = """shop\none.csproj""", SyncDirectories = ["shared"] },
                VsProjectSync2 = new(),
                VsProjectSync1 = new() { VsProjectPath = """shop\shop.csproj""", SyncDirectories = ["my.app", "shared"] },
            };
            sync.Sync(root);
            var path = Path.Combine(root, "shop/shop.csproj");
            // Folders are searched with their subfolders and for files of any extension. The paths
            // are relative to the project file, use backslashes and are sorted, and line ends are
            // evened out before comparing.
            Assert.Equal(
                Project("""..\my.app\a.txt""", """..\my.app\in\b.cs""", """..\shared\c.cs"""),
                File.ReadAllText(path).ReplaceLineEndings("\n"));

            // A list in another order is left as it is.
            var mixed = Project("""..\shared\c.cs""", """..\my.app\in\b.cs""", """..\my.app\a.txt""");
            File.WriteAllText(path, mixed);
            // The list names the right files, so only a change of order could alter it. The
            // trailing slash on the root must not affect the relative paths either.
            sync.Sync(root + "/");
            Assert.Equal(mixed, File.ReadAllText(path));

            // A configured project that doesn't exist is an error that names it, unlike an empty
            // entry, which is passed over.
            sync.VsProjectSync0 = new() { VsProjectPath = "gone.csproj" };
            Assert.Contains("gone.csproj", Assert.Throws<KZ.CodeGeneratorException>(() => sync.Sync(root)).Message);
        }
        finally
        {
            Directory.Delete(root, recursive: true);
        }
    }
}
