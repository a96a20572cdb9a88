/*
 * Validates one table at a time and stops at the first broken rule with a FormatException. Check
 * first walks the row with FindError, which goes through nested rows and lists and looks for
 * missing, negative, undefined or misplaced values. Only then does it ask Rules for the conditions
 * of that table, so these can use required fields without null tests of their own. The larger rule
 * methods are iterators: a rule is computed only after the ones before it have passed, and several
 * index into lists whose length an earlier rule has checked.
 */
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
using static T.Storage.StoreItemType;

namespace T.Db;

/// Checks that the tables have everything that the rules need, both when the files are written and when the game reads them.
public static class TableCheck
{
    /// <summary>
    /// The values allowed for NonRebirthMaxLevel. The rule for relics also wants each cap to be an
    /// index of Prices, so a cap of 75 needs at least 76 prices.
    /// </summary>
    static readonly int[] s_relicCaps = [5, 10, 20, 30, 60, 75];

    /// Throws an exception that names the file, the key and the broken rule.
    public static void Check(IDqData table)
    {
        if (table is not Row row) return;
        var file = Casting.TypeToSimpleDiskkKey(table.GetKind());
        // FindError starts every path with a dot, which is cut off here: ".Prices[3]: -5 is below
        // 0" becomes "Prices[3]: -5 is below 0" after the file name.
        if (FindError(row) is { } error) throw new FormatException($"{file}, {error[1..]}");
        // Must come after FindError, because the rules read fields and list entries that would
        // throw a NullReferenceException if they were missing.
        foreach (var (key, isRight, rule) in Rules(table))
            if (!isRight) throw new FormatException($"{file}, {key}: {rule}");
    }

    // Rules for all tables: no value is missing or negative, and each row with a key is at its place.

    static readonly Dictionary<Type, (FieldInfo Field, bool CanBeMissing)[]> s_fields = [];

    /// <summary>
    /// Finds the fields to check and whether each may be null. The result is kept per type, so
    /// reflection runs once for a type however many rows it has.
    /// </summary>
    static (FieldInfo Field, bool CanBeMissing)[] Fields(Type type)
    {
        if (s_fields.TryGetValue(type, out var fields)) return fields;
        var nullability = new NullabilityInfoContext();
        // Takes public fields only, so properties such as Key are not checked. The nullable mark
        // in the declaration decides CanBeMissing: adding or removing a question mark on a field
        // changes what this check accepts.
        return s_fields[type] = [.. type.GetFields()
            .Where(field => !field.IsDefined(typeof(BuiltInAttribute)))
            .Select(field => (field, nullability.Create(field).ReadState == NullabilityState.Nullable))];
    }

    /// Returns the path of the first wrong value and what is wrong with it, or null.
    static string? FindError(Row row)
    {
        foreach (var (field, canBeMissing) in Fields(row.GetType()))
        {
            var value = field.GetValue(row);
            // The path grows from the inside out, each level putting its own part in front.
            // CanBeMissing excuses only the field itself: a null entry inside a nullable list is
            // still reported as missing.
            if ((value is null && canBeMissing ? null : FindError(value)) is { } error) return $".{field.Name}{error}";
        }
        return null;
    }

    /// <summary>
    /// Chooses the check by the runtime type. A boxed enum does not match int, so it reaches the
    /// Enum case, where a number without a name of its own is rejected. Types without a case, such
    /// as strings and dates, pass as long as they are not null.
    /// </summary>
    static string? FindError(object? value) => value switch
    {
        null => ": is missing",
        long and < 0 or int and < 0 or double and < 0 or float and < 0 => $": {value} is below 0",
        Row row => FindError(row),
        IList list => FindError(list),
        Enum name => Enum.IsDefined(name.GetType(), name) ? null : $": there is no {name.GetType().Name} {name:D}",
        _ => null,
    };

