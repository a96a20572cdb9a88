/*
 * Keeps the player's income besides gold, and turns it into awakenings, buffs, stones, costumes
 * and relic rebirths. Fight calls StartDay and MeetAngelPig when they are due, and BuyUpgrades
 * calls ClaimAchievements before SpendRubies, so that fresh rewards can be spent at once. Items of
 * different sources go through TakeReward, and the habit decides in SpendRubies what the rubies
 * buy. Random choices use the shared RandomNumbers.Source, so a change in the number or order of
 * rolls changes the rest of a simulation.
 */
using Dq;
using T.Achievement;
using T.Guardian;
using T.Server;
using T.Storage;

namespace Balance;

// Rubies and other rewards besides gold, and what the player buys with them.
sealed partial class Player
{
    const int AngelPigInterval = 180, DrawsPerPurchase = 10, WonPerRuby = 11, DailyRaidRubies = 100, DailyAwakenGauge = 1000;

    /// The progress of each achievement, and how many of its rewards are claimed.
    readonly long[] _achievements = new long[(int)AchievementType.End];
    /// <summary>
    /// Also the index of the next reward to claim.
    /// </summary>
    readonly int[] _claimedSteps = new int[(int)AchievementType.End];

    /// The items that are left to draw.
    readonly List<Msg> _box = [];

    /// In seconds of play.
    double _autoHuntEnd, _holdToTapEnd, _damageBuffEnd, _nextAngelPig;
    int _goldRefills, _sourcesOfLife, _angelPigsToday;

    /// <summary>
    /// Both buffs add up when they overlap. Fight also uses this rate alone to work out how long a
    /// fight takes without the player's own taps.
    /// </summary>
    double AutomaticTaps =>
        (_time < _autoHuntEnd ? C.Master.AutoHitPerSeconds : 0) + (_time < _holdToTapEnd ? C.Master.PushHitPerSeconds : 0);

    /// <summary>
    /// True once stage 10 is cleared, which is when stage 11 can be entered.
    /// </summary>
    bool HasShop => HighestStage >= ShopStage - 1;

    void AddRubies(int rubies) => _storage.Ruby += rubies;

    void AddProgress(AchievementType type, long amount = 1) => _achievements[(int)type] += amount;
    /// <summary>
    /// Keeps the highest value seen, so a value that falls later does not undo progress.
    /// </summary>
    void RaiseProgress(AchievementType type, long value) => _achievements[(int)type] = Math.Max(_achievements[(int)type], value);

    /// Claims the rewards of completed achievements.
    void ClaimAchievements()
    {
        // These values are read only here, at each shopping, while AddProgress counts events as
        // they happen.
        RaiseProgress(AchievementType.마스터_최고_레벨_달성, _hero.Level);
        RaiseProgress(AchievementType.가디언_최고_레벨_달성, Dq.Ask.Guardian.GetGuardianMaxLevel(_guardians));
        RaiseProgress(AchievementType.가디언_총합_레벨_달성, Dq.Ask.Guardian.TotalLevel(_guardians));
        RaiseProgress(AchievementType.마스터_환생_횟수, _rebirths);
        RaiseProgress(AchievementType.마스터_TAP_최고_데미지, _heroCache.총_데미지_크리티컬_적용);
        RaiseProgress(AchievementType.가디언_DPS_최고_데미지, _guardianCache.모든_가디언의_데미지_마스터_버프_적용);
        RaiseProgress(AchievementType.스테이지_레벨_달성, HighestStage);
        RaiseProgress(AchievementType.성물_획득, Dq.Ask.Relic.HasCount(_relics, false));
        for (var type = AchievementType.None + 1; type < AchievementType.서번트_처치; type++)
        {
            if (Dq.Ask.Achievement.IsHide(type)) continue;
            var row = DataBase.Achievement.AchievementData(type);
            // The reference makes step++ below write to the array, so that no reward is claimed
            // twice.
            ref var step = ref _claimedSteps[(int)type];
            // Claims several steps at once if progress has jumped, but leaves out the last entry.
            // With the values 10, 20 and 30 and a progress of 25, steps 0 and 1 pay and step stays
            // at 2.
            for (; step < row.Value.Count - 1 && _achievements[(int)type] >= row.Value[step]; step++) AddRubies(row.RewardAmount[step]);
        }
    }

