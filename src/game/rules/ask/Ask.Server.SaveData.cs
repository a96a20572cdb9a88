/*
 * Moves a player's progress between the records and the two exchange objects, in either direction.
 * The four public methods pick the data and the direction, and SaveDataCopy does the work:
 * CopyClientData and CopyServerData name each field once, and toData decides which way CopyList
 * and CopyValue carry it. Reading and writing therefore cannot drift apart when a field is added.
 * Event tasks and challenge counts are divided between the two objects by filters, which must stay
 * complementary so that neither side overwrites the other's counts.
 */
using T.Guardian;
using T.Server;
using T.Ud;

namespace Dq;

public static partial class Ask
{
    /// Copies progress between the records and the data that client and server exchange: ClientSaveData has the values that the client
    /// changes, ServerSaveData those that the server changes.
    /// Missing lists and records are skipped. -1 stands for an unchanged value.
    public static partial class Server
    {
        /// <summary>
        /// Both ends are exclusive, so seasons run from 1 to 30.
        /// </summary>
        const int EndGuardian = (int)GuardianType.End, EndSeason = 31;

        /// <summary>
        /// Reads the records and changes none of them. The fields of a missing record keep what the
        /// new object starts with.
        /// </summary>
        public static ClientSaveData MakeClientSaveData(Achievements? achievements, Guardians? guardians, T.Ud.Map? map, T.Ud.Master? hero,
            T.Ud.Storage? storage)
        {
            var data = new ClientSaveData();
            new SaveDataCopy(toData: true).CopyClientData(data, achievements, guardians, map, hero, storage);
            return data;
        }

        /// <summary>
        /// Writes the data into the records, the opposite of MakeClientSaveData, although the names
        /// are alike. Without data nothing happens.
        /// </summary>
        public static void SetMakeClientSaveData(ClientSaveData? data, Achievements? achievements, Guardians? guardians, T.Ud.Map? map,
            T.Ud.Master? hero, T.Ud.Storage? storage)
        {
            if (data is not null) new SaveDataCopy(toData: false).CopyClientData(data, achievements, guardians, map, hero, storage);
        }

        /// <summary>
        /// Takes more records than the client's version, because relics, skill stones, costumes and
        /// reprints travel only in the server's data.
        /// </summary>
        public static ServerSaveData MakeServerSaveData(Achievements? achievements, Guardians? guardians, T.Ud.Map? map, T.Ud.Master? hero,
            Relics? relics, T.Ud.Storage? storage, T.Ud.SkillStorage? stones, T.Ud.CostumeState? costumes, Reprint? reprint)
        {
            var data = new ServerSaveData();
            new SaveDataCopy(toData: true)
                .CopyServerData(data, achievements, guardians, map, hero, relics, storage, stones, costumes, reprint);
            return data;
        }

        /// <summary>
        /// Writes the server's data into the given records. Besides copying, it can set challenge
        /// counts back to 0, see ChallengeMissionStep below.
        /// </summary>
        public static void SetMakeServerSaveData(ServerSaveData? data, Achievements? achievements, Guardians? guardians, T.Ud.Map? map,
            T.Ud.Master? hero, Relics? relics, T.Ud.Storage? storage, T.Ud.SkillStorage? stones, T.Ud.CostumeState? costumes,
            Reprint? reprint)
        {
            if (data is null) return;
            new SaveDataCopy(toData: false)
                .CopyServerData(data, achievements, guardians, map, hero, relics, storage, stones, costumes, reprint);
        }

