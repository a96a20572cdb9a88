using T.Storage;
using Move = P.UpdateSealedStone.UpdateType;

namespace LocalServer;

// Equipping, locking and selling stones of all kinds, and everything else about magic stones.
partial class RequestHandler
{
    /// An inventory of stones. The id of a stone contains its level and whether it is locked.
    readonly record struct StoneInventory(int Length, Func<int, int> Get, Action<int, int> Set, Func<int, bool, int> Lock)
    {
        internal int Find(int stone)
        {
            for (var i = 0; i < Length; i++)
                if (Get(i) == stone && Ask.Equip.IsValidEquipId(stone)) return i;
            throw new Refusal(Err.InvalidReqValue);
        }

        /// Returns -1 if the inventory is full.
        internal int FindFree()
        {
            for (var i = 0; i < Length; i++)
                if (!Ask.Equip.IsValidEquipId(Get(i))) return i;
            return -1;
        }

        internal int Add(int stone)
        {
            var place = FindFree();
            Need(place >= 0);
            Set(place, stone);
            return place;
        }
    }

    static int NoStone => C.Storage.gNotHasEquipment.Id();

    StoneInventory MagicStones => new(Ask.Storage.GetCurrentInventorySize(Storage), Storage.GetInventory, Storage.SetInventory,
        static (stone, isLocked) =>
        {
            Api.Id.FromId(stone, out Equip grade, out var level, out _, out var engraving);
            return Api.Id.ToId(grade, level, isLocked, engraving);
        });

    StoneInventory SealedStones => new(C.Storage.SealedInventorySize, Storage.GetSealedInventory, Storage.SetSealedInventory,
        static (stone, isLocked) => Api.Id.ToId(Api.Id.SealedIdToSkillType(stone), Api.Id.SealedIdToLevel(stone), isLocked));

    StoneInventory SkillStones => new(C.SkillStorage.InventorySize, Party.GetInventory, Party.SetInventory,
        static (stone, isLocked) => Api.Id.ToId(Api.Id.SkillIdToSkillType(stone), Api.Id.SkillIdToLevel(stone), isLocked));

    static void NeedGuardian(GuardianType type) => Need(type is > GuardianType.선택안함 and < GuardianType.End);

    /// Equips, removes, sells or locks a stone. Returns the changed place of the inventory. Equipping swaps the stone with the worn one.
    static int Change(StoneInventory inventory, Move move, int stone, Func<int> getWorn, Action<int> setWorn)
    {
        if (move == Move.UnEquip)
        {
            var taken = getWorn();
            Need(Ask.Equip.IsValidEquipId(taken));
            setWorn(NoStone);
            return inventory.Add(taken);
        }
        var place = inventory.Find(stone);
        switch (move)
        {
            case Move.Sellone:
                Need(stone != inventory.Lock(stone, true));
                inventory.Set(place, NoStone);
                break;
            case Move.Equip:
                inventory.Set(place, getWorn());
                setWorn(stone);
                break;
            case Move.Lock or Move.UnLock:
                inventory.Set(place, inventory.Lock(stone, move == Move.Lock));
                break;
            default:
                throw new Refusal(Err.InvalidReqValue);
        }
        return place;
    }

    // Magic stones.

    P.UpdateMagicStone.Res UpdateMagicStone(P.UpdateMagicStone.Req ask)
    {
        var inventory = MagicStones;
        var stone = ask.MagicStoneId;
        if (ask.Type == P.UpdateMagicStone.UpdateType.SellAll) return new() { Prices = SellAll(inventory) };
        var move = ask.Type == P.UpdateMagicStone.UpdateType.Sellone ? Move.Sellone : (Move)(ask.Type - 1);
        if (move is Move.Equip or Move.UnEquip) NeedGuardian(ask.TargetGuardian);
        var place = Change(inventory, move, stone, () => Guardians.GetMagicStoneId(ask.TargetGuardian), worn =>
        {
            // Equipping locks a legendary stone, so that it is not sold by mistake, and unlocks any other.
            if (worn != NoStone) worn = inventory.Lock(worn, Api.Id.EquipIdToEquipType(worn) == Equip.전설마석);
            Guardians.SetMagicStoneId(ask.TargetGuardian, worn);
        });
        var answer = new P.UpdateMagicStone.Res { InventoryIndex = place, MagicStoneId = inventory.Get(place) };
        if (move != Move.Sellone) return answer;

        var grade = Api.Id.EquipIdToEquipType(stone);
        CountIf(grade == Equip.전설마석 && Api.Id.EquipIdToLevel(stone) == 3001, T.Achievement.ChallengeMissionType.전설마석_3001레벨_판매);
        answer.AddReinforcement = grade switch { Equip.고급마석 => 1, Equip.전설마석 => 3, _ => 0 };
        Profile.Reinforcement = Sum(Profile.Reinforcement, answer.AddReinforcement);
        answer.Prices = SalePrice(stone);
        return answer;
    }

