/*
 * Holds the data of all guardians and connects the game's events to the code that changes them.
 * E.ReadyToPlay fills GameDatas, and until then lookups give null and the sums give 0. After that,
 * each event goes to one handler, which changes a guardian and then reports it through
 * Api.Cash.Update. Cash updates also come back in through E.UpdateCash, where UpdateOrder sorts
 * the lists again if the change affects them.
 */
using T.Guardian;

namespace S.GameSystem;

/// The guardians: their damage, their levels and their order in lists.
public sealed partial class Guardian : Manager<Guardian>
{
    /// Indexed by type; index 0 is not a real guardian. Empty until E.ReadyToPlay.
    public List<Gd.Guardian.Guardian> GameDatas { get; } = new((int)GuardianType.End);

    /// <summary>
    /// Gives null for a type out of range and for each type before loading. Type 0 does return an
    /// entry after loading, so callers that need a real guardian test for 0 themselves.
    /// </summary>
    public Gd.Guardian.Guardian? GetGameData(GuardianType type) =>
        (int)type >= 0 && (int)type < GameDatas.Count ? GameDatas[(int)type] : null;

    public int GetTotalLevel => Sum(static guardian => guardian.Level);
    public int CrewCount => Sum(static guardian => guardian.IsGuardianCrew ? 1 : 0);
    public int PartyCount => Sum(static guardian => guardian.IsPartyMember ? 1 : 0);

    /// <summary>
    /// Starts at 1 to leave out the entry for type 0.
    /// </summary>
    int Sum(Func<Gd.Guardian.Guardian, int> value)
    {
        var sum = 0;
        for (var i = 1; i < GameDatas.Count; i++) sum += value(GameDatas[i]);
        return sum;
    }

    public T.Result.Gurdian CanUseRandomAwakenGurdian
    {
        get
        {
            // The special guardians after Rainer are awakened in another way.
            for (var i = 1; i <= (int)GuardianType.Rainer && i < GameDatas.Count; i++)
                if (GameDatas[i].Rank < Grade.Gold) return T.Result.Gurdian.Success;
            // This is also the answer while no guardians are loaded, since the loop then has
            // nothing to check.
            return T.Result.Gurdian.Fail_AllGuardiansAwakenHighestGrade;
        }
    }

