/*
 * Moves stones between inventories and the places where they are worn, and sells, upgrades,
 * engraves and drops magic stones. StoneInventory hides where each kind is stored and how its id
 * is packed, so that ChangeStone can apply the same rules to every kind. An id holds the
 * properties of its stone, so changing a level, lock or engraving means building a new id and
 * storing it in place of the old one. UpdateMagicStone works on the inventory through ChangeStone
 * or SellAll, while UpdateEquip changes only the stone that a guardian wears.
 */
using T.Storage;
using StoneAction = P.UpdateSealedStone.UpdateType;

namespace LocalServer;

// Equipping, locking and selling stones of all kinds, and everything else about magic stones.
partial class RequestHandler
{
    /// An inventory of stones. The id of a stone contains its level and whether it is locked.
    readonly record struct StoneInventory(int Length, Func<int, int> Get, Action<int, int> Set, Func<int, bool, int> Lock)
    {
        /// <summary>
        /// Searches by the complete id, so a client with an outdated level or lock state is
        /// refused. The validity check keeps a request from finding an empty place by its id. Among
        /// equal stones the first is taken, which makes no difference because their ids are the
        /// same.
        /// </summary>
        internal int Find(int stone)
        {
            for (var i = 0; i < Length; i++)
                if (Get(i) == stone && Ask.Equip.IsValidEquipId(stone)) return i;
            throw new RefusalException(Err.InvalidReqValue);
        }

        /// Returns -1 if the inventory is full.
        internal int FindFree()
        {
            // Any id that is not valid counts as an empty place, not just NoStone.
            for (var i = 0; i < Length; i++)
                if (!Ask.Equip.IsValidEquipId(Get(i))) return i;
            return -1;
        }

        /// <summary>
        /// Unlike FindFree, this refuses the request when no place is left, so callers need no
        /// check of their own.
        /// </summary>
        internal int Add(int stone)
        {
            var place = FindFree();
            Require(place >= 0);
            Set(place, stone);
            return place;
        }
    }

    /// <summary>
    /// Written to a place to empty it. IsValidEquipId must reject this id, or emptied places would
    /// never be found free again.
    /// </summary>
    static int NoStone => C.Storage.gNotHasEquipment.Id();

    /// <summary>
    /// Built anew on each use, with the inventory size of that moment. Get and Set work directly on
    /// the Storage record, so changes need no saving step. Lock rebuilds the id and must pass on
    /// every other property, here the grade, level and engraving, or locking would lose it.
    /// </summary>
    StoneInventory MagicStones => new(Ask.Storage.GetCurrentInventorySize(Storage), Storage.GetInventory, Storage.SetInventory,
        static (stone, isLocked) =>
        {
            Api.Id.FromId(stone, out Equip grade, out var level, out _, out var engraving);
            return Api.Id.ToId(grade, level, isLocked, engraving);
        });

    StoneInventory SealedStones => new(C.Storage.SealedInventorySize, Storage.GetSealedInventory, Storage.SetSealedInventory,
        static (stone, isLocked) => Api.Id.ToId(Api.Id.SealedIdToSkillType(stone), Api.Id.SealedIdToLevel(stone), isLocked));

    /// <summary>
    /// These stones lie in the Party record and not in Storage, but follow the same rules.
    /// </summary>
    StoneInventory SkillStones => new(C.SkillStorage.InventorySize, Party.GetInventory, Party.SetInventory,
        static (stone, isLocked) => Api.Id.ToId(Api.Id.SkillIdToSkillType(stone), Api.Id.SkillIdToLevel(stone), isLocked));

    /// <summary>
    /// Both bounds are excluded, because they mark no choice and the end of the list.
    /// </summary>
    static void RequireGuardian(GuardianType type) => Require(type is > GuardianType.선택안함 and < GuardianType.End);

    /// Equips, removes, sells or locks a stone. Returns the changed place of the inventory. Equipping swaps the stone with the worn one.
    static int ChangeStone(StoneInventory inventory, StoneAction action, int stone, Func<int> getWorn, Action<int> setWorn)
    {
        // Handled before the search, because the stone is worn and not in the inventory. The stone
        // parameter is ignored here.
        if (action == StoneAction.UnEquip)
        {
            var taken = getWorn();
            Require(Ask.Equip.IsValidEquipId(taken));
            setWorn(NoStone);
            return inventory.Add(taken);
        }
        var place = inventory.Find(stone);
        switch (action)
        {
            case StoneAction.Sellone:
                // Locking a locked stone gives the same id, so an equal id means that it is locked
                // and must not be sold. This works for every kind of stone without decoding its id
                // here.
                Require(stone != inventory.Lock(stone, true));
                inventory.Set(place, NoStone);
                break;
            case StoneAction.Equip:
                // The worn stone takes the place that the new one leaves, so equipping works even
                // with a full inventory. It must be read before setWorn replaces it.
                inventory.Set(place, getWorn());
                setWorn(stone);
                break;
            case StoneAction.Lock or StoneAction.UnLock:
                // The id changes with the lock, so callers must read the new one from the returned
                // place.
                inventory.Set(place, inventory.Lock(stone, action == StoneAction.Lock));
                break;
            default:
                throw new RefusalException(Err.InvalidReqValue);
        }
        return place;
    }

