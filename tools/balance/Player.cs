using Dq;
using T.Cash;
using T.Guardian;
using T.Master;
using T.Storage;

namespace Balance;

/// Somebody who plays an hour a day, and by whom the curves are judged. His rules stay as they are when the curves change:
/// he taps five times a second and uses no skill; every ten seconds he buys the cheapest upgrades that he can pay;
/// he meets a boss when it would fall in time, and fights on before it until then; and when the last ten stages took more than a quarter of an hour and
/// the hero is old enough, he begins a new morning. Each day brings him rubies for his wand, and a guardian awakens.
sealed class Player
{
    const double Taps = 5, Between = .45, StageDoor = 2.5, ShoppingEvery = 10, Patience = 900, Day = 3600;
    const int RubiesADay = 150;

    readonly T.Ud.Map _map = new();
    readonly T.Ud.Master _hero = new();
    readonly T.Ud.Guardians _guardians = new();
    readonly T.Ud.Relics _relics = new();
    readonly T.Ud.Storage _storage = new();
    readonly T.Ud.CostumeState _costumes = new();
    readonly CashingAllGuardian _all = new();
    readonly CashMap _enemy = new();
    readonly CashMaster _tap = new();
    readonly Random _random = new(1);

    /// When the last ten stages were cleared.
    readonly Queue<double> _stages = new(Enumerable.Repeat(0.0, 10));

    double _time, _lastShopping, _gold, _earned;
    int _highest, _rebirths, _rubies, _days;

    internal readonly List<(double Hours, int Stage, double Damage, double Gold)> Road = [];
    internal readonly List<(double Hours, string What)> Diary = [];

    void Note(string what) => Diary.Add((_time / 3600, what));

    internal void Play(double hours)
    {
        T.DqData.Set(T.IDqData.Kind.Global_Client, new T.Global.Client());
        Count();
        while (_time < hours * 3600 && _highest < C.Map.MaxStage)
        {
            PlayStage();
            if (_map.CurrentStage > _highest) Reach(_map.CurrentStage);
            if (_time - TenStagesAgo > Patience && _hero.Level >= C.Master.RebirthLevel) Rebirth();
        }
        Picture.Write(this, "docs/road.png");
        foreach (var (at, what) in Diary) Console.WriteLine($"{(at < 2 ? $"{at * 60,7:0.0} min" : $"{at,7:0.0} h  ")}  {what}");
        Console.WriteLine($"{_rebirths} new mornings, stage {_highest} after {_time / 3600:0} hours; hero {_hero.Level}, {_guardians.GetLevel(1)} the first guardian, {Dq.Ask.Relic.HasCount(_relics, true)} relics, {Damage:0} damage a second");
    }

    double TapDamage => _tap.총_데미지_크리티컬_미적용 + (_tap.총_데미지_크리티컬_적용 - _tap.총_데미지_크리티컬_미적용) * _tap.크리티컬_발생_확률 / 100;
    double Damage => TapDamage * Taps + _all.모든_가디언의_데미지_마스터_버프_적용;

    void Count() => Updater.Cash(new(_map, _hero, _guardians, _relics, _costumes), default, default, 0, 0, _all, _enemy, _tap);

    void PlayStage()
    {
        var stage = DataBase.Map.Stage(_map.CurrentStage);
        var first = Math.Min(9, 1 + (int)Relic(T.Relic.RelicType.DecreaseStage));
        for (var area = first; area <= 9; area++) Fight(stage.Get(area).MaxEnemyHp, (stage.MinDropGold + stage.MaxDropGold) / 2.0);
        var boss = stage.Get(10).MaxEnemyHp * (100 - Relic(T.Relic.RelicType.DecreaseBossHP)) / 100;
        while (boss / Damage > C.Map.LimitTime)
        {
            Fight(stage.Get(5).MaxEnemyHp, (stage.MinDropGold + stage.MaxDropGold) / 2.0);
            if (_time - TenStagesAgo > Patience && _hero.Level >= C.Master.RebirthLevel) return;
        }
        Fight((long)boss, (stage.MinBossDropGold + stage.MaxBossDropGold) / 2.0);
        _time += StageDoor;
        BossFalls();
        _map.CurrentStage++;
        _stages.Dequeue();
        _stages.Enqueue(_time);
    }

    double TenStagesAgo => _stages.Peek();

    void Fight(long hp, double gold)
    {
        _time += Between + Math.Max(1 / Taps, hp / Damage);
        _gold = Math.Min(_gold + gold, MostGold);
        _earned += gold;
        if (_time - _lastShopping > ShoppingEvery) Shop();
        if (_time > (_days + 1) * Day) NewDay();
    }

    double MostGold => Dq.Ask.Storage.ExpectMaxGold(_storage.GoldStorageLevel, _relics);
    double Relic(T.Relic.RelicType type) => Dq.Ask.Relic.GetValue(type, DataBase.Instance!.RelicsValue, _relics);

