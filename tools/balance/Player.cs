using Dq;
using T.Achievement;
using T.Cash;
using T.Guardian;
using T.Master;

namespace Balance;

/// A special habit of a player. The last six are about how the player spends rubies.
enum Habit
{
    None, PlaysEightHours, BuysMostExpensive, RebirthsEarly, NeverRebirths,
    BuysCostumes, BuysGold, BuysAutoHunt, BuysHoldToTap, BuysSealedStones, BuysDraws,
}

/// Simulates a player who plays an hour a day, to test the curves.
/// The player follows the rules of the game, uses no skill, buys the cheapest upgrade first, repeats the monsters before a boss until the
/// boss can be beaten in time, and chooses a rebirth when the last ten stages took more than a quarter of an hour. All rewards are claimed.
/// Rubies buy awakenings, and then costumes.
/// If `onlyWatches` is true, the player stops tapping when the first guardian has joined.
/// These rules should stay the same when the curves change.
sealed partial class Player(string name, double taps = 3, bool onlyWatches = false, Habit habit = Habit.None)
{
    /// In seconds.
    const double Hour = 3600, MaxTimeForTenStages = 900;

    /// The chance that a monster is a mimic, which drops a stone.
    const double MimicChance = .01;

    /// The first stage with the shop, mimics, and the buffs for new players.
    const int ShopStage = 11;

    /// Seconds, measured in the real game: until the next enemy appears, and how much longer it takes before a boss, a stage and a warp.
    const double NextEnemyTime = .53, BossWarningTime = 1.45, StageDoorTime = 1.6, WarpTime = 4.7;

    readonly T.Ud.Map _map = new();
    readonly T.Ud.Master _hero = new();
    readonly T.Ud.Guardians _guardians = new();
    readonly T.Ud.Relics _relics = new();
    readonly T.Ud.Storage _storage = new();
    readonly T.Ud.Server _server = new();
    readonly T.Ud.CostumeState _costumes = new();
    readonly CashingAllGuardian _guardianCache = new();
    readonly CashMap _mapCache = new();
    readonly CashMaster _heroCache = new();

    /// The times at which the last ten stages were cleared.
    readonly Queue<double> _stageTimes = new(Enumerable.Repeat(0.0, 10));

    /// Seconds of play. Only the hours in the game count, not the rest of the day.
    double _time;
    int _rebirths, _days, _lastRebirthStage;

    /// All simulated players. Those without a special habit come first.
    internal static Player[] CreateAll() =>
    [
        new("5 taps a second", 5), new("3 taps"), new("2 taps", 2), new("only watches", onlyWatches: true),
        new("8 hours a day", habit: Habit.PlaysEightHours),
        new("expensive first", habit: Habit.BuysMostExpensive),
        new("early rebirths", habit: Habit.RebirthsEarly),
        new("no rebirths", habit: Habit.NeverRebirths),
        new("buys costumes", habit: Habit.BuysCostumes),
        new("buys gold", habit: Habit.BuysGold),
        new("buys auto hunt", habit: Habit.BuysAutoHunt),
        new("buys hold to tap", habit: Habit.BuysHoldToTap),
        new("buys sealed stones", habit: Habit.BuysSealedStones),
        new("buys draws", habit: Habit.BuysDraws),
    ];

    internal string Name => name;
    internal readonly List<(double Hours, int Stage, double Damage)> History = [];

    /// The hours of play at each rebirth.
    internal readonly List<double> RebirthTimes = [];

    int HighestStage => _server.HighestClearStage;
    bool ShouldRebirth => _hero.Level >= C.Master.RebirthLevel && habit switch
    {
        Habit.NeverRebirths => false,
        // This player chooses a rebirth after one new land.
        Habit.RebirthsEarly => _map.CurrentStage > _lastRebirthStage + C.Map.StageOneTheme,
        _ => _time - _stageTimes.Peek() > MaxTimeForTenStages,
    };

    internal void Play(double hours)
    {
        RandomNumbers.Source = new(1);
        UpdateDamage();
        while (_time < hours * 3600 && HighestStage < C.Map.MaxStage)
        {
            PlayStage();
            if (ShouldRebirth) Rebirth();
        }
    }

    // The damage of the hero and the guardians.

    /// The average of taps with and without a critical hit.
    double TapDamage
    {
        get
        {
            long normal = _heroCache.총_데미지_크리티컬_미적용, critical = _heroCache.총_데미지_크리티컬_적용;
            return normal + (critical - normal) * _heroCache.크리티컬_발생_확률 / 100;
        }
    }

    /// 0 if the guardians do less than 1 damage.
    double GuardianDamage => _guardianCache.모든_가디언의_DPS >= 1 ? _guardianCache.모든_가디언의_데미지_마스터_버프_적용 : 0;

