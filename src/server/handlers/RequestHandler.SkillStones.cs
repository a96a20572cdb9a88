using T.SkillStorage;
using T.Storage;
using Move = P.UpdateSealedStone.UpdateType;

namespace LocalServer;

// Skill stones, and the party that uses them.
partial class RequestHandler
{
    static void NeedPartyPlace(int place) => Need(place is >= 0 and < C.SkillStorage.MaxPartyMember);

    P.UpdateSkillStone.Res UpdateSkillStone(P.UpdateSkillStone.Req ask)
    {
        var inventory = SkillStones;
        var stone = ask.SkillStoneId;
        var move = (Move)ask.Type;
        if (move is Move.Equip or Move.UnEquip) NeedPartyPlace(ask.EquipIndex);
        var place = Change(inventory, move, stone,
            () => Party.GetEquipSkillStone(ask.EquipIndex),
            worn => Party.SetEquipSkillStone(ask.EquipIndex, worn));
        var answer = new P.UpdateSkillStone.Res { InventoryIndex = place, SkillStoneId = inventory.Get(place) };
        if (move == Move.Sellone) answer.AddSkillCrystal = GainCrystals(C.SkillStorage.SkillStoneSellPrice[Api.Id.SkillIdToLevel(stone)]);
        return answer;
    }

    P.UpdateEquipSkill.Res UpdateEquipSkill(P.UpdateEquipSkill.Req ask)
    {
        NeedPartyPlace(ask.EquipIndex);
        var worn = Party.GetEquipSkillStone(ask.EquipIndex);
        Need(Ask.Equip.IsValidEquipId(worn) && Enum.IsDefined(ask.Type));
        var answer = new P.UpdateEquipSkill.Res();
        Api.Id.FromId(worn, out SkillType skill, out var level, out var isLocked);
        if (ask.Type == P.UpdateEquipSkill.UpdateType.Upgrade)
        {
            Need(level < C.SkillStorage.MaxSkillStoneLevel);
            (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = PaySkillStone(++level);
        }
        else isLocked = ask.Type == P.UpdateEquipSkill.UpdateType.Lock;
        answer.SkillStoneId = Api.Id.ToId(skill, level, isLocked);
        Party.SetEquipSkillStone(ask.EquipIndex, answer.SkillStoneId);
        return answer;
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

    P.MakeSkillStone.Res MakeSkillStone(P.MakeSkillStone.Req ask)
    {
        Need(ask.SkillType is > SkillType.None and < SkillType.End && ask.MakeLevel is 1 or 4 or 7);
        var answer = new P.MakeSkillStone.Res();
        if (ask.MakeLevel == 1)
        {
            (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = PaySkillStone(1);
            answer.SkillStoneId = Api.Id.ToId(ask.SkillType, 1, false);
            answer.EmptyIndex = SkillStones.Add(answer.SkillStoneId);
            return answer;
        }
        var box = ask.MakeLevel == 7 ? StoreItemType.선택_7레벨_스킬석_상자 : StoreItemType.선택_4레벨_스킬석_상자;
        (answer.OwnStoreItemIndex, answer.OwnStoreItemData) = UseGoods(box);
        var isSent = Ask.Msg.AddMsgSkillStone(Post, MsgPurpose.구입, MsgExprirationKind.Month1, ask.SkillType, ask.MakeLevel);
        Need(isSent, Err.NotEnoughUserMsgBox);
        return answer;
    }

    P.ActiveSkillStone.Res ActiveSkillStone(P.ActiveSkillStone.Req ask)
    {
        NeedPartyPlace(ask.EquipIndex);
        var worn = Party.GetEquipSkillStone(ask.EquipIndex);
        Need(Ask.Equip.IsValidEquipId(worn) && Api.Id.SkillIdToSkillType(worn) == SkillType.흡수);
        Need(UtcClock.Since(account.LastSoul).TotalSeconds >= C.SkillStorage.AttackTime);
        account.LastSoul = Now;
        if (Luck.Source.Next(100) >= Ask.Equip.SkillStoneValue(worn)) return new() { AddGuardianSoul = 0 };
        Profile.GuardianSoul = Sum(Profile.GuardianSoul, 1);
        return new() { AddGuardianSoul = 1 };
    }

    P.ChangePartyMember.Res ChangePartyMember(P.ChangePartyMember.Req ask)
    {
        NeedPartyPlace(ask.MemberIndex);
        if (ask.GuardianType != 0)
        {
            NeedGuardian(ask.GuardianType);
            Need(Guardians.GetIsOpen(ask.GuardianType));
            for (var i = 0; i < C.SkillStorage.MaxPartyMember; i++)
                Need(i == ask.MemberIndex || Party.GetPartyMember(i) != ask.GuardianType);
        }
        Party.SetPartyMember(ask.MemberIndex, ask.GuardianType);
        return new();
    }
}
