/*
 * Moves a player through the stages: clearing the current one, warping ahead to the end of a land,
 * or starting over with a rebirth. StageChange_v2 takes in the client's save data first, then
 * hands a rebirth to Rebirth and the other two kinds to AdvanceStage, whose response it completes
 * with the resulting map. AdvanceStage gives the rewards for the stage left behind before SetStage
 * overwrites the map, because they depend on the old stage, guardian and awakening flag. It also
 * decides whether a warp may follow, and account.MayWarp carries that decision to the next
 * request.
 */
using T.Achievement;
using T.Dq;

namespace LocalServer;

// Cleared stages, warps and rebirths.
partial class RequestHandler
{
    P.StageChange_v2.Res StageChange_v2(P.StageChange_v2.Req request)
    {
        Ask.Server.SetMakeClientSaveData(request.ClientSaveData, Goals, Guardians, Map, Hero, Storage);
        Updater.ClampRecords(Hero, Guardians, Map, Storage);
        account.LastBackUp = Now;
        // A rebirth leaves here, because its response carries the whole map record instead of the
        // single map fields set below.
        if (request.Type == StageChangeType.Rebirth) return Rebirth(request);
        Require(request.Type is StageChangeType.StageClear or StageChangeType.Warp);
        // If this is false, the client missed a response, and only needs the current stage.
        var isUpToDate = request.CurrentStage == Map.CurrentStage && (request.Type == StageChangeType.StageClear || account.MayWarp);
        var response = isUpToDate ? AdvanceStage(request) : new();
        // A type that is still None, as for a request that did not advance, is sent as a plain
        // clear.
        if (response.Type == StageChangeType.None) response.Type = StageChangeType.StageClear;
        response.MapCurrentStage = Map.CurrentStage;
        response.MapCurrentArea = Map.CurrentArea;
        response.MapGuardianBoss = Map.GuardianBoss;
        response.MapIsAwakenGuardianBossStage = Map.IsAwakenGuardianBossStage;
        return response;
    }

    P.StageChange_v2.Res AdvanceStage(P.StageChange_v2.Req request)
    {
        var response = new P.StageChange_v2.Res();
        // SetStage replaces both values, but the rewards, the record and the theme comparison
        // below need the old ones.
        var cleared = Map.CurrentStage;
        var boss = Map.GuardianBoss;
        var isWarp = request.Type == StageChangeType.Warp;
        if (!isWarp)
        {
            if (cleared % C.Map.StageOneTheme == C.Map.HalfGuardianBossStage && !Guardians.GetIsOpen(boss))
                UnlockGuardian(response.OpenGuardian = boss);
            if (Ask.Map.IsThemeEndStage(cleared)) EndTheme(response, boss);
            // Rolled before HighestClearStage is raised below, so the roll sees the record from
            // before this clear.
            var stone = Ask.Equip.RollBossStone(cleared, Profile.HighestClearStage, request.MinMagicStoneLevel);
            // Without a free place the rolled stone is dropped and not counted as found, but the
            // clear still succeeds.
            if (stone != -1 && Ask.Storage.CurrentInventoryEmptyIndex(Storage) is >= 0 and var place)
            {
                Storage.SetInventory(place, stone);
                response.AddMagicStone = stone;
                response.AddMagicStoneIndex = place;
                CountFoundStone(stone);
            }
        }
        SetStage(isWarp ? GetWarpTarget(cleared) : cleared + 1, request.StartStage);
        // A warp must not skip the fight in which the guardian of this land awakens.
        var isAwakeningFight = Map.IsAwakenGuardianBossStage && Ask.Map.IsThemeEndStage(Map.CurrentStage);
        // Judged after the move, so the offer concerns the stage the player now stands on, not the
        // one just cleared.
        response.Type = !isAwakeningFight && Ask.Map.IsWarpStage(Profile, Hero, Map.CurrentStage)
            ? StageChangeType.Warp
            : StageChangeType.StageClear;
        // StageChange_v2 treats a warp without this permission as outdated, so each offer must be
        // stored here.
        account.MayWarp = response.Type == StageChangeType.Warp;
        response.AddEvent = AddDroppedCoins();

        CountStreak(response.Type == StageChangeType.Warp, ChallengeMissionType.워프_5회_연속_출현);
        // After a warp, cleared is the stage the player left, so the stages jumped over do not
        // raise the record.
        Profile.HighestClearStage = Math.Max(Profile.HighestClearStage, cleared);
        CountIf(Profile.HighestClearStage == C.Map.MaxStage, ChallengeMissionType.스테이지_6000클리어);
        // A warp may skip the stage, and later rebirths may begin above it.
        CountIf(Profile.HighestClearStage >= 4500, ChallengeMissionType.스테이지_4500클리어);
        Profile.MissionPoint = Ask.MissionPoint.AllMissionPoint(Goals, Guardians, Hero);
        // Subtracting 1 keeps the last stage of a land in that land. With 10 stages to a land,
        // stage 10 gives 9 / 10 = 0 and stage 11 gives 10 / 10 = 1, so this step reports a change.
        response.IsThemeChanged = (Map.CurrentStage - 1) / C.Map.StageOneTheme != (cleared - 1) / C.Map.StageOneTheme;
        return response;
    }

    /// Returns the next stage at which a land ends. A blessing may skip one land, but not beyond the highest cleared stage.
    int GetWarpTarget(int stage)
    {
        // From the last stage of a land this goes on to the end of the following one. With 10
        // stages to a land, 23 gives 23 - 3 + 10 = 30, and 30 gives 40.
        var next = stage - stage % C.Map.StageOneTheme + C.Map.StageOneTheme;
        // Next(100) gives 0 to 99, so a blessing value of 15 succeeds in 15 of 100 rolls.
        var isLong = !Map.IsAwakenGuardianBossStage
            && RandomNumbers.Source.Next(100) < Ask.Blessing.GetValue(Hero, T.Master.BlessingKind.WarpStageUp)
            && next + C.Map.StageOneTheme <= Profile.HighestClearStage;
        return isLong ? next + C.Map.StageOneTheme : next;
    }

