using Dq;
using T.Achievement;
using T.Guardian;
using T.Server;
using T.Storage;

namespace Balance;

// Rubies and other rewards besides gold, and what the player buys with them.
sealed partial class Player
{
    const int PigEvery = 180, Ten = 10, WonForARuby = 11, RaidRubies = 100, MorningGauge = 1000;

    readonly long[] _deeds = new long[(int)AchievementType.End];
    readonly int[] _claimed = new int[(int)AchievementType.End];

    /// The items that are left in the current box.
    readonly List<Msg> _box = [];

    double _hunts, _pushes, _bonus, _nextPig;
    int _charges, _sources, _pigs;

    double Hits => (_time < _hunts ? C.Master.AutoHitPerSeconds : 0) + (_time < _pushes ? C.Master.PushHitPerSeconds : 0);

    bool HasShop => Highest >= FreeStage - 1;

    void Gain(int rubies) => _storage.Ruby += rubies;

    void Do(AchievementType deed, long more = 1) => _deeds[(int)deed] += more;
    void Reach(AchievementType deed, long value) => _deeds[(int)deed] = Math.Max(_deeds[(int)deed], value);

    /// Claims the rewards of completed achievements.
    void Claim()
    {
        Reach(AchievementType.마스터_최고_레벨_달성, _hero.Level);
        Reach(AchievementType.가디언_최고_레벨_달성, Dq.Ask.Guardian.GetGuardianMaxLevel(_guardians));
        Reach(AchievementType.가디언_총합_레벨_달성, Dq.Ask.Guardian.TotalLevel(_guardians));
        Reach(AchievementType.마스터_환생_횟수, _rebirths);
        Reach(AchievementType.마스터_TAP_최고_데미지, _tap.총_데미지_크리티컬_적용);
        Reach(AchievementType.가디언_DPS_최고_데미지, _all.모든_가디언의_데미지_마스터_버프_적용);
        Reach(AchievementType.스테이지_레벨_달성, Highest);
        Reach(AchievementType.성물_획득, Dq.Ask.Relic.HasCount(_relics, false));
        for (var deed = AchievementType.None + 1; deed < AchievementType.서번트_처치; deed++)
        {
            if (Dq.Ask.Achievement.IsHide(deed)) continue;
            var row = DataBase.Achievement.AchievementData(deed);
            for (ref var step = ref _claimed[(int)deed]; step < row.Value.Count - 1 && _deeds[(int)deed] >= row.Value[step]; step++)
                Gain(row.RewardAmount[step]);
        }
    }

    /// Takes the rewards of a new day: attendance, yesterday's missions, adverts, the raid, and the gift of the shop.
    void NewDay()
    {
        _days++;
        _pigs = 0;
        Take(Dq.Ask.Attendance.Reward(isNewcomer: false, (_days - 1) % Dq.Ask.Attendance.Days + 1));
        if (_days <= Dq.Ask.Attendance.Days) Take(Dq.Ask.Attendance.Reward(isNewcomer: true, _days));
        Gain(C.Game.MaxFreeAdsCount * C.Game.FreeAdsRewardAmount);
        _server.AwakenGage += MorningGauge + C.Game.MaxFreeAdsCount * C.Game.RewardAwakenPoint;
        if (_days > 1)
            Gain(RaidRubies + Enumerable.Range(1, 6).Sum(type => DataBase.Achievement.MissionData((MissionType)type).RewardAmount));
        Gain(C.Store.WonPerWaitedDay / WonForARuby);
    }

    /// Takes the reward of the angel pig, which appears every three minutes.
    void MeetPig()
    {
        _nextPig = _time + PigEvery;
        if (_pigs++ >= C.Game.MaxTinkerBellAdsCount) return;
        Do(AchievementType.엔젤피그_보상_획득);
        Gain(C.Game.TinkerBellAdsRewardAmount);
        _server.AwakenGage += C.Game.RewardAwakenPoint;
    }

    void Take((Msg Item, int Count) letter) => Take(letter.Item, letter.Count);

