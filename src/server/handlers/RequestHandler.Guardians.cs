using static P.UpgradeGuardianRebirth;

namespace LocalServer;

// Upgrades of guardians, costumes and servants.
partial class RequestHandler
{
    /// The first thirty guardians are bosses on the map. The others are summoned.
    const GuardianType LastMapGuardian = (GuardianType)30;

    P.AwakenGuardianActivation.Res AwakenGuardianActivation(P.AwakenGuardianActivation.Req ask)
    {
        var boss = Map.GuardianBoss;
        NeedGuardian(boss);
        Need(Guardians.GetIsOpen(boss)
            && Guardians.GetRank(boss) < Grade.Gold
            && !Ask.Map.IsCriticalPoint(Map.CurrentStage)
            && !Map.IsAwakenGuardianBossStage);
        if (ask.AwakeType == P.AwakenGuardianActivation.AwakeType.AwakenGage)
        {
            // The gauge only starts the fight. Winning it awakens the guardian.
            Need(Profile.AwakenGage >= C.Game.UseableAwakenGage, Err.NotEnoughAwakenGage);
            Profile.AwakenGage -= C.Game.UseableAwakenGage;
            return new() { IsAwakenGuardianBossStage = Map.IsAwakenGuardianBossStage = true };
        }
        Need(ask.AwakeType == P.AwakenGuardianActivation.AwakeType.AnotherMomentum);
        PayMomentum(C.Guardian.AnotherMomentum.NormalPrice);
        return new() { AwakenType = boss, AwakenGrade = Awaken(boss), AddCostumeIndex = 1 };
    }

    void PayMomentum(int price)
    {
        Need(Profile.AnotherMomentum >= price);
        Profile.AnotherMomentum -= price;
    }

