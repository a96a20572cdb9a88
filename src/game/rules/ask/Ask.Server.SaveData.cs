using T.Guardian;
using T.Server;
using T.Ud;

namespace Dq;

public static partial class Ask
{
    /// Copies progress between the records and the data that client and server exchange: ClientSaveData has the values that the client
    /// changes, and is sent with each cleared stage. ServerSaveData has those that the server changes, and comes with the login.
    /// Missing lists and records are skipped. -1 stands for an unchanged value.
    public static partial class Server
    {
        const int EndGuardian = (int)GuardianType.End, EndSeason = 31;

        public static ClientSaveData MakeClientSaveData(Achievements? achievements, Guardians? guardians, T.Ud.Map? map, T.Ud.Master? hero,
            T.Ud.Storage? storage)
        {
            var data = new ClientSaveData();
            new SaveDataCopy(true).Client(data, achievements, guardians, map, hero, storage);
            return data;
        }

        public static void SetMakeClientSaveData(ClientSaveData? data, Achievements? achievements, Guardians? guardians, T.Ud.Map? map,
            T.Ud.Master? hero, T.Ud.Storage? storage)
        {
            if (data is not null) new SaveDataCopy(false).Client(data, achievements, guardians, map, hero, storage);
        }

        public static ServerSaveData MakeServerSaveData(Achievements? achievements, Guardians? guardians, T.Ud.Map? map, T.Ud.Master? hero,
            Relics? relics, T.Ud.Storage? storage, T.Ud.SkillStorage? stones, T.Ud.CostumeState? costumes, Reprint? reprint)
        {
            var data = new ServerSaveData();
            new SaveDataCopy(true).Server(data, achievements, guardians, map, hero, relics, storage, stones, costumes, reprint);
            return data;
        }

        public static void SetMakeServerSaveData(ServerSaveData? data, Achievements? achievements, Guardians? guardians, T.Ud.Map? map,
            T.Ud.Master? hero, Relics? relics, T.Ud.Storage? storage, T.Ud.SkillStorage? stones, T.Ud.CostumeState? costumes,
            Reprint? reprint)
        {
            if (data is not null)
                new SaveDataCopy(false).Server(data, achievements, guardians, map, hero, relics, storage, stones, costumes, reprint);
        }

