using Bench;

(string Name, Action Print)[] figures =
[
    ("scene", SceneFigures.Print),
    ("bundles", BundleFigures.Print),
    ("field", FieldFigures.Print),
    ("records", RecordFigures.Print),
    ("events", EventFigures.Print),
    ("battle", BattleFigures.Print),
    ("windows", WindowFigures.Print),
    ("moments", MomentFigures.Print),
    ("lists", ListFigures.Print),
    ("cash", CashFigures.Print),
    ("pictures", PictureFigures.Print),
    ("pages", PageFigures.Print),
    ("server", ServerFigures.Print),
    ("start", StartFigures.Print),
];
if (args.Except(figures.Select(static figure => figure.Name)).ToArray() is [var unknown, ..])
{
    Console.Error.WriteLine($"There is no {unknown}, but {string.Join(", ", figures.Select(static figure => figure.Name))}");
    return 2;
}
foreach (var (name, print) in figures)
    if (args.Length == 0 || args.Contains(name)) print();
return 0;