    /// Sells all unlocked stones except legendary ones. Returns the gold.
    long SellAll(StoneInventory inventory)
    {
        var gold = 0L;
        for (var i = 0; i < inventory.Length; i++)
        {
            var stone = inventory.Get(i);
            if (!Ask.Equip.IsValidEquipId(stone) || Api.Id.EquipIdToIsLock(stone)) continue;
            if (Api.Id.EquipIdToEquipType(stone) is not (Equip.일반마석 or Equip.고급마석)) continue;
            gold += SalePrice(stone);
            inventory.Set(i, NoStone);
        }
        return gold;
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
                var maxLevel = grade switch
                {
                    Equip.일반마석 => C.Item.MaxNormalLevel,
                    Equip.고급마석 => C.Item.MaxRareLevel,
                    _ => C.Item.MaxLegendLevel,
                };
                Need(ask.MPStoneAmount > 0 && ask.MPStoneAmount <= Profile.Reinforcement && ask.MPStoneAmount <= maxLevel - level);
                Profile.Reinforcement -= ask.MPStoneAmount;
                level += ask.MPStoneAmount;
                CountIf(level == maxLevel, grade switch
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
                // A new engraving never replaces a better one.
                engraving = Math.Max(engraving, Luck.Source.Next(1, C.Item.MaxEngrave + 1));
                break;
            case P.UpdateEquip.UpdateType.EngraveUp:
                Need(grade != Equip.일반마석 && engraving > 0 && engraving < MaxEngraving && Ask.User.GetAncientRuneCount(Profile) > 0);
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

    /// The highest engraving that fits into the id of a stone.
    const int MaxEngraving = 49;

    /// Minimum time between two mimics in seconds. The client waits a little longer.
    const double MinMimicInterval = .4;

    P.DropMagicStone_v2.Res DropMagicStone_v2(P.DropMagicStone_v2.Req ask)
    {
        Need(ask.AddType == T.Storage.AddInventoryItemKind.GetMagicStoneByMimic);
        Need(UtcClock.Since(account.LastMimic).TotalSeconds >= MinMimicInterval);
        account.LastMimic = Now;
        var answer = new P.DropMagicStone_v2.Res();
        if (MagicStones.FindFree() is >= 0 and var place)
        {
            var minLevel = Math.Clamp(ask.MinLevel, 1, C.Item.MaxLevel);
            var increase = float.IsFinite(ask.ItemGradeIncrese) ? Math.Clamp(ask.ItemGradeIncrese, 0, 100) : 0;
            answer.MagicStoneId = Ask.Equip.RollMimicStone(Map.CurrentStage, minLevel, increase);
            Storage.SetInventory(answer.InventoryIndex = place, answer.MagicStoneId);
            CountFoundStone(answer.MagicStoneId);
        }
        if (Luck.Source.Next(100) < Settings.YggdrasilRate)
        {
            answer.AddFruit = 1;
            answer.CurrentFruit = Storage.Fruit = Sum(Storage.Fruit, 1);
        }
        answer.AddEvent = AddDroppedCoins();
        return answer;
    }

    /// Counts a found stone for achievements and challenges.
    void CountFoundStone(int stone)
    {
        _achievements.Add(Ask.Achievement.GetMagicStoneAchievement(stone));
        Api.Id.FromId(stone, out Equip grade, out var level, out _, out _);
        CountIf(grade == Equip.전설마석, T.Achievement.ChallengeMissionType.전설_마석_획득);
        CountIf(grade == Equip.전설마석 && level <= 20, T.Achievement.ChallengeMissionType.전설마석_레벨20이하);
        CountIf(grade == Equip.고급마석 && level == 777, T.Achievement.ChallengeMissionType.고급마석_777레벨_획득);
        CountIf(grade == Equip.고급마석 && level == C.Item.MaxRareLevel, T.Achievement.ChallengeMissionType.고급마석_4500레벨_획득);
    }
}
