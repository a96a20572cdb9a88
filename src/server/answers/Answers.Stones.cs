using T.SkillStorage;
using T.Storage;

namespace LocalServer;

// Magic stones, sealed stones and skill stones: all are put on, taken off, sold, locked and raised in the same way.
partial class Answers
{
    /// A row of places; each holds a stone by its id.
    readonly record struct Shelf(int Length, Func<int, int> Get, Action<int, int> Set)
    {
        internal int Find(int stone)
        {
            for (var i = 0; i < Length; i++)
                if (Get(i) == stone && Ask.Equip.IsValidEquipId(stone)) return i;
            throw new Refusal(Err.InvalidReqValue);
        }

        internal int FindFree() => TryFindFree() is >= 0 and var place ? place : throw new Refusal(Err.InvalidReqValue);

        internal int TryFindFree()
        {
            for (var i = 0; i < Length; i++)
                if (!Ask.Equip.IsValidEquipId(Get(i))) return i;
            return -1;
        }

        internal int Put(int stone)
        {
            var place = FindFree();
            Set(place, stone);
            return place;
        }

        internal void Clear(int place) => Set(place, NoStone);
    }

    static int NoStone => C.Storage.gNotHasEquipment.Id();

    Shelf MagicStones => new(Ask.Storage.GetCurrentInventorySize(Storage), Storage.GetInventory, Storage.SetInventory);
    Shelf SealedStones => new(C.Storage.SealedInventorySize, Storage.GetSealedInventory, Storage.SetSealedInventory);
    Shelf SkillStones => new(C.SkillStorage.InventorySize, Party.GetInventory, Party.SetInventory);

    static void NeedGuardian(GuardianType type) => Need(type is > GuardianType.선택안함 and < GuardianType.End);

    /// The stone that is put on changes places with the worn one.
    static int PutOn(Shelf shelf, int stone, int worn)
    {
        var place = shelf.Find(stone);
        shelf.Set(place, worn);
        return place;
    }

    static int TakeOff(Shelf shelf, int worn)
    {
        Need(Ask.Equip.IsValidEquipId(worn));
        return shelf.Put(worn);
    }

    // Magic stones.

    static int Locked(int stone, bool isLocked)
    {
        Api.Id.FromId(stone, out Equip grade, out var level, out _, out var engraving);
        return Api.Id.ToId(grade, level, isLocked, engraving);
    }

