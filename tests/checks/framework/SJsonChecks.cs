/*
 * Checks the reader and writer of a relaxed JSON, in which the outer braces are left out, "="
 * separates key and value, and commas are optional. Read turns the text into UTF-8 bytes for
 * SJSON.Load, and the result is compared after SJSON.Encode has written it again. Invalid
 * characters and texts that end too early fail with different exceptions.
 */
using System.Text;
using PirelKettricCodeGenerator;
using Xunit;

namespace Checks;

public class SJsonChecks
{
    static Dictionary<string, object?> Read(string text) => SJSON.Load(Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Of a repeated key the last value stays, so a is 2. In that row the missing key before "= 3"
    /// counts as an empty one, which is written first although it was read last. An escaped line
    /// break is written back as a real one, but quotes are escaped again.
    /// </summary>
    [Theory]
    [InlineData("a = 1 b = [1, 2,, 3] d = { e = true }", "a = 1\nb = [\n    1\n    2\n    3\n]\nd = {\n    e = true\n}")]
    [InlineData(" ,, // nothing\n/* here */ /*/", "")]
    [InlineData("a = -1e2 // first\n/* now */ b = 25e-1 c = null", "a = -100\nb = 2.5\nc = null")]
    [InlineData("a = 1 a = 2 = 3", " = 3\na = 2")]
    [InlineData("\"long key\" = \"say \\\"hi\\\"\\n안녕\"", "long key = \"say \\\"hi\\\"\n안녕\"")]
    [InlineData("a = []", "a = [\n]")]
    public void Relaxed_JSON_is_read_and_written_in_order(string text, string written) =>
        Assert.Equal(written, SJSON.Encode(Read(text)).TrimStart('\n'));

    [Theory]
    [InlineData("{ \"a\": 1 }")]
    [InlineData("a : 1")]
    [InlineData("a = +1")]
    [InlineData("a = .5")]
    [InlineData("a = \"\\u0041\"")]
    [InlineData("a = 1-")]
    [InlineData("a / 1")]
    public void Invalid_text_is_rejected(string text) => Assert.Throws<FormatException>(() => Read(text));

    /// <summary>
    /// The reader runs past the end of the bytes here, so callers must expect this exception
    /// besides FormatException.
    /// </summary>
    [Theory]
    [InlineData("a"), InlineData("a ="), InlineData("a = [1"), InlineData("a = \"x"), InlineData("a = truex")]
    public void Incomplete_text_is_rejected(string text) => Assert.Throws<IndexOutOfRangeException>(() => Read(text));

    [Fact]
    public void A_table_with_numeric_keys_is_read()
    {
        Assert.Equal("two", SJSON.GetDictionaryByArrayBytes("1 = \"one\" 2 = \"two\""u8.ToArray())[2]);
        // Keys are compared as numbers, so 1 and 01 collide and throw, whereas Load lets the later
        // value win.
        Assert.Throws<ArgumentException>(() => SJSON.GetDictionaryByArrayBytes("1 = \"a\" 01 = \"b\""u8.ToArray()));
        Assert.Throws<ArgumentException>(() => SJSON.EncodeObject(5L));
    }
}
