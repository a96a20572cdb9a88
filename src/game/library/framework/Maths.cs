using System.Numerics;
using System.Text;
using Utl;

namespace KZ.Math
{
    partial class F
    {
        public static ulong Pow(ulong val, int position) => (ulong)Number.Pow((long)val, position);

        /// Returns `min` if it is greater than `max`.
        public static int Clamp(int val0, int min, int max) => global::System.Math.Max(global::System.Math.Min(val0, max), min);
        public static long Clamp(long val0, long min, long max) => global::System.Math.Max(global::System.Math.Min(val0, max), min);
        public static float Clamp(float val0, float min, float max) => global::System.Math.Max(global::System.Math.Min(val0, max), min);
        public static double Clamp(double val0, double min, double max) => global::System.Math.Max(global::System.Math.Min(val0, max), min);
        public static bool IsFlagTrue(int dest, int position) => (dest & (int)Bit(position - 1)) != 0;
        public static ulong AddFlag(ulong dest, int position) => dest | Bit(position);
        public static uint AddFlag(uint dest, int position) => dest | (uint)Bit(position);
        public static ulong RemoveFlag(ulong dest, int position) => dest & ~Bit(position);
        public static uint RemoveFlag(uint dest, int position) => dest & ~(uint)Bit(position);

        public static TNumber NPositionNumber<TNumber>(TNumber num, int position) where TNumber : IBinaryInteger<TNumber> =>
            Number.NPositionNumber(num, position);
        public static TNumber MakeNPositionNumber<TNumber>(TNumber num, int position, TNumber digit)
            where TNumber : IBinaryInteger<TNumber> =>
            Number.MakeNPositionNumber(num, position, digit);
        public static int NumberLength<TNumber>(TNumber num) where TNumber : IBinaryInteger<TNumber> => Number.NumberLength(num);
    }
}

namespace KZ.Byte
{
    public static class Act
    {
        public static byte[] FromText(string text) => Encoding.UTF8.GetBytes(text);
    }
}
