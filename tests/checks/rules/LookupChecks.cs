/*
 * Checks the lookups that turn levels, ids and kinds into prices, rows and values. The constructor
 * installs the test tables and keeps the shared DataBase instance; xUnit builds a new object per
 * test, so this runs before each one. A test first overwrites the few table entries whose numbers
 * matter to it, then asks the static DataBase members and hands name, result and expected value of
 * each case to Cases.AssertAll. The last test stands apart: it loads JSON into tables of its own
 * and checks which built-in values survive.
 */
using T.Db.Guardian;
using T.Guardian;
using T.Map;
using T.Server;
using T.Storage;
using T.Unit;
using Xunit;

namespace Checks;

/// Reads values from the tables. In the test tables, a level usually costs 100 for a skill, 10 for a guardian and 50 for the hero.
public class LookupChecks
{
    readonly DataBase _data;

    public LookupChecks()
    {
        Headless.Begin();
        TestTables.Install();
        // The instance is read after Install, so that changes made through _data reach the tables
        // which the static lookups use.
        _data = DataBase.Instance!;
    }

    [Fact]
    public void Prices_and_skills_of_guardians_are_found()
    {
        // Entry n is the price of reaching level n, so entry 2 is paid when going from level 1 to
        // 2. Entry 1 keeps its usual 100: learning the skill and adding a level at once costs 100
        // + 50 = 150.
        var prices = _data.GuardiansValue.SkillUpPrices[3];
        prices[2] = 50;
        prices[3] = 200;
        prices[4] = 300;
        // The lookup for 8 reads entry 9, as its argument is one lower than the entry. The
        // negative price must come back as 0.
        _data.GuardiansValue.HireGuardianPrices[9] = -5;
        // Level n of a skill normally costs 100 times n. From level 98, five levels are asked for
        // but two are left, which gives 9,900 + 10,000 = 19,900. A discount takes off at least 1:
        // 1 percent of 50 is 0.5, so 49 remains, while 15 percent of 300 is 45 and leaves 255.
        // Guardian levels cost 10 times n and stop at level 2,000, hence 20,000 for 2,500.
        Cases.AssertAll(
            ("first guardian", DataBase.Guardian.HireGuardianPrices(0), 1000L),
            ("a price below 0", DataBase.Guardian.HireGuardianPrices(8), 0L),
            ("level 0", DataBase.Guardian.GetLevelUpgradePrice(0), 0L),
            ("beyond the last level", DataBase.Guardian.GetLevelUpgradePrice(2500), 20_000L),
            ("skill that is not learned", DataBase.Guardian.SkillValue(GuardianSkillType.링크, 2, 0), 0.0),
            ("skill of level 1", DataBase.Guardian.SkillValue(GuardianSkillType.링크, 2, 1), 13 + 1 + .5 * 2),
            ("skill of level 100", DataBase.Guardian.SkillValue(GuardianSkillType.링크, 2, 100), 14 + .5 * 101),
            ("discount of at least 1", DataBase.Guardian.SkillUpgradePrices(3, 1, 1, 1), 49L),
            ("1 percent", DataBase.Guardian.SkillUpgradePrices(3, 2, 1, 1), 198L),
            ("15 percent", DataBase.Guardian.SkillUpgradePrices(3, 3, 1, 15), 255L),
            ("no discount", DataBase.Guardian.SkillUpgradePrices(3, 1, 1, 0), 50L),
            ("learning has no discount", DataBase.Guardian.SkillUpgradePrices(3, 0, 2, 15), 150L),
            ("up to level 100", DataBase.Guardian.SkillUpgradePrices(0, 98, 5, 0), 19_900L),
            ("above level 100", DataBase.Guardian.SkillUpgradePrices(0, 100, 5, 0), 0L),
            ("experience for the last level", DataBase.Guardian.MaxRebirthExp(2000), 50),
            ("beyond the list", DataBase.Guardian.MaxRebirthExp(2001), 1));
    }

    [Fact]
    public void Costumes_are_found_by_season_mail_and_wearer()
    {
        var table = _data.GuardiansValue;
        // The expected values are rows of the same table, named by their place. Where rows share a
        // kind of mail the first one wins, here row 2. A season or wearer without a row gives
        // null.
        Cases.AssertAll(
            ("season 9", DataBase.Guardian.GetSeasonCostumeData(9), table.SpecialCostume[28]),
            ("no such season", DataBase.Guardian.GetSeasonCostumeData(61), null),
            ("by mail: the first", table.GetSpecialCostume(Msg.가디언_코스튬), table.SpecialCostume[2]),
            ("by its id", table.GetSpecialCostume(50_000_000 + 4_000_000 + 3000 + 325), table.SpecialCostume[117]),
            ("by its wearer", table.GetSpecialCostume(T.Unit.Type.가디언, 3, 5), table.SpecialCostume[182]),
            ("unknown wearer", table.GetSpecialCostume(T.Unit.Type.가디언, 3, 9), null));
    }