    /// <summary>
    /// The area comes from the client, so it is clamped like the stage. A clear of the last stage
    /// leaves the player on it. The guardian is derived from the clamped stage, so the two must be
    /// set in this order.
    /// </summary>
    void SetStage(int stage, int area)
    {
        Map.CurrentStage = Math.Clamp(stage, 1, C.Map.MaxStage);
        Map.CurrentArea = Math.Clamp(area, 1, C.Map.MaxRegion);
        Map.GuardianBoss = Bosses.Of(Profile, Map.CurrentStage);
    }

    /// <summary>
    /// Raises levels to at least 1 and keeps higher ones, so opening a guardian never lowers its
    /// progress.
    /// </summary>
    void UnlockGuardian(GuardianType guardian)
    {
        Guardians.SetIsOpen(guardian, true);
        Guardians.SetLevel(guardian, Math.Max(1, Guardians.GetLevel(guardian)));
        Guardians.SetSkillLevel(guardian, 0, Math.Max(1, Guardians.GetSkillLevel(guardian, 0)));
    }

    /// Awakens the defeated guardian if this was its awakening fight. Also gives a guardian soul by chance.
    void EndTheme(P.StageChange_v2.Res response, GuardianType boss)
    {
        if (Map.IsAwakenGuardianBossStage)
        {
            // Cleared at once, so that one awakening fight raises the rank only once and the next
            // stage is not taken for such a fight.
            Map.IsAwakenGuardianBossStage = false;
            response.AwakenType = boss;
            response.AwakenGrade = Awaken(boss);
            response.AddCostumeIndex = 1;
        }
        // A rate of 0 never gives a soul, and a rate of 100 always does.
        if (RandomNumbers.Source.Next(100) >= Settings.GuardianSoulRate) return;
        Profile.GuardianSoul = Sum(Profile.GuardianSoul, 1);
        response.GetGuardianSoul = true;
    }

    /// Raises the guardian's rank, and adds the costume that comes with it. Returns the new rank.
    Grade Awaken(GuardianType guardian)
    {
        Guardians.SetRank(guardian, Guardians.GetRank(guardian) + 1);
        Ask.Guardian.AddCostume(Guardians, guardian, 1);
        return Guardians.GetRank(guardian);
    }

    const int RebirthsPerGrade = 100;

    P.StageChange_v2.Res Rebirth(P.StageChange_v2.Req request)
    {
        Require(request.CurrentStage == Map.CurrentStage && Hero.Level >= C.Master.RebirthLevel && Enum.IsDefined(request.RType));
        var levels = 0;
        // Both bounds are markers and not guardians, so the sum covers only the values between
        // them.
        for (var g = GuardianType.선택안함 + 1; g < GuardianType.End; g++) levels += Guardians.GetLevel(g);
        // Copies, because the updaters below reset the records while rewards and challenges depend
        // on the state before the rebirth.
        var stage = Map.CurrentStage;
        var level = Hero.Level;
        var venus = Ask.Relic.VenusPoint(stage, level, levels, Relics, request.RType);
        var crewPoints = Ask.Relic.GuardianCrewPoint(stage, level, levels, Relics, request.RType);
        var response = new P.StageChange_v2.Res { Type = StageChangeType.Rebirth };
        if (request.RType == RebirthType.Multiple)
        {
            // The price follows the points of a normal rebirth, not the multiplied ones. Pay
            // refuses a player with too few rubies before the rebirth itself changes anything.
            var simple = Ask.Relic.VenusPoint(stage, level, levels, Relics, RebirthType.Normal);
            var price = Ask.Storage.GetMultipleRebirthRubyPrice(simple, Settings.MultipleRebirth);
            (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(price);
        }

        CountIf(request.RType == RebirthType.Normal && stage >= 4500, ChallengeMissionType.스테이지_4500이상_일반환생);
        CountIf(request.RType == RebirthType.Multiple && stage < 1000, ChallengeMissionType.스테이지_1000미만_초월환생);

        // The 200th rebirth gives grade 2 and rest 0, which counts the second challenge. The 250th
        // leaves a rest of 50, and the 400th gives grade 4, so neither counts.
        var (grade, rest) = Math.DivRem(++Profile.RebirthCount, RebirthsPerGrade);
        // The challenges for 100, 200 and 300 rebirths: silver, gold and platinum.
        if (rest == 0 && grade <= 3) Count(ChallengeMissionType.피렐_실버_등급_달성 + (grade - 1));
        var first = Math.Max(1, Ask.Map.RebirthStage(stage, (int)Ask.Blessing.GetValue(Hero, T.Master.BlessingKind.RebirthStageUp)));
        var area = Math.Clamp(request.StartStage, 1, C.Map.MaxRegion);
        Updater.Map.Rebirth(new() { NextStage = first, NextArea = area, NextBossGuardian = Bosses.Of(Profile, first) }, Map);
        Updater.Guardian.Rebirth(crewPoints, Guardians, Hero);
        Updater.Master.Rebirth(Hero);
        Updater.Storage.Rebirth(venus, Storage);
        // Filled in after the updaters, so that the client receives the balances and records of
        // the new run.
        response.AddVenus = venus;
        response.CurrentVenus = Storage.Venus;
        response.GoldStorageLevel = Storage.GoldStorageLevel;
        response.AllUd = new() { Guardians = Guardians, Map = Map, Master = Hero, Storage = Storage };
        return response;
    }
}