    /// Takes the rewards of a new day: attendance, yesterday's missions, adverts, the raid, and the gift of the shop.
    void StartDay()
    {
        // The count starts at 0, so the first fight begins day 1. Fight compares the play time
        // with this count to find the next day.
        _days++;
        _angelPigsToday = 0;
        // The days run from 1 to Attendance.Days and start again: in a cycle of 7, day 8 takes
        // reward 1.
        TakeReward(Dq.Ask.Attendance.Reward(isNewcomer: false, (_days - 1) % Dq.Ask.Attendance.Days + 1));
        if (_days <= Dq.Ask.Attendance.Days) TakeReward(Dq.Ask.Attendance.Reward(isNewcomer: true, _days));
        AddRubies(C.Game.MaxFreeAdsCount * C.Game.FreeAdsRewardAmount);
        _server.AwakenGage += DailyAwakenGauge + C.Game.MaxFreeAdsCount * C.Game.RewardAwakenPoint;
        // On the first day there is no yesterday whose raid and missions could pay.
        if (_days > 1)
        {
            var missions = Enumerable.Range(1, 6).Sum(type => DataBase.Achievement.MissionData((MissionType)type).RewardAmount);
            AddRubies(DailyRaidRubies + missions);
        }
        AddRubies(C.Store.WonPerWaitedDay / WonPerRuby);
    }

    /// Takes the reward of Angel Pig, who appears every three minutes.
    void MeetAngelPig()
    {
        // Counts from this meeting, not from the time it was due: a pig due at 180 s but met at
        // 200 s returns at 380 s. Set before the limit is checked, so the interval also holds when
        // nothing is paid.
        _nextAngelPig = _time + AngelPigInterval;
        // Compares the count before this pig, so exactly the permitted number pays each day.
        if (_angelPigsToday++ >= C.Game.MaxTinkerBellAdsCount) return;
        AddProgress(AchievementType.엔젤피그_보상_획득);
        AddRubies(C.Game.TinkerBellAdsRewardAmount);
        _server.AwakenGage += C.Game.RewardAwakenPoint;
    }

    void TakeReward((Msg Item, int Count) reward) => TakeReward(reward.Item, reward.Count);

    void TakeReward(Msg item, int count)
    {
        switch (item)
        {
            case Msg.루비: AddRubies(count); break;
            // Extends a buff that is still running, or starts one now if it has ended. With 200 s
            // left, one more adds its full time to those 200 s. The next case does the same.
            case Msg.누르기: _holdToTapEnd = Math.Max(_time, _holdToTapEnd) + count * C.Master.PushTime; break;
            case Msg.자동_사냥: _autoHuntEnd = Math.Max(_time, _autoHuntEnd) + count * C.Master.AutoTime; break;
            case Msg.골드_충전: _goldRefills += count; break;
            case Msg.생명의_근원: _sourcesOfLife += count; break;
            case Msg.이그드라실열매: FeedFruits(count); break;
            case Msg.고급_장비_상자 or Msg.전설_장비_상자:
                for (; count > 0; count--)
                {
                    var tier = RollIndex(C.Storage.TierPercent);
                    // The upper bound is exclusive, so the level stays below the start of the next
                    // tier. TierIncludeLevel therefore needs one entry more than TierPercent.
                    var level = RandomNumbers.Source.Next(C.Storage.TierIncludeLevel[tier], C.Storage.TierIncludeLevel[tier + 1]);
                    GiveStone(Api.Id.ToId(item == Msg.전설_장비_상자 ? Equip.전설마석 : Equip.고급마석, level, false, 0));
                }
                break;
            case >= Msg.고급_아이템_상자 and <= Msg.강화_재료_상자:
                // The order must match the order of the four box values in Msg, because the
                // distance from the first one is the index.
                C.Gacha.ItemBox[] boxes =
                    [C.Gacha.RareItemBox, C.Gacha.NormalItemBox, C.Gacha.SpecialMaterialBox, C.Gacha.UpgradeMaterialBox];
                var box = boxes[item - Msg.고급_아이템_상자];
                for (; count > 0; count--)
                {
                    var index = RollIndex(box.Percent);
                    // Percent, List and Count share the index. The item goes through the same
                    // switch again, so whatever a box holds is handled like a direct reward.
                    TakeReward(box.List[index], box.Count[index]);
                }
                break;
            // Every other item is converted to awaken gauge, which SpendRubies uses up.
            default: _server.AwakenGage += count * Casting.AwakenGageStoreItemToAwakenGage(Casting.MsgTypeToStoreItemType(item)); break;
        }
    }

    /// Returns a random index. Each has a chance in percent.
    static int RollIndex(int[] percent)
    {
        // Subtracts each chance until the roll falls below 0. With 60, 30 and 10, a roll of 75
        // leaves 15 and then -15, so the index is 1. The chances need not add up to 100, but their
        // sum must be above 0.
        var remaining = RandomNumbers.Source.Next(percent.Sum());
        var index = 0;
        while ((remaining -= percent[index]) >= 0) index++;
        return index;
    }