    [Fact]
    public void Prices_of_the_hero_and_values_of_stones_are_found()
    {
        // Entry n is the price of hero level n. One percent of 80 is 0.8 and is raised to 1,
        // giving 79; one percent of 150 is 1.5, of which 1 counts, giving 149.
        var prices = _data.MasterValue.Damage.Prices;
        prices[1] = 80;
        prices[2] = 150;
        prices[3] = 1000;
        // The var pattern gives the found stone a name, so one lookup serves the three values that
        // are compared.
        static (Equip, int, long) Stone(int id) =>
            DataBase.Equipment.EquipmentData(id) is var stone ? (stone.EquipType, stone.Level, stone.Value) : default;
        // A stone's id is 10,000,000 plus 100,000 times its grade (1 common, 2 rare, 3 legend)
        // plus its level, so 10,204,500 is a rare stone of level 4,500. Level 6,000 is the
        // highest, and 10,306,001 gives the blank stone. Id 0 has an answer of its own, the
        // constant gNotHasEquipment. Lock and engraving change the id but not kind, level or
        // value. For the hero, ten levels from 1,998 are cut to the two that are left.
        Cases.AssertAll(
            ("discount of at least 1", DataBase.Master.Damage.Price(0, 1, 1), 79),
            ("1 percent", DataBase.Master.Damage.Price(1, 1, 1), 149),
            ("10 percent", DataBase.Master.Damage.Price(2, 1, 10), 900),
            ("up to the last level", DataBase.Master.Damage.Price(1998, 10, 0), 50 * (1999 + 2000)),
            ("at the last level", DataBase.Master.Damage.Price(2000, 1, 0), 0),
            ("the last level", DataBase.Master.Damage.IsMaxLevel(2000), true),
            ("no such skill", DataBase.Master.Skill.GetSkill((T.Master.SkillKind)9), null),
            ("no stone", DataBase.Equipment.EquipmentData(0), C.Storage.gNotHasEquipment),
            ("a blank stone", Stone(10_000_000), (Equip.선택안함, 0, 0L)),
            ("no such level", Stone(10_306_001), (Equip.선택안함, 0, 0L)),
            ("common", Stone(10_103_500), (Equip.일반마석, 3500, 3000L)),
            ("rare", Stone(10_204_500), (Equip.고급마석, 4500, 6600L)),
            ("rare, highest level", Stone(10_206_000), (Equip.고급마석, 6000, 6600L)),
            ("legend", Stone(10_300_001), (Equip.전설마석, 1, 1001L)),
            ("legend, highest level", Stone(10_306_000), (Equip.전설마석, 6000, 19_000L)),
            ("locked and engraved", Stone(Api.Id.ToId(Equip.전설마석, 6000, true, 3)), (Equip.전설마석, 6000, 19_000L)));
    }

    [Fact]
    public void Enemies_and_goals_of_raids_are_found()
    {
        T.Db.Map.Enemy Monster(int index) => new() { eType = T.Map.Enemy.EnemyType.Monster, Index = index };
        // With the indexes 7, 5 and 9 the rows are unsorted, so a search that relied on their
        // order could miss 5. The last digits of 30,100,005 are that index.
        _data.MapValue.Enemies = new() { EnemyList = [Monster(7), Monster(5), Monster(9)] };
        // The two goals differ so that the result shows which field was read: SeasonRaid takes
        // this one, ReprintDungeon the next. The daily reward of ServantRaid needs 1, whatever is
        // set here.
        _data.CommonValue.RaidTapCount = 300;
        _data.CommonValue.ServantRaidTapCount = 100;
        // The list holds no season champion, yet the lookup returns one whose index comes from the
        // end of the id. It is a new object per call, so what a caller changes in one does not
        // show in the next.
        var champion = DataBase.Map.Enemy(30_700_003);
        Cases.AssertAll(
            ("found in any order", DataBase.Map.Enemy(30_100_005)?.Index, 5),
            ("no row", DataBase.Map.Enemy(30_100_006), null),
            ("champion without a row", (champion!.eType, champion.Index), (T.Map.Enemy.EnemyType.SeasonChampion, 3)),
            ("champion is created for each call", champion == DataBase.Map.Enemy(30_700_003), false),
            ("goal of a daily reward", DataBase.Map.Raid.MissionCount(RaidRewardType.Daily, RaidType.ServantRaid), 1L),
            ("goal of a season's reward", DataBase.Map.Raid.MissionCount(RaidRewardType.Season, RaidType.SeasonRaid), 300L),
            ("goal in other raids", DataBase.Map.Raid.MissionCount(RaidRewardType.Season, RaidType.ReprintDungeon), 100L));
    }

