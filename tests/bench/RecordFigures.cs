using System.Diagnostics;
using System.Text.Json;
using Checks;

namespace Bench;

/// Measures saving, loading and comparing all records of a player, compared to a plain serializer that uses reflection.
static class RecordFigures
{
    const int Turns = 100, Rounds = 40;

    internal static void Print()
    {
        var account = FullAccount.Make();
        var fresh = FullAccount.Kinds.Select(FullAccount.New).ToArray();
        var texts = account.Select(Dq.Json.ToDiskJson).ToArray();
        var make = account.Select(record => T.DqData.GetInfo(record)!.MakeJsonDataByJson).ToArray();
        var plain = new JsonSerializerOptions { IncludeFields = true };

        Figure save = new(i => Dq.Json.ToDiskJson(account[i]));
        Figure load = new(i => make[i](texts[i]));
        Figure delta = new(i => account[i].GetChangeDatas(fresh[i]));
        Figure plainSave = new(i => JsonSerializer.Serialize(account[i], account[i].GetType(), plain));
        Figure plainLoad = new(i => JsonSerializer.Deserialize(texts[i], account[i].GetType(), plain));
        // They take turns, so that other programs and the compiler affect all of them equally.
        for (var round = 0; round < Rounds; round++)
            foreach (var figure in new[] { save, plainSave, load, plainLoad, delta }) figure.Measure();

        foreach (var (name, figure) in new[] { ("save", save), ("load", load), ("delta", delta) })
        {
            Console.WriteLine($"record_{name}_ms={figure.Milliseconds:0.000}");
            Console.WriteLine($"record_{name}_bytes={figure.Bytes}");
        }
        var ratio = (plainSave.Milliseconds + plainLoad.Milliseconds) / (save.Milliseconds + load.Milliseconds);
        Console.WriteLine($"record_time_ratio={ratio:0.00}");
    }

    /// Measures an operation on all records, and keeps the time of the fastest round.
    sealed class Figure(Func<int, object?> act)
    {
        internal double Milliseconds = double.MaxValue;
        internal long Bytes;

        internal void Measure()
        {
            Bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            for (var turn = 0; turn < Turns; turn++)
                for (var i = 0; i < FullAccount.Kinds.Length; i++) act(i);
            Milliseconds = Math.Min(Milliseconds, Stopwatch.GetElapsedTime(start).TotalMilliseconds / Turns);
            Bytes = (GC.GetAllocatedBytesForCurrentThread() - Bytes) / Turns;
        }
    }
}