    /// Gives each fruit to the guardian with the lowest rebirth level.
    void FeedFruits(int fruits)
    {
        for (; fruits > 0; fruits--)
        {
            // Chosen anew for each fruit, since the last one may have raised a level. Equal levels
            // go to the lowest number, and 0 means that no guardian has joined.
            var g = Enumerable.Range(1, 40).Where(_guardians.GetIsOpen).OrderBy(_guardians.GetRebirthLevel).FirstOrDefault();
            if (g == 0) return;
            var level = _guardians.GetRebirthLevel(g);
            var exp = _guardians.GetRebirthExp(g) + C.Game.RebirthExpPotion;
            // One fruit can give several levels, and the rest is kept: with 120 points and 100
            // needed, the level rises by one and 20 remain. At the highest level the points only
            // add up.
            while (level < C.Guardian.MaxRebirthLevel && exp >= DataBase.Guardian.MaxRebirthExp(level))
                exp -= DataBase.Guardian.MaxRebirthExp(level++);
            _guardians.SetRebirthLevel(g, level);
            _guardians.SetRebirthExp(g, exp);
        }
    }

    static int Price(StoreItemType goods) => DataBase.Storage().FindItem(goods)!.Price;

    /// True if the player can pay. As soon as a rebirth is possible, the player also saves rubies for doubling its reward.
    bool HasRubies(int price) => _storage.Ruby >= price + (_hero.Level >= C.Master.RebirthLevel ? C.Common.MultipleRebirthRuby : 0);

    /// <summary>
    /// Takes nothing when it returns false. The savings for a rebirth count too: if those are 300,
    /// a price of 100 needs 400 rubies.
    /// </summary>
    bool TryPayRubies(int price)
    {
        if (!HasRubies(price)) return false;
        _storage.Ruby -= price;
        return true;
    }

    /// <summary>
    /// Uses the awaken gauge first, whatever the habit. Awaken comes last in the loop conditions,
    /// because it already changes a guardian and the payment follows only if it succeeds.
    /// </summary>
    void SpendRubies()
    {
        while (_server.AwakenGage >= C.Game.UseableAwakenGage && Awaken()) _server.AwakenGage -= C.Game.UseableAwakenGage;
        switch (habit)
        {
            // TryRefillGold buys the gold.
            case Habit.BuysGold: break;
            case Habit.BuysAutoHunt:
                // Waits until the last purchase has run out, so setting the end from now on wastes
                // no time.
                if (_time >= _autoHuntEnd && TryPayRubies(Price(StoreItemType.자동_사냥))) _autoHuntEnd = _time + C.Master.AutoTime;
                break;
            case Habit.BuysHoldToTap:
                if (_time >= _holdToTapEnd && TryPayRubies(Price(StoreItemType.누르기))) _holdToTapEnd = _time + C.Master.PushTime;
                break;
            case Habit.BuysSealedStones: while (TryPayRubies(Price(StoreItemType.일반_봉인석_상자))) OpenSealedStone(); break;
            case Habit.BuysDraws:
                while (TryPayRubies(C.Gacha.TenthPrice))
                    for (var i = 0; i < DrawsPerPurchase; i++) Draw();
                break;
            default:
                // With this habit costumes come before awakenings. Otherwise they come last, when
                // no guardian is below gold and no relic needs savings.
                if (habit == Habit.BuysCostumes) BuyCostumes();
                while (HasRubies(Price(StoreItemType.각성_랜덤_뽑기권)) && Awaken()) _storage.Ruby -= Price(StoreItemType.각성_랜덤_뽑기권);
                // RebirthRelics buys as well as answers, and runs only when BelowGoldRank is
                // empty.
                if (!BelowGoldRank.Any() && !RebirthRelics()) BuyCostumes();
                break;
        }
        // Uses one at a time, for an hour of play each. The buff takes effect at the next
        // UpdateDamage.
        if (_sourcesOfLife > 0 && _time >= _damageBuffEnd) (_sourcesOfLife, _damageBuffEnd) = (_sourcesOfLife - 1, _time + Hour);
    }

    /// Draws an item. When all items are drawn, the box is filled again.
    void Draw()
    {
        // Items are drawn without being put back, so a full round yields each item exactly
        // ItemCount times.
        if (_box.Count == 0)
            foreach (var item in C.Gacha.SeasonCostumeGacha.ItemList) _box.AddRange(Enumerable.Repeat(item.ItemType, item.ItemCount));
        var found = _box[RandomNumbers.Source.Next(_box.Count)];
        _box.Remove(found);
        TakeReward(found, 1);
    }