    void Take(Msg item, int count)
    {
        switch (item)
        {
            case Msg.루비: Gain(count); break;
            case Msg.누르기: _pushes = Math.Max(_time, _pushes) + count * C.Master.PushTime; break;
            case Msg.자동_사냥: _hunts = Math.Max(_time, _hunts) + count * C.Master.AutoTime; break;
            case Msg.골드_충전: _charges += count; break;
            case Msg.생명의_근원: _sources += count; break;
            case Msg.이그드라실열매: Feed(count); break;
            case Msg.고급_장비_상자 or Msg.전설_장비_상자:
                for (; count > 0; count--)
                {
                    var tier = Roll(C.Storage.TierPercent);
                    var level = Luck.Source.Next(C.Storage.TierIncludeLevel[tier], C.Storage.TierIncludeLevel[tier + 1]);
                    GiveStone(Api.Id.ToId(item == Msg.전설_장비_상자 ? Equip.전설마석 : Equip.고급마석, level, false, 0));
                }
                break;
            case >= Msg.고급_아이템_상자 and <= Msg.강화_재료_상자:
                C.Gacha.ItemBox[] boxes =
                    [C.Gacha.RareItemBox, C.Gacha.NormalItemBox, C.Gacha.SpecialMaterialBox, C.Gacha.UpgradeMaterialBox];
                var box = boxes[item - Msg.고급_아이템_상자];
                for (; count > 0; count--)
                {
                    var place = Roll(box.Percent);
                    Take(box.List[place], box.Count[place]);
                }
                break;
            default: _server.AwakenGage += count * Casting.AwakenGageStoreItemToAwakenGage(Casting.MsgTypeToStoreItemType(item)); break;
        }
    }

    static int Roll(int[] percent)
    {
        var luck = Luck.Source.Next(percent.Sum());
        var place = 0;
        while ((luck -= percent[place]) >= 0) place++;
        return place;
    }

    /// Gives each fruit to the guardian with the lowest rebirth level.
    void Feed(int fruits)
    {
        for (; fruits > 0; fruits--)
        {
            var g = Enumerable.Range(1, 40).Where(_guardians.GetIsOpen).OrderBy(_guardians.GetRebirthLevel).FirstOrDefault();
            if (g == 0) return;
            var level = _guardians.GetRebirthLevel(g);
            var exp = _guardians.GetRebirthExp(g) + C.Game.RebirthExpPotion;
            while (level < C.Guardian.MaxRebirthLevel && exp >= DataBase.Guardian.MaxRebirthExp(level))
                exp -= DataBase.Guardian.MaxRebirthExp(level++);
            _guardians.SetRebirthLevel(g, level);
            _guardians.SetRebirthExp(g, exp);
        }
    }

    static int Price(StoreItemType goods) => DataBase.Storage().FindItem(goods)!.Price;

    /// True if the player can pay. As soon as a rebirth is possible, the player also saves rubies for doubling its reward.
    bool HasRubies(int price) => _storage.Ruby >= price + (_hero.Level >= C.Master.RebirthLevel ? C.Common.MultipleRebirthRuby : 0);

    bool PaysRubies(int price)
    {
        if (!HasRubies(price)) return false;
        _storage.Ruby -= price;
        return true;
    }

    void SpendRubies()
    {
        while (_server.AwakenGage >= C.Game.UseableAwakenGage && Awaken()) _server.AwakenGage -= C.Game.UseableAwakenGage;
        switch (habit)
        {
            // Recharges buys the gold.
            case Habit.BuysGold: break;
            case Habit.BuysHunts: if (_time >= _hunts && PaysRubies(Price(StoreItemType.자동_사냥))) _hunts = _time + C.Master.AutoTime; break;
            case Habit.BuysPushes: if (_time >= _pushes && PaysRubies(Price(StoreItemType.누르기))) _pushes = _time + C.Master.PushTime; break;
            case Habit.BuysSeals: while (PaysRubies(Price(StoreItemType.일반_봉인석_상자))) OpenSealedStone(); break;
            case Habit.Draws:
                while (PaysRubies(C.Gacha.TenthPrice))
                    for (var i = 0; i < Ten; i++) Draw();
                break;
            default:
                if (habit == Habit.BuysClothes) BuyCostumes();
                while (HasRubies(Price(StoreItemType.각성_랜덤_뽑기권)) && Awaken()) _storage.Ruby -= Price(StoreItemType.각성_랜덤_뽑기권);
                if (!Unawakened.Any() && !IsRelicWaiting()) BuyCostumes();
                break;
        }
        if (_sources > 0 && _time >= _bonus) (_sources, _bonus) = (_sources - 1, _time + Hour);
    }