    protected override int EventPriority => -2;

    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.ReadyToPlay _) => LoadGameData())
        .Registe((E.GuardianUpgradeRequest e) => Upgrade(e))
        .Registe((E.AllGuardianLevelUpRequest e) => UpgradeAll(e.LevelUpType))
        .Registe((E.UpgradeDPSByBuff _) => Api.Cash.Update(T.Cash.Type.Guardian_UseSkill))
        .Registe((E.SortGuardiansRequest e) => Sort(e))
        .Registe((E.SortServantsRequest e) => { if (GameDatas.Count > 0) ServantSort(e.Asc, e.SType, e.Maintain); })
        .Registe((E.GetOrUpgradeServant e) => ChangeServant(e.Type, e.ServantIndex))
        .Registe((E.OpenGuardianRequest e) => Unlock(e.Type))
        .Registe((E.RequestChangeEquipment e) =>
            ChangeStone(e.IType, e.ChangeType == E.RequestChangeEquipment.Type.UnEquip, e.GType, e.EquipId))
        .Registe((E.RequestGuardianCostume e) => ChangeCostume(e.Kind, e.GType, e.CostumeIndex))
        .Registe((E.RequestGuardianUpgrade e) => RequestUpgrade(e.Kind, e.GType, e.PotionAmount))
        .Registe((E.RankUpGuardianRequest e) => { if (e.IsRandom) Dq.Game.F.Purchase_v2(new(T.Storage.StoreItemType.각성_랜덤_뽑기권)); })
        .Registe((E.UpdateCash e) => UpdateOrder(e.Type));

    void LoadGameData()
    {
        // Entries are added in the order of the types, so index and type agree only if the list
        // starts empty. Without this, a second E.ReadyToPlay would append to the old entries.
        GameDatas.Clear();
        for (var type = GuardianType.선택안함; type < GuardianType.End; type++)
        {
            var guardian = new Gd.Guardian.Guardian(type);
            GameDatas.Add(guardian);
            // Only the client sets levels. If the response that unlocked the guardian was lost, the first level is still missing.
            if (guardian is { IsOpen: true, Level: 0 }) AddLevels(guardian, 1);
            // Runs after the missing level is added, because it depends on the level.
            MaximiseLastSkill(guardian);
            // A guardian of grade 3 must have gone past the rebirth limit of grade 2, so its
            // lowest valid level is MaxRebirthLevel(2) + 1.
            if (guardian.TranscendenceGrade is > 0 and var grade) RepairOldSave(guardian, Dq.Ask.Guardian.MaxRebirthLevel(grade - 1) + 1);
        }
        Api.Cash.Update(T.Cash.Type.Guardian_Init);
        // Sets the starting order of all three lists. This needs the full GameDatas, because the
        // comparers look up guardians by type.
        GuardianSort(true, GuardianSortType.Standard, true);
        PartySort(true, GuardianSortType.Standard, true);
        ServantSort(true, ServantSortType.Standard, false);
        Api.Cash.Update(T.Cash.Type.Guardian_Update);
    }

    /// Repairs older saves, in which a transcended guardian may have a rank or rebirth level that is too low.
    static void RepairOldSave(Gd.Guardian.Guardian guardian, int rebirthLevel)
    {
        // A rank above Gold counts as already correct, and the rebirth level is then not checked
        // either.
        if (guardian.Rank > Grade.Gold) return;
        guardian.Rank = Grade.Platinum;
        // Raises the level but does not lower one that is already higher.
        if (guardian.RebirthLevel < rebirthLevel) UserData.GuardiansValue.SetRebirthLevel(guardian.Type, rebirthLevel);
    }

    void Unlock(GuardianType type)
    {
        // The pattern also refuses a guardian that is already open, so a repeated event does not
        // reset the order or set the icons again.
        if (type == 0 || GetGameData(type) is not { IsOpen: false } guardian) return;
        guardian.IsOpen = true;
        // A guardian received by mail may already have levels.
        guardian.Level = Math.Max(1, guardian.Level);
        guardian.Skills[0].Level = Math.Max(1, guardian.Skills[0].Level);
        Api.Cash.Update(T.Cash.Type.Guardian_Open, type);
        // Replaces the stored order of both lists with the standard one, so an order chosen
        // earlier in a window is lost.
        GuardianSort(true, GuardianSortType.Standard, true);
        PartySort(true, GuardianSortType.Standard, true);
        Api.NewIcon.Set(E.SetNewIcon.TargetType.Guardian);
        Api.NewIcon.Set(E.SetNewIcon.TargetType.AlbumGuardian);
    }

    void ChangeCostume(E.RequestGuardianCostume.RequestKind kind, GuardianType type, int costumeIndex)
    {
        if (type == 0 || GetGameData(type) is not { } guardian) return;
        if (kind == E.RequestGuardianCostume.RequestKind.Equip)
        {
            guardian.SetCostume(costumeIndex);
            Api.Cash.Update(T.Cash.Type.Guardian_ChangeEquipCostume, type);
            return;
        }
        // Each kind other than Equip adds the costume to those owned, without putting it on.
        guardian.AddCostume(costumeIndex);
        // Indexes 0 and 1 are the standard costumes, so just a season costume, from 2 on, sets
        // these two icons.
        if (costumeIndex > 1)
        {
            Api.NewIcon.Set(E.SetNewIcon.TargetType.AlbumLimit);
            Api.NewIcon.Set(E.SetNewIcon.TargetType.MissionPoint, mode: E.SetNewIcon.SetType.Or);
        }
        Api.Cash.Update(T.Cash.Type.Guardian_ChangeHaveCostumes, type);
    }
}
