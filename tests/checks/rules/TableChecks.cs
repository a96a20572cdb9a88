/*
 * Checks the game's balance tables, which Tables.All computes from formulas and which are also
 * shipped as JSON files. The tests compare both versions, damage single values to see that
 * TableCheck reports them, simulate players with the computed tables, and check sums and limits
 * across several tables. The computed tables are made once, in s_made, and shared by the tests, so
 * no test may change them. Tests that need a damaged table parse the shipped text into their own
 * copy.
 */
using System.Text.Json.Nodes;
using Balance;
using T.Db;
using T.Guardian;
using Xunit;

namespace Checks;

public class TableChecks
{
    /// <summary>
    /// The key is the table's file name, such as Guardian.json, so that a computed table and its
    /// shipped file can be found by the same string. Two tables with the same name would throw
    /// here.
    /// </summary>
    static readonly Dictionary<string, T.IDqData> s_made = Tables.All()
        .ToDictionary(table => Casting.TypeToSimpleDiskkKey(table.GetKind()));

    public TableChecks() => Headless.Begin();

    static string ReadShipped(string file) => Shipped.Text($"DefaultDatas/Db/{file}");

    /// <summary>
    /// Goes back from the file name to the kind of table, and lets the information of the table
    /// with that kind parse the text. An unknown file name throws in First.
    /// </summary>
    static T.IDqData Read(string file, string text)
    {
        var kind = Enum.GetValues<T.IDqData.Kind>().First(kind => Casting.TypeToSimpleDiskkKey(kind) == file);
        return T.DqData.GetInfo(T.DqData.Get(kind))!.MakeJsonDataByJson(text);
    }

    /// After a change of the formulas, tools/balance must be run, otherwise the old tables are shipped.
    [Fact]
    public void The_shipped_tables_match_the_formulas()
    {
        // The texts are compared exactly, so a different number format or order of keys counts as
        // old too. Assert.True is used instead of Assert.Equal to get a short message with the
        // file name instead of two long texts.
        Assert.All(s_made, made =>
            Assert.True(TableFile.ToText(made.Value) == ReadShipped(made.Key), $"{made.Key} is old: run tools/balance"));
        // Story.json is not in s_made and has no formula to compare with, but its shipped text
        // must pass the same rules.
        Assert.All(s_made.Keys.Append("Story.json"), file => TableCheck.Check(Read(file, ReadShipped(file))));
    }

    /// <summary>
    /// Each row damages one value of a shipped table. The key is a path in which numbers are places
    /// in arrays and other steps are property names. The messages are compared in full, so a
    /// changed wording in TableCheck must be changed here as well.
    /// </summary>
    [Theory]
    [InlineData("Guardian.json", "ServantATK", "[1, 2]", "Guardian.json, ServantATK: 151 entries are needed, not 2")]
    [InlineData("Guardian.json", "GuardianInfo/7/Race", "77", "Guardian.json, GuardianInfo[7].Race: there is no Race 77")]
    [InlineData("Guardian.json", "GuardianInfo/7/Type", "8", "Guardian.json, GuardianInfo[7]: has the number 8")]
    [InlineData("Guardian.json", "GuardianInfo/7/TargetType", "3",
        "Guardian.json, GuardianInfo.TargetType: no guardian is the target of two link skills")]
    [InlineData("Guardian.json", "SkillUpPrices/2/50", "-1", "Guardian.json, SkillUpPrices[2][50]: -1 is below 0")]
    [InlineData("Map.json", "Stages/StageList/12/RegionList", "null", "Map.json, Stages.StageList[12].RegionList: is missing")]
    [InlineData("Map.json", "Enemies/EnemyList/3/Index", "3", "Map.json, Enemies.EnemyList: each monster once")]
    [InlineData("Master.json", "Skills/SkillList/1/Values", "[0]", "Master.json, Skills.SkillList.Values: levels 0 to 25, as in Prices")]
    [InlineData("Relic.json", "RelicInfo/5/Values/0", "1", "Relic.json, RelicInfo.Values: the first is 0, and there are as many as Prices")]
    [InlineData("Achievement.json", "Achievements/1/Value/3", "1",
        "Achievement.json, Achievements.Value: each goal is above the one before")]
    [InlineData("Achievement.json", "Achievements/8/Value/9", "90000",
        "Achievement.json, Achievements.Value: the last goal can be reached")]
    [InlineData("Guardian.json", "LevelUpgradePrices/2", "101", "Guardian.json, LevelUpgradePrices: the second level costs 100 at most")]
    [InlineData("Guardian.json", "LevelUpgradePrices/2000", "2000000000",
        "Guardian.json, LevelUpgradePrices: the sum of the last ten is 2147483647 at most")]
    [InlineData("Storage.json", "Stores/11/ShowState", "1", "Storage.json, Stores.ShowState: each item in the shop can be bought")]
    [InlineData("Storage.json", "Stores/26/PayMethods", "1", "Storage.json, Stores.ShowState: each item in the shop can be bought")]
    public void The_error_for_a_wrong_table_contains_file_key_and_rule(string file, string key, string value, string message)
    {
        // Both variables start at the same root. place then moves down to the parent of the last
        // step, so the assignment changes the tree that table still holds. For GuardianInfo/7/Race
        // it stops at entry 7 and sets Race there. For ServantATK there is no step to take, and
        // the root itself is changed.
        JsonNode table = JsonNode.Parse(ReadShipped(file))!, place = table;
        var path = key.Split('/');
        foreach (var step in path[..^1]) place = int.TryParse(step, out var i) ? place[i]! : place[step]!;
        if (int.TryParse(path[^1], out var last)) place[last] = JsonNode.Parse(value);
        else place[path[^1]] = JsonNode.Parse(value);
        // The tree is turned into text and read again, so that the check gets the table in the
        // same way as a shipped one.
        Assert.Equal(message, Assert.Throws<FormatException>(() => TableCheck.Check(Read(file, table.ToJsonString()))).Message);
    }

