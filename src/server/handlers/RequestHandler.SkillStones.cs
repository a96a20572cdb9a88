using T.SkillStorage;
using T.Storage;
using StoneAction = P.UpdateSealedStone.UpdateType;

namespace LocalServer;

// Skill stones, and the party that uses them.
partial class RequestHandler
{
    static void RequirePartyPlace(int place) => Require(place is >= 0 and < C.SkillStorage.MaxPartyMember);

    P.UpdateSkillStone.Res UpdateSkillStone(P.UpdateSkillStone.Req request)
    {
        var inventory = SkillStones;
        var stone = request.SkillStoneId;
        var action = (StoneAction)request.Type;
        if (action is StoneAction.Equip or StoneAction.UnEquip) RequirePartyPlace(request.EquipIndex);
        var place = ChangeStone(inventory, action, stone,
            () => Party.GetEquipSkillStone(request.EquipIndex),
            worn => Party.SetEquipSkillStone(request.EquipIndex, worn));
        var response = new P.UpdateSkillStone.Res { InventoryIndex = place, SkillStoneId = inventory.Get(place) };
        if (action == StoneAction.Sellone)
            response.AddSkillCrystal = AddCrystals(C.SkillStorage.SkillStoneSellPrice[Api.Id.SkillIdToLevel(stone)]);
        return response;
    }

    P.UpdateEquipSkill.Res UpdateEquipSkill(P.UpdateEquipSkill.Req request)
    {
        RequirePartyPlace(request.EquipIndex);
        var worn = Party.GetEquipSkillStone(request.EquipIndex);
        Require(Ask.Equip.IsValidEquipId(worn) && Enum.IsDefined(request.Type));
        var response = new P.UpdateEquipSkill.Res();
        Api.Id.FromId(worn, out SkillType skill, out var level, out var isLocked);
        if (request.Type == P.UpdateEquipSkill.UpdateType.Upgrade)
        {
            Require(level < C.SkillStorage.MaxSkillStoneLevel);
            (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = PaySkillStone(++level);
        }
        else isLocked = request.Type == P.UpdateEquipSkill.UpdateType.Lock;
        response.SkillStoneId = Api.Id.ToId(skill, level, isLocked);
        Party.SetEquipSkillStone(request.EquipIndex, response.SkillStoneId);
        return response;
    }

    (int Change, int Free, int Paid) PaySkillStone(int level)
    {
        PayMaterials(
            souls: C.SkillStorage.UsedGuardianSoul[level],
            manaCrystals: C.SkillStorage.UsedMPCristal[level],
            sealedCrystals: C.SkillStorage.UsedSealedCrystal[level],
            sourcesOfLife: C.SkillStorage.UsedSOL[level]);
        return Pay(C.SkillStorage.UsedRuby[level]);
    }

    P.MakeSkillStone.Res MakeSkillStone(P.MakeSkillStone.Req request)
    {
        Require(request.SkillType is > SkillType.None and < SkillType.End && request.MakeLevel is 1 or 4 or 7);
        var response = new P.MakeSkillStone.Res();
        if (request.MakeLevel == 1)
        {
            (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = PaySkillStone(1);
            response.SkillStoneId = Api.Id.ToId(request.SkillType, 1, false);
            response.EmptyIndex = SkillStones.Add(response.SkillStoneId);
            return response;
        }
        var box = request.MakeLevel == 7 ? StoreItemType.선택_7레벨_스킬석_상자 : StoreItemType.선택_4레벨_스킬석_상자;
        (response.OwnStoreItemIndex, response.OwnStoreItemData) = UseGoods(box);
        var isSent = Ask.Msg.AddMsgSkillStone(Post, MsgPurpose.구입, MsgExprirationKind.Month1, request.SkillType, request.MakeLevel);
        Require(isSent, Err.NotEnoughUserMsgBox);
        return response;
    }

    P.ActiveSkillStone.Res ActiveSkillStone(P.ActiveSkillStone.Req request)
    {
        RequirePartyPlace(request.EquipIndex);
        var worn = Party.GetEquipSkillStone(request.EquipIndex);
        Require(Ask.Equip.IsValidEquipId(worn) && Api.Id.SkillIdToSkillType(worn) == SkillType.흡수);
        Require(UtcClock.Since(account.LastSoul).TotalSeconds >= C.SkillStorage.AttackTime);
        account.LastSoul = Now;
        if (RandomNumbers.Source.Next(100) >= Ask.Equip.SkillStoneValue(worn)) return new() { AddGuardianSoul = 0 };
        Profile.GuardianSoul = Sum(Profile.GuardianSoul, 1);
        return new() { AddGuardianSoul = 1 };
    }

    P.ChangePartyMember.Res ChangePartyMember(P.ChangePartyMember.Req request)
    {
        RequirePartyPlace(request.MemberIndex);
        if (request.GuardianType != 0)
        {
            RequireGuardian(request.GuardianType);
            Require(Guardians.GetIsOpen(request.GuardianType));
            for (var i = 0; i < C.SkillStorage.MaxPartyMember; i++)
                Require(i == request.MemberIndex || Party.GetPartyMember(i) != request.GuardianType);
        }
        Party.SetPartyMember(request.MemberIndex, request.GuardianType);
        return new();
    }
}