    [Fact]
    public void Relics_goods_stories_and_puzzles_are_found()
    {
        T.Db.Storage.Store Goods(int price) => new() { Type = StoreItemType.룬, Price = price };
        // The row is held as IUnit because id, race and last costume are asked through that
        // interface. Its place 2 is also the end of the id 31,300,002.
        IUnit nazar = _data.StoryValue.StoryUnitInfo[2];
        // Rows that may be missing are read with ?., so a failed lookup shows up as null in its
        // named case instead of throwing. FindItem passes over the blank store in front and takes
        // the first match, with price 3 and not 4.
        Cases.AssertAll(
            ("returned without an upgrade", DataBase.Relic.GetRetireReward(T.Relic.RelicType.CriticalRateUp, 0), 0),
            ("returned after three upgrades", DataBase.Relic.GetRetireReward(T.Relic.RelicType.CriticalRateUp, 3), 6),
            ("price of the third relic", DataBase.Relic.SummonPrice(3), 30),
            ("first of two equal items",
                new T.Db.Storage.Storage { Stores = [new(), Goods(3), Goods(4)] }.FindItem(StoreItemType.룬)?.Price, 3),
            ("Nazar", (nazar.UnitId(), nazar.UnitRace(), nazar.EndCostume()), (31_300_002, Race.사신, 1)),
            ("Nazar's reward", _data.StoryValue.StoryUnitInfo[2].RewardIndex, 4),
            ("Nazar's picture", DataBase.Puzzle.GetThumbnail(T.Puzzle.ThumbnailType.Special, 4)?.UnitIndex, 2),
            ("no such picture", DataBase.Puzzle.GetThumbnail(T.Puzzle.ThumbnailType.Normal, 31), null),
            ("a frame of the shop", DataBase.Puzzle.GetFrame(T.Puzzle.FrameType.Shop, 3)?.Price, 1000),
            ("no such frame", DataBase.Puzzle.GetFrame(T.Puzzle.FrameType.Normal, 2), null),
            ("last achievement", DataBase.Puzzle.GetAchievement((T.Puzzle.AchievementType)46)?.RewardAmount, 3));
    }

    [Fact]
    public void Loading_a_table_keeps_the_first_row_and_built_in_fields()
    {
        var table = new Guardians();
        var info = T.DqData.GetInfo(table)!;
        // The empty list leaves the built-in costumes in place, while prices and guardians are
        // taken from the text.
        info.SetByJsonText(table, """{"HireGuardianPrices":[1,2],"GuardianInfo":[{"Type":0},{"Type":1}],"SpecialCostume":[]}""");
        // A second load into the same table treats the two lists differently. The prices are
        // replaced, leaving one entry. GuardianInfo keeps its two rows and the first of them: type
        // 5 is ignored, 6 goes into the second row and 7 finds no place, which gives "0 6".
        info.SetByJsonText(table, """{"HireGuardianPrices":[3],"GuardianInfo":[{"Type":5},{"Type":6},{"Type":7}]}""");
        var enemy = new T.Db.Map.Enemy { eType = T.Map.Enemy.EnemyType.Mimic, Index = 1 };
        // GetId keeps the result of its first call, so the index must be set before it; changing
        // the index to 2 afterwards leaves the id as it was.
        var id = enemy.GetId();
        enemy.Index = 2;
        Cases.AssertAll(
            ("costumes", table.SpecialCostume.Length, new Guardians().SpecialCostume.Length),
            ("replaced list", table.HireGuardianPrices.Count, 1),
            ("first row and number of rows are kept", string.Join(' ', table.GuardianInfo.Select(g => (int)g.Type)), "0 6"),
            ("id is cached", enemy.GetId(), id),
            ("no frames in the file", ((T.Db.Puzzle.Datas)Puzzle("""{"Frames":[]}""")).Frames.Length, 15),
            ("one frame", ((T.Db.Puzzle.Datas)Puzzle("""{"Frames":[{"Price":7}]}""")).Frames.Length, 1));

        static T.IDqData Puzzle(string text)
        {
            var puzzle = new T.Db.Puzzle.Datas();
            // Frames follow the rule of the costumes: an empty list keeps the 15 built-in ones,
            // but a list with a single frame replaces them and leaves one.
            T.DqData.GetInfo(puzzle)!.SetByJsonText(puzzle, text);
            return puzzle;
        }
    }
}