    P.UpgradeGuardianRebirth.Res UpgradeGuardianRebirth(P.UpgradeGuardianRebirth.Req ask)
    {
        var guardian = ask.GType;
        NeedGuardian(guardian);
        Need(Guardians.GetIsOpen(guardian) != (ask.Type == UpgradeType.SpecialSummon));
        switch (ask.Type)
        {
            case UpgradeType.RebirthLevelUp:
                return AddFruitExp(guardian, ask.Amount);
            case UpgradeType.Transcendence:
                return Transcend(guardian);
            case UpgradeType.Promotion:
                var scale = Guardians.GetScale(guardian);
                Need(scale < Scale.End - 1);
                Guardians.SetScale(guardian, scale + 1);
                var answer = new P.UpgradeGuardianRebirth.Res { GuardianScale = scale + 1 };
                (_, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.Guardian.PromotionPrice);
                return answer;
            case UpgradeType.SpecialSummon:
                Need(guardian > LastMapGuardian);
                PaySummonGauge(C.Game.UseableSummonGageWithSummon);
                Open(guardian);
                return new() { OpenGuardian = guardian };
            case UpgradeType.SpecialAwakenBySummonGage or UpgradeType.SpecialAwakenByAnotherMomentum:
                Need(guardian > LastMapGuardian && Guardians.GetRank(guardian) < Grade.Gold);
                if (ask.Type == UpgradeType.SpecialAwakenBySummonGage) PaySummonGauge(C.Game.UseableSummonGageWithAwaken);
                else PayMomentum(C.Guardian.AnotherMomentum.SpecialPrice);
                return new() { GuardianGrade = (int)Awaken(guardian), AddCostumeIndex = 1 };
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
    }

    void PaySummonGauge(int price)
    {
        Need(Profile.SummonGage >= price, Err.NotEnoughSummonGage);
        Profile.SummonGage -= price;
    }

    int MaxRebirthLevel(GuardianType guardian) => Ask.Guardian.MaxRebirthLevel(Guardians.GetTranscendenceGrade(guardian));

    /// Turns fruits into experience. Fruits that are not needed for the highest level are kept.
    P.UpgradeGuardianRebirth.Res AddFruitExp(GuardianType guardian, int fruits)
    {
        Need(fruits > 0 && fruits <= Storage.Fruit);
        var bonus = (int)Ask.Relic.GetValue(T.Relic.RelicType.YggdrasilUp, DataBase.Instance!.RelicsValue, Relics);
        var each = C.Game.RebirthExpPotion + C.Game.RebirthExpPotion * bonus / 100;
        if (Guardians.GetRank(guardian) >= Grade.Platinum) each *= 2;
        var level = Guardians.GetRebirthLevel(guardian);
        var exp = Guardians.GetRebirthExp(guardian);
        var maxLevel = MaxRebirthLevel(guardian);
        Need(level < maxLevel);
        for (; fruits > 0 && level < maxLevel; fruits--)
        {
            Storage.Fruit--;
            exp += each;
            while (level < maxLevel && exp >= DataBase.Guardian.MaxRebirthExp(level)) exp -= DataBase.Guardian.MaxRebirthExp(level++);
        }
        if (level >= maxLevel) exp = 0;
        Guardians.SetRebirthLevel(guardian, level);
        Guardians.SetRebirthExp(guardian, exp);
        return new() { RebirthLevel = level, RebirthExp = exp, CurrentFruit = Storage.Fruit };
    }

    P.UpgradeGuardianRebirth.Res Transcend(GuardianType guardian)
    {
        var level = Guardians.GetRebirthLevel(guardian);
        var grade = Guardians.GetTranscendenceGrade(guardian);
        var table = DataBase.Instance!.GuardiansValue;
        Need(Guardians.GetRank(guardian) >= Grade.Gold && grade < C.Guardian.MaxTranscendenceGrade && level == MaxRebirthLevel(guardian));
        var price = grade == 0
            ? table.TranscendencePrices[Ask.Guardian.HaveOverGradeCount(Guardians, Grade.Platinum)]
            : table.AdvancementPrices[grade];
        Need(Profile.TranscendenceStone >= price, Err.NotEnoughTranscendenceStone);
        Profile.TranscendenceStone -= price;
        if (Guardians.GetRank(guardian) == Grade.Gold) Guardians.SetRank(guardian, Grade.Platinum);
        if (Guardians.GetLevel(guardian) >= C.Guardian.MaxGuardianLevel[0])
            Guardians.SetSkillLevel(guardian, C.Guardian.EndHaveSkill - 1, C.Guardian.MaxSkillLevel);
        Guardians.SetTranscendenceGrade(guardian, grade + 1);
        Guardians.SetRebirthLevel(guardian, level + 1);
        return new() { GuardianGrade = (int)Guardians.GetRank(guardian), TranscendenceGrade = grade + 1, RebirthLevel = level + 1 };
    }

    P.UpgradeCostume.Res UpgradeCostume(P.UpgradeCostume.Req ask)
    {
        NeedGuardian(ask.GuardianType);
        var table = DataBase.Instance!.GuardiansValue;
        Need(ask.UpgradeKind is 0 or 1);
        Need(Ask.CostumeState.CanUpgradeCostume(ask.GuardianType, ask.CostumeIndex, Guardians, Costumes, table));
        var answer = new P.UpgradeCostume.Res();
        (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.CostumeState.UpgradeRuby);
        if (ask.UpgradeKind == 0) PayMaterials(runes: C.CostumeState.UpgradeRune);
        else
        {
            Need(Profile.StarDust >= C.CostumeState.UpgradeStarPiece);
            Profile.StarDust -= C.CostumeState.UpgradeStarPiece;
        }
        Costumes.SetCostumeInfo(ask.GuardianType, ask.CostumeIndex, Costumes.GetCostumeInfo(ask.GuardianType, ask.CostumeIndex) + 1);
        answer.InfoIndex = (ask.CostumeIndex - C.CostumeState.StartCostumeIndex) / T.Ud.CostumeState.CostumesPerWord;
        answer.CostumeInfo = Costumes.GetCostumeInfo((int)ask.GuardianType, answer.InfoIndex);
        return answer;
    }

    P.ServantGetOrUpgrade.Res ServantGetOrUpgrade(P.ServantGetOrUpgrade.Req ask)
    {
        var servant = ask.ServantIndex;
        var grade = Grade.Normal;
        switch (ask.Kind)
        {
            case P.ServantGetOrUpgradeKind.Get:
                var owned = Ask.Servant.HaveCount(Guardians);
                const T.Achievement.AchievementType beaten = T.Achievement.AchievementType.서번트_처치;
                Need(owned < C.Adventure.MaxServant);
                Need(Goals.GetAchievementCount(beaten) >= DataBase.Achievement.AchievementData(beaten).Value[owned]);
                servant = PickRandomServant(static grade => grade == Grade.None);
                Guardians.SetServantLevel(servant, 1);
                break;
            case P.ServantGetOrUpgradeKind.Upgrade:
                Need(Ask.Servant.CanUpgradeAnyServant(Profile, Guardians));
                Profile.AwakenGage -= C.Game.ServantUpgradeAwakenGage;
                servant = PickRandomServant(static grade => grade < Grade.Gold);
                grade = Guardians.GetServantGrade(servant) + 1;
                break;
            case P.ServantGetOrUpgradeKind.Awaken:
                Need(Ask.Servant.IsValidServantIndex(servant) && Guardians.GetServantOpen(servant));
                Need(Ask.Servant.CanAwakenServant(Guardians, servant) && Profile.ServantPotion > 0);
                Profile.ServantPotion--;
                grade = Guardians.GetServantGrade(servant) + 1;
                break;
            case P.ServantGetOrUpgradeKind.Transcendence:
                Need(Ask.Servant.IsValidServantIndex(servant) && Ask.Servant.CanTranscendenceServant(Guardians, servant));
                Need(Ask.User.GetBaldrPotion(Profile) > 0);
                Ask.User.SetBaldrPotion(Profile, Ask.User.GetBaldrPotion(Profile) - 1);
                grade = Grade.Platinum;
                break;
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
        var wereSilver = HaveAll(Grade.Silver);
        var wereGold = HaveAll(Grade.Gold);
        Guardians.SetServantGrade(servant, grade);
        CountIf(!wereSilver && HaveAll(Grade.Silver), T.Achievement.ChallengeMissionType.모든_서번트_실버_등급_달성);
        CountIf(!wereGold && HaveAll(Grade.Gold), T.Achievement.ChallengeMissionType.모든_서번트_골드_등급_달성);
        return new() { ChangedServant = servant, ChangedGrade = grade };

        bool HaveAll(Grade least) => Ask.Servant.HaveOverGradeCount(Guardians, least) == C.Adventure.MaxServant;
    }

    int PickRandomServant(Func<Grade, bool> fits)
    {
        int[] servants = [.. Enumerable.Range(1, C.Adventure.MaxServant).Where(servant => fits(Guardians.GetServantGrade(servant)))];
        return servants[Luck.Source.Next(servants.Length)];
    }
}
