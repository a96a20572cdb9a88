using Balance;

// balance               makes the tables
// balance play [hours]  makes them and lets simulated players play on, up to half a year or so many hours; what misses its aim is marked
DataBase.Init();
T.DqData.Set(T.IDqData.Kind.Db_Equipment, Api.MakeDb.Equipment());
foreach (var table in Tables.All())
{
    T.DqData.Set(table.GetKind(), table);
    T.Db.TableCheck.Check(table);
    File.WriteAllText(Path.Combine("assets/DefaultDatas/Db", Casting.TypeToSimpleDiskkKey(table.GetKind())), TableFile.Text(table));
}
if (args is not ["play", ..]) return;

var players = Player.Everybody();
foreach (var player in players) player.Play(hours: args.Length > 1 ? double.Parse(args[1]) : 250);
players[1].Tell();
Console.WriteLine($"{"",-25}{string.Concat(players.Select(p => $"{p.Name,18}"))}");
foreach (var row in players.SelectMany(p => p.Aims()).GroupBy(a => a.Aim))
    Console.WriteLine($"{row.Key,-21}{row.First().Unit,4}{string.Concat(row.Select(a => $"{a.Value,17:0.0}{(a.Value >= a.From && a.Value <= a.To ? ' ' : '!')}"))}");
Picture.Write(players, "docs/road.png");