        /// Copies the records into the data if toData is true, otherwise the data into the records.
        readonly struct SaveDataCopy(bool toData)
        {
            void List<TItem>(ref TItem[]? list, int first, int end, Func<int, TItem> get, Action<int, TItem> set,
                Func<int, bool>? filter = null)
            {
                if (toData) list = new TItem[end];
                for (var i = first; i < Math.Min(list?.Length ?? 0, end); i++)
                {
                    if (filter is not null && !filter(i)) continue;
                    if (toData) list![i] = get(i);
                    else set(i, list![i]);
                }
            }

            void Value<TValue>(ref TValue value, TValue current, Action<TValue> set, TValue unset) where TValue : IComparable<TValue>
            {
                if (toData) value = current;
                else if (value.CompareTo(unset) != 0) set(value);
            }

            static int Slot(int type) => Achievement.GetEventAchievementIndex((T.Achievement.EventAchievementType)type);

            /// True for the event tasks that the client counts. The server counts all others.
            static bool IsClientTask(int task) => task is 1 or 2;
            static bool IsClientChallenge(int challenge) => challenge is >= 2 and <= 6;

            internal void Client(ClientSaveData d, Achievements? achievements, Guardians? guardians, T.Ud.Map? map, T.Ud.Master? hero,
                T.Ud.Storage? storage)
            {
                if (achievements is { } a)
                {
                    List(ref d.AchievementsMissionCount, 0, 8, a.GetMissionCount, a.SetMissionCount);
                    List(ref d.AchievementsAchievementCount, 0, 22, a.GetAchievementCount, a.SetAchievementCount);
                    List(ref d.EventAchievementCount, 0, 21, t => a.GetEventAchievementCount(Slot(t)), (t, v) => a.SetEventAchievementCount(Slot(t), v), IsClientTask);
                    List(ref d.ChallengeMissionCount, 0, 48, a.GetChallengeMissionCount, a.SetChallengeMissionCount, IsClientChallenge);
                }
                if (guardians is { } g)
                {
                    List(ref d.GuardiansLevel, 1, EndGuardian, g.GetLevel, g.SetLevel);
                    Skill(g, ref d.GuardiansSkillLevel_1, 0);
                    Skill(g, ref d.GuardiansSkillLevel_2, 1);
                    Skill(g, ref d.GuardiansSkillLevel_3, 2);
                    Skill(g, ref d.GuardiansSkillLevel_4, 3);
                    Skill(g, ref d.GuardiansSkillLevel_5, 4);
                    Skill(g, ref d.GuardiansSkillLevel_6, 5);
                    Skill(g, ref d.GuardiansSkillLevel_7, 6);
                    List(ref d.GuardiansEquipCostume, 1, EndGuardian, g.GetEquipCostume, g.SetEquipCostume);
                }
                if (map is not null)
                {
                    Value(ref d.MapCurrentArea, map.CurrentArea, v => map.CurrentArea = v, -1);
                    Value(ref d.MapMimicAppearprobabilityIndex, map.MimicAppearprobabilityIndex, v => map.MimicAppearprobabilityIndex = v, -1);
                }
                if (hero is not null)
                {
                    Value(ref d.MasterLevel, hero.Level, v => hero.Level = v, -1);
                    List(ref d.MasterCrew, 0, 3, hero.GetGuardianCrew, hero.SetGuardianCrew);
                    Value(ref d.MasterMainUnit, hero.MainUnit, v => hero.MainUnit = v, -1);
                    List(ref d.MasterSkillLevel, 0, 6, hero.GetSkillLevel, hero.SetSkillLevel);
                    Value(ref d.MasterEquipCostume, hero.EquipCostume, v => hero.EquipCostume = v, -1);
                    Value(ref d.MasterRaidTapCount, hero.RaidTapCount, v => hero.RaidTapCount = v, -1);
                    Value(ref d.MasterMainStoryRead, hero.MainStoryRead, v => hero.MainStoryRead = v, -1);
                    Value(ref d.MasterRaidDamage, hero.RaidDamage, v => hero.RaidDamage = v, -1);
                    // Any negative time stands for an unchanged value, not only -1.
                    if (toData || d.MasterRaidClearTime >= -.99f)
                        Value(ref d.MasterRaidClearTime, hero.RaidClearTime, v => hero.RaidClearTime = v, -1);
                    List(ref d.MasterSkillTime, 0, 6, hero.GetSkillTime, hero.SetSkillTime);
                }
                if (storage is not null) Value(ref d.Gold, storage.Gold, v => storage.Gold = v, -1);
            }

            void Skill(Guardians g, ref int[]? levels, int skill) =>
                List(ref levels, 1, EndGuardian, i => g.GetSkillLevel(i, skill), (i, v) => g.SetSkillLevel(i, skill, v));

            internal void Server(ServerSaveData d, Achievements? achievements, Guardians? guardians, T.Ud.Map? map, T.Ud.Master? hero,
                Relics? relics, T.Ud.Storage? storage, T.Ud.SkillStorage? stones, T.Ud.CostumeState? costumes, Reprint? reprint)
            {
                if (achievements is { } a)
                {
                    List(ref d.AchievementsMissionComplete, 0, 8, a.GetMissionComplete, a.SetMissionComplete);
                    List(ref d.AchievementsAchievementStep, 0, 22, a.GetAchievementStep, a.SetAchievementStep);
                    List(ref d.EventAchievementsCount, 0, 21, t => a.GetEventAchievementCount(Slot(t)), (t, v) => a.SetEventAchievementCount(Slot(t), v), t => !IsClientTask(t));
                    List(ref d.EventAchievementsStep, 0, 21, t => a.GetEventAchievementStep(Slot(t)), (t, v) => a.SetEventAchievementStep(Slot(t), v));
                    List(ref d.ChallengeMissionCount, 0, 48, a.GetChallengeMissionCount, a.SetChallengeMissionCount, i => !IsClientChallenge(i));
                    List(ref d.ChallengeMissionStep, 0, 48, a.GetChallengeMissionStep, (i, v) =>
                    {
                        // The reward for this step was paid, so the count begins again, even if the client missed the response.
                        if (IsClientChallenge(i) && v > a.GetChallengeMissionStep(i)) a.SetChallengeMissionCount(i, 0);
                        a.SetChallengeMissionStep(i, v);
                    });
                }
                if (guardians is { } g)
                {
                    List(ref d.GuardiansRank, 1, EndGuardian, i => (int)g.GetRank(i), (i, v) => g.SetRank(i, (Grade)v));
                    List(ref d.GuardiansMagicStoneId, 1, EndGuardian, g.GetMagicStoneId, g.SetMagicStoneId);
                    List(ref d.GuardiansIsOpen, 1, EndGuardian, g.GetIsOpen, g.SetIsOpen);
                    List(ref d.GuardiansHaveCostume_1, 1, EndGuardian, g.GetHaveCostume_1, g.SetHaveCostume_1);
                    List(ref d.GuardiansHaveCostume_2, 1, EndGuardian, g.GetHaveCostume_2, g.SetHaveCostume_2);
                    List(ref d.GuardiansRebirthExp, 1, EndGuardian, g.GetRebirthExp, g.SetRebirthExp);
                    List(ref d.GuardiansRebirthLevel, 1, EndGuardian, g.GetRebirthLevel, g.SetRebirthLevel);
                    List(ref d.GuardiansTranscendenceGrade, 1, EndGuardian, g.GetTranscendenceGrade, g.SetTranscendenceGrade);
                    List(ref d.GuardiansSubStoryRead, 1, EndGuardian, g.GetSubStoryRead, g.SetSubStoryRead);
                    List(ref d.GuardiansBossKillCount, 1, EndGuardian, g.GetBossKillCount, g.SetBossKillCount);
                }
                if (map is not null)
                {
                    Value(ref d.MapCurrentStage, map.CurrentStage, v => map.CurrentStage = v, -1);
                    Value(ref d.MapGuardianBoss, (int)map.GuardianBoss, v => map.GuardianBoss = (GuardianType)v, 0);
                    if (toData) d.MapIsAwakenGuardianBossStage = map.IsAwakenGuardianBossStage;
                    else map.IsAwakenGuardianBossStage = d.MapIsAwakenGuardianBossStage;
                }
                if (hero is not null)
                {
                    List(ref d.MasterBlessingLevel, 1, (int)T.Master.BlessingKind.End, hero.GetBlessingLevel, hero.SetBlessingLevel);
                    Value(ref d.MasterHaveCostume1, hero.HaveCostume1, v => hero.HaveCostume1 = v, -1);
                    Value(ref d.MasterHaveCostume2, hero.HaveCostume2, v => hero.HaveCostume2 = v, -1);
                    Value(ref d.MagicStickLevel, hero.MagicStickLevel, v => hero.MagicStickLevel = v, -1);
                    Value(ref d.MagicStickSkill, hero.MagicStickSkill, v => hero.MagicStickSkill = v, -1);
                    Value(ref d.LobbyBg, hero.LobbyBg, v => hero.LobbyBg = v, -1);
                }
                if (relics is not null) List(ref d.RelicsLevel, 0, 43, relics.GetLevel, relics.SetLevel);
                if (storage is { } s)
                {
                    Value(ref d.GoldStorageLevel, s.GoldStorageLevel, v => s.GoldStorageLevel = v, -1);
                    Value(ref d.StorageRuby, s.Ruby, v => s.Ruby = v, -1);
                    Value(ref d.StoragePayedRuby, s.PayedRuby, v => s.PayedRuby = v, -1);
                    Value(ref d.StorageVenus, s.Venus, v => s.Venus = v, -1);
                    Value(ref d.StorageCurrentInventorySize, s.CurrentInventorySize, v => s.CurrentInventorySize = v, -1);
                    Value(ref d.StorageFruit, s.Fruit, v => s.Fruit = v, -1);
                    List(ref d.StorageInventory, 0, 100, s.GetInventory, s.SetInventory);
                    List(ref d.StorageSealedInventory, 0, 50, s.GetSealedInventory, s.SetSealedInventory);
                    List(ref d.StorageOwnStoreItem, 0, 30, s.GetOwnStoreItem, s.SetOwnStoreItem);
                }
                if (stones is not null)
                {
                    List(ref d.PartyMember, 0, 5, stones.GetPartyMember, stones.SetPartyMember);
                    List(ref d.EquipSkillStone, 0, 5, stones.GetEquipSkillStone, stones.SetEquipSkillStone);
                    List(ref d.SkillStorageInventory, 0, 100, stones.GetInventory, stones.SetInventory);
                }
                if (costumes is not null)
                {
                    Costumes(costumes, ref d.CostumeInfo1, 0);
                    Costumes(costumes, ref d.CostumeInfo2, 1);
                    Costumes(costumes, ref d.CostumeInfo3, 2);
                    List(ref d.CostumeBg, 1, EndGuardian, costumes.GetCostumeBg, costumes.SetCostumeBg);
                }
                if (reprint is not null)
                {
                    Value(ref d.ReprintKey, reprint.ReprintKey, v => reprint.ReprintKey = v, -1);
                    Value(ref d.ReprintMoney, reprint.ReprintMoney, v => reprint.ReprintMoney = v, -1);
                    Value(ref d.ReprintShopInfo, reprint.ReprintShopInfo, v => reprint.ReprintShopInfo = v, -1);
                    List(ref d.ReprintInfos, 1, EndSeason, reprint.GetReprintSeasonInfo, reprint.SetReprintSeasonInfo);
                    List(ref d.ReprintRewards, 1, EndSeason, reprint.GetReprintSeasonReward, reprint.SetReprintSeasonReward);
                }
            }

            void Costumes(T.Ud.CostumeState costumes, ref long[]? words, int word) =>
                List(ref words, 1, EndGuardian, i => costumes.GetCostumeInfo(i, word), (i, v) => costumes.SetCostumeInfo(i, word, v));
        }
    }
}