    /// <summary>
    /// Also handles arrays and lists within lists, since an inner array is an IList too; its path
    /// then has two indexes, such as [2][5].
    /// </summary>
    static string? FindError(IList list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (FindError(list[i]) is { } error) return $"[{i}]{error}";
            // Keys must rise by one from the first row's key. If the first key is 1, the row at
            // index 2 must have key 3, so a gap, a duplicate or a swapped pair is caught. The
            // entry check above has already ruled out null rows.
            if (list[i] is KeyedRow row && row.Key != ((KeyedRow)list[0]!).Key + i) return $"[{i}]: has the number {row.Key}";
        }
        return null;
    }

    // Rules for single tables. Has takes the key from the expression of its argument.

    static (string, bool, string) Has(ICollection list, int count, [CallerArgumentExpression(nameof(list))] string key = "") =>
        (key[2..], list.Count >= count, $"{count} entries are needed, not {list.Count}");
    static (string, bool, string) Rule(string key, string rule, bool isRight) => (key, isRight, rule);

    /// The tutorial waits until the player buys the second level, so its gift must be enough for that.
    static (string, bool, string) GiftCoversPrice<TPrice>(int gift, string key, IList<TPrice> prices) where TPrice : IConvertible =>
        Rule(key, $"the second level costs {gift} at most", Convert.ToInt64(prices[2]) <= gift);

    /// <summary>
    /// Picks the rules by the table's type; a table without a case has none beyond the general
    /// ones. The variable must keep a name of one letter, because Has cuts the first two characters
    /// off the argument's text: t.StageVenusPoints is reported as StageVenusPoints. The counts
    /// given to Has are minimums, so longer lists pass.
    /// </summary>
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
            Rule("GuardianAppearList", "each row has the guardians 1 to 30 once",
                t.GuardianAppearList.All(row => row.Order().SequenceEqual(Enumerable.Range(1, 30)))),
        ],
        Story.Story t =>
        [
            Has(t.MainStory.Films, 17),
            Has(t.SubStory.Films, 20),
            Rule("SubStory.Films.Scripts", "from 1 to 30 lines", t.SubStory.Films.All(film => film.Scripts.Length is > 0 and <= 30)),
        ],
        _ => [],
    };

    /// <summary>
    /// Row 0 of Missions, Achievements and Challenges is left out of the rules that use Skip(1),
    /// but it still counts towards the number of entries: 22 achievements means indexes 0 to 21.
    /// </summary>
    static IEnumerable<(string, bool, string)> Rules(Achs t)
    {
        yield return Has(t.Transcendences, 46);
        yield return Has(t.Missions, 8);
        yield return Has(t.Achievements, 22);
        yield return Has(t.Challenges, 48);
        yield return Rule("Transcendences.Value", "more than 0", t.Transcendences.All(mission => mission.Value > 0));
        yield return Rule("Missions.Value", "more than 0", t.Missions.Skip(1).All(mission => mission.Value > 0));
        // Sorting and removing duplicates must leave the list as it was, so goals have to rise
        // strictly: 10, 20, 20 fails because only 10, 20 remains. The count test also guarantees a
        // last goal for the next rule, which reads Value[^1].
        yield return Rule("Achievements.Value", "each goal is above the one before",
            t.Achievements.Skip(1).All(a => a.Value.Count > 0 && a.Value.Order().Distinct().SequenceEqual(a.Value)));
        yield return Rule("Achievements.Value", "the last goal can be reached",
            t.Achievements.Skip(1).All(a => a.Value[^1] <= MaxGoal(a.Type)));
        // Goals and rewards are matched by index. Unlike the goal rules above, this one includes
        // row 0.
        yield return Rule("Achievements.RewardAmount", "as many as Value", t.Achievements.All(a => a.Value.Count == a.RewardAmount.Count));
        // The step of this achievement is the number of servants, from 0 to 30.
        yield return Has(t.Achievements[21].Value, 31);
        yield return Rule("Challenges.Value", "more than 0, and MaxStep too", t.Challenges.Skip(1).All(c => c.Value > 0 && c.MaxStep > 0));
        yield return Rule("Challenges.RewardType", "1 or 2", t.Challenges.Skip(1).All(c => c.RewardType > 0));
    }

    /// <summary>
    /// Gives the highest value that the counted number can reach, from the limits of the game.
    /// Types without a case have no upper limit, so a new achievement with a limit needs its own
    /// case to be checked.
    /// </summary>
    static long MaxGoal(AchievementType type) => type switch
    {
        AchievementType.마스터_최고_레벨_달성 => C.Master.MaxLevel,
        AchievementType.가디언_최고_레벨_달성 => C.Guardian.MaxGuardianLevel[^1],
        AchievementType.가디언_총합_레벨_달성 => ((int)GuardianType.End - 1) * C.Guardian.MaxGuardianLevel[^1],
        AchievementType.스테이지_레벨_달성 => C.Map.MaxStage,
        AchievementType.성물_획득 => (int)T.Relic.RelicType.End - 2,
        _ => long.MaxValue,
    };

    /// <summary>
    /// The general check lets 0 pass, so these rules demand more than 0, and for the tap counts
    /// they add an upper limit.
    /// </summary>
    static IEnumerable<(string, bool, string)> Rules(Common.Common t)
    {
        yield return Rule("RaidTapCount", "from 1 to 10,000", t.RaidTapCount is > 0 and <= 10_000);
        yield return Rule("ServantRaidTapCount", "from 1 to 300", t.ServantRaidTapCount is > 0 and <= 300);
        yield return Rule("RaidBossHP", "more than 0, and ServantRaidBossHP too", t.RaidBossHP > 0 && t.ServantRaidBossHP > 0);
        yield return Rule("RaidLimitTime", "more than 0, and ServantRaidLimitTime too", t.RaidLimitTime > 0 && t.ServantRaidLimitTime > 0);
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
        // Both ends are exclusive: skill type 0 and End itself are rejected. Row 0 is skipped, as
        // in the other rules for GuardianInfo that use Skip(1).
        yield return Rule("GuardianInfo.SkillDatas", "7 skills each",
            t.GuardianInfo.Skip(1).All(g =>
                g.SkillDatas.Count == 7 && g.SkillDatas.All(skill => skill.SkillType is > 0 and < GuardianSkillType.End)));
        // A guardian can wear a stone if none of their skills has the stone's type. The rule fails
        // when some stone's type occurs among the skills of every guardian from row 1 on.
        yield return Rule("GuardianInfo.SkillDatas", "for each sealed stone, a guardian who can wear it",
            C.Storage.SealedStoneType.All(stone =>
                t.GuardianInfo.Skip(1).Any(g => g.SkillDatas.All(skill => skill.SkillType != stone))));
        yield return Rule("GuardianInfo.Race", "from 1 to 9", t.GuardianInfo.Skip(1).All(g => (int)g.Race is >= 1 and <= 9));
        // A TargetType of 0 means no target and is left out, otherwise the guardians without one
        // would count as duplicates of each other. Targets 3, 5, 3 fail below, with two distinct
        // values out of three.
        var linked = t.GuardianInfo.Where(g => g.TargetType > 0).Select(g => g.TargetType).ToList();
        yield return Rule("GuardianInfo.TargetType", "no guardian is the target of two link skills",
            linked.Distinct().Count() == linked.Count);
        // Lets a skill's row be read directly by the number of its type. Row 0 is included and
        // must have type 0.
        yield return Rule("SkillDatas.Type", "each row is at the index of its type",
            t.SkillDatas.Select((skill, type) => (int)skill.Type == type).All(right => right));
        yield return Rule("SkillDatas.StartValues", "7 values, and 101 of IncreaseValues",
            t.SkillDatas.All(skill => skill.StartValues.Count >= 7 && skill.IncreaseValues.Count >= 101));
        // 101 entries give the indexes 0 to 100. This also makes sure that SkillUpPrices[0] has
        // the entry at index 2 which GiftCoversPrice reads below.
        yield return Rule("SkillUpPrices", "101 prices each", t.SkillUpPrices.All(slot => slot.Length >= 101));
        yield return Rule("MaxRebirthExp", "more than 0", t.MaxRebirthExp.All(exp => exp > 0));
        yield return Rule("LevelUpgradePrices", $"the sum of the last ten is {int.MaxValue} at most",
            t.LevelUpgradePrices.TakeLast(10).Sum() <= int.MaxValue);
        // GiftCoversPrice compares the gift with the entry at index 2, the price of the second
        // level. The length rules above must stay before it, or a short list would throw an index
        // error instead of naming the broken rule.
        yield return GiftCoversPrice(C.Gold.TutorialLevelGift, "LevelUpgradePrices", t.LevelUpgradePrices);
        yield return GiftCoversPrice(C.Gold.TutorialLevelGift, "SkillUpPrices", t.SkillUpPrices[0]);
    }

    static IEnumerable<(string, bool, string)> Rules(Map.Map t)
    {
        // Stages are indexed by their number up to and including MaxStage, hence one entry more
        // than MaxStage. Regions follow the same scheme.
        yield return Has(t.Stages.StageList, C.Map.MaxStage + 1);
        yield return Rule("Stages.StageList.RegionList", $"{C.Map.MaxRegion + 1} regions each",
            t.Stages.StageList.All(stage => stage.RegionList.Count > C.Map.MaxRegion));
        // Entries at index 0 are skipped for both stages and regions, so they may have 0 health.
        yield return Rule("Stages.StageList.MaxEnemyHp", "more than 0",
            t.Stages.StageList.Skip(1).All(stage => stage.RegionList.Skip(1).All(region => region.MaxEnemyHp > 0)));
        yield return Rule("Stages.StageList.MaxDropGold", "not below MinDropGold, and MaxBossDropGold not below MinBossDropGold",
            t.Stages.StageList.All(stage => stage.MinDropGold <= stage.MaxDropGold && stage.MinBossDropGold <= stage.MaxBossDropGold));
        yield return Has(t.Raid.RaidBosses.BossList, 61);
        yield return Has(t.MimicAppearprobabilityList, 1);
        // The sorted indexes must equal the whole range from BeginMonster up to, but not
        // including, EndMonster. With limits 5 and 8 that would be 5, 6, 7, so a missing, repeated
        // or foreign index fails.
        var monsters = t.Enemies.EnemyList.Where(enemy => enemy.eType == EnemyType.Monster).Select(enemy => enemy.Index);
        yield return Rule("Enemies.EnemyList", "each monster once",
            monsters.Order().SequenceEqual(Enumerable.Range(C.Map.BeginMonster, C.Map.EndMonster - C.Map.BeginMonster)));
        // Yields one rule for each pair of guardian and enemy type, so the message names the exact
        // pair without an enemy. Both loops include their last value and go through every number
        // between.
        for (var guardian = GuardianType.Sigrun; guardian <= GuardianType.Rainer; guardian++)
            for (var type = EnemyType.Monster; type <= EnemyType.Mimic; type++)
                yield return Rule("Enemies.EnemyList", $"{guardian} needs a {type}",
                    t.Enemies.EnemyList.Exists(enemy => enemy.eType == type && enemy.IsExistAttachGuardian(guardian)));
    }

    static IEnumerable<(string, bool, string)> Rules(Master.Master t)
    {
        yield return Has(t.Damage.Values, 2001);
        yield return Has(t.Damage.Prices, 2001);
        // Prices are widened to long before adding, because a Sum over int throws an
        // OverflowException when it passes int.MaxValue, before the rule could report it.
        yield return Rule("Damage.Prices", $"the sum of the last ten is {int.MaxValue} at most",
            t.Damage.Prices.TakeLast(10).Sum(price => (long)price) <= int.MaxValue);
        yield return GiftCoversPrice(C.Gold.TutorialLevelGift, "Damage.Prices", t.Damage.Prices);
        yield return Has(t.Skills.SkillList, 6);
        // The counts must be exactly 26 here, not at least 26. The level is the index, so 0 to 25
        // are all the levels.
        yield return Rule("Skills.SkillList.Values", "levels 0 to 25, as in Prices",
            t.Skills.SkillList.All(skill => skill.Values.Count == 26 && skill.Prices.Count == 26));
        yield return GiftCoversPrice(
            C.Gold.TutorialHeroSkillGift, "Skills.SkillList.Prices", t.Skills.SkillList[(int)T.Master.SkillKind.StrikeAttack].Prices);
        yield return Has(t.Blessings.BlessingList, 15);
        yield return Rule("Blessings.BlessingList", "the first row has number 1",
            t.Blessings.BlessingList[0].bType == T.Master.BlessingKind.TotalDpsIncrease);
        yield return Rule("Blessings.BlessingList.Values", "as many as Blessings.Prices",
            t.Blessings.BlessingList.All(blessing => blessing.Values.Count == t.Blessings.Prices.Count));
    }

    static IEnumerable<(string, bool, string)> Rules(Relics t)
    {
        yield return Has(t.Prices, 43);
        yield return Has(t.Rubys, 43);
        yield return Has(t.RelicInfo, 43);
        // The list pattern also rejects an empty list. Values and prices must have equal length
        // because both are read at the same level.
        yield return Rule("RelicInfo.Values", "the first is 0, and there are as many as Prices",
            t.RelicInfo.All(relic => relic.Values is [0, ..] && relic.Values.Count == relic.Prices.Count));
        yield return Rule("RelicInfo.Values", "whole numbers, because most rules ignore decimals",
            t.RelicInfo.All(relic => relic.Values.All(double.IsInteger)));
        // The cap must be below the count and not equal to it, since the last index is one less
        // than the count.
        yield return Rule("RelicInfo.NonRebirthMaxLevel", "one of 5, 10, 20, 30, 60 and 75, and with a price",
            t.RelicInfo.All(relic => s_relicCaps.Contains(relic.NonRebirthMaxLevel) && relic.NonRebirthMaxLevel < relic.Prices.Count));
    }

    static IEnumerable<(string, bool, string)> Rules(Storage.Storage t)
    {
        yield return Has(t.Stores, 66);
        // Lets an item be read by its type as index, as the rule for ResaleCostume does further
        // down.
        yield return Rule("Stores.Type", "each row is at the index of its type",
            t.Stores.Select((store, type) => (int)store.Type == type).All(right => right));
        yield return Rule("Stores.ShowPriority", "from 1 to 9,999", t.Stores.All(store => store.ShowPriority is >= 1 and <= 9999));
        yield return Has(t.GoldStorage, 2);
        // Items in the two hidden states need no price. For any other item CanBeBought must know
        // its type, so a new item that the shop shows also has to be added to the switch there.
        yield return Rule("Stores.ShowState", "each item in the shop can be bought",
            t.Stores.All(store =>
                store.ShowState is StoreShowState.NotShowAnyway or StoreShowState.NotShowButHasItemShow || CanBeBought(store)));
        yield return Rule("Stores.PayMethods", "costumes of past seasons cost rubies",
            t.Stores[(int)StoreItemType.ResaleCostume] is { PayMethods: StorePayMethods.Ruby, Price: > 0 });
        // Index 1 is the first storage, and the count of 2 checked above makes it exist. It must
        // have room for both gifts together.
        yield return Rule("GoldStorage.MaxGold", "the first gold storage holds the gold that the tutorial gives",
            t.GoldStorage[1].MaxGold >= C.Gold.TutorialLevelGift + C.Gold.TutorialHeroSkillGift);
        yield return Rule("GoldStorage.MaxGold", "more than 0, and UpgradePrice too",
            t.GoldStorage.All(level => level.MaxGold > 0 && level.UpgradePrice > 0));
    }

    /// Returns true if the item has a price and can be paid as the shop expects: with rubies or money, depending on its kind. All other
    /// kinds cannot be bought.
    static bool CanBeBought(Storage.Store store) => store.Price > 0 && store.PayMethods == store.Type switch
    {
        누르기 or 자동_사냥 or 쿨타임_초기화 or 골드_충전 or 고급_장비_상자 or 전설_장비_상자 or 각성_랜덤_뽑기권
            or 일반_봉인석_상자 or 고급_봉인석_상자 or 일반_스킬석_상자 or 고급_스킬석_상자 or 룬 => StorePayMethods.Ruby,
        닉네임_변경권 or 각성_물약_40_퍼센트 or 각성_물약_100_퍼센트 or 소환_물약_10_퍼센트 or 마력결정_110 or BaldrPotion
            or 올리비에_패키지 or 봉인석_패키지 or 스킬석_패키지 or 월_정액 or 골든_위크_월정액
            or >= 루비_100 and <= 루비_10000 or >= 루비_1and1_100 and <= 루비_1and1_10000
            or >= EventPackage1 and <= EventPackage3 or >= 초심자_패키지 and <= 상급자_패키지 => StorePayMethods.Cash,
        _ => (StorePayMethods)(-1),
    };
}
