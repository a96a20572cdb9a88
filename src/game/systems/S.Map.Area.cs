/*
 * Brings in the enemy after MoveArea has set the area number. ReconstructionArea sends battles
 * that open with a boss to SpawnChampion and handles the others itself; both reset the enemy and
 * then post its status. Special can change during each pause, so IsCurrentBattle is asked again
 * after waiting, and an outdated arrival simply ends.
 */
using T.Map.Stage;
using T.Master;

namespace S;

// The arrival of the next enemy. Bosses are announced by a warning.
partial class Map
{
    /// Returns false if the battle has changed since the enemy was announced.
    static bool IsCurrentBattle(MoveAreaKind kind) => kind switch
    {
        MoveAreaKind.EndRaid => !IsServantRaidMode,
        MoveAreaKind.EndServantRaid => !IsRaidMode,
        { NextBattle: not SpecialBattle.None and var battle } => Special == battle,
        _ => !Special.KeepsStage,
    };

    IEnumerator<Pause> ReconstructionArea(MoveAreaKind kind)
    {
        EnableSkills(kind);
        // A kind without a next battle passes only while Special does not keep the stage, so a
        // raid accepted in the meantime stops an ordinary arrival.
        if (!IsCurrentBattle(kind)) yield break;
        if (kind.NextBattle.StartsWithBoss)
        {
            yield return Start(SpawnChampion(kind));
            yield break;
        }

        Stage!.SetRegionDb(Ud!);
        // MoveArea has already advanced the area, so a step past the last normal area is in the
        // boss region here and gets the warning.
        if (kind == MoveAreaKind.NextArea && IsBossRegion || kind == MoveAreaKind.NextAreaReprint && IsReprintBossRegion)
            yield return Start(ShowWarning(kind));
        else if (kind == MoveAreaKind.GiveUpBossClear)
        {
            for (var frame = 0; frame < 3; frame++) yield return Pause.Frame;
            // The boss was beaten in the meantime. The server's response starts the next stage.
            if (Dq.Timer.GetState() == T.Timer.State.StageChange) yield break;
        }
        else if (kind is not (MoveAreaKind.ForceChallengeBoss or MoveAreaKind.GameStart)) yield return s_shortPause;
        if (!IsCurrentBattle(kind)) yield break;

        if (kind is MoveAreaKind.NextArea or MoveAreaKind.AcceptReprint or MoveAreaKind.NextAreaReprint)
            Api.Cash.Update(T.Cash.Type.Map_UpdateArea);
        else Dq.Updater.CashMap(Dq.Ask.Buff.IsBuffActive(UserData.ServerValue, BuffKind.BossHPDecrease), Api.Cash.Map, Api.Cash.Guardians);
        // The reset is started but not awaited, so the status is posted while it may still be
        // running. SpawnChampion waits for it instead.
        Start(Enemy!.ResetArea(Ud!, kind));
        PostStatus(Ud!.CurrentArea, Enemy.Hp, GetEnemyName(Enemy.Db!), CanChallenge, kind);
        yield return Pause.Frame;
    }

    static void PostStatus(int area, long hp, string name, bool canChallenge, MoveAreaKind kind) =>
        Api.Events.AddEvent(E.UpdateAreaStatus.GetFromPool(area, hp, name, canChallenge, kind));

    /// Enables the skills. In a season's raid, skills that are already active stay disabled.
    static void EnableSkills(MoveAreaKind kind)
    {
        // Enabling everything first also brings back the skills that an earlier raid had disabled.
        Array.Fill(G.CanUseMasterSkill, true);
        if (kind != MoveAreaKind.AcceptRaid) return;
        // The kinds serve as array indexes, and both ends of the range are included. A skill for
        // which the query returns null stays enabled.
        for (var skill = SkillKind.CountinuousAttack; skill <= SkillKind.TapDamageUp; skill++)
            G.CanUseMasterSkill[(int)skill] = Api.Query.Master.GetMasterSkill(skill) is not { IsActive: true };
    }

    IEnumerator<Pause> ShowWarning(MoveAreaKind kind)
    {
        // Show returns only after the "EndWarning" signal, so the enemy does not arrive before it.
        yield return Start(Show(E.PlayWarning.GetFromPool(Enemy!.GetEnemyId(Ud!, kind), kind == MoveAreaKind.Warp), "EndWarning"));
        yield return Pause.Seconds(.25);
    }

    IEnumerator<Pause> SpawnChampion(MoveAreaKind kind)
    {
        yield return Pause.Seconds(3);
        if (!IsCurrentBattle(kind)) yield break;
        yield return Start(ShowWarning(kind));
        if (!IsCurrentBattle(kind)) yield break;
        Api.Cash.Update(T.Cash.Type.Map_UpdateArea);
        yield return Start(Enemy!.ResetArea(Ud!, kind));
        yield return Pause.Frame;
        var common = DataBase.Common();
        // Raid bosses show the health from the common table. Other kinds, such as a warp, show
        // what the enemy has after its reset.
        var (hp, name) = kind switch
        {
            MoveAreaKind.AcceptRaid => (common.RaidBossHP, SeasonChampionName),
            MoveAreaKind.AcceptServantRaid => (common.ServantRaidBossHP, ServantChampionName),
            _ => (Enemy.Hp, SeasonChampionName),
        };
        // MoveArea leaves CurrentArea unchanged for raids and warps, so the boss's place after the
        // last normal area is posted instead.
        PostStatus(LastNormalArea + 1, hp, name, true, kind);
    }
}
