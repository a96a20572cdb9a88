using T.Db;
using Xunit;
using Kind = T.IDqData.Kind;

namespace Checks;

public class TableChecks
{
    public TableChecks() => Headless.Begin();

    static TTable Read<TTable>(Kind kind) where TTable : T.IDqData => Dq.Json.ToObject<TTable>(Shipped.Text($"DefaultDatas/Db/{Casting.TypeToSimpleDiskkKey(kind)}"));

    [Fact]
    public void The_tables_that_ship_have_all_that_the_rules_reach_for()
    {
        T.IDqData[] tables =
        [
            Read<T.Db.Achievement.Achs>(Kind.Db_Achievement), Read<T.Db.Common.Common>(Kind.Db_Common), Read<T.Db.Guardian.Guardians>(Kind.Db_Guardian), Read<T.Db.Map.Map>(Kind.Db_Map), Read<T.Db.Master.Master>(Kind.Db_Master),
            Read<T.Db.Relic.Relics>(Kind.Db_Relic), Read<T.Db.Storage.Storage>(Kind.Db_Storage), Read<T.Db.Story.Story>(Kind.Db_Story), Read<T.Db.Rebirth.Rebirth>(Kind.Db_Rebirth), Read<T.Db.Server.Server>(Kind.Db_Server),
        ];
        Assert.All(tables, TableCheck.Check);
        Assert.Equal(100, Read<T.Db.Puzzle.Datas>(Kind.Db_Puzzle).Thumbnails.Length);
    }

    [Fact]
    public void A_wrong_table_names_its_file_the_key_and_the_rule()
    {
        var guardians = Read<T.Db.Guardian.Guardians>(Kind.Db_Guardian);
        guardians.ServantATK = guardians.ServantATK[..100];
        Assert.Equal("Guardian.json, ServantATK: 151 entries are needed, not 100", Assert.Throws<FormatException>(() => TableCheck.Check(guardians)).Message);

        var map = Read<T.Db.Map.Map>(Kind.Db_Map);
        map.Enemies.EnemyList.RemoveAll(enemy => enemy.eType == T.Map.Enemy.EnemyType.GBoss && enemy.Index == 7);
        Assert.Equal("Map.json, Enemies.EnemyList: Aimel needs a GBoss", Assert.Throws<FormatException>(() => TableCheck.Check(map)).Message);
    }
}
