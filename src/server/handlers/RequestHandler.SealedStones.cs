using T.Storage;
using StoneAction = P.UpdateSealedStone.UpdateType;

namespace LocalServer;

// Sealed stones, which give guardians another skill.
partial class RequestHandler
{
    P.UpdateSealedStone.Res UpdateSealedStone(P.UpdateSealedStone.Req request)
    {
        var inventory = SealedStones;
        var stone = request.SealedStoneId;
        if (request.Type is StoneAction.Equip or StoneAction.UnEquip) RequireGuardian(request.TargetGuardian);
        Require(request.Type != StoneAction.Equip
            || Ask.Guardian.CanEquipSealedStone(DataBase.Instance!.GuardiansValue, request.TargetGuardian, stone));
        var place = ChangeStone(inventory, request.Type, stone,
            () => Guardians.GetSealedStoneId(request.TargetGuardian),
            worn => Guardians.SetSealedStoneId(request.TargetGuardian, worn));
        var response = new P.UpdateSealedStone.Res { SealedIndex = place, SealedStoneId = inventory.Get(place) };
        if (request.Type == StoneAction.Sellone)
            response.AddSealedCrystal = AddCrystals(C.Storage.SealedStoneSellPrice[Api.Id.SealedIdToLevel(stone)]);
        return response;
    }

    int AddCrystals(int count)
    {
        Profile.SealedCrystal = Sum(Profile.SealedCrystal, count);
        return count;
    }

    P.UpdateEquipSealed.Res UpdateEquipSealed(P.UpdateEquipSealed.Req request)
    {
        RequireGuardian(request.TargetGuardian);
        var worn = Guardians.GetSealedStoneId(request.TargetGuardian);
        Require(Ask.Equip.IsValidEquipId(worn) && Enum.IsDefined(request.Type));
        Api.Id.FromId(worn, out GuardianSkillType skill, out var level, out var isLocked);
        if (request.Type == P.UpdateEquipSealed.UpdateType.Upgrade)
        {
            Require(level < C.Storage.SealedStoneUpgradePrice.Length - 1);
            Require(Profile.SealedCrystal >= C.Storage.SealedStoneUpgradePrice[level]);
            Profile.SealedCrystal -= C.Storage.SealedStoneUpgradePrice[level++];
        }
        else isLocked = request.Type == P.UpdateEquipSealed.UpdateType.Lock;
        worn = Api.Id.ToId(skill, level, isLocked);
        Guardians.SetSealedStoneId(request.TargetGuardian, worn);
        return new() { SealedStoneId = worn };
    }

    /// Creates a sealed stone with a random skill. Its level is random within the grade.
    int NewSealedStone(bool isHigh)
    {
        var level = 1 + Roll(C.Storage.SealedTierPercent) + (isHigh ? HighGradeBonus : 0);
        CountIf(isHigh && level == 7, T.Achievement.ChallengeMissionType.고급_봉인석_제작_7레벨);
        CountIf(!isHigh && level == 4, T.Achievement.ChallengeMissionType.일반_봉인석_제작_4레벨);
        Count(T.Achievement.ChallengeMissionType.봉인석_제작);
        return Api.Id.ToId(C.Storage.SealedStoneType[RandomNumbers.Source.Next(C.Storage.SealedStoneType.Length)], level, false);
    }

    const int HighGradeBonus = 3;

    /// Returns a random index. An index with twice the weight is twice as likely.
    static int Roll(int[] weights)
    {
        var rest = RandomNumbers.Source.Next(weights.Sum());
        var index = 0;
        while (rest >= weights[index]) rest -= weights[index++];
        return index;
    }

    P.MakeSealedStone.Res MakeSealedStone(P.MakeSealedStone.Req request)
    {
        var response = new P.MakeSealedStone.Res();
        if (request.MakeType == StoreItemType.선택_5레벨_봉인석_상자)
        {
            Require(request.MakeLevel is 4 or 5 && C.Storage.SealedStoneType.Contains(request.SkillType));
            var box = request.MakeLevel == 5 ? StoreItemType.선택_5레벨_봉인석_상자 : StoreItemType.선택_4레벨_봉인석_상자;
            (response.OwnStoreItemIndex, response.OwnStoreItemData) = UseGoods(box);
            var isSent = Ask.Msg.AddMsgSealedStone(Post, MsgPurpose.구입, MsgExprirationKind.Month1, request.SkillType, request.MakeLevel);
            Require(isSent, Err.NotEnoughUserMsgBox);
            return response;
        }
        Require(request.MakeType is StoreItemType.일반_봉인석_상자 or StoreItemType.고급_봉인석_상자);
        var isHigh = request.MakeType == StoreItemType.고급_봉인석_상자;
        var grade = isHigh ? 1 : 0;
        PayMaterials(C.Storage.UsedGuardianSoul[grade], C.Storage.UsedRune[grade], sourcesOfLife: C.Storage.UsedSOL[grade]);
        (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(C.Storage.UsedRuby[grade]);
        response.SealedStoneId = NewSealedStone(isHigh);
        response.EmptySealedIndex = SealedStones.Add(response.SealedStoneId);
        return response;
    }

    /// Subtracts all of these materials, or refuses the request.
    void PayMaterials(int souls = 0, int runes = 0, int manaCrystals = 0, int sealedCrystals = 0, int sourcesOfLife = 0)
    {
        Require(Profile.GuardianSoul >= souls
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
        Require(Ask.Storage.ItemIndex(Storage, type) >= 0 && Ask.Storage.CanChangeStoreHaveItem(Storage, type, -count));
        Ask.Storage.ChangeStoreHaveItem(Storage, type, -count, out var place, out var data);
        return (place, data);
    }
}
