using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using KZ.Gen.T;
using KZ.Generation.T;

namespace KZ.Generation.T
{
    /// Describes a class of texts, and the class of its list.
    public sealed class Link
    {
        public string LinkName { get; set; } = "";
        public string[] Datas { get; set; } = [];
        public string? Name { get; set; }
        public string? Content { get; set; }
    }

    public sealed class Links
    {
        public List<Link> List { get; set; } = [];
    }
}

namespace KZ.Generation
{
    public static partial class F
    {
        const string JObject = "System.Text.Json.Nodes.JsonObject", JArray = "System.Text.Json.Nodes.JsonArray";

        public readonly record struct NameContent(string Name, string Content);

        public static List<NameContent> GenerateLinkClass(T.Links links, ClassConfigs classConfigures, string srcPath, int indent,
            bool isUseSpaceindent, int spaceLength) =>
            links.List.ConvertAll(link =>
            {
                var text = new StringBuilder();
                using (var code = Scoup.New(text, indent, 2).Init($"namespace {classConfigures.Namespace}"))
                {
                    WriteLinkList(code, link);
                    WriteLink(code, link);
                }
                return new NameContent(link.LinkName, text.ToString());
            });

        static void WriteLinkList(Scoup code, Link link)
        {
            var name = link.LinkName;
            using var type = code.Child($"public sealed class {name}s : ILinkList<{name}>");
            using (code.Child($"public override {name} GetLinkByJOjbect({JObject} jobject)"))
            {
                code.Add($"var newValue = new {name}(Default);");
                code.Add();
                using (code.Child("foreach (var item in jobject)"))
                {
                    // The value may be a number or a string.
                    code.Add("var obj = $\"{item.Value}\";");
                    code.Add();
                    (string, string, string)[] numbers =
                        [("if", "Id", ""), ("else if", "LinkState", "(KZ.Links.LinkState)"), ("if", "Category", "")];
                    foreach (var (test, member, cast) in numbers)
                        using (code.Child($"{test} (item.Key == \"{member}\")"))
                        {
                            code.Add("int temp;");
                            code.Add("var isSuc = int.TryParse(obj, out temp);");
                            using (code.Child("if (isSuc)")) code.Add($"newValue.{member} = {cast}temp;");
                        }
                    foreach (var data in link.Datas)
                        using (code.Child($"else if (item.Key == \"{data}\")")) code.Add($"newValue.{data} = obj;");
                }
                code.Add();
                code.Add("return newValue;");
            }
            using (code.Child($"public override void SetByTextImpl({JObject} defaultJObject, {JArray} valuesJArray)"))
            {
                code.Add("Default = GetLinkByJOjbect(defaultJObject);");
                code.Add();
                using (code.Child("foreach (var item in valuesJArray)"))
                {
                    code.Add($"var itemJObject = item as {JObject};");
                    code.Add("var newItem = GetLinkByJOjbect(itemJObject);");
                    code.Add();
                    code.Add("Links.Add(newItem);");
                }
            }
        }

        static void WriteLink(Scoup code, Link link)
        {
            var name = link.LinkName;
            using var type = code.Child($"public sealed class {name} : ILink");
            foreach (var data in link.Datas) code.Add($"public string {data} {{ get; set; }}");
            code.Add();
            using (code.Child($"public {name}({name} rhs)"))
            using (code.Child("if (rhs != null)"))
                foreach (var data in link.Datas) code.Add($"{data} = rhs.{data};");
            (string, string, string)[] functions =
            [
                ("public override bool HasKey(string key)", "return true;", "return false;"),
                ("public override string GetString(string key)", "return {0};", "return \"\";"),
                ("public override void SetString(string key, string rhs)", "{0} = rhs;", ""),
            ];
            foreach (var (heading, line, otherwise) in functions)
                using (code.Child(heading))
                {
                    for (var i = 0; i < link.Datas.Length; i++)
                        using (code.Child($"{(i > 0 ? "else " : "")}if (key == \"{link.Datas[i]}\")"))
                            code.Add(string.Format(line, link.Datas[i]));
                    if (otherwise == "") continue;
                    code.Add();
                    code.Add(otherwise);
                }
        }

        /// Returns the content of a new file of links.
        public static string MakeDefaultLinkData(string name, JsonObject datas)
        {
            var names = datas.Select(static data => data.Key).Where(static name => name != nameof(ClassConfigs));
            return string.Join(Scoup.NewLine, [
                "{",
                "  \"Default\": {",
                .. names.Select(static name => $"    {JsonSerializer.Serialize(name, s_readable)}: \"\","),
                "    \"Id\": 0,",
                "    \"LinkState\": 0,",
                "    \"Priority\": 0,",
                "    \"Category\": 0",
                "  },",
                "  \"Links\": [",
                "  ]",
                "}",
            ]);
        }

        static readonly JsonSerializerOptions s_readable =
            new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    }
}