        /// Copies the records into the data if toData is true, otherwise the data into the records.
        readonly struct SaveDataCopy(bool toData)
        {
            /// <summary>
            /// Copies the elements from first up to but not including end. The list is passed by
            /// reference because a new array replaces it when the data is filled. Unlike CopyValue
            /// it knows no value for "unchanged": each element that passes the filter is written to
            /// the record, even -1.
            /// </summary>
            void CopyList<TItem>(ref TItem[]? list, int first, int end, Func<int, TItem> get, Action<int, TItem> set,
                Func<int, bool>? filter = null)
            {
                // The array has end elements, whatever first is, so an index means the same in
                // data and record. With first = 1 and end = 5 it has 5 elements, and element 0
                // keeps its default.
                if (toData) list = new TItem[end];
                // When writing to the records, a missing list counts as length 0 and a short one
                // updates only the elements it has. Elements from end on are ignored.
                for (var i = first; i < Math.Min(list?.Length ?? 0, end); i++)
                {
                    // Skipped elements stay at their default in the data. The way back must use
                    // the same filter, or those zeros would overwrite real counts.
                    if (filter is not null && !filter(i)) continue;
                    if (toData) list![i] = get(i);
                    else set(i, list![i]);
                }
            }

            /// <summary>
            /// The record's value comes as current plus a setter, because a property cannot be
            /// passed by reference. The unset value matters only on the way to the record; the data
            /// is filled with current even if it equals unset.
            /// </summary>
            void CopyValue<TValue>(ref TValue value, TValue current, Action<TValue> set, TValue unset) where TValue : IComparable<TValue>
            {
                if (toData) value = current;
                else if (value.CompareTo(unset) != 0) set(value);
            }

            /// Returns the index of the field that counts an event task.
            static int GetTaskField(int type) => Achievement.GetEventAchievementIndex((T.Achievement.EventAchievementType)type);

            /// True for the event tasks that the client counts. The server counts all others.
            static bool IsClientTask(int task) => task is 1 or 2;
            /// <summary>
            /// Challenges 2 to 6. CopyClientData copies the counts of these, CopyServerData those
            /// of the others.
            /// </summary>
            static bool IsClientChallenge(int challenge) => challenge is >= 2 and <= 6;

            /// <summary>
            /// Lists the fields that the client changes. Each block is skipped if its record is
            /// missing, so a caller can exchange just a part.
            /// </summary>
            internal void CopyClientData(ClientSaveData d, Achievements? achievements, Guardians? guardians, T.Ud.Map? map,
                T.Ud.Master? hero, T.Ud.Storage? storage)
            {
                if (achievements is { } a)
                {
                    CopyList(ref d.AchievementsMissionCount, 0, 8, a.GetMissionCount, a.SetMissionCount);
                    CopyList(ref d.AchievementsAchievementCount, 0, 22, a.GetAchievementCount, a.SetAchievementCount);
                    // Fills only tasks 1 and 2. The server's data has a field with nearly the same
                    // name, EventAchievementsCount, for the other tasks.
                    CopyTaskCounts(a, ref d.EventAchievementCount, IsClientTask);
                    // The array has room for all 48 challenges, but only elements 2 to 6 carry a
                    // count.
                    CopyList(ref d.ChallengeMissionCount, 0, 48, a.GetChallengeMissionCount, a.SetChallengeMissionCount, IsClientChallenge);
                }
                if (guardians is { } g)
                {
                    // Guardians are numbered from 1, so element 0 of these lists is not used.
                    CopyList(ref d.GuardiansLevel, 1, EndGuardian, g.GetLevel, g.SetLevel);
                    // The names count the skills from 1 and the record from 0, so list 1 holds
                    // skill 0 and list 7 holds skill 6.
                    CopySkillLevels(g, ref d.GuardiansSkillLevel_1, 0);
                    CopySkillLevels(g, ref d.GuardiansSkillLevel_2, 1);
                    CopySkillLevels(g, ref d.GuardiansSkillLevel_3, 2);
                    CopySkillLevels(g, ref d.GuardiansSkillLevel_4, 3);
                    CopySkillLevels(g, ref d.GuardiansSkillLevel_5, 4);
                    CopySkillLevels(g, ref d.GuardiansSkillLevel_6, 5);
                    CopySkillLevels(g, ref d.GuardiansSkillLevel_7, 6);
                    CopyList(ref d.GuardiansEquipCostume, 1, EndGuardian, g.GetEquipCostume, g.SetEquipCostume);
                }
                if (map is not null)
                {
                    CopyValue(ref d.MapCurrentArea, map.CurrentArea, v => map.CurrentArea = v, -1);
                    CopyValue(ref d.MapMimicAppearprobabilityIndex,
                        map.MimicAppearprobabilityIndex, v => map.MimicAppearprobabilityIndex = v, -1);
                }
                if (hero is not null)
                {
                    CopyValue(ref d.MasterLevel, hero.Level, v => hero.Level = v, -1);
                    // The crew has three places, and a value in the list replaces the one in the
                    // record without a test.
                    CopyList(ref d.MasterCrew, 0, 3, hero.GetGuardianCrew, hero.SetGuardianCrew);
                    CopyValue(ref d.MasterMainUnit, hero.MainUnit, v => hero.MainUnit = v, -1);
                    CopyList(ref d.MasterSkillLevel, 0, 6, hero.GetSkillLevel, hero.SetSkillLevel);
                    CopyValue(ref d.MasterEquipCostume, hero.EquipCostume, v => hero.EquipCostume = v, -1);
                    CopyValue(ref d.MasterRaidTapCount, hero.RaidTapCount, v => hero.RaidTapCount = v, -1);
                    CopyValue(ref d.MasterMainStoryRead, hero.MainStoryRead, v => hero.MainStoryRead = v, -1);
                    CopyValue(ref d.MasterRaidDamage, hero.RaidDamage, v => hero.RaidDamage = v, -1);
                    // Any negative time stands for an unchanged value, not only -1.
                    if (toData || d.MasterRaidClearTime >= -.99f)
                        CopyValue(ref d.MasterRaidClearTime, hero.RaidClearTime, v => hero.RaidClearTime = v, -1);
                    CopyList(ref d.MasterSkillTime, 0, 6, hero.GetSkillTime, hero.SetSkillTime);
                }
                // Gold is the one currency in the client's data; rubies, Venus points and fruit
                // are in the server's.
                if (storage is not null) CopyValue(ref d.Gold, storage.Gold, v => storage.Gold = v, -1);
            }

            /// <summary>
            /// Used for both halves of the tasks 0 to 20, with opposite filters. The filter and the
            /// list index go by the task number, while the record is addressed by the field that
            /// GetTaskField returns, so the reader and the writer must both translate it.
            /// </summary>
            void CopyTaskCounts(Achievements a, ref long[]? counts, Func<int, bool> filter) => CopyList(ref counts, 0, 21,
                t => a.GetEventAchievementCount(GetTaskField(t)), (t, v) => a.SetEventAchievementCount(GetTaskField(t), v), filter);

            /// <summary>
            /// Picks one skill of each guardian, since the record is addressed by guardian and
            /// skill but the data has a list per skill.
            /// </summary>
            void CopySkillLevels(Guardians g, ref int[]? levels, int skill) =>
                CopyList(ref levels, 1, EndGuardian, i => g.GetSkillLevel(i, skill), (i, v) => g.SetSkillLevel(i, skill, v));

            /// <summary>
            /// Lists the fields that the server changes. When writing to the records, it leaves the
            /// client's own counts alone, except where a challenge has moved to a higher step.
            /// </summary>
            internal void CopyServerData(ServerSaveData d, Achievements? achievements, Guardians? guardians, T.Ud.Map? map,
                T.Ud.Master? hero, Relics? relics, T.Ud.Storage? storage, T.Ud.SkillStorage? stones, T.Ud.CostumeState? costumes,
                Reprint? reprint)
            {
                if (achievements is { } a)
                {
                    CopyList(ref d.AchievementsMissionComplete, 0, 8, a.GetMissionComplete, a.SetMissionComplete);
                    CopyList(ref d.AchievementsAchievementStep, 0, 22, a.GetAchievementStep, a.SetAchievementStep);
                    // The negated filter gives this list exactly the tasks that CopyClientData
                    // leaves out.
                    CopyTaskCounts(a, ref d.EventAchievementsCount, task => !IsClientTask(task));
                    // Steps have no filter: the server decides them for all tasks, including those
                    // whose counts come from the client.
                    CopyList(ref d.EventAchievementsStep, 0, 21,
                        t => a.GetEventAchievementStep(GetTaskField(t)), (t, v) => a.SetEventAchievementStep(GetTaskField(t), v));
                    CopyList(ref d.ChallengeMissionCount, 0, 48,
                        a.GetChallengeMissionCount, a.SetChallengeMissionCount, i => !IsClientChallenge(i));
                    // Suppose challenge 3 is at step 1 with count 20. Data with step 2 sets the
                    // count to 0 and the step to 2. If the same data arrives again, 2 is not above
                    // 2, so progress made since then is kept. When the data is filled, this setter
                    // is not called and no count is touched.
                    CopyList(ref d.ChallengeMissionStep, 0, 48, a.GetChallengeMissionStep, (i, v) =>
                    {
                        // The reward for this step was paid, so the count begins again, even if the client missed the response.
                        if (IsClientChallenge(i) && v > a.GetChallengeMissionStep(i)) a.SetChallengeMissionCount(i, 0);
                        // Must follow the comparison above: once the new step is stored, a rise
                        // could no longer be seen.
                        a.SetChallengeMissionStep(i, v);
                    });
                }
                if (guardians is { } g)
                {
                    // The grade travels as a number, so its values are part of the exchanged data
                    // and must mean the same on both sides.
                    CopyList(ref d.GuardiansRank, 1, EndGuardian, i => (int)g.GetRank(i), (i, v) => g.SetRank(i, (Grade)v));
                    CopyList(ref d.GuardiansMagicStoneId, 1, EndGuardian, g.GetMagicStoneId, g.SetMagicStoneId);
                    CopyList(ref d.GuardiansIsOpen, 1, EndGuardian, g.GetIsOpen, g.SetIsOpen);
                    CopyList(ref d.GuardiansHaveCostume_1, 1, EndGuardian, g.GetHaveCostume_1, g.SetHaveCostume_1);
                    CopyList(ref d.GuardiansHaveCostume_2, 1, EndGuardian, g.GetHaveCostume_2, g.SetHaveCostume_2);
                    CopyList(ref d.GuardiansRebirthExp, 1, EndGuardian, g.GetRebirthExp, g.SetRebirthExp);
                    CopyList(ref d.GuardiansRebirthLevel, 1, EndGuardian, g.GetRebirthLevel, g.SetRebirthLevel);
                    CopyList(ref d.GuardiansTranscendenceGrade, 1, EndGuardian, g.GetTranscendenceGrade, g.SetTranscendenceGrade);
                    CopyList(ref d.GuardiansSubStoryRead, 1, EndGuardian, g.GetSubStoryRead, g.SetSubStoryRead);
                    CopyList(ref d.GuardiansBossKillCount, 1, EndGuardian, g.GetBossKillCount, g.SetBossKillCount);
                }
                if (map is not null)
                {
                    CopyValue(ref d.MapCurrentStage, map.CurrentStage, v => map.CurrentStage = v, -1);
                    // Here 0 and not -1 stands for an unchanged value, so a 0 in the data leaves
                    // the boss in the record as it is.
                    CopyValue(ref d.MapGuardianBoss, (int)map.GuardianBoss, v => map.GuardianBoss = (GuardianType)v, 0);
                    // A flag has no spare value for "unchanged", so it is written whenever there
                    // is a map record. Data that leaves it out sets it to the field's default.
                    if (toData) d.MapIsAwakenGuardianBossStage = map.IsAwakenGuardianBossStage;
                    else map.IsAwakenGuardianBossStage = d.MapIsAwakenGuardianBossStage;
                }
                if (hero is not null)
                {
                    // Blessings are numbered from 1, and End is exclusive.
                    CopyList(ref d.MasterBlessingLevel, 1, (int)T.Master.BlessingKind.End, hero.GetBlessingLevel, hero.SetBlessingLevel);
                    CopyValue(ref d.MasterHaveCostume1, hero.HaveCostume1, v => hero.HaveCostume1 = v, -1);
                    CopyValue(ref d.MasterHaveCostume2, hero.HaveCostume2, v => hero.HaveCostume2 = v, -1);
                    CopyValue(ref d.MagicStickLevel, hero.MagicStickLevel, v => hero.MagicStickLevel = v, -1);
                    CopyValue(ref d.MagicStickSkill, hero.MagicStickSkill, v => hero.MagicStickSkill = v, -1);
                    CopyValue(ref d.LobbyBg, hero.LobbyBg, v => hero.LobbyBg = v, -1);
                }
                // Copies the packed numbers whole, so a relic's level, rebirth digit and lock
                // digit arrive together. The range covers indices 0 to 42.
                if (relics is not null) CopyList(ref d.RelicsLevel, 0, 43, relics.GetLevel, relics.SetLevel);
                if (storage is { } s)
                {
                    CopyValue(ref d.GoldStorageLevel, s.GoldStorageLevel, v => s.GoldStorageLevel = v, -1);
                    CopyValue(ref d.StorageRuby, s.Ruby, v => s.Ruby = v, -1);
                    CopyValue(ref d.StoragePayedRuby, s.PayedRuby, v => s.PayedRuby = v, -1);
                    CopyValue(ref d.StorageVenus, s.Venus, v => s.Venus = v, -1);
                    CopyValue(ref d.StorageCurrentInventorySize, s.CurrentInventorySize, v => s.CurrentInventorySize = v, -1);
                    CopyValue(ref d.StorageFruit, s.Fruit, v => s.Fruit = v, -1);
                    // All 100 places are copied, regardless of CurrentInventorySize, so an emptied
                    // place reaches the record too.
                    CopyList(ref d.StorageInventory, 0, 100, s.GetInventory, s.SetInventory);
                    CopyList(ref d.StorageSealedInventory, 0, 50, s.GetSealedInventory, s.SetSealedInventory);
                    CopyList(ref d.StorageOwnStoreItem, 0, 30, s.GetOwnStoreItem, s.SetOwnStoreItem);
                }
                if (stones is not null)
                {
                    // Party and equipped stones are copied as they stand, without a check that
                    // they match the inventory below.
                    CopyList(ref d.PartyMember, 0, 5, stones.GetPartyMember, stones.SetPartyMember);
                    CopyList(ref d.EquipSkillStone, 0, 5, stones.GetEquipSkillStone, stones.SetEquipSkillStone);
                    CopyList(ref d.SkillStorageInventory, 0, 100, stones.GetInventory, stones.SetInventory);
                }
                if (costumes is not null)
                {
                    // A guardian's costumes take three numbers in the record, and each gets its
                    // own list: CostumeInfo1 holds word 0, CostumeInfo3 word 2.
                    CopyCostumes(costumes, ref d.CostumeInfo1, 0);
                    CopyCostumes(costumes, ref d.CostumeInfo2, 1);
                    CopyCostumes(costumes, ref d.CostumeInfo3, 2);
                    CopyList(ref d.CostumeBg, 1, EndGuardian, costumes.GetCostumeBg, costumes.SetCostumeBg);
                }
                if (reprint is not null)
                {
                    CopyValue(ref d.ReprintKey, reprint.ReprintKey, v => reprint.ReprintKey = v, -1);
                    CopyValue(ref d.ReprintMoney, reprint.ReprintMoney, v => reprint.ReprintMoney = v, -1);
                    CopyValue(ref d.ReprintShopInfo, reprint.ReprintShopInfo, v => reprint.ReprintShopInfo = v, -1);
                    // These are the packed season numbers that ReprintDungeon takes apart. Copying
                    // them whole keeps clear count, first clear level and costume lock consistent.
                    CopyList(ref d.ReprintInfos, 1, EndSeason, reprint.GetReprintSeasonInfo, reprint.SetReprintSeasonInfo);
                    CopyList(ref d.ReprintRewards, 1, EndSeason, reprint.GetReprintSeasonReward, reprint.SetReprintSeasonReward);
                }
            }

            /// <summary>
            /// The same word is used for reading and writing; mixing them up would move costumes to
            /// another part of the guardian's state.
            /// </summary>
            void CopyCostumes(T.Ud.CostumeState costumes, ref long[]? words, int word) =>
                CopyList(ref words, 1, EndGuardian, i => costumes.GetCostumeInfo(i, word), (i, v) => costumes.SetCostumeInfo(i, word, v));
        }
    }
}
