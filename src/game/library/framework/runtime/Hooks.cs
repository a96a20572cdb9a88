/*
 * Holds three separate helpers: calls to an optional script engine, a reader for named values
 * packed in a byte array, and a language setting for the forum. The script calls depend on the
 * delegates given to Init. The reader needs no setup and walks the array record by record.
 */
using System.Buffers.Binary;
using System.Text;

namespace KZ.Lua
{
    /// Passes calls to a script engine. Without one, all functions return null.
    public static class F
    {
        public sealed class Inner
        {
            public Func<object?, string, object?[]?>? DoStringFunc;
            public Func<object?, string, object?[]?>? DoFileFunc;
            public Action<object?, string, object?>? SetObjectFunc;
        }

        static readonly Inner gInner = new();

        /// <summary>
        /// Replaces the three delegates together, so a null argument switches off a function that
        /// was set before.
        /// </summary>
        public static void Init(Func<object?, string, object?[]?>? doStringFunc, Func<object?, string, object?[]?>? doFileFunc,
            Action<object?, string, object?>? setObjectFunc)
        {
            gInner.DoStringFunc = doStringFunc;
            gInner.DoFileFunc = doFileFunc;
            gInner.SetObjectFunc = setObjectFunc;
        }

        public static object?[]? DoString(object? luaState, string chunk) => gInner.DoStringFunc?.Invoke(luaState, chunk);
        public static object?[]? DoFile(object? luaState, string chunk) => gInner.DoFileFunc?.Invoke(luaState, chunk);
        /// <summary>
        /// Does nothing while no delegate is set.
        /// </summary>
        public static void SetObject(object? luaState, string key, object? obj) => gInner.SetObjectFunc?.Invoke(luaState, key, obj);
    }
}

namespace KZ.SQL.K
{
    public enum NoSearchType { None, Int, UInt, Int64, Text, End }
}

namespace KZ.SQL
{
    /// Reads small values from a byte array. Each has a type, a length, two bytes of the name's hash, and the value.
    public static class F
    {
        public const int TypeByteLength = 1,
            ValueLengthByteLength = 1,
            HashByteLength = 2,
            IntTypeButeLength = 4,
            UIntTypeButeLength = 4,
            Int64TypeButeLength = 8;
        const int Header = TypeByteLength + ValueLengthByteLength + HashByteLength;

        /// <summary>
        /// Indexed by NoSearchType, so the order must match that enum. The sizes include the header
        /// of 4 bytes: 0, 8, 8, 12, and 4 for a text without its characters.
        /// </summary>
        public static readonly int[] KindToByteLength = [
            0, Header + IntTypeButeLength, Header + UIntTypeButeLength, Header + Int64TypeButeLength, Header,
        ];

        /// <summary>
        /// The argument only selects the overload, since a number has a fixed size.
        /// </summary>
        public static int ComputeByteLength(int value) => KindToByteLength[(int)K.NoSearchType.Int];
        public static int ComputeByteLength(uint value) => KindToByteLength[(int)K.NoSearchType.UInt];
        public static int ComputeByteLength(long value) => KindToByteLength[(int)K.NoSearchType.Int64];
        /// <summary>
        /// Counts UTF-8 bytes, not characters: "é" takes 2 bytes, so the result is 6.
        /// </summary>
        public static int ComputeByteLength(string value) => KindToByteLength[(int)K.NoSearchType.Text] + Encoding.UTF8.GetByteCount(value);

        public static int AddDataToBytes(int startIndex, object value, byte[] bytes) => startIndex;

        /// Returns the last number with this name. A value that is cut off at the end is ignored.
        public static int ExtractInt(short hash, byte[] bytes, int defaultValue)
        {
            var value = defaultValue;
            // The step covers header and value, so an int record at 0 leads to the next one at 8.
            // Even a value of length 0 moves on by 4, so the loop ends. Fewer than 4 bytes left
            // can't hold a header and are not read.
            for (int at = 0, length; at + Header <= bytes.Length; at += Header + length)
            {
                length = bytes[at + 1];
                // The length comes from the data, so it is checked before the value is read. A
                // value found earlier is kept.
                if (at + Header + length > bytes.Length) break;
                // The two hash bytes are added, so 3 and 4 match a hash of 7. Records of another
                // type or name are skipped by their length.
                if (bytes[at] == (int)K.NoSearchType.Int && length == IntTypeButeLength && bytes[at + 2] + bytes[at + 3] == hash)
                    value = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(at + Header));
            }
            return value;
        }
    }
}

namespace KZ.ThirdPary.NaverCafe
{
    partial class Act
    {
        public static void SetChannelCode() => Device.Forum.UseLanguage("en");
    }
}
