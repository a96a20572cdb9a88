/*
 * Moves, sells, locks, raises and makes the three kinds of stones, and also handles mimic drops,
 * the soul skill and the places of the party. A stone is a single number that packs its kind or
 * skill, level and lock, and for magic stones an engraving, so a change unpacks the id, builds a
 * new one and stores that in the old place. Shelf gives the three inventories one shape, and
 * Change moves stones between a shelf and whoever wears them. The request methods check their
 * target first, call Change and then add what differs, such as sale proceeds. Stones that are worn
 * are raised by separate methods, which do not touch a shelf.
 */
using T.SkillStorage;
using T.Storage;
using Move = P.UpdateSealedStone.UpdateType;

namespace LocalServer;

// Magic stones, sealed stones and skill stones: all are put on, taken off, sold, locked and raised in the same way.
partial class Answers
{
    /// A row of places; each holds a stone by its id, which also says whether it is locked.
    readonly record struct Shelf(int Length, Func<int, int> Get, Action<int, int> Set, Func<int, bool, int> Lock)
    {
        /// <summary>
        /// Finds the first place with exactly this id; two stones with equal ids are
        /// interchangeable. The validity test keeps the id of an empty place from matching one.
        /// Callers get a usable index or a refusal.
        /// </summary>
        internal int Find(int stone)
        {
            for (var i = 0; i < Length; i++)
                if (Get(i) == stone && Ask.Equip.IsValidEquipId(stone)) return i;
            throw new Refusal(Err.InvalidReqValue);
        }

        /// -1 if it is full.
        internal int FindFree()
        {
            for (var i = 0; i < Length; i++)
                if (!Ask.Equip.IsValidEquipId(Get(i))) return i;
            return -1;
        }

        internal int Put(int stone)
        {
            // A full shelf is refused before anything is written, as -1 is no place.
            var place = FindFree();
            Need(place >= 0);
            Set(place, stone);
            return place;
        }
    }

    /// <summary>
    /// Marks an empty place, on a shelf as well as on a wearer.
    /// </summary>
    static int NoStone => C.Storage.gNotHasEquipment.Id();

    /// <summary>
    /// Built anew at each use, so the length follows the current size of the inventory. Lock
    /// unpacks the id and packs it again with the wanted lock; grade, level and engraving stay as
    /// they are.
    /// </summary>
    Shelf MagicStones => new(Ask.Storage.GetCurrentInventorySize(Storage), Storage.GetInventory, Storage.SetInventory, static (stone, isLocked) =>
    {
        Api.Id.FromId(stone, out Equip grade, out var level, out _, out var engraving);
        return Api.Id.ToId(grade, level, isLocked, engraving);
    });

    /// <summary>
    /// These ids have no engraving, so skill type, level and lock make up the whole id.
    /// </summary>
    Shelf SealedStones => new(C.Storage.SealedInventorySize, Storage.GetSealedInventory, Storage.SetSealedInventory, static (stone, isLocked) => Api.Id.ToId(Api.Id.SealedIdToSkillType(stone), Api.Id.SealedIdToLevel(stone), isLocked));
    Shelf SkillStones => new(C.SkillStorage.InventorySize, Party.GetInventory, Party.SetInventory, static (stone, isLocked) => Api.Id.ToId(Api.Id.SkillIdToSkillType(stone), Api.Id.SkillIdToLevel(stone), isLocked));

    /// <summary>
    /// Both ends are markers and not guardians, so the range leaves them out.
    /// </summary>
    static void NeedGuardian(GuardianType type) => Need(type is > GuardianType.선택안함 and < GuardianType.End);

