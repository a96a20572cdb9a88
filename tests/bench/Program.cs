/*
 * Runs the benchmarks named in the arguments, or the whole table if there are none, one after the
 * other in one process. Names are checked before the first run, so a misspelt one costs no time.
 */
using Bench;

(string Name, Action Run)[] benchmarks =
[
    ("scene", SceneBenchmark.Run),
    ("bundles", BundleBenchmark.Run),
    ("field", FieldBenchmark.Run),
    ("records", RecordBenchmark.Run),
    ("events", EventBenchmark.Run),
    ("battle", BattleBenchmark.Run),
    ("windows", WindowBenchmark.Run),
    ("moments", MomentBenchmark.Run),
    ("lists", ListBenchmark.Run),
    ("cash", CashBenchmark.Run),
    ("pictures", PictureBenchmark.Run),
    ("pages", PageBenchmark.Run),
    ("server", ServerBenchmark.Run),
    ("start", StartBenchmark.Run),
];
if (args.Except(benchmarks.Select(static benchmark => benchmark.Name)).ToArray() is [var unknown, ..])
{
    var names = string.Join(", ", benchmarks.Select(static benchmark => benchmark.Name));
    Console.Error.WriteLine($"Unknown benchmark: {unknown}. There are: {names}.");
    return 2;
}
// The table sets the order and each entry runs at most once: "lists scene lists" runs scene, then
// lists.
foreach (var (name, run) in benchmarks)
    if (args.Length == 0 || args.Contains(name)) run();
return 0;
