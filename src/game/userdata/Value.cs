using System.Runtime.CompilerServices;

namespace Records;

/// A value of a record: a string, or the bits of any other type.
readonly struct Value
{
    readonly long _bits;
    readonly string? _text;

    Value(long bits) => _bits = bits;
    Value(string? text) => _text = text;

    public static implicit operator Value(int value) => new(value);
    public static implicit operator Value(long value) => new(value);
    public static implicit operator Value(bool value) => new(value ? 1 : 0);
    public static implicit operator Value(float value) => new(BitConverter.SingleToInt32Bits(value));
    public static implicit operator Value(DateTime value) => new(Unsafe.BitCast<DateTime, long>(value));
    public static implicit operator Value(string? value) => new(value);

    public static implicit operator int(Value value) => (int)value._bits;
    public static implicit operator long(Value value) => value._bits;
    public static implicit operator bool(Value value) => value._bits != 0;
    public static implicit operator float(Value value) => BitConverter.Int32BitsToSingle((int)value._bits);
    public static implicit operator DateTime(Value value) => Unsafe.BitCast<long, DateTime>(value._bits);
    public static implicit operator string?(Value value) => value._text;
}
