/*
 * Parses UTF-8 bytes into nested dictionaries and lists with strings, doubles, booleans and nulls
 * as leaves. One Reader serves one pass: its methods share the cursor _index, and each leaves it
 * just behind what it has read. ReadValue chooses a method by the first byte, and ReadList and
 * ReadTable call back into it for nested data. Unexpected characters throw FormatException, while
 * data that ends too early can run past the array and throw IndexOutOfRangeException.
 */
using System.Globalization;
using System.Text;

namespace PirelKettricCodeGenerator;

/// Reads a relaxed form of JSON: keys need no quotes, "=" separates key and value, commas are optional, comments are allowed, and the
/// outermost object has no braces. The language tables have this format.
public static partial class SJSON
{
    public static Dictionary<string, object?> Load(byte[] bytes) => new Reader(bytes).ReadRoot();

    /// Reads bytes, because a large language table would take twice the memory as a string.
    sealed class Reader(byte[] bytes)
    {
        int _index;

        internal Dictionary<string, object?> ReadRoot()
        {
            var table = new Dictionary<string, object?>();
            while (Skip()) ReadPair(table);
            return table;
        }

        void ReadPair(Dictionary<string, object?> table)
        {
            var key = ReadKey();
            Expect("=");
            // If a key occurs twice, the later value wins.
            table[key] = ReadValue();
        }

        /// Skips white space, commas and comments. Returns false at the end of the data.
        bool Skip()
        {
            for (; _index < bytes.Length; _index++)
            {
                if (bytes[_index] is 9 or 10 or 13 or 32 or (byte)',') continue;
                if (bytes[_index] != '/') return true;
                // Ends on the last byte of the comment, and the loop's own increment then steps
                // past it.
                SkipComment();
            }
            return false;
        }

        /// Moves to the last byte of the comment.
        void SkipComment()
        {
            var kind = bytes[++_index];
            if (kind == '/') while (_index < bytes.Length && bytes[_index] != 10) _index++;
            else if (kind == '*') while (_index < bytes.Length && !(bytes[_index] == '/' && bytes[_index - 1] == '*')) _index++;
            else throw new FormatException();
        }

        byte Next()
        {
            Skip();
            return bytes[_index];
        }

        /// <summary>
        /// White space and comments may precede the token but not interrupt it.
        /// </summary>
        void Expect(string token)
        {
            Skip();
            foreach (var letter in token)
                if (bytes[_index++] != letter) throw new FormatException();
        }

        string ReadKey()
        {
            // Only a quoted key can contain spaces or "=", since these end a bare one.
            if (Next() == '"') return ReadText();
            var start = _index;
            while (bytes[_index] is not (9 or 10 or 32 or (byte)'=')) _index++;
            return Encoding.UTF8.GetString(bytes, start, _index - start);
        }

        object? ReadValue()
        {
            switch (Next())
            {
                case (byte)'"': return ReadText();
                case (byte)'[': return ReadList();
                case (byte)'{': return ReadTable();
                case (byte)'t': Expect("true"); return true;
                case (byte)'f': Expect("false"); return false;
                case (byte)'n': Expect("null"); return null;
                case (byte)'-' or >= (byte)'0' and <= (byte)'9': return ReadNumber();
                default: throw new FormatException();
            }
        }

        double ReadNumber()
        {
            var start = _index;
            while (_index < bytes.Length && (char)bytes[_index] is >= '0' and <= '9' or '+' or '-' or '.' or 'e' or 'E') _index++;
            // The loop above only collects characters that can occur in a number. Parse judges
            // their order, so 1-2 throws FormatException.
            return double.Parse(Encoding.ASCII.GetString(bytes, start, _index - start), CultureInfo.InvariantCulture);
        }

        List<object?> ReadList()
        {
            // Skip treats commas as white space, so [1 2,,3] gives three items.
            Expect("[");
            var list = new List<object?>();
            while (Next() != ']') list.Add(ReadValue());
            Expect("]");
            return list;
        }

        Dictionary<string, object?> ReadTable()
        {
            Expect("{");
            var table = new Dictionary<string, object?>();
            while (Next() != '}') ReadPair(table);
            Expect("}");
            return table;
        }

        string ReadText()
        {
            Expect("\"");
            var start = _index;
            while (bytes[_index] is not ((byte)'"' or (byte)'\\')) _index++;
            // Without escapes the bytes are decoded in one go. The increment yields the old index
            // for the length, then moves past the closing quote.
            if (bytes[_index] == '"') return Encoding.UTF8.GetString(bytes, start, _index++ - start);

            // Collects bytes instead of characters, so that a letter of several UTF-8 bytes stays
            // whole until the final decoding. For a\nb it starts with "a", adds 10 for the escape,
            // then "b".
            var text = new List<byte>(bytes[start.._index]);
            for (; bytes[_index] != '"'; _index++) text.Add(bytes[_index] == '\\' ? Unescape(bytes[++_index]) : bytes[_index]);
            _index++;
            return Encoding.UTF8.GetString([.. text]);
        }

        static byte Unescape(byte letter) => letter switch
        {
            (byte)'"' or (byte)'/' or (byte)'\\' => letter,
            (byte)'b' => 8,
            (byte)'f' => 12,
            (byte)'n' => 10,
            (byte)'r' => 13,
            (byte)'t' => 9,
            _ => throw new FormatException(),
        };
    }
}