    // Magic stones.

    P.UpdateMagicStone.Res UpdateMagicStone(P.UpdateMagicStone.Req request)
    {
        var inventory = MagicStones;
        var stone = request.MagicStoneId;
        // Leaves before the conversion below, because StoneAction has no counterpart for selling
        // everything.
        if (request.Type == P.UpdateMagicStone.UpdateType.SellAll) return new() { Prices = SellAll(inventory) };
        // Apart from the two ways of selling, each value is one higher than its StoneAction.
        // Reordering either enum would break this. Values that match no action are refused by
        // ChangeStone.
        var action = request.Type == P.UpdateMagicStone.UpdateType.Sellone ? StoneAction.Sellone : (StoneAction)(request.Type - 1);
        // Only these two actions touch a guardian, so the others may come without a valid one.
        if (action is StoneAction.Equip or StoneAction.UnEquip) RequireGuardian(request.TargetGuardian);
        var place = ChangeStone(inventory, action, stone, () => Guardians.GetMagicStoneId(request.TargetGuardian), worn =>
        {
            // Equipping locks a legendary stone, so that it is not sold by mistake, and unlocks any other.
            if (worn != NoStone) worn = inventory.Lock(worn, Api.Id.EquipIdToEquipType(worn) == Equip.전설마석);
            Guardians.SetMagicStoneId(request.TargetGuardian, worn);
        });
        // The place now holds the previously worn stone after equipping, the removed one after
        // unequipping, the new id after a lock change, and NoStone after a sale.
        var response = new P.UpdateMagicStone.Res { InventoryIndex = place, MagicStoneId = inventory.Get(place) };
        if (action != StoneAction.Sellone) return response;

        var grade = Api.Id.EquipIdToEquipType(stone);
        CountIf(grade == Equip.전설마석 && Api.Id.EquipIdToLevel(stone) == 3001, T.Achievement.ChallengeMissionType.전설마석_3001레벨_판매);
        // These are the crystals that UpdateEquip spends on upgrades. SellAll returns gold alone.
        response.AddReinforcement = grade switch { Equip.고급마석 => 1, Equip.전설마석 => 3, _ => 0 };
        Profile.Reinforcement = Sum(Profile.Reinforcement, response.AddReinforcement);
        response.Prices = SalePrice(stone);
        return response;
    }

    /// Sells all unlocked stones except legendary ones. Returns the gold.
    long SellAll(StoneInventory inventory)
    {
        var gold = 0L;
        for (var i = 0; i < inventory.Length; i++)
        {
            var stone = inventory.Get(i);
            if (!Ask.Equip.IsValidEquipId(stone) || Api.Id.EquipIdToIsLock(stone)) continue;
            // Names the grades that may be sold, so any other grade is kept.
            if (Api.Id.EquipIdToEquipType(stone) is not (Equip.일반마석 or Equip.고급마석)) continue;
            gold += SalePrice(stone);
            inventory.Set(i, NoStone);
        }
        return gold;
    }

    /// <summary>
    /// The blessing is a percentage, and its share is rounded down. A price of 250 with a blessing
    /// of 5 gives 250 + 12 = 262, because 12.5 loses its fraction.
    /// </summary>
    long SalePrice(int stone)
    {
        var price = (long)DataBase.Equipment.EquipmentData(stone).Price;
        return price + (long)(price * Ask.Blessing.GetValue(Hero, T.Master.BlessingKind.SellStoneGoldUp) * .01);
    }

