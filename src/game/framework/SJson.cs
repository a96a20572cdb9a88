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
        int _at;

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
            table[key] = ReadValue();
        }

        /// Skips white space, commas and comments. Returns false at the end of the data.
        bool Skip()
        {
            for (; _at < bytes.Length; _at++)
            {
                if (bytes[_at] is 9 or 10 or 13 or 32 or (byte)',') continue;
                if (bytes[_at] != '/') return true;
                SkipComment();
            }
            return false;
        }

        /// Moves to the last byte of the comment.
        void SkipComment()
        {
            var kind = bytes[++_at];
            if (kind == '/') while (_at < bytes.Length && bytes[_at] != 10) _at++;
            else if (kind == '*') while (_at < bytes.Length && !(bytes[_at] == '/' && bytes[_at - 1] == '*')) _at++;
            else throw new FormatException();
        }

        byte Next()
        {
            Skip();
            return bytes[_at];
        }

        void Expect(string token)
        {
            Skip();
            foreach (var letter in token)
                if (bytes[_at++] != letter) throw new FormatException();
        }

        string ReadKey()
        {
            if (Next() == '"') return ReadText();
            var start = _at;
            while (bytes[_at] is not (9 or 10 or 32 or (byte)'=')) _at++;
            return Encoding.UTF8.GetString(bytes, start, _at - start);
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
            var start = _at;
            while (_at < bytes.Length && (char)bytes[_at] is >= '0' and <= '9' or '+' or '-' or '.' or 'e' or 'E') _at++;
            return double.Parse(Encoding.ASCII.GetString(bytes, start, _at - start), CultureInfo.InvariantCulture);
        }

        List<object?> ReadList()
        {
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
            var start = _at;
            while (bytes[_at] is not ((byte)'"' or (byte)'\\')) _at++;
            if (bytes[_at] == '"') return Encoding.UTF8.GetString(bytes, start, _at++ - start);

            var text = new List<byte>(bytes[start.._at]);
            for (; bytes[_at] != '"'; _at++) text.Add(bytes[_at] == '\\' ? Escaped(bytes[++_at]) : bytes[_at]);
            _at++;
            return Encoding.UTF8.GetString([.. text]);
        }

        static byte Escaped(byte letter) => letter switch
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
