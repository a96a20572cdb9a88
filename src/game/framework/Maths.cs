using Utl;

namespace KZ.Math
{
    /// The framework's numbers: digits as in Utl.Number, flags in words without a sign.
    public static partial class F
    {
        public static bool IsFlagTrue(ulong dest, int position) => (dest & Bit(position - 1)) != 0;

        static ulong Bit(int index) => (ulong)Number.Bit64(index);
    }
}
