using System.Collections;
using System.Globalization;
using System.Numerics;

namespace ValidTypes;

/// A rule for a member of a data object. For lists and arrays, it applies to each element.
public abstract class ICheck
{
    /// The index for values that are not in a list or an array.
    private protected const int NoIndex = int.MinValue;

    /// The highest number of elements in a list or an array.
    public int EndLength = int.MaxValue;

    public Result Check(object? value, string className, string displayName)
    {
        if (this is not (IListCheck or IArrayCheck)) return CheckWithIndex(value, className, displayName, NoIndex);
        if (value is not IList elements || elements is Array != this is IArrayCheck) return new($"{className}의 {displayName}는 null 입니다");
        if (elements.Count > EndLength)
            return new($"{className}의 {displayName}의 컨테이너 길이({elements.Count})은 최대 길이({EndLength}) 보다 같거나 큽니다.");
        for (var i = 0; i < elements.Count; i++)
            if (CheckWithIndex(elements[i], className, displayName, i) is { ErrorCode: not ErrorCode.Success } failed) return failed;
        return new();
    }

    public abstract Result CheckWithIndex(object? value, string className, string displayName, int arrayIndex);

    private protected static string Name(string className, string displayName, int arrayIndex) =>
        $"{className}의 {displayName}{(arrayIndex == NoIndex ? "" : $"[{arrayIndex}]")}";
}

/// Both limits are allowed values.
public abstract class RangeCheck<TNumber>(TNumber min, TNumber max) : ICheck where TNumber : struct, INumber<TNumber>
{
    public TNumber MinValue = min, MaxValue = max;

    private protected virtual TNumber Number(object value) => (TNumber)value;
    private protected virtual string Noun => "값";
    private protected virtual string TopicParticle => "은";

    public override Result CheckWithIndex(object? value, string className, string displayName, int arrayIndex)
    {
        var name = Name(className, displayName, arrayIndex);
        if (value == null) return new($"{name}는 null 입니다");
        var number = Number(value);
        // NaN is neither below nor above the limits, so it is allowed.
        if (number < MinValue)
            return new(string.Create(
                CultureInfo.InvariantCulture, $"{name}의 {Noun} ({number}){TopicParticle} 최소 {Noun}({MinValue}) 보다 작습니다."));
        if (number > MaxValue)
            return new(string.Create(
                CultureInfo.InvariantCulture, $"{name}의 {Noun} ({number}){TopicParticle} 최대 {Noun}({MaxValue}) 보다 큽니다."));
        return new();
    }
}

public class IntCheck(int min = int.MinValue, int max = int.MaxValue) : RangeCheck<int>(min, max);
public class LongCheck(long min = long.MinValue, long max = long.MaxValue) : RangeCheck<long>(min, max);
public class FloatCheck(float min = float.MinValue, float max = float.MaxValue) : RangeCheck<float>(min, max);

public class DateTimeCheck() : RangeCheck<long>(DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks)
{
    private protected override long Number(object value) => ((DateTime)value).Ticks;
}

/// The range applies to the length.
public class StringCheck(int min = 0, int max = int.MaxValue) : RangeCheck<int>(min, max)
{
    private protected override int Number(object value) => ((string)value).Length;
    private protected override string Noun => "길이";
    private protected override string TopicParticle => "는";
}

/// Allows all members of an enumeration except the given ones.
public class EnumCheck(params Enum[] invalid) : ICheck
{
    public Enum[] InvalidEnums = invalid;

    /// The allowed values. They are taken from the first enumeration that is checked.
    HashSet<int>? _validEnums;

    public override Result CheckWithIndex(object? value, string className, string displayName, int arrayIndex)
    {
        var name = Name(className, displayName, arrayIndex);
        if (value is not Enum) return new($"{name}는 null 입니다");
        _validEnums ??= [.. Enum.GetValues(value.GetType()).Cast<Enum>().Except(InvalidEnums).Select(Convert.ToInt32)];
        return _validEnums.Contains(Convert.ToInt32(value)) ? new() : new($"{name}의 값 ({value})은 유효하지 않습니다");
    }
}

/// Always valid.
public class ObjectCheck : ICheck
{
    public override Result CheckWithIndex(object? value, string className, string displayName, int arrayIndex) => new();
}

public class BoolCheck : ObjectCheck;

// Mark rules for the elements of a list or an array.
public interface IListCheck;
public interface IArrayCheck;

public class IntListCheck : IntCheck, IListCheck
{
    public IntListCheck(int min = int.MinValue, int max = int.MaxValue) : base(min, max) => EndLength = 100;
}

public class InventoryListCheck(int min = int.MinValue, int max = int.MaxValue) : IntListCheck(min, max);
public class IntArrayCheck(int min = int.MinValue, int max = int.MaxValue) : IntCheck(min, max), IArrayCheck;
public class LongListCheck : LongCheck, IListCheck;
public class LongArrayCheck : LongCheck, IArrayCheck;
public class FloatListCheck : FloatCheck, IListCheck;
public class FloatArrayCheck : FloatCheck, IArrayCheck;
public class DateTimeListCheck : DateTimeCheck, IListCheck;
public class DateTimeArrayCheck : DateTimeCheck, IArrayCheck;
public class StringListCheck : StringCheck, IListCheck;
public class StringArrayCheck : StringCheck, IArrayCheck;
public class EnumListCheck(params Enum[] invalid) : EnumCheck(invalid), IListCheck;
public class EnumArrayCheck(params Enum[] invalid) : EnumCheck(invalid), IArrayCheck;
public class BoolListCheck : BoolCheck, IListCheck;
public class BoolArrayCheck : BoolCheck, IArrayCheck;
public class ObjectListCheck : ObjectCheck, IListCheck;
public class ObjectArrayCheck : ObjectCheck, IArrayCheck;
