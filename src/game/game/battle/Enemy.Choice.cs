/*
 * Decides which row of the enemy table appears next. ResetStage sorts the enemies of the stage's
 * guardian into a shuffled list of monsters and one id for each kind of boss, and GetEnemyId picks
 * from them for an area. ResetStage has to run first, because Monster needs a list that is not
 * empty.
 */
using T.Guardian;
using T.Map.Enemy;
using T.Map.Stage;
using StageQuery = Api.Query.Stage;

// Chooses the next enemy.
partial class Enemy
{
    const int SenagelStage = 3000;

    /// <summary>
    /// -1 stands for an enemy that was not found. ResetStage leaves _mimicId alone, since the mimic
    /// belongs to no guardian.
    /// </summary>
    int _mimicId = -1, _awakenGuardianBossId = -1, _guardianBossId = -1, _middleBossId = -1, _middleBossHighId = -1;
    readonly List<int> _monsterIds = [];

    /// Collects the enemies that can appear in this stage, which are those of its guardian.
    public void ResetStage(T.Ud.Map map)
    {
        _awakenGuardianBossId = _guardianBossId = _middleBossId = _middleBossHighId = -1;
        _monsterIds.Clear();
        foreach (var row in DataBase.Map.Enemies().EnemyList)
        {
            if (row.eType == EnemyType.Mimic) _mimicId = row.GetId();
            else if (row.IsExistAttachGuardian(map.GuardianBoss)) AddEnemy(row);
        }
        // Monster takes a remainder by the length of this list, which would throw for zero.
        if (_monsterIds.Count == 0)
        {
            Dev.LogErrorFormat("There is no monster for {0}. The first one in the table is used.", map.GuardianBoss);
            _monsterIds.Add(DataBase.Map.Enemies().EnemyList.First(static row => row.eType == EnemyType.Monster).GetId());
        }
        Utl.Common.Shuffle(_monsterIds);
    }

    void AddEnemy(T.Db.Map.Enemy row)
    {
        // If several rows have the same kind of boss, the last one counts.
        switch (row.eType)
        {
            case EnemyType.Monster: _monsterIds.Add(row.GetId()); break;
            case EnemyType.MBossHigh: _middleBossHighId = row.GetId(); break;
            case EnemyType.MBoss: _middleBossId = row.GetId(); break;
            case EnemyType.GBoss: _guardianBossId = row.GetId(); break;
            case EnemyType.AGBoss: _awakenGuardianBossId = row.GetId(); break;
        }
    }

    public int GetEnemyId(T.Ud.Map map, MoveAreaKind kind)
    {
        var isBoss = Stage.IsBossRegion(map);
        var isNormalArea = !StageQuery.IsReprintStage && !isBoss;
        // The draw happens in each normal area, but only a move to the next area uses its result.
        var isMimic = isNormalArea && Stage.IsMimicArea() && !UI.G.DoingOtherContents && !Dq.Game.F.IsTutorialLock();
        if (kind is MoveAreaKind.Warp or MoveAreaKind.AcceptRaid) return Api.Id.ToId(EnemyType.SeasonChampion, 0);
        if (kind == MoveAreaKind.AcceptServantRaid) return Api.Id.ToId(EnemyType.ServantChampion, 0);
        if (isNormalArea && Api.Cash.Map.사신_적용)
        {
            if (!UI.G.DoingOtherContents) Api.Events.AddEvent(E.ShowTutorial.GetFromPool(KZ.Tutorial.Tutorial.Step_19_나자르));
            return Api.Id.ToId(EnemyType.Death, 1);
        }
        if (kind == MoveAreaKind.NextArea && isMimic) return _mimicId;
        if (kind.NextBattle == SpecialBattle.Reprint)
            return StageQuery.IsReprintBossRegion ? Api.Id.ToId(EnemyType.SeasonChampion, 0) : Monster(StageQuery.ReprintArea);
        return isBoss ? Boss(map) : Monster(map.CurrentArea);
    }

    /// <summary>
    /// Areas beyond the end of the list start over: with 4 monsters, area 6 gives index 2.
    /// </summary>
    int Monster(int area) => _monsterIds[area % _monsterIds.Count];

    /// <summary>
    /// The order of the cases matters: 3000 is tested before its last digit, and the awakened boss
    /// before the plain one. Stage 20 gives the awakened boss at rank Gold or above and otherwise
    /// the guardian boss, 25 the guardian boss, 23 the middle boss and 27 the high one.
    /// </summary>
    int Boss(T.Ud.Map map) => (map.CurrentStage % 10) switch
    {
        _ when map.CurrentStage == SenagelStage => Api.Id.ToId(EnemyType.Senagel, 0),
        0 when map.IsAwakenGuardianBossStage || UserData.GuardiansValue.GetRank(map.GuardianBoss) >= Grade.Gold => _awakenGuardianBossId,
        0 or 5 => _guardianBossId,
        < 5 => _middleBossId,
        _ => _middleBossHighId,
    };
}
