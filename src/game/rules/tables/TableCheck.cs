using System.Collections;
using T.Db.Achievement;
using T.Db.Guardian;
using T.Db.Map;
using T.Db.Master;
using T.Db.Relic;
using T.Db.Storage;

namespace T.Db;

/// What the rules reach for must be in the tables. The same check runs when the files are made and when the game reads them.
public static class TableCheck
{
    static readonly int[] s_relicCaps = [5, 10, 20, 30, 60, 75];

    /// Throws with the file, the key and the rule that is broken.
    public static void Check(IDqData table)
    {
        var file = Casting.TypeToSimpleDiskkKey(table.GetKind());
        foreach (var (key, isRight, rule) in Rules(table))
            if (!isRight) throw new FormatException($"{file}, {key}: {rule}");
    }

    static (string, bool, string) Has(string key, ICollection? list, int count) => (key, list?.Count >= count, $"{count} entries are needed, not {list?.Count ?? 0}");
    static (string, bool, string) Is(string key, bool isRight, string rule) => (key, isRight, rule);

    static IEnumerable<(string Key, bool IsRight, string Rule)> Rules(IDqData table) => table switch
    {
        Achs t => Rules(t),
        Common.Common t => [Is("RaidTapCount", t.RaidTapCount is > 0 and <= 10_000, "from 1 to 10,000"), Is("ServantRaidTapCount", t.ServantRaidTapCount is > 0 and <= 300, "from 1 to 300"), Is("RaidBossHP", t.RaidBossHP > 0 && t.ServantRaidBossHP > 0, "more than 0")],
        Guardians t => Rules(t),
        Map.Map t => Rules(t),
        Master.Master t => Rules(t),
        Relics t => Rules(t),
        Storage.Storage t => Rules(t),
        Rebirth.Rebirth t => [Has("StageVenusPoints", t.StageVenusPoints, 600), Has("MasterVenusPoints", t.MasterVenusPoints, 21), Has("GuardianVenusPoints", t.GuardianVenusPoints, 81)],
        Server.Server t => [Has("GuardianAppearList", t.GuardianAppearList, 1), Is("GuardianAppearList", t.GuardianAppearList?.All(row => row.Order().SequenceEqual(Enumerable.Range(1, 30))) ?? false, "each row has the guardians 1 to 30 once")],
        Story.Story t => [Has("MainStory.Films", t.MainStory?.Films, 17), Has("SubStory.Films", t.SubStory?.Films, 20), Is("SubStory.Films.Scripts", t.SubStory?.Films?.All(film => film.Scripts.Length is > 0 and <= 30) ?? false, "from 1 to 30 lines")],
        _ => [],
    };

    static IEnumerable<(string, bool, string)> Rules(Achs t)
    {
        yield return Has("Transcendences", t.Transcendences, 46);
        yield return Has("Missions", t.Missions, 8);
        yield return Has("Achievements", t.Achievements, 22);
        yield return Has("Challenges", t.Challenges, 48);
        yield return Is("Achievements.RewardAmount", t.Achievements.Skip(1).All(a => a.Value.Count > 0 && a.Value.Count == a.RewardAmount.Count), "as many as in Value");
        yield return Has("Achievements[21].Value", t.Achievements[21].Value, 30);
        yield return Is("Challenges.RewardType", t.Challenges.Skip(1).All(c => (int)c.RewardType is 1 or 2), "1 or 2");
    }

    static IEnumerable<(string, bool, string)> Rules(Guardians t)
    {
        yield return Has("GuardianInfo", t.GuardianInfo, 41);
        yield return Has("HireGuardianPrices", t.HireGuardianPrices, 42);
        yield return Has("LevelUpgradePrices", t.LevelUpgradePrices, 2001);
        yield return Has("SkillDatas", t.SkillDatas, 25);
        yield return Has("MaxRebirthExp", t.MaxRebirthExp, 2001);
        yield return Has("SkillUpPrices", t.SkillUpPrices, 7);
        yield return Has("TranscendencePrices", t.TranscendencePrices, 41);
        yield return Has("AdvancementPrices", t.AdvancementPrices, 11);
        yield return Has("ServantATK", t.ServantATK, 151);
        yield return Has("servantExp", t.servantExp, 151);
        yield return Is("GuardianInfo.SkillDatas", t.GuardianInfo.Skip(1).All(g => g.SkillDatas.Count == 7), "7 skills each");
        yield return Is("GuardianInfo.Race", t.GuardianInfo.Skip(1).All(g => (int)g.Race is >= 1 and <= 9), "from 1 to 9");
        yield return Is("SkillDatas.StartValues", t.SkillDatas.Skip(1).All(s => s.StartValues.Count >= 7 && s.IncreaseValues.Count >= 101), "7 values, and 101 of IncreaseValues");
        yield return Is("SkillUpPrices", t.SkillUpPrices.All(slot => slot.Length >= 101), "101 prices each");
        yield return Is("MaxRebirthExp", t.MaxRebirthExp.All(exp => exp > 0), "more than 0");
    }

