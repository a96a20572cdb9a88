/*
 * Adds the groups of names and descriptions to the dictionaries that the other part of the class
 * checks. s_names says how many rows each table has and s_nameValues which rows take inserted
 * values, both in the notation of s_groups and s_values. The static constructor merges them before
 * a test or the list of groups reads the dictionaries.
 */
using T.SubId;

namespace Checks;

/// The text groups with names and descriptions. They are checked like the others.
public partial class TextChecks
{
    /// <summary>
    /// The counts must stand in the order of the tables in the group's text file, because they are
    /// matched by position. A type asks for a row per member, named after it, and a number asks for
    /// exactly that many rows.
    /// </summary>
    static readonly (string Group, object[] Counts)[] s_names =
    [
        (nameof(LangGuardian),
        [
            typeof(T.Guardian.GuardianType), .. Twice<T.Guardian.GuardianSkillType>(), typeof(T.Guardian.Grade),
            .. Twice<T.Guardian.Scale>(), typeof(T.Guardian.Scale),
        ]),
        (nameof(LangMaster),
        [
            typeof(T.Master.Type), .. Twice<T.Master.SkillKind>(), .. Twice<T.Master.BlessingKind>(), 2,
            typeof(T.Master.MagicStickKind), .. Twice<T.Master.BuffKind>(), 2, typeof(T.Master.Type),
        ]),
        (nameof(LangUnit), [typeof(T.Unit.Race), typeof(T.Unit.Element), typeof(T.Unit.Type)]),
        (nameof(LangRelic), [.. Twice<T.Relic.RelicType>()]),
        (nameof(LangEquip), [typeof(T.Storage.Equip)]),
        (nameof(LangMonster), [271]),
        // The last ten guardians have no servant. One edition has 30 lines for all servants, the others three for each.
        (nameof(LangMBoss), [.. Twice<T.Guardian.GuardianType>(), 31]),
        (nameof(LangMBossHigh), [.. Twice<T.Guardian.GuardianType>(), 93]),
        (nameof(LangMimic), [typeof(T.Mimic.Mimic)]),
        (nameof(LangChampion), [typeof(T.Champion.Type), typeof(T.Champion.ServantRaidType)]),
        (nameof(LangDeath), [typeof(T.Death.Type)]),
        (nameof(LangMessage), [typeof(T.Server.Msg), typeof(T.Server.MsgPurpose)]),
        (nameof(LangStoreItem), [.. Twice<T.Storage.StoreItemType>()]),
        (nameof(LangBienes), [.. Twice<T.Storage.BienesType>()]),
        (nameof(LangSkillStone), [.. Twice<T.SkillStorage.SkillType>()]),
        (nameof(LangSeasonCostume), [typeof(T.Guardian.SpecialCostumeType)]),
        (nameof(LangAchievement),
        [
            typeof(T.Achievement.AchievementType), typeof(T.Achievement.MissionType), typeof(T.Achievement.EventAchievementType),
            typeof(T.Achievement.SeasonMissionType), typeof(T.Achievement.ChallengeMissionType),
            typeof(T.Achievement.CultivateMissionType),
        ]),
    ];

    /// <summary>
    /// Rows are given by number here: "13:2" means that row 13 takes two values, and a plain "12"
    /// means one. Rows of a listed table that are not mentioned must take none.
    /// </summary>
    static readonly (string Table, string Values)[] s_nameValues =
    [
        ("LangGuardian.SkillDetail", "1 2 3 4 5 6 7 8 9 10 11 12 13:2 14 15 16 17 18:3 19:2 20 21 22:2 23:2 24:2"),
        ("LangGuardian.ScaleSkillName", "0"),
        ("LangGuardian.ScaleSkillDetail", "0 1 2"),
        ("LangMaster.SkillDetail", "1:2 2:2 3:2 4:2 5:2"),
        ("LangMaster.BlessingDetail", "0 1 2 3 4 5 6:2 7 8 9 10 11 12 13 14 15"),
        ("LangMaster.MagicStickName", "1"),
        ("LangMaster.MagicStickDetail", "0 1 2 3 4"),
        ("LangMaster.BuffDetail", "1 2 3 4 5 6"),
        ("LangRelic.Explain", string.Join(' ', Enumerable.Range(0, 44))),
        ("LangSkillStone.Explain", "1 2 3 4 5 6 7 8 9 10"),
        ("LangSeasonCostume.Detail", "0 1 2 3 4 5"),
        ("LangAchievement.SeasonMission", "0 3 4 5"),
    ];

    /// <summary>
    /// The field initialisers of both parts have run before this body starts, so the dictionaries
    /// exist whichever part comes first. Add throws for a key that is already there, so a group or
    /// table may be listed in only one of the two parts.
    /// </summary>
    static TextChecks()
    {
        foreach (var (group, counts) in s_names) s_groups.Add(group, counts);
        foreach (var (table, values) in s_nameValues) s_values.Add(table, values);
    }

    /// For two tables with the same rows, such as names and descriptions.
    static object[] Twice<TEnum>() => [typeof(TEnum), typeof(TEnum)];
}