    /// Draws an item from the box. An empty box is filled again.
    void Draw()
    {
        if (_box.Count == 0)
            foreach (var item in C.Gacha.SeasonCostumeGacha.ItemList) _box.AddRange(Enumerable.Repeat(item.ItemType, item.ItemCount));
        var found = _box[Luck.Source.Next(_box.Count)];
        _box.Remove(found);
        Take(found, 1);
    }

    /// Buys costumes for the hired guardians.
    void BuyCostumes()
    {
        foreach (var costume in DataBase.Instance!.GuardiansValue.SpecialCostume)
        {
            if (!HasRubies(Price(StoreItemType.ResaleCostume))) return;
            if (costume is not { UnitType: T.Unit.Type.가디언, SpecialCostumeType: SpecialCostumeType.Limit }) continue;
            var wearer = (GuardianType)costume.UnitIndex;
            if (!_guardians.GetIsOpen(wearer) || Dq.Ask.Guardian.HasCostume(_guardians, wearer, costume.CostumeIndex)) continue;
            _storage.Ruby -= Price(StoreItemType.ResaleCostume);
            Dq.Ask.Guardian.AddCostume(_guardians, wearer, costume.CostumeIndex);
        }
    }

    /// Buys the rebirth of relics that have reached their highest level. Returns true if rubies have to be saved for one.
    bool IsRelicWaiting()
    {
        for (var r = 1; r <= 42; r++)
        {
            if (r == (int)T.Relic.RelicType.MasterRelic || Dq.Ask.Relic.IsRebirth(_relics, r)) continue;
            if (Dq.Ask.Relic.GetLevel(_relics, r) < Dq.Ask.Relic.MaxLevel(r, false)) continue;
            if (!PaysRubies(C.Relic.RebirthPrice)) return true;
            Dq.Ask.Relic.SetRebirth(_relics, r, true);
            News($"{(T.Relic.RelicType)r} begins anew");
        }
        return false;
    }

    IEnumerable<int> Unawakened => Enumerable.Range(1, 40).Where(g => _guardians.GetIsOpen(g) && _guardians.GetRank(g) < Grade.Gold);

    bool Awaken()
    {
        var asleep = Unawakened.ToArray();
        if (asleep.Length == 0) return false;
        var g = asleep[Luck.Source.Next(asleep.Length)];
        _guardians.SetRank(g, _guardians.GetRank(g) + 1);
        News($"{(GuardianType)g} wakes, {_guardians.GetRank(g)}");
        Do(AchievementType.가디언_각성_횟수);
        return true;
    }

    /// Opens a box with a sealed stone, and gives the stone to the guardian with the greatest increase in damage.
    void OpenSealedStone()
    {
        var skill = C.Storage.SealedStoneType[Luck.Source.Next(C.Storage.SealedStoneType.Length)];
        var stone = Api.Id.ToId(skill, 1 + Roll(C.Storage.SealedTierPercent), false);
        var most = Damage;
        var wearer = 0;
        for (var g = 1; g <= 40; g++)
        {
            if (!_guardians.GetIsOpen(g)) continue;
            var before = _guardians.GetSealedStoneId((GuardianType)g);
            _guardians.SetSealedStoneId((GuardianType)g, stone);
            Count();
            if (Damage > most) (most, wearer) = (Damage, g);
            _guardians.SetSealedStoneId((GuardianType)g, before);
        }
        if (wearer > 0) _guardians.SetSealedStoneId((GuardianType)wearer, stone);
        Count();
    }

    /// Fills the gold storage if the player has or buys a recharge. Called when nothing else can be bought.
    bool Recharges()
    {
        if (!HasShop) return false;
        if (_charges > 0) _charges--;
        else if (habit != Habit.BuysGold || !PaysRubies(Price(StoreItemType.골드_충전))) return false;
        _gold = MostGold;
        return true;
    }
}
