using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using T.Achievement;
using T.Db.Achievement;
using T.Db.Guardian;
using T.Db.Relic;
using T.Guardian;
using T.Map.Enemy;
using T.Storage;

namespace T.Db;

/// What the rules reach for must be in the tables. The same check runs when the files are made and when the game reads them.
public static class TableCheck
{
    static readonly int[] s_relicCaps = [5, 10, 20, 30, 60, 75];

    /// Throws with the file, the key and the rule that is broken.
    public static void Check(IDqData table)
    {
        if (table is not Row row) return;
        var file = Casting.TypeToSimpleDiskkKey(table.GetKind());
        if (Fault(row) is { } fault) throw new FormatException($"{file}, {fault[1..]}");
        foreach (var (key, isRight, rule) in Rules(table))
            if (!isRight) throw new FormatException($"{file}, {key}: {rule}");
    }

    // What holds everywhere: nothing is missing, nothing is below 0, and who has a number stands at its place.

    static readonly Dictionary<Type, (FieldInfo Field, bool CanBeMissing)[]> s_fields = [];

    static (FieldInfo Field, bool CanBeMissing)[] Fields(Type type)
    {
        if (s_fields.TryGetValue(type, out var fields)) return fields;
        var nullability = new NullabilityInfoContext();
        return s_fields[type] = [.. type.GetFields()
            .Where(field => !field.IsDefined(typeof(BuiltInAttribute)))
            .Select(field => (field, nullability.Create(field).ReadState == NullabilityState.Nullable))];
    }

    /// The way to what is wrong, and what it is.
    static string? Fault(Row row)
    {
        foreach (var (field, canBeMissing) in Fields(row.GetType()))
        {
            var value = field.GetValue(row);
            if ((value is null && canBeMissing ? null : Fault(value)) is { } fault) return $".{field.Name}{fault}";
        }
        return null;
    }

    static string? Fault(object? value) => value switch
    {
        null => ": is missing",
        long and < 0 or int and < 0 or double and < 0 or float and < 0 => $": {value} is below 0",
        Row row => Fault(row),
        IList list => Fault(list),
        Enum name => Enum.IsDefined(name.GetType(), name) ? null : $": there is no {name.GetType().Name} {name:D}",
        _ => null,
    };

