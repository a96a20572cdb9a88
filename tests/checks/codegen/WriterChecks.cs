/*
 * Checks the writer of generated code and the function that puts its output into an existing
 * source file. A Scoup writes its header and opening brace, then the added lines, and closes its
 * braces, directives and regions when it is disposed, so the tests read the buffer after the using
 * block. F.ReplaceAutoGenRegion works on plain text, and F.KindFunction fills a template line by
 * line.
 */
using KZ.Gen.T;
using KZ.Generation.Utl;
using Xunit;

namespace Checks;

public class WriterChecks
{
    /// <summary>
    /// Ends each line with CRLF, the last one too, because the writer does so on every platform.
    /// </summary>
    static string Lines(params string[] lines) => string.Concat(lines.Select(static line => line + "\r\n"));

    [Fact]
    public void Scopes_are_indented_and_enclosed_by_their_region()
    {
        var code = Scoup.New(new(), 0, 2).InitRegion("R").Init("H");
        // The child is disposed first, so its brace closes before that of its parent and before
        // the region ends.
        using (code)
        using (code.Child("C"))
        {
            // Two scopes deep, "A" gets four spaces. The empty line and the line that starts with
            // # get none.
            code.Add("A");
            code.Add();
            code.Add("#pragma");
        }
        // The last entry is an empty line after the region. It comes with the 2 passed to New; the
        // tests that pass 1 end without it.
        string[] lines =
        [
            "#region auto generate : R", "H", "{", "  C", "  {", "    A", "", "#pragma", "  }", "}", "#endregion // auto generate : R", "",
        ];
        Assert.Equal(Lines(lines), code.Buffer.ToString());
    }

    [Theory]
    [InlineData(false, "#if D|H|{|  A|}|#endif // D|")]
    [InlineData(true, "H|{|#if D|  A||#endif // D|}|")]
    public void An_if_directive_encloses_a_scope_or_its_content(bool within, string lines)
    {
        // If within is false, #if stands before the header and #endif after the closing brace. If
        // true, both stand inside the braces, with an empty line before #endif.
        var code = Scoup.New(new(), 0, 1).InitDefine(within, "D").Init("H");
        using (code) code.Add("A");
        Assert.Equal(lines.Replace("|", "\r\n"), code.Buffer.ToString());
    }

    [Fact]
    public void Consecutive_scopes_share_a_region()
    {
        // All three scopes write into this text. InitRegion gets the index and the count, so index
        // 0 opens the region and index 2 closes it.
        var text = new System.Text.StringBuilder();
        for (var i = 0; i < 3; i++)
            using (Scoup.New(text, 0, 1).InitRegion("R", i, 3).Init($"{i}")) { }
        Assert.Equal(
            Lines("#region auto generate : R", "0", "{", "}", "1", "{", "}", "2", "{", "}", "#endregion // auto generate : R"),
            text.ToString());
    }

    const string Start = "#region auto generate : ", End = "#endregion // auto generate : ";
    /// <summary>
    /// The tests insert a region b, so it belongs after A and before C. BC sorts after it and must
    /// stay, though its name begins with b.
    /// </summary>
    const string A = $"{Start}a\n{End}a\n", C = $"{Start}c\n{End}c\n", BC = $"{Start}b c\n{End}b c\n";

    /// Regions are sorted by name, and all others stay unchanged.
    [Theory]
    [InlineData("class Fox\n{\n}\nclass F\n{\n  x\n}\n", "class Fox\n{\n}\nclass F\n{\nNEW\n  x\n}\n")]
    [InlineData("class F\n{\n  #region auto generate : b\n  old\n  #endregion // auto generate : b\n}\n", "class F\n{\nNEW\n}\n")]
    [InlineData("class F\n{\n" + A + C + "}\n", "class F\n{\n" + A + "NEW\n" + C + "}\n")]
    [InlineData("class F\n{\n" + A + "}\n", "class F\n{\n" + A + "NEW\n}\n")]
    [InlineData("class F\n{\n" + BC + "}\n", "class F\n{\nNEW\n" + BC + "}\n")]
    [InlineData(
        "class A\n{\n" + C + "}\nclass F\n{\n}\nclass Z\n{\n" + C + "}\n",
        "class A\n{\n" + C + "}\nclass F\n{\nNEW\n}\nclass Z\n{\n" + C + "}\n")]
    public void A_region_is_replaced_or_inserted(string text, string expected) =>
        Assert.Equal(expected, F.ReplaceAutoGenRegion(text, "F", "b", "NEW", "file.cs"));

    /// <summary>
    /// The messages say in turn that the class does not exist (Fox is not F), that it has a compile
    /// error (no braces follow) and that the region has no matching end.
    /// </summary>
    [Theory]
    [InlineData("class Fox {\n}", "\"class F\"가 존재하지 않는다.")]
    [InlineData("class F;\n", "\"class F\"는 컴파일 오류가 존재한다.")]
    [InlineData("class F {\n" + Start + "b\n}", "\"" + Start + "b\"과 매치 되는 " + End + "b이 없다")]
    public void A_file_without_the_class_or_the_end_of_a_region_is_named_in_the_error(string text, string message)
    {
        var error = Assert.Throws<KZ.CodeGeneratorException>(() => F.ReplaceAutoGenRegion(text, "F", "b", "NEW", "file.cs"));
        Assert.Equal((message, "file.cs"), (error.Message, error.File));
    }

    [Fact]
    public void A_template_is_written_with_a_line_for_each_value()
    {
        var code = Scoup.New(new(), -1, 0);
        var line = 0;
        // Outside the marks, %v% becomes the value at index 1, so "a %v%" gives "aY". The part
        // between [@ and @] is repeated for X and Y.
        F.KindFunction(code, ["a %v%", "{", "b", "{", "[@%v%;@]", "}", "c", "}", "d", "{", "e", "}"], ref line, ["X", "Y"], 1);
        // Line breaks and spaces are removed, so this checks the order of the text but not its
        // layout.
        Assert.Equal("aY{b{X;Y;}c}d{e}", code.Buffer.Replace("\r\n", "").Replace(" ", "").ToString());
    }
}
