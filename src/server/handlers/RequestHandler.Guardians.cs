/*
 * Awakens, unlocks and improves guardians, raises costumes, and hands out or upgrades servants.
 * The handlers pick a case by the kind in the request, check that state and balance allow it, and
 * write the result to Guardians, Costumes, Map or Profile. Two methods depend on each other:
 * AddFruitExp raises the rebirth level up to the limit of the transcendence grade, and only at
 * that limit does Transcend raise the grade, from which the next limit follows. Servants are
 * chosen by PickRandomServant, or by the client when a potion is used.
 */
using static P.UpgradeGuardianRebirth;

namespace LocalServer;

// Upgrades of guardians, costumes and servants.
partial class RequestHandler
{
    /// The first thirty guardians are bosses on the map. The others are summoned.
    const GuardianType LastMapGuardian = (GuardianType)30;

    P.AwakenGuardianActivation.Res AwakenGuardianActivation(P.AwakenGuardianActivation.Req request)
    {
        // The request does not name a guardian. It is always the boss of the current map.
        var boss = Map.GuardianBoss;
        RequireGuardian(boss);
        // These conditions hold for both ways of awakening. The last one refuses a second payment
        // while a fight that was already paid for is still set on the map.
        Require(Guardians.GetIsOpen(boss)
            && Guardians.GetRank(boss) < Grade.Gold
            && !Ask.Map.IsCriticalPoint(Map.CurrentStage)
            && !Map.IsAwakenGuardianBossStage);
        if (request.AwakeType == P.AwakenGuardianActivation.AwakeType.AwakenGage)
        {
            // The gauge only starts the fight. Winning it awakens the guardian.
            Require(Profile.AwakenGage >= C.Game.UseableAwakenGage, Err.NotEnoughAwakenGage);
            Profile.AwakenGage -= C.Game.UseableAwakenGage;
            // The flag is set on the map and sent in one assignment, so both have the same value.
            return new() { IsAwakenGuardianBossStage = Map.IsAwakenGuardianBossStage = true };
        }
        Require(request.AwakeType == P.AwakenGuardianActivation.AwakeType.AnotherMomentum);
        // PayMomentum refuses if the balance is too low, so it must run before Awaken changes the
        // guardian.
        PayMomentum(C.Guardian.AnotherMomentum.NormalPrice);
        return new() { AwakenType = boss, AwakenGrade = Awaken(boss), AddCostumeIndex = 1 };
    }

    void PayMomentum(int price)
    {
        Require(Profile.AnotherMomentum >= price);
        Profile.AnotherMomentum -= price;
    }

