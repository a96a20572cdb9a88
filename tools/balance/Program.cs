using System.Text.Json;
using Balance;

// balance            makes the tables
// balance play       makes them and lets the simulated player play half a year with them
const string Folder = "assets/DefaultDatas/Db";

DataBase.Init();
var data = DataBase.Instance!;
(data.AchievementsValue, data.CommonValue, data.GuardiansValue, data.MapValue, data.MasterValue) = (Tables.Achievement(), Tables.Common(), Tables.Guardian(), Tables.Map(), Tables.Master());
(data.RelicsValue, data.StorageValue, data.RebirthValue, data.ServerValue, data.EquipmentsValue) = (Tables.Relic(), Tables.Storage(), Tables.Rebirth(), Tables.Server(), Api.MakeDb.Equipment());

Directory.CreateDirectory(Folder);
T.IDqData[] tables = [data.AchievementsValue, data.CommonValue, data.GuardiansValue, data.MapValue, data.MasterValue, data.RelicsValue, data.StorageValue, data.RebirthValue, data.ServerValue];
foreach (var table in tables)
{
    T.Db.TableCheck.Check(table);
    var text = Dq.Json.ToSavedJson(table);
    File.WriteAllText(Path.Combine(Folder, Casting.TypeToSimpleDiskkKey(table.GetKind())), text);
    Console.WriteLine($"{Casting.TypeToSimpleDiskkKey(table.GetKind()),-18}{text.Length / 1024,6} KB");
}
File.WriteAllText(Path.Combine(Folder, "Puzzle.json"), "{}");
if (args is ["play", ..]) new Player().Play(hours: args.Length > 1 ? double.Parse(args[1]) : 180);