    static string? Fault(IList list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (Fault(list[i]) is { } fault) return $"[{i}]{fault}";
            if (list[i] is KeyedRow row && row.Key != ((KeyedRow)list[0]!).Key + i) return $"[{i}]: has the number {row.Key}";
        }
        return null;
    }

    // What each table needs. The key is what stands in the brackets.

    static (string, bool, string) Has(ICollection list, int count, [CallerArgumentExpression(nameof(list))] string key = "") =>
        (key[2..], list.Count >= count, $"{count} entries are needed, not {list.Count}");
    static (string, bool, string) Is(string key, bool isRight, string rule) => (key, isRight, rule);

    /// What the tutorial gives is enough for the second level, for which it waits.
    static (string, bool, string) Pays<TPrice>(int gift, string key, IList<TPrice> prices) where TPrice : IConvertible =>
        Is(key, Convert.ToInt64(prices[2]) <= gift, $"the second level costs {gift} at most");

    static IEnumerable<(string Key, bool IsRight, string Rule)> Rules(IDqData table) => table switch
    {
        Achs t => Rules(t),
        Common.Common t => Rules(t),
        Guardians t => Rules(t),
        Map.Map t => Rules(t),
        Master.Master t => Rules(t),
        Relics t => Rules(t),
        Storage.Storage t => Rules(t),
        Rebirth.Rebirth t => [Has(t.StageVenusPoints, 600), Has(t.MasterVenusPoints, 21), Has(t.GuardianVenusPoints, 81)],
        Server.Server t =>
            [
                Has(t.GuardianAppearList, 1),
                Is(
                    "GuardianAppearList", t.GuardianAppearList.All(row => row.Order().SequenceEqual(Enumerable.Range(1, 30))),
                    "each row has the guardians 1 to 30 once"),
            ],
        Story.Story t =>
            [
                Has(t.MainStory.Films, 17),
                Has(t.SubStory.Films, 20),
                Is("SubStory.Films.Scripts", t.SubStory.Films.All(film => film.Scripts.Length is > 0 and <= 30), "from 1 to 30 lines"),
            ],
        _ => [],
    };

    static IEnumerable<(string, bool, string)> Rules(Achs t)
    {
        yield return Has(t.Transcendences, 46);
        yield return Has(t.Missions, 8);
        yield return Has(t.Achievements, 22);
        yield return Has(t.Challenges, 48);
        yield return Is("Transcendences.Value", t.Transcendences.All(mission => mission.Value > 0), "more than 0");
        yield return Is("Missions.Value", t.Missions.Skip(1).All(mission => mission.Value > 0), "more than 0");
        yield return Is(
            "Achievements.Value", t.Achievements.Skip(1).All(a => a.Value.Count > 0 && a.Value.Order().Distinct().SequenceEqual(a.Value)),
            "each goal is above the one before");
        yield return Is("Achievements.Value", t.Achievements.Skip(1).All(a => a.Value[^1] <= MostOf(a.Type)), "no more than there is");
        yield return Is("Achievements.RewardAmount", t.Achievements.All(a => a.Value.Count == a.RewardAmount.Count), "as many as in Value");
        // Its step is the number of servants, from none to all 30.
        yield return Has(t.Achievements[21].Value, 31);
        yield return Is("Challenges.Value", t.Challenges.Skip(1).All(c => c.Value > 0 && c.MaxStep > 0), "more than 0, like MaxStep");
        yield return Is("Challenges.RewardType", t.Challenges.Skip(1).All(c => c.RewardType > 0), "1 or 2");
    }

    static long MostOf(AchievementType type) => type switch
    {
        AchievementType.마스터_최고_레벨_달성 => C.Master.MaxLevel,
        AchievementType.가디언_최고_레벨_달성 => C.Guardian.MaxGuardianLevel[^1],
        AchievementType.가디언_총합_레벨_달성 => ((int)GuardianType.End - 1) * C.Guardian.MaxGuardianLevel[^1],
        AchievementType.스테이지_레벨_달성 => C.Map.MaxStage,
        AchievementType.성물_획득 => (int)T.Relic.RelicType.End - 2,
        _ => long.MaxValue,
    };

    static IEnumerable<(string, bool, string)> Rules(Common.Common t)
    {
        yield return Is("RaidTapCount", t.RaidTapCount is > 0 and <= 10_000, "from 1 to 10,000");
        yield return Is("ServantRaidTapCount", t.ServantRaidTapCount is > 0 and <= 300, "from 1 to 300");
        yield return Is("RaidBossHP", t.RaidBossHP > 0 && t.ServantRaidBossHP > 0, "more than 0, like ServantRaidBossHP");
        yield return Is("RaidLimitTime", t.RaidLimitTime > 0 && t.ServantRaidLimitTime > 0, "more than 0, like ServantRaidLimitTime");
    }

    static IEnumerable<(string, bool, string)> Rules(Guardians t)
    {
        yield return Has(t.GuardianInfo, 41);
        yield return Has(t.HireGuardianPrices, 42);
        yield return Has(t.LevelUpgradePrices, 2001);
        yield return Has(t.SkillDatas, 25);
        yield return Has(t.MaxRebirthExp, 2001);
        yield return Has(t.SkillUpPrices, 7);
        yield return Has(t.TranscendencePrices, 41);
        yield return Has(t.AdvancementPrices, 11);
        yield return Has(t.ServantATK, 151);
        yield return Has(t.servantExp, 151);
        yield return Is(
            "GuardianInfo.SkillDatas",
            t.GuardianInfo.Skip(1).All(g => g.SkillDatas.Count == 7 && g.SkillDatas.All(skill => skill.SkillType is > 0 and < GuardianSkillType.End)), "7 skills each");
        yield return Is("GuardianInfo.Race", t.GuardianInfo.Skip(1).All(g => (int)g.Race is >= 1 and <= 9), "from 1 to 9");
        yield return Is(
            "GuardianInfo.TargetType",
            t.GuardianInfo.Where(g => g.TargetType > 0).DistinctBy(g => g.TargetType).Count() == t.GuardianInfo.Count(g => g.TargetType > 0), "only one link reaches a guardian");
        yield return Is(
            "SkillDatas.Type", t.SkillDatas.Select((skill, type) => (int)skill.Type == type).All(right => right), "in their order");
        yield return Is(
            "SkillDatas.StartValues", t.SkillDatas.All(skill => skill.StartValues.Count >= 7 && skill.IncreaseValues.Count >= 101),
            "7 values, and 101 of IncreaseValues");
        yield return Is("SkillUpPrices", t.SkillUpPrices.All(slot => slot.Length >= 101), "101 prices each");
        yield return Is("MaxRebirthExp", t.MaxRebirthExp.All(exp => exp > 0), "more than 0");
        yield return Is(
            "LevelUpgradePrices", t.LevelUpgradePrices.TakeLast(10).Sum() <= int.MaxValue, $"the last ten together {int.MaxValue} at most");
        yield return Pays(C.Gold.TutorialLevel, "LevelUpgradePrices", t.LevelUpgradePrices);
        yield return Pays(C.Gold.TutorialLevel, "SkillUpPrices", t.SkillUpPrices[0]);
    }

    static IEnumerable<(string, bool, string)> Rules(Map.Map t)
    {
        yield return Has(t.Stages.StageList, C.Map.MaxStage + 1);
        yield return Is(
            "Stages.StageList.RegionList", t.Stages.StageList.All(stage => stage.RegionList.Count > C.Map.MaxRegion),
            $"{C.Map.MaxRegion + 1} regions each");
        yield return Is(
            "Stages.StageList.MaxEnemyHp",
            t.Stages.StageList.Skip(1).All(stage => stage.RegionList.Skip(1).All(region => region.MaxEnemyHp > 0)), "more than 0");
        yield return Is(
            "Stages.StageList.MaxDropGold",
            t.Stages.StageList.All(stage => stage.MinDropGold <= stage.MaxDropGold && stage.MinBossDropGold <= stage.MaxBossDropGold),
            "not below MinDropGold, and MaxBossDropGold not below MinBossDropGold");
        yield return Has(t.Raid.RaidBosses.BossList, 61);
        yield return Has(t.MimicAppearprobabilityList, 1);
        yield return Is(
            "Enemies.EnemyList",
            t.Enemies.EnemyList.Where(enemy => enemy.eType == EnemyType.Monster).Select(enemy => enemy.Index).Order().SequenceEqual(Enumerable.Range(C.Map.BeginMonster, C.Map.EndMonster - C.Map.BeginMonster)), "each monster once");
        for (var guardian = GuardianType.Sigrun; guardian <= GuardianType.Rainer; guardian++)
            for (var type = EnemyType.Monster; type <= EnemyType.Mimic; type++)
                yield return Is(
                    "Enemies.EnemyList", t.Enemies.EnemyList.Exists(enemy => enemy.eType == type && enemy.IsExistAttachGuardian(guardian)),
                    $"{guardian} needs a {type}");
    }

    static IEnumerable<(string, bool, string)> Rules(Master.Master t)
    {
        yield return Has(t.Damage.Values, 2001);
        yield return Has(t.Damage.Prices, 2001);
        yield return Is(
            "Damage.Prices", t.Damage.Prices.TakeLast(10).Sum(price => (long)price) <= int.MaxValue,
            $"the last ten together {int.MaxValue} at most");
        yield return Pays(C.Gold.TutorialLevel, "Damage.Prices", t.Damage.Prices);
        yield return Has(t.Skills.SkillList, 6);
        yield return Is(
            "Skills.SkillList.Values", t.Skills.SkillList.All(skill => skill.Values.Count == 26 && skill.Prices.Count == 26),
            "25 levels, like Prices");
        yield return Pays(
            C.Gold.TutorialHeroSkill, "Skills.SkillList.Prices", t.Skills.SkillList[(int)T.Master.SkillKind.StrikeAttack].Prices);
        yield return Has(t.Blessings.BlessingList, 15);
        yield return Is(
            "Blessings.BlessingList", t.Blessings.BlessingList[0].bType == T.Master.BlessingKind.TotalDpsIncrease, "begins with number 1");
        yield return Is(
            "Blessings.BlessingList.Values", t.Blessings.BlessingList.All(blessing => blessing.Values.Count == t.Blessings.Prices.Count),
            "as many as Blessings.Prices");
    }

    static IEnumerable<(string, bool, string)> Rules(Relics t)
    {
        yield return Has(t.Prices, 43);
        yield return Has(t.Rubys, 43);
        yield return Has(t.RelicInfo, 43);
        yield return Is(
            "RelicInfo.Values", t.RelicInfo.All(relic => relic.Values is [0, ..] && relic.Values.Count == relic.Prices.Count),
            "0 at first, and as many as Prices");
        yield return Is(
            "RelicInfo.NonRebirthMaxLevel",
            t.RelicInfo.All(relic => s_relicCaps.Contains(relic.NonRebirthMaxLevel) && relic.NonRebirthMaxLevel < relic.Prices.Count),
            "one of 5, 10, 20, 30, 60 and 75, and with a price");
    }

    static IEnumerable<(string, bool, string)> Rules(Storage.Storage t)
    {
        yield return Has(t.Stores, 66);
        yield return Is("Stores.Type", t.Stores.Select((store, type) => (int)store.Type == type).All(right => right), "in their order");
        yield return Is("Stores.ShowPriority", t.Stores.All(store => store.ShowPriority is >= 1 and <= 9999), "from 1 to 9,999");
        yield return Has(t.GoldStorage, 2);
        yield return Is(
            "Stores.ShowState",
            t.Stores.All(store => store.ShowState is StoreShowState.NotShowAnyway or StoreShowState.NotShowButHasItemShow || CanBeBought(store)), "what is listed can be bought");
        yield return Is(
            "Stores.PayMethods", t.Stores[(int)StoreItemType.ResaleCostume] is { PayMethods: StorePayMethods.Ruby, Price: > 0 },
            "costumes of past seasons cost rubies");
        yield return Is(
            "GoldStorage.MaxGold", t.GoldStorage[1].MaxGold >= C.Gold.TutorialLevel + C.Gold.TutorialHeroSkill,
            "the first purse holds what the tutorial gives");
        yield return Is(
            "GoldStorage.MaxGold", t.GoldStorage.All(level => level.MaxGold > 0 && level.UpgradePrice > 0),
            "more than 0, like UpgradePrice");
    }
    /// A press on some kinds asks for rubies, on others it starts a purchase for money, and on all others it buys nothing.
    static bool CanBeBought(Storage.Store store) => store.Price > 0 && store.PayMethods == store.Type switch
    {
        StoreItemType.누르기 or StoreItemType.자동_사냥 or StoreItemType.쿨타임_초기화 or StoreItemType.골드_충전 or StoreItemType.고급_장비_상자 or StoreItemType.전설_장비_상자 or StoreItemType.각성_랜덤_뽑기권
            or StoreItemType.일반_봉인석_상자 or StoreItemType.고급_봉인석_상자 or StoreItemType.일반_스킬석_상자 or StoreItemType.고급_스킬석_상자 or StoreItemType.룬 =>
                StorePayMethods.Ruby,
        StoreItemType.닉네임_변경권 or StoreItemType.각성_물약_40_퍼센트 or StoreItemType.각성_물약_100_퍼센트 or StoreItemType.소환_물약_10_퍼센트 or StoreItemType.올리비에_패키지 or StoreItemType.봉인석_패키지 or StoreItemType.스킬석_패키지
            or StoreItemType.월_정액 or StoreItemType.골든_위크_월정액 or >= StoreItemType.루비_100 and <= StoreItemType.루비_10000 or StoreItemType.마력결정_110 or StoreItemType.BaldrPotion
            or >= StoreItemType.EventPackage1 and <= StoreItemType.EventPackage3 or >= StoreItemType.루비_1and1_100 and <= StoreItemType.루비_1and1_10000 or >= StoreItemType.초심자_패키지 and <= StoreItemType.상급자_패키지 =>
                StorePayMethods.Cash,
        _ => (StorePayMethods)(-1),
    };
}