    /// In the fifth stage of each land its guardian joins; and now and then a boss leaves a stone.
    void BossFalls()
    {
        var stage = _map.CurrentStage;
        var land = (stage - 1) / 10 % 30 + 1;
        if (stage % 10 == 5 && !_guardians.GetIsOpen(land))
        {
            _guardians.SetIsOpen(land, true);
            if (_rebirths == 0 && land < 8) Note($"{(GuardianType)land} joins");
        }
        if (_random.Next(3) > 0) return;
        var luck = _random.Next(100);
        var stone = Api.Id.ToId(luck < 2 ? Equip.전설마석 : luck < 15 ? Equip.고급마석 : Equip.일반마석, Math.Max(1, _random.Next(stage * 3 / 4, stage + 1)), false, 0);
        var worst = Enumerable.Range(1, 40).Where(g => _guardians.GetIsOpen(g)).OrderBy(g => Value(_guardians.GetMagicStoneId(g))).FirstOrDefault();
        if (worst > 0 && Value(stone) > Value(_guardians.GetMagicStoneId(worst))) _guardians.SetMagicStoneId(worst, stone);

        static long Value(int id) => DataBase.Equipment.EquipmentData(id).Value;
    }

    void Reach(int stage)
    {
        _highest = stage;
        if (stage is 5 or 10 or 20 or 50 or 100 or 200 or 300 or 500 or 700 || stage % 1000 == 0) Note($"stage {stage}, hero {_hero.Level}, {Damage:0} damage a second, {_rebirths} new mornings");
        var last = Road.Count == 0 ? default : Road[^1];
        if (_time / 3600 <= last.Hours * 1.03) return;
        Road.Add((_time / 3600, stage, Damage, _earned / (_time / 3600 - last.Hours)));
        _earned = 0;
    }

    void NewDay()
    {
        _days++;
        _rubies += RubiesADay;
        while (Dq.Ask.MagicStick.GetLevelUpPrice(_hero) is > 0 and var price && price <= _rubies && !Dq.Ask.MagicStick.IsMaxLevel(Dq.Ask.MagicStick.GetMagicStickLevel(_hero)))
        {
            _rubies -= price;
            Dq.Ask.MagicStick.SetMagicStickLevel(_hero, Dq.Ask.MagicStick.GetMagicStickLevel(_hero) + 1);
        }
        var sleepy = Enumerable.Range(1, 40).Where(g => _guardians.GetIsOpen(g) && _guardians.GetRank(g) < Grade.Platinum).OrderBy(g => _guardians.GetRank(g)).FirstOrDefault();
        if (sleepy > 0) _guardians.SetRank(sleepy, _guardians.GetRank(sleepy) + 1);
        Count();
    }

    /// The cheapest first, as long as the gold lasts.
    void Shop()
    {
        _lastShopping = _time;
        var box = DataBase.Storage().GoldStorage;
        // A full storage is what he mends first.
        while (_gold >= MostGold * .9 && _storage.GoldStorageLevel < box.Count - 1 && _hero.Level >= box[_storage.GoldStorageLevel + 1].CanUpgradeMasterLevel)
            Pay(box[_storage.GoldStorageLevel].UpgradePrice, () => _storage.GoldStorageLevel++);
        while (true)
        {
            var (price, buy) = (double.MaxValue, (Action?)null);
            void Offer(double cost, Action action)
            {
                if (cost > 0 && cost < price) (price, buy) = (cost, action);
            }

            var steps = _gold > 50 * DataBase.Master.Damage.Price(_hero.Level, 1, 0) ? 10 : 1;
            if (!DataBase.Master.Damage.IsMaxLevel(_hero.Level)) Offer(DataBase.Master.Damage.Price(_hero.Level, steps, (int)Relic(T.Relic.RelicType.MasterPriceDown)) / (double)steps, () => Pay(DataBase.Master.Damage.Price(_hero.Level, steps, (int)Relic(T.Relic.RelicType.MasterPriceDown)), () => SetHeroLevel(_hero.Level + steps)));
            var hired = 0;
            for (var g = 1; g <= 40; g++) hired += _guardians.GetLevel(g) > 0 ? 1 : 0;
            for (var g = 1; g <= 40; g++)
            {
                if (!_guardians.GetIsOpen(g)) continue;
                var (guardian, level) = (g, _guardians.GetLevel(g));
                if (level == 0)
                {
                    Offer(DataBase.Guardian.HireGuardianPrices(hired), () => Pay(DataBase.Guardian.HireGuardianPrices(hired), () => Hire(guardian)));
                    continue;
                }
                if (level < C.Guardian.MaxGuardianLevel[0]) Offer(DataBase.Guardian.GetLevelUpgradePrice(level + 1), () => Pay(DataBase.Guardian.GetLevelUpgradePrice(level + 1), () => _guardians.SetLevel(guardian, level + 1)));
                for (var slot = 0; slot < 7; slot++)
                {
                    var (place, skill) = (slot, _guardians.GetSkillLevel(g, slot));
                    if (skill < C.Guardian.MaxSkillLevel && DataBase.Instance!.GuardiansValue.GuardianInfo[g].SkillDatas[slot].LimitLevel <= level)
                        Offer(DataBase.Guardian.SkillUpgradePrices(slot, skill, 1, 0), () => Pay(DataBase.Guardian.SkillUpgradePrices(place, skill, 1, 0), () => _guardians.SetSkillLevel(guardian, place, skill + 1)));
                }
            }
            // Room for what he saves for.
            if (price > MostGold * .6 && _storage.GoldStorageLevel < box.Count - 1 && _hero.Level >= box[_storage.GoldStorageLevel + 1].CanUpgradeMasterLevel)
                (price, buy) = (box[_storage.GoldStorageLevel].UpgradePrice, () => Pay(box[_storage.GoldStorageLevel].UpgradePrice, () => _storage.GoldStorageLevel++));
            if (buy is null || price > _gold) break;
            buy();
        }
        Count();

        void Pay(double cost, Action action)
        {
            _gold -= cost;
            action();
        }
    }

