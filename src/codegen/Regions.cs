using System.Text;
using KZ.Gen.T;

namespace KZ.Generation
{
    public static class C
    {
        public const string
            StartAutoGenerateRegionPrigix = "#region auto generate : ", EndAutoGenerateRegionPrigix = "#endregion // auto generate : ",
            KindFunctionsRegion = "generate kind function", KindFunctionsOnlyEditorRegion = "only editor",
            KZMgrStaticMethods = "kz mgr static method",
            ArrayMemberSuffix = "Array";
    }

    public static partial class F
    {
        public static void AddIndent(ref StringBuilder sb, int indent, bool isUseSpaceindent, int spaceLength) =>
            sb.Append(isUseSpaceindent ? ' ' : '\t', isUseSpaceindent ? indent * spaceLength : indent);
    }
}

namespace KZ.Generation.Utl
{
    /// Writes generated regions into files that are otherwise edited by hand.
    public static class F
    {
        public static string StartRegionText(string region) => C.StartAutoGenerateRegionPrigix + region;
        public static string EndRegionText(string region) => C.EndAutoGenerateRegionPrigix + region;

        /// Returns the text with the region replaced. If there is none of this name, the new one is inserted among the regions of the
        /// class, sorted by name. The region gets the line breaks of the text.
        public static string ReplaceAutoGenRegion(string oriText, string className, string region, string replaceText, string path)
        {
            if (!oriText.Contains("\r\n")) replaceText = replaceText.Replace("\r\n", "\n");
            var key = $"class {className}";
            var at = FindWord(oriText, key);
            if (at < 0) throw Wrong($"\"{key}\"가 존재하지 않는다.");
            var first = StartRegionText(region);
            var last = EndRegionText(region);
            var start = FindWhole(oriText, first, at, IsLineEnd);
            if (start >= 0)
            {
                var end = FindWhole(oriText, last, start, IsLineEnd);
                if (end < 0) throw Wrong($"\"{first}\"과 매치 되는 {last}이 없다");
                var old = oriText[(oriText.LastIndexOf('\n', start) + 1)..(end + last.Length)];
                return oriText.Replace(old, replaceText);
            }

            var insertAt = LineAfter("{", at);
            var classEnd = KZ.Text.Act.NextMatchIndex(oriText, at, '{', '}');
            int next;
            while ((next = Find(oriText, C.StartAutoGenerateRegionPrigix, insertAt)) >= 0 && next < classEnd)
            {
                if (string.Compare(first, KZ.Text.Act.GetLine(oriText, next).Trim(), StringComparison.CurrentCulture) < 0)
                {
                    insertAt = KZ.Text.Act.StartLine(oriText, next);
                    break;
                }
                insertAt = LineAfter(C.EndAutoGenerateRegionPrigix, next);
            }
            return oriText.Insert(insertAt, replaceText + (oriText.Contains("\r\n") ? "\r\n" : "\n"));

            int LineAfter(string what, int from)
            {
                var found = Find(oriText, what, from);
                var end = found < 0 ? -1 : Find(oriText, "\n", found);
                return end < 0 ? throw Wrong($"\"{key}\"는 컴파일 오류가 존재한다.") : end + 1;
            }
            CodeGeneratorException Wrong(string what) => new(what) { File = path };
        }

        static int Find(string text, string what, int from) => text.IndexOf(what, from, StringComparison.Ordinal);

        internal static int FindWord(string text, string what) =>
            FindWhole(text, what, 0, static letter => !char.IsLetterOrDigit(letter) && letter != '_');

        static bool IsLineEnd(char letter) => letter is '\r' or '\n';

        /// Finds whole names only: "kind" does not match "kind function".
        static int FindWhole(string text, string what, int from, Func<char, bool> isEnd)
        {
            for (var at = Find(text, what, from); at >= 0; at = Find(text, what, at + 1))
                if (at + what.Length == text.Length || isEnd(text[at + what.Length])) return at;
            return -1;
        }

        /// Writes the lines of a template up to the next inner block, and returns the heading of that block, or an empty text.
        /// "%v%" stands for the current value. A line like "[@case %v%: break;@]" is repeated for each value.
        public static string SilbingKindFunction(Scoup scope, IReadOnlyList<string> functions, ref int focusFunctionIndex,
            IReadOnlyList<string> enums, int focusEnumIndex)
        {
            var value = focusEnumIndex >= 0 && focusEnumIndex < enums.Count ? enums[focusEnumIndex] : "%v%";
            string Line(int index) => functions[index].Trim().Replace("%v%", value);
            for (; focusFunctionIndex < functions.Count; focusFunctionIndex++)
            {
                var line = Line(focusFunctionIndex);
                if (line == "}") return "";
                if (line == "{") continue;
                if (line.StartsWith("[@"))
                    foreach (var each in enums)
                        scope.Add(functions[focusFunctionIndex].Replace("[@", "").Replace("@]", "").Replace("%v%", each).Trim());
                else if (focusFunctionIndex + 1 < functions.Count && Line(focusFunctionIndex + 1) == "{")
                {
                    focusFunctionIndex++;
                    return line;
                }
                else scope.Add(line);
            }
            return "";
        }

        /// Writes a template from this line to the end of its block, including inner blocks.
        public static void KindFunction(Scoup scope, IReadOnlyList<string> functions, ref int focusFunctionIndex,
            IReadOnlyList<string> enums, int focusEnumIndex)
        {
            while (SilbingKindFunction(scope, functions, ref focusFunctionIndex, enums, focusEnumIndex) is { Length: > 0 } heading)
            {
                using (scope.Child(heading)) KindFunction(scope, functions, ref focusFunctionIndex, enums, focusEnumIndex);
                focusFunctionIndex++;
            }
        }
    }
}
