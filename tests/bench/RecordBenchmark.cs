using System.Diagnostics;
using System.Text.Json;
using Checks;

namespace Bench;

/// Measures saving, loading and comparing all records of a player, compared to a plain serializer that uses reflection.
static class RecordBenchmark
{
    const int Repeats = 100, Rounds = 40;

    internal static void Run()
    {
        var account = FullSave.Make();
        var emptyRecords = FullSave.Kinds.Select(FullSave.New).ToArray();
        var texts = account.Select(Dq.Json.ToDiskJson).ToArray();
        var readers = account.Select(record => T.DqData.GetInfo(record)!.MakeJsonDataByJson).ToArray();
        var plain = new JsonSerializerOptions { IncludeFields = true };

        Measurement save = new(i => Dq.Json.ToDiskJson(account[i]));
        Measurement load = new(i => readers[i](texts[i]));
        Measurement delta = new(i => account[i].GetChangeDatas(emptyRecords[i]));
        Measurement plainSave = new(i => JsonSerializer.Serialize(account[i], account[i].GetType(), plain));
        Measurement plainLoad = new(i => JsonSerializer.Deserialize(texts[i], account[i].GetType(), plain));
        // They take turns, so that other programs and the compiler affect all of them equally.
        for (var round = 0; round < Rounds; round++)
            foreach (var measurement in new[] { save, plainSave, load, plainLoad, delta }) measurement.Measure();

        foreach (var (name, measurement) in new[] { ("save", save), ("load", load), ("delta", delta) })
        {
            Console.WriteLine($"record_{name}_ms={measurement.Milliseconds:0.000}");
            Console.WriteLine($"record_{name}_bytes={measurement.Bytes}");
        }
        var ratio = (plainSave.Milliseconds + plainLoad.Milliseconds) / (save.Milliseconds + load.Milliseconds);
        Console.WriteLine($"record_time_ratio={ratio:0.00}");
    }

    /// Measures an operation on all records, and keeps the time of the fastest round.
    sealed class Measurement(Func<int, object?> operation)
    {
        internal double Milliseconds = double.MaxValue;
        internal long Bytes;

        internal void Measure()
        {
            Bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            for (var repeat = 0; repeat < Repeats; repeat++)
                for (var i = 0; i < FullSave.Kinds.Length; i++) operation(i);
            Milliseconds = Math.Min(Milliseconds, Stopwatch.GetElapsedTime(start).TotalMilliseconds / Repeats);
            Bytes = (GC.GetAllocatedBytesForCurrentThread() - Bytes) / Repeats;
        }
    }
}
