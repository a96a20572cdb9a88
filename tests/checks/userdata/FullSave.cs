using System.Reflection;

namespace Checks;

/// Makes the twelve records of a save in which every value differs from that of a new record.
static class FullSave
{
    internal static readonly T.IDqData.Kind[] Kinds =
        [.. Enumerable.Range((int)T.IDqData.Kind.Ud_Min + 1, 12).Select(kind => (T.IDqData.Kind)kind)];

    internal static Records.Record[] Make() => [.. Kinds.Select(kind => Fill(New(kind)))];

    internal static Records.Record New(T.IDqData.Kind kind) => (Records.Record)T.DqData.GetInfo(T.DqData.Get(kind))!.New();

    /// Returns the stored values by reflection, to be independent of the lists that the records are generated from.
    internal static PropertyInfo[] Properties(Records.Record record)
    {
        var stored = record.GetType().GetProperties().Where(property => property.Name != "AllRuby");
        return [.. stored.OrderBy(property => property.Name == "UserId" ? 0 : 1)];
    }

    internal static Records.Record Fill(Records.Record record)
    {
        var number = 1000;
        foreach (var property in Properties(record))
        {
            number += 7;
            property.SetValue(record, property.PropertyType switch
            {
                var type when type == typeof(int) => number,
                var type when type == typeof(long) => number * 10_000_000_000L,
                var type when type == typeof(bool) => true,
                var type when type == typeof(float) => number + .25f,
                var type when type == typeof(string) => $"text {number} \"한국어\"",
                var type when type == typeof(DateTime) => C.Time.BeginTime.AddMinutes(number),
                var type => Enum.ToObject(type, number),
            });
        }
        return record;
    }
}
