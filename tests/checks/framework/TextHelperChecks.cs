/*
 * Checks text helpers for names, lines and brackets, and the two directions of terminal colours:
 * extension methods that wrap a text in escape sequences, and EscapeSequencer, which turns such
 * sequences into console colours. The sequencer removes the sequences it understands and passes
 * the remaining text to its writer.
 */
using KZ.Colors;
using Xunit;
using Act = KZ.Text.Act;

namespace Checks;

public class TextHelperChecks
{
    /// <summary>
    /// In these rows only the first capital after the first letter gets a dash; later ones just
    /// become small, so HTMLParser gives "h-tmlparser".
    /// </summary>
    [Theory]
    [InlineData("FontSize", "font-size")]
    [InlineData("HTMLParser", "h-tmlparser")]
    [InlineData("fontA", "font-a")]
    [InlineData("a", "a")]
    [InlineData("", "")]
    public void Names_are_converted_to_HTML_attributes(string name, string dashed) => Assert.Equal(dashed, Act.HtmlAttributeFormat(name));

    [Theory]
    [InlineData("KZ.UI.Controls.ScrollControl", "KZ.UI.Group.IUIGroup", "Controls.ScrollControl"), InlineData("A.B", "C.D", "A.B")]
    public void A_shared_namespace_is_removed(string name, string other, string rest) =>
        Assert.Equal(rest, Act.RemoveDuplicateAtStart(name, other));

    [Fact]
    public void Lines_and_brackets_are_found()
    {
        const string text = "ab\ncd";
        // Index 3 is the "c" after the line break. There is no line after the second one, so
        // NextLine returns 4, the last index of the text.
        Assert.Equal((3, 3, 4), (Act.StartLine(text, 4), Act.NextLine(text, 0), Act.NextLine(text, 3)));
        Assert.Equal(6, Act.NextMatchIndex("{a{b}c}", 0, '{', '}'));
        // Two backslashes hide the rest of their line, so the bracket at 4 is skipped and the one
        // at 8 matches.
        Assert.Equal(8, Act.NextMatchIndex(@"{\\ }" + "\n x}", 0, '{', '}'));
        Assert.Equal(("Level", "", "Name"), (Act.RemoveLastNumber("Level12"), Act.RemoveLastNumber("12"), Act.RemoveLastNumber("Name")));
    }

    [Fact]
    public void Escape_sequences_colour_a_text_or_its_background()
    {
        // On makes the next colour a background: 41 and 49 in place of 31 and 39. The closing code
        // resets only that colour.
        Assert.Equal("\x1b[41mx\x1b[49m", "x".On().Red());
        Assert.Equal("\x1b[31mx\x1b[39m", "x".Red());
        Assert.StartsWith("\x1b[33ma", "ab".Rainbow());
    }

    [Fact]
    public void Escape_sequences_are_converted_to_console_colours()
    {
        var written = new StringWriter();
        var console = new KZ.EscapeSequencer(written);
        console.Write("a\x1b[31mb");
        // The colour is static and changes with the next Write, so it is read in between.
        var dark = KZ.EscapeSequencer.ForegroundColor;
        // Code 1 makes the following 31 bright, whether sent separately or in one sequence. An
        // escape character that starts no known sequence is written unchanged.
        console.Write("\x1b[1m\x1b[31mc\x1b[1;31md\x1b?");
        Assert.Equal((ConsoleColor.DarkRed, ConsoleColor.Red, "abcd\x1b?"), (dark, KZ.EscapeSequencer.ForegroundColor, written.ToString()));
    }
}