    /// Simulates the first month of players who tap much, little or not at all. "balance play" prints all values.
    [Fact]
    public void Simulated_players_progress_at_the_intended_speed()
    {
        // The source of random numbers is static, so it is kept here and put back in the finally
        // block, even if an aim is missed.
        var luck = Dq.RandomNumbers.Source;
        DataBase.Init();
        DataBase.Instance!.EquipmentsValue = Api.MakeDb.Equipment();
        foreach (var table in s_made.Values) T.DqData.Set(table.GetKind(), table);
        // The number of days that are played. An aim whose lower bound is 45 or more passes
        // without a look at its value, because the simulation ends before it could be judged.
        const int Month = 45;
        try
        {
            foreach (var player in Balance.Player.CreateAll())
            {
                player.Play(Month);
                foreach (var (aim, unit, value, from, to) in player.Aims())
                    Assert.True(
                        from >= Month || value >= from && value <= to,
                        $"{player.Name}, {aim}: {value:0.0} {unit}, and not {from:0.#} to {to:0.#}");
            }
        }
        finally
        {
            Dq.RandomNumbers.Source = luck;
        }
    }

    [Fact]
    public void The_missions_give_enough_potions_to_transcend_all_guardians()
    {
        var guardians = (T.Db.Guardian.Guardians)s_made["Guardian.json"];
        var missions = ((T.Db.Achievement.Achs)s_made["Achievement.json"]).Transcendences;
        const int Count = (int)GuardianType.End - 1;
        // Each guardian has its own transcendence price and also pays every advancement price from
        // place 1 up to, but not including, MaxTranscendenceGrade. These are the same for all,
        // hence the factor Count.
        var price = guardians.TranscendencePrices[..Count].Sum()
            + Count * guardians.AdvancementPrices[1..C.Guardian.MaxTranscendenceGrade].Sum();
        // The first row is not a mission.
        Assert.InRange(missions.Skip(1).Sum(static mission => mission.RewardAmount), price, 2 * price);
    }

    /// Gold is a 32-bit number.
    [Fact]
    public void The_largest_gold_storage_fits_32_bits_and_pays_for_the_last_level()
    {
        var guardians = (T.Db.Guardian.Guardians)s_made["Guardian.json"];
        var relics = (T.Db.Relic.Relics)s_made["Relic.json"];
        var storage = (T.Db.Storage.Storage)s_made["Storage.json"];
        // Some guardians have this skill (a bag) themselves, and all 40 can get it from a sealed stone.
        var owners = guardians.GuardianInfo.Count(g => g.SkillDatas.Any(skill => skill.SkillType == GuardianSkillType.휴대용_가방));
        // The worst case: each guardian with the skill of its own and each of the 40 sealed stones
        // adds the skill's highest value, in percent.
        var bags = (owners + 40) * guardians.GetSkillInfo(GuardianSkillType.휴대용_가방)!.GetMaxValue();
        var relic = relics.RelicInfo[(int)T.Relic.RelicType.GoldStorageUp].Values[^1];
        // The percentages of the relic and the bags are added before they are applied, and the
        // largest secret box comes on top without them.
        Assert.InRange(storage.GoldStorage[^1].MaxGold * (1 + (relic + bags) / 100) + C.Storage.SecretGoldBoxSizes[^1], 0, int.MaxValue);

        // Both discounts are percentages that are added. If they reached 100, the price would be 0
        // or less, which the lower limit of 1 below excludes.
        var cheaper = 1 - (relics.RelicInfo[(int)T.Relic.RelicType.GuardianPriceDown].Values[^1] + C.Guardian.PromotionDCValue[^1]) / 100;
        // The storage is counted with the relic but without bags, so the last level can be paid by
        // a player who has none of them.
        Assert.InRange(guardians.LevelUpgradePrices[^1] * cheaper, 1, storage.GoldStorage[^1].MaxGold * (1 + relic / 100));
    }

    [Fact]
    public void Guardians_have_the_right_race_and_element_in_the_tables()
    {
        var guardians = ((T.Db.Guardian.Guardians)s_made["Guardian.json"]).GuardianInfo;
        // One digit for each of the guardians 1 to 40, as place 0 is not a guardian. The string is
        // only unambiguous while the numbers of the races have one digit.
        Assert.Equal("1111222233344445555566677778888621354799", string.Concat(guardians.Skip(1).Select(g => (int)g.Race)));
        Assert.Equal(
            (T.Unit.Element.빛, T.Unit.Element.불, T.Unit.Element.숲),
            (guardians[1].Element[0], guardians[32].Element[0], guardians[5].Element[0]));
    }
}