    P.UpgradeGuardianRebirth.Res UpgradeGuardianRebirth(P.UpgradeGuardianRebirth.Req request)
    {
        var guardian = request.GType;
        RequireGuardian(guardian);
        // The two values must differ: a special summon needs a guardian that is still closed, and
        // every other type needs one that is open.
        Require(Guardians.GetIsOpen(guardian) != (request.Type == UpgradeType.SpecialSummon));
        switch (request.Type)
        {
            case UpgradeType.RebirthLevelUp:
                return AddFruitExp(guardian, request.Amount);
            case UpgradeType.Transcendence:
                return Transcend(guardian);
            case UpgradeType.Promotion:
                var scale = Guardians.GetScale(guardian);
                // Scale.End is not a scale itself. The highest scale that can still be raised is
                // End - 2, which becomes End - 1.
                Require(scale < Scale.End - 1);
                Guardians.SetScale(guardian, scale + 1);
                var response = new P.UpgradeGuardianRebirth.Res { GuardianScale = scale + 1 };
                (_, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(C.Guardian.PromotionPrice);
                return response;
            case UpgradeType.SpecialSummon:
                // Guardians up to number 30 cannot be unlocked this way.
                Require(guardian > LastMapGuardian);
                PaySummonGauge(C.Game.UseableSummonGageWithSummon);
                UnlockGuardian(guardian);
                return new() { OpenGuardian = guardian };
            case UpgradeType.SpecialAwakenBySummonGage or UpgradeType.SpecialAwakenByAnotherMomentum:
                // Both types share these conditions and the result. They differ only in which
                // balance pays.
                Require(guardian > LastMapGuardian && Guardians.GetRank(guardian) < Grade.Gold);
                if (request.Type == UpgradeType.SpecialAwakenBySummonGage) PaySummonGauge(C.Game.UseableSummonGageWithAwaken);
                else PayMomentum(C.Guardian.AnotherMomentum.SpecialPrice);
                return new() { GuardianGrade = (int)Awaken(guardian), AddCostumeIndex = 1 };
            default:
                throw new RefusalException(Err.InvalidReqValue);
        }
    }

    void PaySummonGauge(int price)
    {
        Require(Profile.SummonGage >= price, Err.NotEnoughSummonGage);
        Profile.SummonGage -= price;
    }

    /// <summary>
    /// The limit depends on the transcendence grade, so a guardian at its limit can take fruits
    /// again after Transcend.
    /// </summary>
    int MaxRebirthLevel(GuardianType guardian) => Ask.Guardian.MaxRebirthLevel(Guardians.GetTranscendenceGrade(guardian));

    /// Turns fruits into experience. Fruits that are not needed for the highest level are kept.
    P.UpgradeGuardianRebirth.Res AddFruitExp(GuardianType guardian, int fruits)
    {
        // Zero is refused as well, so past this point at least one fruit is used whenever the
        // level is below the limit.
        Require(fruits > 0 && fruits <= Storage.Fruit);
        var bonus = (int)Ask.Relic.GetValue(T.Relic.RelicType.YggdrasilUp, DataBase.Instance!.RelicsValue, Relics);
        // The bonus is a percentage with its fraction dropped. With a base of 10 and a bonus of
        // 25, a fruit gives 10 + 250 / 100, which is 12. From Platinum on, this sum is doubled to
        // 24.
        var each = C.Game.RebirthExpPotion + C.Game.RebirthExpPotion * bonus / 100;
        if (Guardians.GetRank(guardian) >= Grade.Platinum) each *= 2;
        var level = Guardians.GetRebirthLevel(guardian);
        var exp = Guardians.GetRebirthExp(guardian);
        var maxLevel = MaxRebirthLevel(guardian);
        Require(level < maxLevel);
        // Fruits are used one by one so that the loop can stop at the limit. If the fourth of 10
        // fruits reaches it, only 4 leave the storage.
        for (; fruits > 0 && level < maxLevel; fruits--)
        {
            Storage.Fruit--;
            // Experience counts from the start of the current level. With 90 stored, 24 for each
            // fruit and 100 needed, one fruit makes 114, so the level rises and 14 remain. The
            // inner loop is for a fruit that is enough for several levels.
            exp += each;
            while (level < maxLevel && exp >= DataBase.Guardian.MaxRebirthExp(level)) exp -= DataBase.Guardian.MaxRebirthExp(level++);
        }
        // What is left over from the last fruit is dropped at the limit.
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
        // The rebirth level must be exactly at the limit of the current grade, so the guardian has
        // to be fed to the end before each step.
        Require(Guardians.GetRank(guardian) >= Grade.Gold
            && grade < C.Guardian.MaxTranscendenceGrade
            && level == MaxRebirthLevel(guardian));
        // The first step is priced by how many guardians have already come this far, later steps
        // by the guardian's own grade. The price is read before the rank is raised below, so the
        // guardian does not count towards its own price.
        var price = grade == 0
            ? table.TranscendencePrices[Ask.Guardian.HaveOverGradeCount(Guardians, Grade.Platinum)]
            : table.AdvancementPrices[grade];
        Require(Profile.TranscendenceStone >= price, Err.NotEnoughTranscendenceStone);
        Profile.TranscendenceStone -= price;
        // Only Gold is raised. A guardian with a higher rank keeps it.
        if (Guardians.GetRank(guardian) == Grade.Gold) Guardians.SetRank(guardian, Grade.Platinum);
        // The last skill goes straight to its highest level, but only if the guardian has already
        // reached the first level limit.
        if (Guardians.GetLevel(guardian) >= C.Guardian.MaxGuardianLevel[0])
            Guardians.SetSkillLevel(guardian, C.Guardian.EndHaveSkill - 1, C.Guardian.MaxSkillLevel);
        Guardians.SetTranscendenceGrade(guardian, grade + 1);
        // The level equals the old limit here, so with a limit of 10 the guardian moves on to 11
        // without any fruit.
        Guardians.SetRebirthLevel(guardian, level + 1);
        return new() { GuardianGrade = (int)Guardians.GetRank(guardian), TranscendenceGrade = grade + 1, RebirthLevel = level + 1 };
    }

    P.UpgradeCostume.Res UpgradeCostume(P.UpgradeCostume.Req request)
    {
        RequireGuardian(request.GuardianType);
        var table = DataBase.Instance!.GuardiansValue;
        // Both kinds cost rubies. The number only decides whether runes (0) or star dust (1) are
        // paid as well.
        Require(request.UpgradeKind is 0 or 1);
        Require(Ask.CostumeState.CanUpgradeCostume(request.GuardianType, request.CostumeIndex, Guardians, Costumes, table));
        var response = new P.UpgradeCostume.Res();
        (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(C.CostumeState.UpgradeRuby);
        if (request.UpgradeKind == 0) PayMaterials(runes: C.CostumeState.UpgradeRune);
        else
        {
            Require(Profile.StarDust >= C.CostumeState.UpgradeStarPiece);
            Profile.StarDust -= C.CostumeState.UpgradeStarPiece;
        }
        var level = Costumes.GetCostumeInfo(request.GuardianType, request.CostumeIndex);
        Costumes.SetCostumeInfo(request.GuardianType, request.CostumeIndex, level + 1);
        // Several costumes share one stored word, so the response carries the whole word and its
        // place. If costumes started at 2 and 8 fitted in a word, costume 11 would be in word (11
        // - 2) / 8 = 1. It is read after the new level is stored, so that it includes it.
        response.InfoIndex = (request.CostumeIndex - C.CostumeState.StartCostumeIndex) / T.Ud.CostumeState.CostumesPerWord;
        response.CostumeInfo = Costumes.GetCostumeInfo((int)request.GuardianType, response.InfoIndex);
        return response;
    }

    P.ServantGetOrUpgrade.Res ServantGetOrUpgrade(P.ServantGetOrUpgrade.Req request)
    {
        var servant = request.ServantIndex;
        // Get keeps this grade for the new servant, and the other kinds replace it. The index from
        // the client counts only for Awaken and Transcendence, because Get and Upgrade draw their
        // own servant.
        var grade = Grade.Normal;
        switch (request.Kind)
        {
            case P.ServantGetOrUpgradeKind.Get:
                var owned = Ask.Servant.HaveCount(Guardians);
                const T.Achievement.AchievementType beaten = T.Achievement.AchievementType.서번트_처치;
                Require(owned < C.Adventure.MaxServant);
                // The same condition as in CompleteAchievement is checked again, because the
                // servant is fetched by a separate request. With 4 owned, entry 4 of the table
                // must be reached.
                Require(Goals.GetAchievementCount(beaten) >= DataBase.Achievement.AchievementData(beaten).Value[owned]);
                // Grade.None marks a servant that is not owned yet, so no servant is drawn twice.
                servant = PickRandomServant(static grade => grade == Grade.None);
                Guardians.SetServantLevel(servant, 1);
                break;
            case P.ServantGetOrUpgradeKind.Upgrade:
                Require(Ask.Servant.CanUpgradeAnyServant(Profile, Guardians));
                Profile.AwakenGage -= C.Game.ServantUpgradeAwakenGage;
                servant = PickRandomServant(static grade => grade < Grade.Gold);
                grade = Guardians.GetServantGrade(servant) + 1;
                break;
            case P.ServantGetOrUpgradeKind.Awaken:
                Require(Ask.Servant.IsValidServantIndex(servant) && Guardians.GetServantOpen(servant));
                Require(Ask.Servant.CanAwakenServant(Guardians, servant) && Profile.ServantPotion > 0);
                Profile.ServantPotion--;
                grade = Guardians.GetServantGrade(servant) + 1;
                break;
            case P.ServantGetOrUpgradeKind.Transcendence:
                Require(Ask.Servant.IsValidServantIndex(servant) && Ask.Servant.CanTranscendenceServant(Guardians, servant));
                Require(Ask.User.GetBaldrPotion(Profile) > 0);
                Ask.User.SetBaldrPotion(Profile, Ask.User.GetBaldrPotion(Profile) - 1);
                // The grade is set to Platinum directly, while Upgrade and Awaken go up by one.
                grade = Grade.Platinum;
                break;
            default:
                throw new RefusalException(Err.InvalidReqValue);
        }
        // Both states are taken before the grade changes and compared with the states after it. So
        // a challenge counts only for the request that completes the set, not for later upgrades.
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
        // At least one servant must fit, and the callers have to make sure of that before. For an
        // empty list Next(0) returns 0, and reading that entry would throw. Servants are numbered
        // from 1, because 0 stands for an empty slot in explorations.
        int[] servants = [.. Enumerable.Range(1, C.Adventure.MaxServant).Where(servant => fits(Guardians.GetServantGrade(servant)))];
        return servants[RandomNumbers.Source.Next(servants.Length)];
    }
}