    /// Taps are counted per second.
    double ManualTaps => onlyWatches && _firstTimes.ContainsKey(FirstGuardian) ? 0 : taps;
    double Taps => ManualTaps + AutomaticTaps;
    double Damage => TapDamage * Taps + GuardianDamage;

    void UpdateDamage()
    {
        var hasNewPlayerBuffs = HighestStage >= ShopStage - 1;
        var buffs = new GameInfo
        {
            IsActiveBuff_3 = _time < _damageBuffEnd, IsActiveBuff_7 = hasNewPlayerBuffs, IsActiveBuff_8 = hasNewPlayerBuffs,
        };
        Updater.Cash(new(_map, _hero, _guardians, _relics, _costumes), default, buffs, 0, 0, _guardianCache, _mapCache, _heroCache);
    }

    // Stages and fights.

    void PlayStage()
    {
        var stage = DataBase.Map.Stage(_map.CurrentStage);
        for (var area = Dq.Ask.Map.StartArea(_relics); area <= 9; area++) FightMonster(stage, area);
        var start = _time;
        var limit = C.Map.LimitTime + RelicEffect(T.Relic.RelicType.BossClearTimeUp);
        bool IsTooStrong() => BossHp(stage) / Damage > limit;
        // The first boss comes automatically. If it is too strong, the player loses.
        if (IsTooStrong()) _time += BossWarningTime + limit;
        while (IsTooStrong() && !ShouldRebirth && _time - start < Hour) FightMonster(stage, 9);
        _longestStop = Math.Max(_longestStop, _time - start);
        if (IsTooStrong()) return;
        FightBoss(stage);
        RewardBoss();
        EnterStage(_map.CurrentStage + 1);
        while (Dq.Ask.Map.IsWarpStage(_server, _hero, _map.CurrentStage) && Warp()) { }
    }

    void FightMonster(T.Db.Map.Stage stage, int area)
    {
        var hp = stage.Get(area).MaxEnemyHp * (100 - RelicEffect(T.Relic.RelicType.DecreaseEnemyHP)) / 100;
        Fight(hp, stage.MinDropGold, stage.MaxDropGold);
        if (_map.CurrentStage < ShopStage || RandomNumbers.Source.NextDouble() >= MimicChance) return;
        var minLevel = (int)_heroCache.미믹_아이템_최소_레벨;
        GiveStone(Dq.Ask.Equip.RollMimicStone(_map.CurrentStage, minLevel, _guardianCache.전투로_얻는_무기_등급_증가));
    }

    double BossHp(T.Db.Map.Stage stage) => stage.Get(10).MaxEnemyHp * (100 - RelicEffect(T.Relic.RelicType.DecreaseBossHP)) / 100;
    void FightBoss(T.Db.Map.Stage stage)
    {
        _time += BossWarningTime;
        Fight(BossHp(stage), stage.MinBossDropGold, stage.MaxBossDropGold);
    }

    /// Adds the duration and the gold of a fight. Then the player buys upgrades and takes rewards that are due.
    void Fight(double hp, long minGold, long maxGold)
    {
        // A fight takes at least one hit.
        double Duration(double taps)
        {
            var hits = taps + (GuardianDamage > 0 ? C.Guardian.HitPerSecond : 0);
            return NextEnemyTime + Math.Max(1 / hits, hp / (TapDamage * taps + GuardianDamage));
        }
        var duration = Duration(Taps);
        if (GuardianDamage > 0 && hp > GuardianDamage * NextEnemyTime) RecordFight(duration, Duration(Taps - ManualTaps));
        _time += duration;
        _gold = Math.Min(_gold + (minGold + maxGold) / 2.0, GoldCapacity);
        if (_time >= _nextShopping) BuyUpgrades();
        if (_time >= _days * (habit == Habit.PlaysEightHours ? 8 : 1) * Hour) StartDay();
        AddProgress(AchievementType.일반_몬스터_처치);
        AddProgress(AchievementType.골드_획득, (minGold + maxGold) / 2);
        if (_time >= _nextAngelPig) MeetAngelPig();
    }

    /// Fights one boss instead of the rest of the land, and gets the gold of the skipped stages. Some warps also skip the next land.
    bool Warp()
    {
        var next = _map.CurrentStage - _map.CurrentStage % 10 + 10;
        if (BossHp(DataBase.Map.Stage(next)) / Damage > C.Map.LimitTime) return false;
        for (var i = _map.CurrentStage; i < next; i++)
        {
            var skipped = DataBase.Map.Stage(i);
            _gold = Math.Min(_gold + 9 * skipped.MinDropGold + skipped.MinBossDropGold, GoldCapacity);
        }
        _time += WarpTime;
        FightBoss(DataBase.Map.Stage(next));
        var isLucky = RandomNumbers.Source.Next(100) < Dq.Ask.Blessing.GetValue(_hero, BlessingKind.WarpStageUp);
        var skipsLand = isLucky && next + C.Map.StageOneTheme <= HighestStage;
        EnterStage(skipsLand ? next + C.Map.StageOneTheme : next);
        return true;
    }

