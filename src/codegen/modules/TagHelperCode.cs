using System.Text;
using KZ.Gen.T;
using KZ.Generation.T;

namespace KZ.Generation.T
{
    /// A tag of a server's web pages.
    public sealed class TagHelper
    {
        public string Tag { get; set; } = "";
        public bool CanGetChildContent { get; set; }
    }

    public sealed class TagHelpers
    {
        public List<TagHelper> List { get; set; } = [];
    }
}

namespace KZ.Generation
{
    public static partial class F
    {
        const string Web = "Microsoft.AspNetCore.Razor.TagHelpers.";
        const string Arguments = $"{Web}TagHelperContext context, {Web}TagHelperOutput output";

        /// Generates the tag helpers for the web pages. Each calls a class that can be replaced while the server runs.
        public static string GenerateStaticTagHelpers(TagHelpers tags, ClassConfigs classConfigures, string srcPath, int indent,
            bool isUseSpaceindent, int spaceLength) =>
            WriteTags(tags, classConfigures.Namespace, indent, static (code, tag) =>
            {
                using var type = code.Child($"public class {tag.Tag} : {Web}TagHelper");
                if (tag.CanGetChildContent)
                    using (code.Child($"public override async System.Threading.Tasks.Task ProcessAsync({Arguments})"))
                    {
                        code.Add("output.Content = await output.GetChildContentAsync();");
                        code.Add("Process(context, output);");
                    }
                using var process = code.Child($"public override void Process({Arguments})");
                using var call = code.Child($"if (!DyanamicCode.Call(\"{tag.Tag}\", context, output))");
                code.Add($"var instance = new Dym.{tag.Tag}();");
                code.Add("instance.Call(context, output);");
            }).ToString();

        /// Generates the replaceable classes, with a placeholder for their content.
        public static StringBuilder GenerateDyamicTagHelpers(TagHelpers tags, ClassConfigs classConfigures, string srcPath, int indent,
            bool isUseSpaceindent, int spaceLength) =>
            WriteTags(tags, $"{classConfigures.Namespace}.Dym", indent, static (code, tag) =>
            {
                using (code.Child(WorkerHead(tag.Tag))) code.Add($"{{{tag.Tag}Insert}}");
            });

        static string WorkerHead(string tag) => $"public sealed class {tag} : ITagHelper<{tag}.In, {tag}.Out>";

        static StringBuilder WriteTags(TagHelpers tags, string space, int indent, Action<Scoup, TagHelper> write)
        {
            var text = new StringBuilder();
            using var code = Scoup.New(text, indent, 2).Init($"namespace {space}");
            for (var i = 0; i < tags.List.Count; i++)
            {
                if (i > 0) code.Add();
                write(code, tags.List[i]);
            }
            return text;
        }

        /// Returns the code of a new replaceable class, as a template.
        public static string DefaultDyamicTagHelper(string tag, string srcPath, int indent, bool isUseSpaceindent, int spaceLength)
        {
            var text = new StringBuilder();
            using (var code = Scoup.New(text, indent, 1).Init("namespace KZ.TagHelpers.Dym"))
            using (code.Child(WorkerHead(tag)))
            {
                using (code.Child("public enum In")) code.Add("Opt,");
                code.Add();
                using (code.Child("public enum Out")) code.Add("Class,");
                code.Add();
                using (code.Child("protected override void RegisteData(ref string explain)")) code.Add("explain = \"여기에 설명을 적는다.\";");
                code.Add();
                using (code.Child("protected override void RegisteInData(int index, InData<In> inData)"))
                using (code.Child("switch (inData.Enum)"))
                {
                    code.Add("case In.Opt:");
                    using (Scoup.New(code.Deepest).InitIsAddBrace(false).Init(null))
                        foreach (var line in (string[])[
                            "inData.IsRequire = false;", "inData.Default = \"\";", "inData.AttrKind = AttrKind.SingleText;",
                            "inData.Comment = new string[]", "{", "};", "break;",
                        ])
                            code.Add(line);
                }
                code.Add();
                using (code.Child("protected override void CallImpl(Tag<In, Out> tag, Html.T.TagHelper html)")) { }
            }
            return text.ToString();
        }
    }
}
