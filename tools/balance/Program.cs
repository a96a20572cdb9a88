using Balance;

// balance               generates the tables
// balance play [hours]  also simulates players, for 450 or this many hours. "!" marks results that miss their aim
if (args is not ([] or ["play"] or ["play", _]))
{
    Console.Error.WriteLine("balance [play [HOURS]]");
    return 2;
}
DataBase.Init();
T.DqData.Set(T.IDqData.Kind.Db_Equipment, Api.MakeDb.Equipment());
foreach (var table in Tables.All())
{
    T.DqData.Set(table.GetKind(), table);
    T.Db.TableCheck.Check(table);
    var file = Path.Combine("assets/DefaultDatas/Db", Casting.TypeToSimpleDiskkKey(table.GetKind()));
    var text = TableFile.ToText(table);
    if (File.Exists(file) && File.ReadAllText(file) == text) continue;
    File.WriteAllText(file, text);
    Console.WriteLine($"{file} has changed");
}
if (args.Length == 0) return 0;

var players = Player.CreateAll();
foreach (var player in players) player.Play(hours: args.Length > 1 ? double.Parse(args[1]) : 450);
players[1].PrintLog();
Console.WriteLine($"{"",-19}{string.Concat(players[0].Aims().Select(a => $"{a.Aim,17}"))}");
foreach (var player in players)
{
    Console.Write($"{player.Name,-19}");
    foreach (var (_, unit, value, from, to) in player.Aims())
        Console.Write($"{$"{value:0.0} {unit}",16}{(value >= from && value <= to ? ' ' : '!')}");
    Console.WriteLine();
}
Picture.Write(players, "docs/road.png");
return 0;