    /// Buys costumes for the guardians that have joined.
    void BuyCostumes()
    {
        foreach (var costume in DataBase.Instance!.GuardiansValue.SpecialCostume)
        {
            // Checked before each costume, because the last purchase may have used up the rubies.
            if (!HasRubies(Price(StoreItemType.ResaleCostume))) return;
            if (costume is not { UnitType: T.Unit.Type.가디언, SpecialCostumeType: SpecialCostumeType.Limit }) continue;
            var wearer = (GuardianType)costume.UnitIndex;
            if (!_guardians.GetIsOpen(wearer) || Dq.Ask.Guardian.HasCostume(_guardians, wearer, costume.CostumeIndex)) continue;
            _storage.Ruby -= Price(StoreItemType.ResaleCostume);
            Dq.Ask.Guardian.AddCostume(_guardians, wearer, costume.CostumeIndex);
        }
    }

    /// Buys the rebirth of relics that have reached their highest level. Returns true if rubies have to be saved for one.
    bool RebirthRelics()
    {
        for (var r = 1; r <= 42; r++)
        {
            if (r == (int)T.Relic.RelicType.MasterRelic || Dq.Ask.Relic.IsRebirth(_relics, r)) continue;
            // Asks for the highest level before a rebirth. Afterwards, SpendVenus asks for the
            // limit of a reborn relic.
            if (Dq.Ask.Relic.GetLevel(_relics, r) < Dq.Ask.Relic.MaxLevel(r, false)) continue;
            // Stops at the first relic that is ready but too expensive, and the result keeps
            // SpendRubies from buying costumes.
            if (!TryPayRubies(C.Relic.RebirthPrice)) return true;
            Dq.Ask.Relic.SetRebirth(_relics, r, true);
            RecordFirst($"{(T.Relic.RelicType)r} is reborn");
        }
        return false;
    }

    /// <summary>
    /// Evaluated anew at each use, so it follows every awakening.
    /// </summary>
    IEnumerable<int> BelowGoldRank => Enumerable.Range(1, 40).Where(g => _guardians.GetIsOpen(g) && _guardians.GetRank(g) < Grade.Gold);

    /// <summary>
    /// Raises a random guardian below gold by one rank. It takes no payment, which is left to the
    /// caller, and returns false without any change if there is no candidate.
    /// </summary>
    bool Awaken()
    {
        var candidates = BelowGoldRank.ToArray();
        if (candidates.Length == 0) return false;
        var g = candidates[RandomNumbers.Source.Next(candidates.Length)];
        _guardians.SetRank(g, _guardians.GetRank(g) + 1);
        RecordFirst($"{(GuardianType)g} awakens, {_guardians.GetRank(g)}");
        AddProgress(AchievementType.가디언_각성_횟수);
        return true;
    }

    /// Opens a box with a sealed stone, and gives the stone to the guardian with the greatest increase in damage.
    void OpenSealedStone()
    {
        var skill = C.Storage.SealedStoneType[RandomNumbers.Source.Next(C.Storage.SealedStoneType.Length)];
        var stone = Api.Id.ToId(skill, 1 + RollIndex(C.Storage.SealedTierPercent), false);
        // Starting from the present damage means that a stone which improves nothing is dropped.
        var highest = Damage;
        var wearer = 0;
        for (var g = 1; g <= 40; g++)
        {
            if (!_guardians.GetIsOpen(g)) continue;
            var before = _guardians.GetSealedStoneId((GuardianType)g);
            _guardians.SetSealedStoneId((GuardianType)g, stone);
            // Damage reads cached values, so each trial needs an update before the comparison. The
            // old stone is put back afterwards, to test every guardian alone.
            UpdateDamage();
            if (Damage > highest) (highest, wearer) = (Damage, g);
            _guardians.SetSealedStoneId((GuardianType)g, before);
        }
        if (wearer > 0) _guardians.SetSealedStoneId((GuardianType)wearer, stone);
        // Needed even if nobody gets the stone, because the cached values still belong to the last
        // trial.
        UpdateDamage();
    }

    /// Fills the gold vault if the player has or buys a gold refill. Called when no other upgrade can be bought.
    bool TryRefillGold()
    {
        if (!HasShop) return false;
        // Refills in stock go first; only the habit BuysGold pays rubies for more.
        if (_goldRefills > 0) _goldRefills--;
        else if (habit != Habit.BuysGold || !TryPayRubies(Price(StoreItemType.골드_충전))) return false;
        // Sets the gold to the full vault instead of adding to it, so a refill is worth most when
        // little is left.
        _gold = GoldCapacity;
        return true;
    }
}