    /// <summary>
    /// Unpacks the id of the worn stone, changes one property according to the request, then packs
    /// and stores it again. An empty slot is refused.
    /// </summary>
    P.UpdateEquip.Res UpdateEquip(P.UpdateEquip.Req request)
    {
        RequireGuardian(request.TargetGuardian);
        var worn = Guardians.GetMagicStoneId(request.TargetGuardian);
        Require(Ask.Equip.IsValidEquipId(worn));
        Api.Id.FromId(worn, out Equip grade, out var level, out var isLocked, out var engraving);
        switch (request.Type)
        {
            case P.UpdateEquip.UpdateType.Upgrade:
                var maxLevel = grade switch
                {
                    Equip.일반마석 => C.Item.MaxNormalLevel,
                    Equip.고급마석 => C.Item.MaxRareLevel,
                    _ => C.Item.MaxLegendLevel,
                };
                var crystals = request.MPStoneAmount;
                // Each crystal raises the level by one. A stone at its highest level leaves a
                // difference of 0, so every amount is refused.
                Require(crystals > 0 && crystals <= Profile.Reinforcement && crystals <= maxLevel - level);
                Profile.Reinforcement -= crystals;
                level += crystals;
                // Reached only by the upgrade that completes the stone, since no further one is
                // accepted afterwards.
                CountIf(level == maxLevel, grade switch
                {
                    Equip.일반마석 => T.Achievement.ChallengeMissionType.일반마석_3000레벨_제작,
                    Equip.전설마석 => T.Achievement.ChallengeMissionType.전설마석_6000레벨_제작,
                    _ => T.Achievement.ChallengeMissionType.None,
                });
                break;
            case P.UpdateEquip.UpdateType.Lock or P.UpdateEquip.UpdateType.UnLock:
                isLocked = request.Type == P.UpdateEquip.UpdateType.Lock;
                break;
            case P.UpdateEquip.UpdateType.Engrave:
                Require(grade != Equip.일반마석 && Profile.Rune > 0);
                // The rune is spent even if the roll turns out no better than the present
                // engraving.
                Profile.Rune--;
                // A new engraving never replaces a better one.
                engraving = Math.Max(engraving, RandomNumbers.Source.Next(1, C.Item.MaxEngrave + 1));
                break;
            case P.UpdateEquip.UpdateType.EngraveUp:
                // Needs an engraving to build on and raises it by exactly one: 48 becomes 49, and
                // 49 is refused.
                Require(grade != Equip.일반마석 && engraving > 0 && engraving < MaxEngraving && Ask.User.GetAncientRuneCount(Profile) > 0);
                Ask.User.SetAncientRuneCount(Profile, Ask.User.GetAncientRuneCount(Profile) - 1);
                engraving++;
                break;
            default:
                throw new RefusalException(Err.InvalidReqValue);
        }
        worn = Api.Id.ToId(grade, level, isLocked, engraving);
        Guardians.SetMagicStoneId(request.TargetGuardian, worn);
        return new() { MagicStoneId = worn };
    }

    /// The highest engraving that fits into the id of a stone.
    const int MaxEngraving = 49;

    /// Minimum time between two mimics in seconds. The client waits a little longer.
    const double MinMimicInterval = .4;

    /// <summary>
    /// Gives what a mimic drops: a magic stone if there is room, a fruit by chance, and event
    /// coins. The parts are independent, so a full inventory costs the player only the stone.
    /// </summary>
    P.DropMagicStone_v2.Res DropMagicStone_v2(P.DropMagicStone_v2.Req request)
    {
        Require(request.AddType == T.Storage.AddInventoryItemKind.GetMagicStoneByMimic);
        Require(UtcClock.Since(account.LastMimic).TotalSeconds >= MinMimicInterval);
        // Set before the drops, so a mimic that yields nothing also starts the waiting time.
        account.LastMimic = Now;
        var response = new P.DropMagicStone_v2.Res();
        if (MagicStones.FindFree() is >= 0 and var place)
        {
            var minLevel = Math.Clamp(request.MinLevel, 1, C.Item.MaxLevel);
            // Clamp would let NaN through and turn infinity into 100, so both count as no
            // increase.
            var increase = float.IsFinite(request.ItemGradeIncrese) ? Math.Clamp(request.ItemGradeIncrese, 0, 100) : 0;
            response.MagicStoneId = Ask.Equip.RollMimicStone(Map.CurrentStage, minLevel, increase);
            Storage.SetInventory(response.InventoryIndex = place, response.MagicStoneId);
            CountFoundStone(response.MagicStoneId);
        }
        if (RandomNumbers.Source.Next(100) < Settings.YggdrasilRate)
        {
            response.AddFruit = 1;
            response.CurrentFruit = Storage.Fruit = Sum(Storage.Fruit, 1);
        }
        response.AddEvent = AddDroppedCoins();
        return response;
    }

    /// Counts a found stone for achievements and challenges.
    void CountFoundStone(int stone)
    {
        _achievements.Add(Ask.Achievement.GetMagicStoneAchievement(stone));
        Api.Id.FromId(stone, out Equip grade, out var level, out _, out _);
        CountIf(grade == Equip.전설마석, T.Achievement.ChallengeMissionType.전설_마석_획득);
        // The conditions are checked separately, so one stone can count several times: a legendary
        // stone of level 15 counts here and in the line above.
        CountIf(grade == Equip.전설마석 && level <= 20, T.Achievement.ChallengeMissionType.전설마석_레벨20이하);
        CountIf(grade == Equip.고급마석 && level == 777, T.Achievement.ChallengeMissionType.고급마석_777레벨_획득);
        CountIf(grade == Equip.고급마석 && level == C.Item.MaxRareLevel, T.Achievement.ChallengeMissionType.고급마석_4500레벨_획득);
    }
}