    /// Called when all stages before this one are cleared.
    void EnterStage(int stage)
    {
        _time += StageDoorTime;
        _server.HighestClearStage = Math.Max(HighestStage, stage - 1);
        _map.CurrentStage = Math.Min(stage, C.Map.MaxStage);
        _stageTimes.Dequeue();
        _stageTimes.Enqueue(_time);
        UpdateDamage();
        if (_caughtUp == 0 && stage >= _lastRebirthStage) _caughtUp = _time;
        // Stages that were cleared before a rebirth are nothing new.
        if (stage - 1 < HighestStage) return;
        RecordFirst($"land {(stage - 1) / C.Map.StageOneTheme + 1}");
        if (stage is 11 or 51 || stage % 100 == 1 && stage < 1000 || stage % 1000 == 1) Log($"stage {stage - 1}");
        if (stage % 100 == 1 || History.Count == 0 || _time / 3600 > History[^1].Hours * 1.03)
            History.Add((_time / 3600, stage - 1, Damage));
    }

    /// Counts a defeated boss. In the fifth stage of each land, its guardian joins. Bosses may drop a stone.
    void RewardBoss()
    {
        AddProgress(AchievementType.보스_몬스터_처치);
        var stage = _map.CurrentStage;
        var land = (stage - 1) / 10 % 30 + 1;
        if (stage % 10 == 5 && !_guardians.GetIsOpen(land))
        {
            _guardians.SetIsOpen(land, true);
            _guardians.SetLevel(land, 1);
            _guardians.SetSkillLevel(land, 0, 1);
            RecordFirst($"{(GuardianType)land} joins");
        }
        GiveStone(Dq.Ask.Equip.RollBossStone(stage, HighestStage, (int)_heroCache.미믹_아이템_최소_레벨));
    }

    /// Gives the stone to the guardian who has the worst one, if that is worse than this.
    void GiveStone(int stone)
    {
        if (stone == -1) return;
        AddProgress(Dq.Ask.Achievement.GetMagicStoneAchievement(stone));
        var worst = 0;
        var worstValue = Value(stone);
        for (var g = 1; g <= 40; g++)
        {
            if (!_guardians.GetIsOpen(g)) continue;
            var value = Value(_guardians.GetMagicStoneId(g));
            if (value < worstValue) (worst, worstValue) = (g, value);
        }
        if (worst > 0) _guardians.SetMagicStoneId(worst, stone);

        static long Value(int id) => DataBase.Equipment.EquipmentData(id).Value;
    }

    double RelicEffect(T.Relic.RelicType type) => Dq.Ask.Relic.GetValue(type, DataBase.Instance!.RelicsValue, _relics);

    void Rebirth()
    {
        var stage = _map.CurrentStage;
        var levels = Dq.Ask.Guardian.TotalLevel(_guardians);
        var type = _storage.Ruby >= C.Common.MultipleRebirthRuby ? T.Dq.RebirthType.Multiple : T.Dq.RebirthType.Normal;
        if (type == T.Dq.RebirthType.Multiple) _storage.Ruby -= C.Common.MultipleRebirthRuby;
        var venus = Dq.Ask.Relic.VenusPoint(stage, _hero.Level, levels, _relics, type);
        var crewExp = Dq.Ask.Relic.GuardianCrewPoint(stage, _hero.Level, levels, _relics, type);
        _rebirths++;
        if (RebirthTimes.Count > 0) _repeatedTime += (_caughtUp == 0 ? _time : _caughtUp) - Hour * RebirthTimes[^1];
        _lastRebirthStage = stage;
        _caughtUp = 0;
        RebirthTimes.Add(_time / 3600);
        if (_rebirths <= 5 || _rebirths % 10 == 0) Log($"rebirth {_rebirths} at stage {stage}: {venus} Venus");
        var joined = Enumerable.Range(1, 40).Where(_guardians.GetIsOpen);
        var crew = joined.OrderBy(_guardians.GetRebirthLevel).Take(C.Master.MaxGuardianCrew).ToArray();
        for (var i = 0; i < crew.Length; i++) _hero.SetGuardianCrew(i, (GuardianType)crew[i]);
        Updater.Guardian.Rebirth(crewExp, _guardians, _hero);
        Updater.Master.Rebirth(_hero);
        Updater.Storage.Rebirth(venus, _storage);
        // The first stage depends on a blessing, which the player can only upgrade afterwards.
        _map.CurrentStage = Math.Max(1, Dq.Ask.Map.RebirthStage(stage, (int)Dq.Ask.Blessing.GetValue(_hero, BlessingKind.RebirthStageUp)));
        SpendVenus();
        _gold = 0;
        _stageTimes.Clear();
        for (var i = 0; i < 10; i++) _stageTimes.Enqueue(_time);
        UpdateDamage();
    }
}
