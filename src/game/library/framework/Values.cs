/*
 * Turns text into basic values, and writes values into properties or fields through reflection.
 * The parsing overloads share two helpers, one driven by a TryParse delegate and one by the number
 * type's own parser. SetValue works apart from them: it replaces a whole member, or one element of
 * the list that the member holds.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;

namespace KZ.Utl
{
    public static class F
    {
        // The second argument only selects the overload. An invalid text returns the default value.
        public static bool GetValueByText(string text, bool current) => Parse<bool>(text, bool.TryParse);
        public static short GetValueByText(string text, short current) => Number<short>(text);
        public static int GetValueByText(string text, int current) => Number<int>(text);
        public static long GetValueByText(string text, long current) => Number<long>(text);
        public static ushort GetValueByText(string text, ushort current) => Number<ushort>(text);
        public static uint GetValueByText(string text, uint current) => Number<uint>(text);
        public static ulong GetValueByText(string text, ulong current) => Number<ulong>(text);
        public static float GetValueByText(string text, float current) => Number<float>(text);
        public static double GetValueByText(string text, double current) => Number<double>(text);
        public static DateTime GetValueByText(string text, DateTime current) => Parse<DateTime>(text, DateTime.TryParse);
        public static string GetValueByText(string text, string current) => text;

        delegate bool Parser<TValue>(string text, out TValue value);

        static TValue? Parse<TValue>(string text, Parser<TValue> parse) => parse(text, out var value) ? value : default;
        /// <summary>
        /// The current culture decides how a text reads: "1,5" as a float is 1.5 under German
        /// settings but 15 under US English, where the comma groups digits. A number outside the
        /// type's range also fails, so "70000" as a short gives 0.
        /// </summary>
        static TNumber Number<TNumber>(string text) where TNumber : struct, IParsable<TNumber> =>
            TNumber.TryParse(text, CultureInfo.CurrentCulture, out var value) ? value : default;

        public static string DateToKoreaYMDFormat(DateTime date) => $"{date.Year}년 {date.Month}월 {date.Day}일";
    }
}

namespace Utl
{
    public static class F
    {
        public static void NoUse(object? value) { }
    }

    public static class Generic;

    partial class Reflection
    {
        public static void SetValue(MemberInfo member, object target, object? value, int index = NoIndex)
        {
            if (index != NoIndex)
            {
                // Without a current value there is no list to change, so the member stays
                // untouched.
                if (GetValue(member, target) is not { } current) return;
                if (current is IList list && index >= 0 && index < list.Count) list[index] = value;
                // The collection itself is written back, so a property's setter runs even if the
                // index was out of range, such as 3 in a list of 3.
                value = current;
            }
            if (member is PropertyInfo property) property.SetValue(target, value);
            else if (member is FieldInfo field) field.SetValue(target, value);
        }
    }
}