    void SetHeroLevel(int level)
    {
        _hero.Level = Math.Min(level, DataBase.Master.Damage.MaxLevel());
        if (_rebirths == 0 && level / 50 > (level - 10) / 50 && level % 50 == 0) Note($"hero {level}");
    }

    void Hire(int guardian)
    {
        _guardians.SetLevel(guardian, 1);
        _guardians.SetSkillLevel(guardian, 0, 1);
        if (_rebirths == 0 && guardian < 12) Note($"{(GuardianType)guardian} hired");
    }

    void Rebirth()
    {
        var venus = Dq.Ask.Relic.VenusPoint(_map.CurrentStage, _hero.Level, Dq.Ask.Guardian.TotalLevel(_guardians), _relics, T.Dq.RebirthType.Normal);
        var crew = Dq.Ask.Relic.GuardianCrewPoint(_map.CurrentStage, _hero.Level, Dq.Ask.Guardian.TotalLevel(_guardians), _relics, T.Dq.RebirthType.Normal);
        _rebirths++;
        if (_rebirths <= 12 || _rebirths % 25 == 0) Note($"new morning {_rebirths} from stage {_map.CurrentStage}, hero {_hero.Level}: {venus} drops");
        var youngest = Enumerable.Range(1, 40).Where(g => _guardians.GetIsOpen(g)).OrderBy(g => _guardians.GetRebirthLevel(g)).Take(3).ToArray();
        for (var i = 0; i < youngest.Length; i++) _hero.SetGuardianCrew(i, (GuardianType)youngest[i]);
        Updater.Guardian.Rebirth(crew, _guardians, _hero);
        Updater.Master.Rebirth(_hero);
        Updater.Storage.Rebirth(venus, _storage);
        Spend();
        _map.CurrentStage = Math.Max(1, Dq.Ask.Map.RebirthStage(_highest, (int)Dq.Ask.Blessing.GetValue(_hero, BlessingKind.RebirthStageUp)));
        _gold = 0;
        _stages.Clear();
        for (var i = 0; i < 10; i++) _stages.Enqueue(_time);
        Count();
    }

    /// Keepsakes and blessings, the cheapest first.
    void Spend()
    {
        while (true)
        {
            var open = Dq.Ask.Relic.HasCount(_relics, false);
            var (price, buy) = (int.MaxValue, (Action?)null);
            if (open < 41) (price, buy) = (Dq.Ask.Relic.SummonVenus(open + 1), () => _relics.SetLevel(Enumerable.Range(1, 42).Where(r => r != 41 && _relics.GetLevel(r) == 0).OrderBy(_ => _random.Next()).First(), 1));
            for (var r = 1; r <= 42; r++)
            {
                var relic = r;
                var level = Dq.Ask.Relic.GetLevel(_relics, r);
                if (level > 0 && level < Dq.Ask.Relic.MaxLevel(r, false) && Dq.Ask.Relic.UpgradeVenus(_relics, r) < price) (price, buy) = (Dq.Ask.Relic.UpgradeVenus(_relics, r), () => _relics.SetLevel(relic, level + 1));
            }
            for (var kind = BlessingKind.None + 1; kind < BlessingKind.End; kind++)
            {
                var blessing = kind;
                if (Dq.Ask.Blessing.UpgradePrice(_hero, kind) is > 0 and var cost && cost < price) (price, buy) = (cost, () => _hero.SetBlessingLevel(blessing, _hero.GetBlessingLevel(blessing) + 1));
            }
            if (buy is null || price > _storage.Venus) return;
            _storage.Venus -= price;
            buy();
        }
    }
}