    /// Says which place of the shelf has changed. What is put on changes places with what was worn.
    static int Change(Shelf shelf, Move move, int stone, Func<int> worn, Action<int> wear)
    {
        // The stone named in the request plays no part here: what comes off is whatever is worn.
        // The returned place is the one it went to.
        if (move == Move.UnEquip)
        {
            var taken = worn();
            Need(Ask.Equip.IsValidEquipId(taken));
            wear(NoStone);
            return shelf.Put(taken);
        }
        // The other moves start from a stone on the shelf, so an id the player does not have there
        // is refused before anything changes.
        var place = shelf.Find(stone);
        switch (move)
        {
            case Move.Sellone:
                // Locking a stone that is already locked gives back the same id. Equal ids
                // therefore mean it is locked, and a locked stone cannot be sold.
                Need(stone != shelf.Lock(stone, true));
                shelf.Set(place, NoStone);
                break;
            case Move.Equip:
                // The worn stone must be read before the new one overwrites it. If nothing was
                // worn, the place becomes empty.
                shelf.Set(place, worn());
                wear(stone);
                break;
            case Move.Lock or Move.UnLock:
                shelf.Set(place, shelf.Lock(stone, move == Move.Lock));
                break;
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
        return place;
    }

    // Magic stones.

    P.UpdateMagicStone.Res UpdateMagicStone(P.UpdateMagicStone.Req ask)
    {
        var (shelf, stone) = (MagicStones, ask.MagicStoneId);
        // Selling everything has no single place to report and no counterpart in Move, so it
        // leaves before the conversion.
        if (ask.Type == P.UpdateMagicStone.UpdateType.SellAll) return new() { Prices = SellAll(shelf) };
        // Apart from the single sale, which is mapped by name, the values of this request lie one
        // above those of Move. A number that matches no move ends in the refusal of Change.
        var move = ask.Type == P.UpdateMagicStone.UpdateType.Sellone ? Move.Sellone : (Move)(ask.Type - 1);
        // The target matters only when a stone is put on or taken off, as Change calls the two
        // functions for the worn stone in no other case.
        if (move is Move.Equip or Move.UnEquip) NeedGuardian(ask.TargetGuardian);
        // A legend is locked as long as it is worn, so that nobody sells his best by mistake.
        var place = Change(shelf, move, stone, () => Guardians.GetMagicStoneId(ask.TargetGuardian), worn => Guardians.SetMagicStoneId(ask.TargetGuardian, worn == NoStone ? worn : shelf.Lock(worn, Api.Id.EquipIdToEquipType(worn) == Equip.전설마석)));
        // Tells what now lies in the changed place: after a swap the stone worn before, after a
        // sale the mark of an empty place.
        var answer = new P.UpdateMagicStone.Res { InventoryIndex = place, MagicStoneId = shelf.Get(place) };
        if (move != Move.Sellone) return answer;

        var grade = Api.Id.EquipIdToEquipType(stone);
        // The stone has left the shelf, but its id still tells grade and level.
        CountIf(grade == Equip.전설마석 && Api.Id.EquipIdToLevel(stone) == 3001, T.Achievement.ChallengeMissionType.전설마석_3001레벨_판매);
        answer.AddReinforcement = grade switch { Equip.고급마석 => 1, Equip.전설마석 => 3, _ => 0 };
        Profile.Reinforcement = Sum(Profile.Reinforcement, answer.AddReinforcement);
        answer.Prices = SalePrice(stone);
        return answer;
    }

    /// Nobody means his legends by that.
    long SellAll(Shelf shelf)
    {
        var gold = 0L;
        for (var i = 0; i < shelf.Length; i++)
        {
            var stone = shelf.Get(i);
            // Skips empty places, locked stones and grades other than these two.
            if (!Ask.Equip.IsValidEquipId(stone) || Api.Id.EquipIdToIsLock(stone) || Api.Id.EquipIdToEquipType(stone) is not (Equip.일반마석 or Equip.고급마석)) continue;
            gold += SalePrice(stone);
            shelf.Set(i, NoStone);
        }
        return gold;
    }

    long SalePrice(int stone)
    {
        var price = (long)DataBase.Equipment.EquipmentData(stone).Price;
        // The blessing is a percentage on top, cut down to whole gold: a price of 150 with 5
        // percent gives 7.5, so 7 is added and the result is 157.
        return price + (long)(price * Ask.Blessing.GetValue(Hero, T.Master.BlessingKind.SellStoneGoldUp) * .01);
    }

    P.UpdateEquip.Res UpdateEquip(P.UpdateEquip.Req ask)
    {
        NeedGuardian(ask.TargetGuardian);
        var worn = Guardians.GetMagicStoneId(ask.TargetGuardian);
        Need(Ask.Equip.IsValidEquipId(worn));
        // The parts are changed one by one below and packed again at the end. A refusal on the way
        // leaves the worn stone as it was.
        Api.Id.FromId(worn, out Equip grade, out var level, out var isLocked, out var engraving);
        switch (ask.Type)
        {
            case P.UpdateEquip.UpdateType.Upgrade:
                var most = grade switch { Equip.일반마석 => C.Item.MaxNormalLevel, Equip.고급마석 => C.Item.MaxRareLevel, _ => C.Item.MaxLegendLevel };
                // A negative amount would lower the level and hand out material, hence the test
                // against zero. Ten levels below the top, 10 is accepted and 11 refused.
                // Subtracting on the right avoids a sum that could overflow.
                Need(ask.MPStoneAmount > 0 && ask.MPStoneAmount <= Profile.Reinforcement && ask.MPStoneAmount <= most - level);
                Profile.Reinforcement -= ask.MPStoneAmount;
                level += ask.MPStoneAmount;
                // The amount is at least 1 and cannot pass the top, so a stone reaches it in one
                // upgrade only and counts once.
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
                // The upper bound of Next is exclusive, hence the + 1. The new engraving replaces
                // the old one and may be lower.
                engraving = Luck.Source.Next(1, C.Item.MaxEngrave + 1);
                break;
            case P.UpdateEquip.UpdateType.EngraveUp:
                // Raises an engraving that is already there; it cannot create the first one. 48
                // can still become 49, and 49 is refused.
                Need(grade != Equip.일반마석 && engraving > 0 && engraving < MostEngraving && Ask.User.GetAncientRuneCount(Profile) > 0);
                Ask.User.SetAncientRuneCount(Profile, Ask.User.GetAncientRuneCount(Profile) - 1);
                engraving++;
                break;
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
        // Any changed part makes a different id, so it has to be stored and told to the client.
        worn = Api.Id.ToId(grade, level, isLocked, engraving);
        Guardians.SetMagicStoneId(ask.TargetGuardian, worn);
        return new() { MagicStoneId = worn };
    }

    /// More has no room in an id.
    const int MostEngraving = 49;

    /// Seconds. The client rests a little longer between two questions of a kind.
    const double MimicRest = .4;

    P.DropMagicStone_v2.Res DropMagicStone_v2(P.DropMagicStone_v2.Req ask)
    {
        // The pattern only gives the span a name. After .3 seconds the request is refused, after
        // .4 it passes. A negative span means the clock was set back; without that case the player
        // would have to wait until it had caught up.
        Need(ask.AddType == T.Storage.AddInventoryItemKind.GetMagicStoneByMimic && Now - account.LastMimic is var since && (since.TotalSeconds >= MimicRest || since < TimeSpan.Zero));
        account.LastMimic = Now;
        var answer = new P.DropMagicStone_v2.Res();
        // With a full inventory there is no stone, but the fruit and the coin below are still
        // drawn.
        if (MagicStones.FindFree() is >= 0 and var place)
        {
            // Both wishes come from the client. The level is held between 1 and the maximum; NaN
            // or infinity becomes 0, since Clamp would let NaN through.
            answer.MagicStoneId = Ask.Equip.MimicStone(Map.CurrentStage, Math.Clamp(ask.MinLevel, 1, C.Item.MaxLevel), float.IsFinite(ask.ItemGradeIncrese) ? Math.Clamp(ask.ItemGradeIncrese, 0, 100) : 0);
            Storage.SetInventory(answer.InventoryIndex = place, answer.MagicStoneId);
            Found(answer.MagicStoneId);
        }
        // Next(100) gives 0 to 99, so a rate of 5 hits on 0 to 4, a rate of 0 never and one of 100
        // always.
        if (Luck.Source.Next(100) < Settings.YggdrasilRate) (answer.AddFruit, answer.CurrentFruit) = (1, Storage.Fruit = Sum(Storage.Fruit, 1));
        answer.AddEvent = FindCoin();
        return answer;
    }

    /// Some stones are so odd that they are worth a reward.
    void Found(int stone)
    {
        // The cases overlap: a 전설마석 of level 20 counts for two missions.
        Api.Id.FromId(stone, out Equip grade, out var level, out _, out _);
        CountIf(grade == Equip.전설마석, T.Achievement.ChallengeMissionType.전설_마석_획득);
        CountIf(grade == Equip.전설마석 && level <= 20, T.Achievement.ChallengeMissionType.전설마석_레벨20이하);
        CountIf(grade == Equip.고급마석 && level == 777, T.Achievement.ChallengeMissionType.고급마석_777레벨_획득);
        CountIf(grade == Equip.고급마석 && level == C.Item.MaxRareLevel, T.Achievement.ChallengeMissionType.고급마석_4500레벨_획득);
    }

    // Sealed stones lend guardians another skill.

    P.UpdateSealedStone.Res UpdateSealedStone(P.UpdateSealedStone.Req ask)
    {
        var (shelf, stone) = (SealedStones, ask.SealedStoneId);
        if (ask.Type is Move.Equip or Move.UnEquip) NeedGuardian(ask.TargetGuardian);
        // Asked before Change, so that a guardian who cannot wear the stone leaves shelf and
        // guardian untouched.
        Need(ask.Type != Move.Equip || Ask.Guardian.CanEquipSealedStone(DataBase.Instance!.GuardiansValue, ask.TargetGuardian, stone));
        var place = Change(shelf, ask.Type, stone, () => Guardians.GetSealedStoneId(ask.TargetGuardian), worn => Guardians.SetSealedStoneId(ask.TargetGuardian, worn));
        var answer = new P.UpdateSealedStone.Res { SealedIndex = place, SealedStoneId = shelf.Get(place) };
        // The price depends on the level, which is still readable from the id after the sale.
        if (ask.Type == Move.Sellone) answer.AddSealedCrystal = GainCrystals(C.Storage.SealedStoneSellPrice[Api.Id.SealedIdToLevel(stone)]);
        return answer;
    }

    /// <summary>
    /// Returns the amount it was given, so that callers can book it and report it in one step.
    /// Skill stones are sold for the same crystals.
    /// </summary>
    int GainCrystals(int count)
    {
        Profile.SealedCrystal = Sum(Profile.SealedCrystal, count);
        return count;
    }

    P.UpdateEquipSealed.Res UpdateEquipSealed(P.UpdateEquipSealed.Req ask)
    {
        NeedGuardian(ask.TargetGuardian);
        var worn = Guardians.GetSealedStoneId(ask.TargetGuardian);
        // Whatever is not an upgrade is treated as a lock or unlock below, so an undefined type
        // would unlock the stone if it were let through.
        Need(Ask.Equip.IsValidEquipId(worn) && Enum.IsDefined(ask.Type));
        Api.Id.FromId(worn, out GuardianSkillType skill, out var level, out var isLocked);
        if (ask.Type == P.UpdateEquipSealed.UpdateType.Upgrade)
        {
            // The price of a step stands at the level it starts from, so the last entry buys
            // nothing. With 8 entries, level 6 can become 7 and 7 is the end. The increment in the
            // next line happens after the price is read.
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
        // Roll counts from 0, so place 3 makes level 4, and with the better box 4 + 3 = 7. These
        // are the levels the two missions wait for.
        var level = 1 + Roll(C.Storage.SealedTierPercent) + (isHigh ? BetterLevels : 0);
        CountIf(isHigh && level == 7, T.Achievement.ChallengeMissionType.고급_봉인석_제작_7레벨);
        CountIf(!isHigh && level == 4, T.Achievement.ChallengeMissionType.일반_봉인석_제작_4레벨);
        Count(T.Achievement.ChallengeMissionType.봉인석_제작);
        return Api.Id.ToId(C.Storage.SealedStoneType[Luck.Source.Next(C.Storage.SealedStoneType.Length)], level, false);
    }

    const int BetterLevels = 3;

    static int Roll(int[] percents)
    {
        // Draws a place by weight. With 50, 30 and 20, a luck of 65 passes the first, leaves 15
        // and stops at place 1. The draw is below the sum, so the loop ends inside the list. A
        // weight of 0 is never hit, and the sum need not be 100.
        var luck = Luck.Source.Next(percents.Sum());
        var place = 0;
        while (luck >= percents[place]) luck -= percents[place++];
        return place;
    }

    P.MakeSealedStone.Res MakeSealedStone(P.MakeSealedStone.Req ask)
    {
        var answer = new P.MakeSealedStone.Res();
        // One type stands for both boxes with a chosen stone, and the level says which of them is
        // opened. The stone comes by message instead of going to the shelf, so a full message box
        // is what can refuse it.
        if (ask.MakeType == StoreItemType.선택_5레벨_봉인석_상자)
        {
            Need(ask.MakeLevel is 4 or 5 && C.Storage.SealedStoneType.Contains(ask.SkillType));
            (answer.OwnStoreItemIndex, answer.OwnStoreItemData) = UseGoods(ask.MakeLevel == 5 ? StoreItemType.선택_5레벨_봉인석_상자 : StoreItemType.선택_4레벨_봉인석_상자);
            Need(Ask.Msg.AddMsgSealedStone(Mail, MsgPurpose.구입, MsgExprirationKind.Month1, ask.SkillType, ask.MakeLevel), Err.NotEnoughUserMsgBox);
            return answer;
        }
        // Any other type would otherwise pass for the ordinary box, as the next line only asks for
        // the better one.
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
        // All five amounts are compared before the first is taken, so lacking one material costs
        // none of the others. An amount of 0 leaves its material unchanged.
        Need(Profile.GuardianSoul >= souls && Profile.Rune >= runes && Profile.Reinforcement >= manaCrystals && Profile.SealedCrystal >= sealedCrystals && Ask.User.GetSourceOfLife(Profile) >= sourcesOfLife);
        (Profile.GuardianSoul, Profile.Rune, Profile.Reinforcement, Profile.SealedCrystal) = (Profile.GuardianSoul - souls, Profile.Rune - runes, Profile.Reinforcement - manaCrystals, Profile.SealedCrystal - sealedCrystals);
        Ask.User.SetSourceOfLife(Profile, Ask.User.GetSourceOfLife(Profile) - sourcesOfLife);
    }

    /// Takes so many of what the player holds. Where it lies, and what is left there.
    (int Place, int Data) UseGoods(StoreItemType type, int count = 1)
    {
        // The count is passed on as a negative change. Both the item itself and a sufficient
        // number of it are needed before anything is taken.
        Need(Ask.Storage.ItemIndex(Storage, type) >= 0 && Ask.Storage.CanChangeStoreHaveItem(Storage, type, -count));
        Ask.Storage.ChangeStoreHaveItem(Storage, type, -count, out var place, out var data);
        return (place, data);
    }

    // Skill stones belong to the party.

    static void NeedPartyPlace(int place) => Need(place is >= 0 and < C.SkillStorage.MaxPartyMember);

    P.UpdateSkillStone.Res UpdateSkillStone(P.UpdateSkillStone.Req ask)
    {
        // Here the values match those of Move and need no shift, unlike those of the magic stones.
        var (shelf, stone, move) = (SkillStones, ask.SkillStoneId, (Move)ask.Type);
        if (move is Move.Equip or Move.UnEquip) NeedPartyPlace(ask.EquipIndex);
        var place = Change(shelf, move, stone, () => Party.GetEquipSkillStone(ask.EquipIndex), worn => Party.SetEquipSkillStone(ask.EquipIndex, worn));
        var answer = new P.UpdateSkillStone.Res { InventoryIndex = place, SkillStoneId = shelf.Get(place) };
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
            // The level is raised before its price is looked up, so a step from 3 to 4 costs entry
            // 4, whereas sealed stones pay by the level they leave. This test must come first to
            // keep the index within the prices.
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
        // The same entry serves for making and raising: a new stone pays that of level 1. The 0
        // stands for runes, which skill stones do not need.
        PayMaterials(C.SkillStorage.UsedGuardianSoul[level], 0, C.SkillStorage.UsedMPCristal[level], C.SkillStorage.UsedSealedCrystal[level], C.SkillStorage.UsedSOL[level]);
        return Pay(C.SkillStorage.UsedRuby[level]);
    }

    P.MakeSkillStone.Res MakeSkillStone(P.MakeSkillStone.Req ask)
    {
        // Level 1 is made from materials and goes straight to the shelf. Levels 4 and 7 each use
        // up a box and arrive by message.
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
        // The stone worn at this place must have the skill 흡수; one that merely lies on the shelf
        // does not count.
        Need(Ask.Equip.IsValidEquipId(worn) && Api.Id.SkillIdToSkillType(worn) == SkillType.흡수);
        Need(Now - account.LastSoul is var since && (since.TotalSeconds >= C.SkillStorage.AttackTime || since < TimeSpan.Zero));
        // Noted before the draw, so a try without luck has to wait just as long.
        account.LastSoul = Now;
        // The stone's value is its chance in percent: with 30, draws from 0 to 29 give a soul and
        // 30 to 99 give none.
        if (Luck.Source.Next(100) >= Ask.Equip.SkillStoneValue(worn)) return new() { AddGuardianSoul = 0 };
        Profile.GuardianSoul = Sum(Profile.GuardianSoul, 1);
        return new() { AddGuardianSoul = 1 };
    }

    P.ChangePartyMember.Res ChangePartyMember(P.ChangePartyMember.Req ask)
    {
        NeedPartyPlace(ask.MemberIndex);
        // Type 0 empties the place and needs no further check.
        if (ask.GuardianType != 0)
        {
            NeedGuardian(ask.GuardianType);
            Need(Guardians.GetIsOpen(ask.GuardianType));
            // No guardian may stand in two places. The place being changed is left out, so
            // choosing its present member again is allowed.
            for (var i = 0; i < C.SkillStorage.MaxPartyMember; i++) Need(i == ask.MemberIndex || Party.GetPartyMember(i) != ask.GuardianType);
        }
        Party.SetPartyMember(ask.MemberIndex, ask.GuardianType);
        return new();
    }
}
