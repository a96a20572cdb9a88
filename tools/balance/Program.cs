using Balance;

// balance            makes the tables
// balance play       makes them and lets the simulated player play half a year with them
DataBase.Init();
T.DqData.Set(T.IDqData.Kind.Db_Equipment, Api.MakeDb.Equipment());
foreach (var table in Tables.All())
{
    T.DqData.Set(table.GetKind(), table);
    T.Db.TableCheck.Check(table);
    var (file, text) = (Casting.TypeToSimpleDiskkKey(table.GetKind()), TableFile.Text(table));
    File.WriteAllText(Path.Combine("assets/DefaultDatas/Db", file), text);
    Console.WriteLine($"{file,-18}{text.Length / 1024,6} KB");
}
if (args is ["play", ..]) new Player().Play(hours: args.Length > 1 ? double.Parse(args[1]) : 180);