    P.UpdateMagicStone.Res UpdateMagicStone(P.UpdateMagicStone.Req ask)
    {
        var shelf = MagicStones;
        var place = -1;
        switch (ask.Type)
        {
            case P.UpdateMagicStone.UpdateType.Sellone:
                var sold = shelf.Find(ask.MagicStoneId);
                Need(!Api.Id.EquipIdToIsLock(ask.MagicStoneId));
                shelf.Clear(sold);
                Api.Id.FromId(ask.MagicStoneId, out Equip grade, out var level, out _, out _);
                CountIf(grade == Equip.전설마석 && level == 3001, T.Achievement.ChallengeMissionType.전설마석_3001레벨_판매);
                var crystals = grade switch { Equip.고급마석 => 1, Equip.전설마석 => 3, _ => 0 };
                Profile.Reinforcement = Sum(Profile.Reinforcement, crystals);
                return new() { InventoryIndex = sold, MagicStoneId = NoStone, AddReinforcement = crystals, Prices = SalePrice(ask.MagicStoneId) };
            case P.UpdateMagicStone.UpdateType.SellAll:
                var gold = 0L;
                for (var i = 0; i < shelf.Length; i++)
                {
                    var stone = shelf.Get(i);
                    if (!Ask.Equip.IsValidEquipId(stone) || Api.Id.EquipIdToIsLock(stone) || Api.Id.EquipIdToEquipType(stone) is not (Equip.일반마석 or Equip.고급마석)) continue;
                    gold += SalePrice(stone);
                    shelf.Clear(i);
                }
                return new() { Prices = gold };
            case P.UpdateMagicStone.UpdateType.Equip:
                NeedGuardian(ask.TargetGuardian);
                place = PutOn(shelf, ask.MagicStoneId, Guardians.GetMagicStoneId(ask.TargetGuardian));
                // So that nobody sells the best by mistake.
                Guardians.SetMagicStoneId(ask.TargetGuardian, Locked(ask.MagicStoneId, Api.Id.EquipIdToEquipType(ask.MagicStoneId) == Equip.전설마석));
                break;
            case P.UpdateMagicStone.UpdateType.UnEquip:
                NeedGuardian(ask.TargetGuardian);
                place = TakeOff(shelf, Guardians.GetMagicStoneId(ask.TargetGuardian));
                Guardians.SetMagicStoneId(ask.TargetGuardian, NoStone);
                break;
            case P.UpdateMagicStone.UpdateType.Lock or P.UpdateMagicStone.UpdateType.UnLock:
                place = shelf.Find(ask.MagicStoneId);
                shelf.Set(place, Locked(ask.MagicStoneId, ask.Type == P.UpdateMagicStone.UpdateType.Lock));
                break;
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
        return new() { InventoryIndex = place, MagicStoneId = shelf.Get(place) };
    }

    long SalePrice(int stone)
    {
        var price = (long)DataBase.Equipment.EquipmentData(stone).Price;
        return price + (long)(price * Ask.Blessing.GetValue(Hero, T.Master.BlessingKind.SellStoneGoldUp) * .01);
    }

    P.UpdateEquip.Res UpdateEquip(P.UpdateEquip.Req ask)
    {
        NeedGuardian(ask.TargetGuardian);
        var worn = Guardians.GetMagicStoneId(ask.TargetGuardian);
        Need(Ask.Equip.IsValidEquipId(worn));
        Api.Id.FromId(worn, out Equip grade, out var level, out var isLocked, out var engraving);
        switch (ask.Type)
        {
            case P.UpdateEquip.UpdateType.Upgrade:
                var most = grade switch { Equip.일반마석 => C.Item.MaxNormalLevel, Equip.고급마석 => C.Item.MaxRareLevel, _ => C.Item.MaxLegendLevel };
                Need(ask.MPStoneAmount > 0 && ask.MPStoneAmount <= Profile.Reinforcement && ask.MPStoneAmount <= most - level);
                Profile.Reinforcement -= ask.MPStoneAmount;
                level += ask.MPStoneAmount;
                CountIf(level == most, grade switch
                {
                    Equip.일반마석 => T.Achievement.ChallengeMissionType.일반마석_3000레벨_제작,
                    Equip.전설마석 => T.Achievement.ChallengeMissionType.전설마석_6000레벨_제작,
                    _ => T.Achievement.ChallengeMissionType.None,
                });
                break;
            case P.UpdateEquip.UpdateType.Lock or P.UpdateEquip.UpdateType.UnLock:
                isLocked = ask.Type == P.UpdateEquip.UpdateType.Lock;
                break;
            case P.UpdateEquip.UpdateType.Engrave:
                Need(grade != Equip.일반마석 && Profile.Rune > 0);
                Profile.Rune--;
                engraving = Luck.Source.Next(1, C.Item.MaxEngrave + 1);
                break;
            case P.UpdateEquip.UpdateType.EngraveUp:
                Need(grade != Equip.일반마석 && engraving > 0 && engraving < MostEngraving && Ask.User.GetAncientRuneCount(Profile) > 0);
                Ask.User.SetAncientRuneCount(Profile, Ask.User.GetAncientRuneCount(Profile) - 1);
                engraving++;
                break;
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
        worn = Api.Id.ToId(grade, level, isLocked, engraving);
        Guardians.SetMagicStoneId(ask.TargetGuardian, worn);
        return new() { MagicStoneId = worn };
    }

    /// More has no room in an id.
    const int MostEngraving = 49;

    P.DropMagicStone_v2.Res DropMagicStone_v2(P.DropMagicStone_v2.Req ask)
    {
        Need(ask.AddType == T.Storage.AddInventoryItemKind.GetMagicStoneByMimic && Now - account.LastMimic is var since && (since.TotalSeconds >= 1 || since < TimeSpan.Zero));
        account.LastMimic = Now;
        var answer = new P.DropMagicStone_v2.Res();
        if (MagicStones.TryFindFree() is >= 0 and var place)
        {
            answer.MagicStoneId = Ask.Equip.MimicStone(Map.CurrentStage, Math.Clamp(ask.MinLevel, 1, C.Item.MaxLevel), float.IsFinite(ask.ItemGradeIncrese) ? Math.Clamp(ask.ItemGradeIncrese, 0, 100) : 0);
            Storage.SetInventory(answer.InventoryIndex = place, answer.MagicStoneId);
            Found(answer.MagicStoneId);
        }
        if (Luck.Source.Next(100) < Settings.YggdrasilRate) (answer.AddFruit, answer.CurrentFruit) = (1, Storage.Fruit = Sum(Storage.Fruit, 1));
        answer.AddEvent = FindCoin();
        return answer;
    }

    /// Some stones are so odd that they are worth a reward.
    void Found(int stone)
    {
        Api.Id.FromId(stone, out Equip grade, out var level, out _, out _);
        CountIf(grade == Equip.전설마석, T.Achievement.ChallengeMissionType.전설_마석_획득);
        CountIf(grade == Equip.전설마석 && level <= 20, T.Achievement.ChallengeMissionType.전설마석_레벨20이하);
        CountIf(grade == Equip.고급마석 && level == 777, T.Achievement.ChallengeMissionType.고급마석_777레벨_획득);
        CountIf(grade == Equip.고급마석 && level == C.Item.MaxRareLevel, T.Achievement.ChallengeMissionType.고급마석_4500레벨_획득);
    }

    // Sealed stones lend guardians another skill.

    static int LockedSealed(int stone, bool isLocked) => Api.Id.ToId(Api.Id.SealedIdToSkillType(stone), Api.Id.SealedIdToLevel(stone), isLocked);

    P.UpdateSealedStone.Res UpdateSealedStone(P.UpdateSealedStone.Req ask)
    {
        var shelf = SealedStones;
        int place;
        switch (ask.Type)
        {
            case P.UpdateSealedStone.UpdateType.Sellone:
                place = shelf.Find(ask.SealedStoneId);
                Need(!Api.Id.SealedIdToIsLock(ask.SealedStoneId));
                shelf.Clear(place);
                return new() { SealedIndex = place, SealedStoneId = NoStone, AddSealedCrystal = GainCrystals(C.Storage.SealedStoneSellPrice[Api.Id.SealedIdToLevel(ask.SealedStoneId)]) };
            case P.UpdateSealedStone.UpdateType.Equip:
                NeedGuardian(ask.TargetGuardian);
                Need(Ask.Guardian.CanEquipSealedStone(DataBase.Instance!.GuardiansValue, ask.TargetGuardian, ask.SealedStoneId));
                place = PutOn(shelf, ask.SealedStoneId, Guardians.GetSealedStoneId(ask.TargetGuardian));
                Guardians.SetSealedStoneId(ask.TargetGuardian, ask.SealedStoneId);
                break;
            case P.UpdateSealedStone.UpdateType.UnEquip:
                NeedGuardian(ask.TargetGuardian);
                place = TakeOff(shelf, Guardians.GetSealedStoneId(ask.TargetGuardian));
                Guardians.SetSealedStoneId(ask.TargetGuardian, NoStone);
                break;
            case P.UpdateSealedStone.UpdateType.Lock or P.UpdateSealedStone.UpdateType.UnLock:
                place = shelf.Find(ask.SealedStoneId);
                shelf.Set(place, LockedSealed(ask.SealedStoneId, ask.Type == P.UpdateSealedStone.UpdateType.Lock));
                break;
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
        return new() { SealedIndex = place, SealedStoneId = shelf.Get(place) };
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

    /// By chance: its skill, and its level within the grade.
    int NewSealedStone(bool isHigh)
    {
        var level = 1 + Roll(C.Storage.SealedTierPercent) + (isHigh ? BetterLevels : 0);
        CountIf(isHigh && level == 7, T.Achievement.ChallengeMissionType.고급_봉인석_제작_7레벨);
        CountIf(!isHigh && level == 4, T.Achievement.ChallengeMissionType.일반_봉인석_제작_4레벨);
        Count(T.Achievement.ChallengeMissionType.봉인석_제작);
        return Api.Id.ToId(C.Storage.SealedStoneType[Luck.Source.Next(C.Storage.SealedStoneType.Length)], level, false);
    }

    const int BetterLevels = 3;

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
            (answer.OwnStoreItemIndex, answer.OwnStoreItemData) = UseGoods(ask.MakeLevel == 5 ? StoreItemType.선택_5레벨_봉인석_상자 : StoreItemType.선택_4레벨_봉인석_상자);
            Need(Ask.Msg.AddMsgSealedStone(Mail, MsgPurpose.구입, MsgExprirationKind.Month1, ask.SkillType, ask.MakeLevel), Err.NotEnoughUserMsgBox);
            return answer;
        }
        Need(ask.MakeType is StoreItemType.일반_봉인석_상자 or StoreItemType.고급_봉인석_상자);
        var isHigh = ask.MakeType == StoreItemType.고급_봉인석_상자;
        var grade = isHigh ? 1 : 0;
        PayMaterials(C.Storage.UsedGuardianSoul[grade], C.Storage.UsedRune[grade], 0, 0, C.Storage.UsedSOL[grade]);
        (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.Storage.UsedRuby[grade]);
        answer.SealedStoneId = NewSealedStone(isHigh);
        answer.EmptySealedIndex = SealedStones.Put(answer.SealedStoneId);
        return answer;
    }

    /// Whatever alchemists want, all or nothing.
    void PayMaterials(int souls, int runes, int manaCrystals, int sealedCrystals, int sourcesOfLife)
    {
        Need(Profile.GuardianSoul >= souls && Profile.Rune >= runes && Profile.Reinforcement >= manaCrystals && Profile.SealedCrystal >= sealedCrystals && Ask.User.GetSourceOfLife(Profile) >= sourcesOfLife);
        (Profile.GuardianSoul, Profile.Rune, Profile.Reinforcement, Profile.SealedCrystal) = (Profile.GuardianSoul - souls, Profile.Rune - runes, Profile.Reinforcement - manaCrystals, Profile.SealedCrystal - sealedCrystals);
        Ask.User.SetSourceOfLife(Profile, Ask.User.GetSourceOfLife(Profile) - sourcesOfLife);
    }

    /// Takes so many of what the player holds. Where it lies, and what is left there.
    (int Place, int Data) UseGoods(StoreItemType type, int count = 1)
    {
        Need(Ask.Storage.ItemIndex(Storage, type) >= 0 && Ask.Storage.CanChangeStoreHaveItem(Storage, type, -count));
        Ask.Storage.ChangeStoreHaveItem(Storage, type, -count, out var place, out var data);
        return (place, data);
    }

    // Skill stones belong to the party.

    static int LockedSkill(int stone, bool isLocked) => Api.Id.ToId(Api.Id.SkillIdToSkillType(stone), Api.Id.SkillIdToLevel(stone), isLocked);

    static void NeedPartyPlace(int place) => Need(place is >= 0 and < C.SkillStorage.MaxPartyMember);

    P.UpdateSkillStone.Res UpdateSkillStone(P.UpdateSkillStone.Req ask)
    {
        var shelf = SkillStones;
        int place;
        switch (ask.Type)
        {
            case P.UpdateSkillStone.UpdateType.Sellone:
                place = shelf.Find(ask.SkillStoneId);
                Need(!Api.Id.SkillIdToIsLock(ask.SkillStoneId));
                shelf.Clear(place);
                return new() { InventoryIndex = place, SkillStoneId = NoStone, AddSkillCrystal = GainCrystals(C.SkillStorage.SkillStoneSellPrice[Api.Id.SkillIdToLevel(ask.SkillStoneId)]) };
            case P.UpdateSkillStone.UpdateType.Equip:
                NeedPartyPlace(ask.EquipIndex);
                place = PutOn(shelf, ask.SkillStoneId, Party.GetEquipSkillStone(ask.EquipIndex));
                Party.SetEquipSkillStone(ask.EquipIndex, ask.SkillStoneId);
                break;
            case P.UpdateSkillStone.UpdateType.UnEquip:
                NeedPartyPlace(ask.EquipIndex);
                place = TakeOff(shelf, Party.GetEquipSkillStone(ask.EquipIndex));
                Party.SetEquipSkillStone(ask.EquipIndex, NoStone);
                break;
            case P.UpdateSkillStone.UpdateType.Lock or P.UpdateSkillStone.UpdateType.UnLock:
                place = shelf.Find(ask.SkillStoneId);
                shelf.Set(place, LockedSkill(ask.SkillStoneId, ask.Type == P.UpdateSkillStone.UpdateType.Lock));
                break;
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
        return new() { InventoryIndex = place, SkillStoneId = shelf.Get(place) };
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
        PayMaterials(C.SkillStorage.UsedGuardianSoul[level], 0, C.SkillStorage.UsedMPCristal[level], C.SkillStorage.UsedSealedCrystal[level], C.SkillStorage.UsedSOL[level]);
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
            answer.EmptyIndex = SkillStones.Put(answer.SkillStoneId);
            return answer;
        }
        (answer.OwnStoreItemIndex, answer.OwnStoreItemData) = UseGoods(ask.MakeLevel == 7 ? StoreItemType.선택_7레벨_스킬석_상자 : StoreItemType.선택_4레벨_스킬석_상자);
        Need(Ask.Msg.AddMsgSkillStone(Mail, MsgPurpose.구입, MsgExprirationKind.Month1, ask.SkillType, ask.MakeLevel), Err.NotEnoughUserMsgBox);
        return answer;
    }

    P.ActiveSkillStone.Res ActiveSkillStone(P.ActiveSkillStone.Req ask)
    {
        NeedPartyPlace(ask.EquipIndex);
        var worn = Party.GetEquipSkillStone(ask.EquipIndex);
        Need(Ask.Equip.IsValidEquipId(worn) && Api.Id.SkillIdToSkillType(worn) == SkillType.흡수);
        Need(Now - account.LastSoul is var since && (since.TotalSeconds >= C.SkillStorage.AttackTime || since < TimeSpan.Zero));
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
            for (var i = 0; i < C.SkillStorage.MaxPartyMember; i++) Need(i == ask.MemberIndex || Party.GetPartyMember(i) != ask.GuardianType);
        }
        Party.SetPartyMember(ask.MemberIndex, ask.GuardianType);
        return new();
    }
}
