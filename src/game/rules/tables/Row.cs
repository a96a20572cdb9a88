using System.Collections;
using System.Reflection;

namespace T.Db;

/// Assign replaces this field as a whole instead of entry by entry.
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReplaceWholeAttribute : Attribute;

/// The field is filled by code, and no file changes it.
[AttributeUsage(AttributeTargets.Field)]
public sealed class BuiltInAttribute : Attribute;

/// A table, or a row of one. The public fields are the keys of its file, and do not change after loading.
public abstract class Row(IDqData.Kind kind) : IDqData(kind)
{
    /// Copies all fields by reflection. This is slow, but tables are assigned only once, when they are loaded.
    public override void Assign(IDqData rhs, Dq.AssignPolicy policy)
    {
        base.Assign(rhs, policy);
        foreach (var field in GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (field.IsDefined(typeof(BuiltInAttribute))) continue;
            object? mine = field.GetValue(this), other = field.GetValue(rhs);
            if (field.IsDefined(typeof(ReplaceWholeAttribute)) || mine is null || other is null) field.SetValue(this, other);
            else if (mine is Row row) row.Assign((Row)other, Dq.AssignPolicy.Full);
            else if (mine is IList list) Assign(list, (IList)other);
            else field.SetValue(this, other);
        }
    }

    /// Keeps the first entry, which is a placeholder.
    static void Assign(IList mine, IList other)
    {
        for (var i = 1; i < Math.Min(mine.Count, other.Count); i++)
            if (mine[i] is Row row) row.Assign((Row)other[i]!, Dq.AssignPolicy.Full);
            else mine[i] = other[i];
    }
}

/// A row that is identified by one of its fields.
public abstract class KeyedRow(IDqData.Kind kind) : Row(kind), IEquatable<KeyedRow>, IComparable<KeyedRow>
{
    protected internal abstract int Key { get; }

    public bool Equals(KeyedRow? other) => other is not null && Key == other.Key;
    public int CompareTo(KeyedRow? other) => other is null ? 1 : Key.CompareTo(other.Key);
    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => base.GetHashCode();
}