    static IEnumerable<(string, bool, string)> Rules(Map.Map t)
    {
        yield return Has("Stages.StageList", t.Stages?.StageList, C.Map.MaxStage + 1);
        yield return Is("Stages.StageList.RegionList", t.Stages!.StageList.All(stage => stage.RegionList.Count > C.Map.MaxRegion), $"{C.Map.MaxRegion + 1} regions each");
        yield return Is("Stages.StageList.MaxEnemyHp", t.Stages.StageList.Skip(1).All(stage => stage.RegionList.Skip(1).All(region => region.MaxEnemyHp > 0)), "more than 0");
        yield return Is("Stages.StageList.MinDropGold", t.Stages.StageList.All(stage => stage.MinDropGold >= 0 && stage.MinDropGold <= stage.MaxDropGold && stage.MinBossDropGold >= 0 && stage.MinBossDropGold <= stage.MaxBossDropGold), "not below 0 and not above the most");
        yield return Has("Raid.RaidBosses.BossList", t.Raid?.RaidBosses?.BossList, 61);
        yield return Has("MimicAppearprobabilityList", t.MimicAppearprobabilityList, 1);
        for (var guardian = T.Guardian.GuardianType.Sigrun; guardian <= T.Guardian.GuardianType.Rainer; guardian++)
            for (var type = T.Map.Enemy.EnemyType.Monster; type <= T.Map.Enemy.EnemyType.Mimic; type++)
                yield return Is("Enemies.EnemyList", t.Enemies?.EnemyList?.Exists(e => e.eType == type && e.IsExistAttachGuardian(guardian)) ?? false, $"{guardian} needs a {type}");
    }

    static IEnumerable<(string, bool, string)> Rules(Master.Master t)
    {
        yield return Has("Damage.Values", t.Damage?.Values, 2001);
        yield return Has("Damage.Prices", t.Damage?.Prices, 2001);
        yield return Has("Skills.SkillList", t.Skills?.SkillList, 6);
        yield return Is("Skills.SkillList", t.Skills!.SkillList.Select((skill, kind) => (int)skill.sType == kind && skill.Values.Count == 26 && skill.Prices.Count == 26).All(right => right), "in the order of sType, each with 25 levels");
        yield return Has("Blessings.BlessingList", t.Blessings?.BlessingList, 15);
        yield return Is("Blessings.Prices", t.Blessings!.BlessingList.All(blessing => blessing.Values.Count == t.Blessings.Prices.Count), "as many as each blessing has values");
    }

    static IEnumerable<(string, bool, string)> Rules(Relics t)
    {
        yield return Has("Prices", t.Prices, 43);
        yield return Has("Rubys", t.Rubys, 43);
        yield return Has("RelicInfo", t.RelicInfo, 43);
        yield return Is("RelicInfo.Values", t.RelicInfo.All(relic => relic.Values[0] == 0 && relic.Values.Count == relic.Prices.Count), "0 at first, and as many as prices");
        yield return Is("RelicInfo.NonRebirthMaxLevel", t.RelicInfo.All(relic => s_relicCaps.Contains(relic.NonRebirthMaxLevel) && relic.NonRebirthMaxLevel < relic.Prices.Count), "one of 5, 10, 20, 30, 60 and 75, and with a price");
    }

    static IEnumerable<(string, bool, string)> Rules(Storage.Storage t)
    {
        yield return Has("Stores", t.Stores, 66);
        yield return Is("Stores", t.Stores.Select((store, type) => (int)store.Type == type && store.ShowPriority is >= 1 and <= 9999).All(right => right), "in the order of Type, with ShowPriority from 1 to 9,999");
        yield return Has("GoldStorage", t.GoldStorage, 2);
        yield return Is("GoldStorage", t.GoldStorage.All(level => level.MaxGold > 0 && level.UpgradePrice > 0), "more than 0");
    }
}
