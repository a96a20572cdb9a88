using T.Storage;
using Move = P.UpdateSealedStone.UpdateType;

namespace LocalServer;

// Sealed stones, which give guardians another skill.
partial class RequestHandler
{
    P.UpdateSealedStone.Res UpdateSealedStone(P.UpdateSealedStone.Req ask)
    {
        var inventory = SealedStones;
        var stone = ask.SealedStoneId;
        if (ask.Type is Move.Equip or Move.UnEquip) NeedGuardian(ask.TargetGuardian);
        Need(ask.Type != Move.Equip || Ask.Guardian.CanEquipSealedStone(DataBase.Instance!.GuardiansValue, ask.TargetGuardian, stone));
        var place = Change(inventory, ask.Type, stone,
            () => Guardians.GetSealedStoneId(ask.TargetGuardian),
            worn => Guardians.SetSealedStoneId(ask.TargetGuardian, worn));
        var answer = new P.UpdateSealedStone.Res { SealedIndex = place, SealedStoneId = inventory.Get(place) };
        if (ask.Type == Move.Sellone) answer.AddSealedCrystal = GainCrystals(C.Storage.SealedStoneSellPrice[Api.Id.SealedIdToLevel(stone)]);
        return answer;
    }

    int GainCrystals(int count)
    {
        Profile.SealedCrystal = Sum(Profile.SealedCrystal, count);
        return count;
    }

    P.UpdateEquipSealed.Res UpdateEquipSealed(P.UpdateEquipSealed.Req ask)
    {
        NeedGuardian(ask.TargetGuardian);
        var worn = Guardians.GetSealedStoneId(ask.TargetGuardian);
        Need(Ask.Equip.IsValidEquipId(worn) && Enum.IsDefined(ask.Type));
        Api.Id.FromId(worn, out GuardianSkillType skill, out var level, out var isLocked);
        if (ask.Type == P.UpdateEquipSealed.UpdateType.Upgrade)
        {
            Need(level < C.Storage.SealedStoneUpgradePrice.Length - 1 && Profile.SealedCrystal >= C.Storage.SealedStoneUpgradePrice[level]);
            Profile.SealedCrystal -= C.Storage.SealedStoneUpgradePrice[level++];
        }
        else isLocked = ask.Type == P.UpdateEquipSealed.UpdateType.Lock;
        worn = Api.Id.ToId(skill, level, isLocked);
        Guardians.SetSealedStoneId(ask.TargetGuardian, worn);
        return new() { SealedStoneId = worn };
    }

    /// Creates a sealed stone with a random skill. Its level is random within the grade.
    int NewSealedStone(bool isHigh)
    {
        var level = 1 + Roll(C.Storage.SealedTierPercent) + (isHigh ? HighGradeBonus : 0);
        CountIf(isHigh && level == 7, T.Achievement.ChallengeMissionType.고급_봉인석_제작_7레벨);
        CountIf(!isHigh && level == 4, T.Achievement.ChallengeMissionType.일반_봉인석_제작_4레벨);
        Count(T.Achievement.ChallengeMissionType.봉인석_제작);
        return Api.Id.ToId(C.Storage.SealedStoneType[Luck.Source.Next(C.Storage.SealedStoneType.Length)], level, false);
    }

    const int HighGradeBonus = 3;

    static int Roll(int[] percents)
    {
        var luck = Luck.Source.Next(percents.Sum());
        var place = 0;
        while (luck >= percents[place]) luck -= percents[place++];
        return place;
    }

    P.MakeSealedStone.Res MakeSealedStone(P.MakeSealedStone.Req ask)
    {
        var answer = new P.MakeSealedStone.Res();
        if (ask.MakeType == StoreItemType.선택_5레벨_봉인석_상자)
        {
            Need(ask.MakeLevel is 4 or 5 && C.Storage.SealedStoneType.Contains(ask.SkillType));
            var box = ask.MakeLevel == 5 ? StoreItemType.선택_5레벨_봉인석_상자 : StoreItemType.선택_4레벨_봉인석_상자;
            (answer.OwnStoreItemIndex, answer.OwnStoreItemData) = UseGoods(box);
            var isSent = Ask.Msg.AddMsgSealedStone(Post, MsgPurpose.구입, MsgExprirationKind.Month1, ask.SkillType, ask.MakeLevel);
            Need(isSent, Err.NotEnoughUserMsgBox);
            return answer;
        }
        Need(ask.MakeType is StoreItemType.일반_봉인석_상자 or StoreItemType.고급_봉인석_상자);
        var isHigh = ask.MakeType == StoreItemType.고급_봉인석_상자;
        var grade = isHigh ? 1 : 0;
        PayMaterials(C.Storage.UsedGuardianSoul[grade], C.Storage.UsedRune[grade], sourcesOfLife: C.Storage.UsedSOL[grade]);
        (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.Storage.UsedRuby[grade]);
        answer.SealedStoneId = NewSealedStone(isHigh);
        answer.EmptySealedIndex = SealedStones.Add(answer.SealedStoneId);
        return answer;
    }

    /// Subtracts all of these materials, or refuses the request.
    void PayMaterials(int souls = 0, int runes = 0, int manaCrystals = 0, int sealedCrystals = 0, int sourcesOfLife = 0)
    {
        Need(Profile.GuardianSoul >= souls
            && Profile.Rune >= runes
            && Profile.Reinforcement >= manaCrystals
            && Profile.SealedCrystal >= sealedCrystals
            && Ask.User.GetSourceOfLife(Profile) >= sourcesOfLife);
        Profile.GuardianSoul -= souls;
        Profile.Rune -= runes;
        Profile.Reinforcement -= manaCrystals;
        Profile.SealedCrystal -= sealedCrystals;
        Ask.User.SetSourceOfLife(Profile, Ask.User.GetSourceOfLife(Profile) - sourcesOfLife);
    }

    /// Uses up items of the player. Returns their place in the storage, and what is left there.
    (int Place, int Data) UseGoods(StoreItemType type, int count = 1)
    {
        Need(Ask.Storage.ItemIndex(Storage, type) >= 0 && Ask.Storage.CanChangeStoreHaveItem(Storage, type, -count));
        Ask.Storage.ChangeStoreHaveItem(Storage, type, -count, out var place, out var data);
        return (place, data);
    }
}
