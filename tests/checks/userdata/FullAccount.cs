using System.Reflection;

namespace Checks;

/// A player who has everything: in all twelve records, no value is what a new record holds.
static class FullAccount
{
    internal static readonly T.IDqData.Kind[] Kinds =
        [.. Enumerable.Range((int)T.IDqData.Kind.Ud_Min + 1, 12).Select(kind => (T.IDqData.Kind)kind)];

    internal static Records.Record[] Make() => [.. Kinds.Select(kind => Fill(New(kind)))];

    internal static Records.Record New(T.IDqData.Kind kind) => (Records.Record)T.DqData.GetInfo(T.DqData.Get(kind))!.New();

    /// The stored values by their declaration: nothing here asks the lists that the records are made from.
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
