using Dq;
using T.Achievement;
using T.Cash;
using T.Guardian;
using T.Master;
using T.Storage;

namespace Balance;

/// A special habit of a player. The last six are about how the player spends rubies.
enum Habit
{
    None, PlaysAllDay, BuysTheDearest, BeginsAnewAtOnce, NeverBeginsAnew,
    BuysClothes, BuysGold, BuysHunts, BuysPushes, BuysSeals, Draws,
}

/// Simulates a player who plays an hour a day, to test the curves.
/// The player follows the rules of the game, uses no skill, buys the cheapest first, repeats the monsters before a boss until it can be
/// beaten in time, and chooses a rebirth when the last ten stages took more than a quarter of an hour. All rewards are claimed. Rubies buy
/// awakenings, and then costumes. From stage 11, the player has the buffs of new players.
/// If `watches` is true, the player only taps until the first guardian has joined. These rules should stay the same when the curves change.
sealed partial class Player(string name, double taps = 3, bool watches = false, Habit habit = Habit.None)
{
    const double Hour = 3600, Patience = 900, Mimics = .01;
    const int FreeStage = 11;

    /// Seconds, measured in the real game: until the next enemy appears, and how much longer it takes before a boss, a stage and a warp.
    const double Between = .53, Warning = 1.45, StageDoor = 1.6, Leap = 4.7;

    readonly T.Ud.Map _map = new();
    readonly T.Ud.Master _hero = new();
    readonly T.Ud.Guardians _guardians = new();
    readonly T.Ud.Relics _relics = new();
    readonly T.Ud.Storage _storage = new();
    readonly T.Ud.Server _server = new();
    readonly T.Ud.CostumeState _costumes = new();
    readonly CashingAllGuardian _all = new();
    readonly CashMap _enemy = new();
    readonly CashMaster _tap = new();

    /// The times at which the last ten stages were cleared.
    readonly Queue<double> _stages = new(Enumerable.Repeat(0.0, 10));

    double _time;
    int _rebirths, _days, _lastRebirthStage;

    /// All simulated players. Those without a special habit come first.
    internal static Player[] Everybody() =>
    [
        new("5 taps a second", 5), new("3 taps"), new("2 taps", 2), new("only watches", watches: true),
        new("all day long", habit: Habit.PlaysAllDay),
        new("dearest first", habit: Habit.BuysTheDearest),
        new("anew at once", habit: Habit.BeginsAnewAtOnce),
        new("never anew", habit: Habit.NeverBeginsAnew),
        new("buys clothes", habit: Habit.BuysClothes),
        new("buys gold", habit: Habit.BuysGold),
        new("buys hunts", habit: Habit.BuysHunts),
        new("buys pushes", habit: Habit.BuysPushes),
        new("buys seals", habit: Habit.BuysSeals),
        new("draws", habit: Habit.Draws),
    ];

    internal string Name => name;
    internal readonly List<(double Hours, int Stage, double Damage)> Road = [];
    internal readonly List<double> Rebirths = [];

    int Highest => _server.HighestClearStage;
    bool ShouldRebirth => _hero.Level >= C.Master.RebirthLevel && habit switch
    {
        Habit.NeverBeginsAnew => false,
        // This player chooses a rebirth after one new land.
        Habit.BeginsAnewAtOnce => _map.CurrentStage > _lastRebirthStage + C.Map.StageOneTheme,
        _ => _time - _stages.Peek() > Patience,
    };

    internal void Play(double hours)
    {
        Luck.Source = new(1);
        Count();
        while (_time < hours * 3600 && Highest < C.Map.MaxStage)
        {
            PlayStage();
            if (ShouldRebirth) Rebirth();
        }
    }

    // The damage of the hero and the guardians.

    double TapDamage => _tap.총_데미지_크리티컬_미적용 + (_tap.총_데미지_크리티컬_적용 - _tap.총_데미지_크리티컬_미적용) * _tap.크리티컬_발생_확률 / 100;

    /// 0 if the guardians do less than 1 damage.
    double GuardianDamage => _all.모든_가디언의_DPS >= 1 ? _all.모든_가디언의_데미지_마스터_버프_적용 : 0;
    double Hand => watches && _news.ContainsKey(FirstGuardian) ? 0 : taps;
    double Taps => Hand + Hits;
    double Damage => TapDamage * Taps + GuardianDamage;

    void Count()
    {
        var isNewcomer = Highest >= FreeStage - 1;
        var buffs = new GameInfo { IsActiveBuff_3 = _time < _bonus, IsActiveBuff_7 = isNewcomer, IsActiveBuff_8 = isNewcomer };
        Updater.Cash(new(_map, _hero, _guardians, _relics, _costumes), default, buffs, 0, 0, _all, _enemy, _tap);
    }

    // Stages and fights.

    void PlayStage()
    {
        var stage = DataBase.Map.Stage(_map.CurrentStage);
        for (var area = Dq.Ask.Map.StartArea(_relics); area <= 9; area++) FightMonster(stage, area);
        var arrived = _time;
        var limit = C.Map.LimitTime + Relic(T.Relic.RelicType.BossClearTimeUp);
        bool IsTooStrong() => BossHp(stage) / Damage > limit;
        // The first boss comes automatically. If it is too strong, the player loses.
        if (IsTooStrong()) _time += Warning + limit;
        while (IsTooStrong() && !ShouldRebirth && _time - arrived < Hour) FightMonster(stage, 9);
        _longestStop = Math.Max(_longestStop, _time - arrived);
        if (IsTooStrong()) return;
        FightBoss(stage);
        RewardBoss();
        Clear(_map.CurrentStage + 1);
        while (Dq.Ask.Map.IsWarpStage(_server, _hero, _map.CurrentStage) && Warp()) { }
    }

    void FightMonster(T.Db.Map.Stage stage, int area)
    {
        Fight(stage.Get(area).MaxEnemyHp * (100 - Relic(T.Relic.RelicType.DecreaseEnemyHP)) / 100, stage.MinDropGold, stage.MaxDropGold);
        if (_map.CurrentStage >= FreeStage && Luck.Source.NextDouble() < Mimics)
            GiveStone(Dq.Ask.Equip.RollMimicStone(_map.CurrentStage, (int)_tap.미믹_아이템_최소_레벨, _all.전투로_얻는_무기_등급_증가));
    }

    double BossHp(T.Db.Map.Stage stage) => stage.Get(10).MaxEnemyHp * (100 - Relic(T.Relic.RelicType.DecreaseBossHP)) / 100;
    void FightBoss(T.Db.Map.Stage stage)
    {
        _time += Warning;
        Fight(BossHp(stage), stage.MinBossDropGold, stage.MaxBossDropGold);
    }

    void Fight(double hp, long least, long most)
    {
        double Lasts(double taps) =>
            Between + Math.Max(1 / (taps + (GuardianDamage > 0 ? C.Guardian.HitPerSecond : 0)), hp / (TapDamage * taps + GuardianDamage));
        var tapping = Lasts(Taps);
        if (GuardianDamage > 0 && hp > GuardianDamage * Between) CompareHands(tapping, Lasts(Taps - Hand));
        _time += tapping;
        _gold = Math.Min(_gold + (least + most) / 2.0, MostGold);
        if (_time >= _nextShopping) Shop();
        if (_time >= _days * (habit == Habit.PlaysAllDay ? 8 : 1) * Hour) NewDay();
        Do(AchievementType.일반_몬스터_처치);
        Do(AchievementType.골드_획득, (least + most) / 2);
        if (_time >= _nextPig) MeetPig();
    }

    /// Fights one boss instead of the rest of the land, and gets the gold of the skipped stages. Some warps also skip the next land.
    bool Warp()
    {
        var end = _map.CurrentStage - _map.CurrentStage % 10 + 10;
        if (BossHp(DataBase.Map.Stage(end)) / Damage > C.Map.LimitTime) return false;
        for (var s = _map.CurrentStage; s < end; s++)
            _gold = Math.Min(_gold + 9 * DataBase.Map.Stage(s).MinDropGold + DataBase.Map.Stage(s).MinBossDropGold, MostGold);
        _time += Leap;
        FightBoss(DataBase.Map.Stage(end));
        var isLucky = Luck.Source.Next(100) < Dq.Ask.Blessing.GetValue(_hero, BlessingKind.WarpStageUp);
        var isLong = isLucky && end + C.Map.StageOneTheme <= Highest;
        Clear(isLong ? end + C.Map.StageOneTheme : end);
        return true;
    }

    void Clear(int next)
    {
        _time += StageDoor;
        _server.HighestClearStage = Math.Max(Highest, next - 1);
        _map.CurrentStage = Math.Min(next, C.Map.MaxStage);
        _stages.Dequeue();
        _stages.Enqueue(_time);
        Count();
        if (_back == 0 && next >= _lastRebirthStage) _back = _time;
        if (next - 1 < Highest) return;
        News($"land {(next - 1) / C.Map.StageOneTheme + 1}");
        if (next is 11 or 51 || next % 100 == 1 && next < 1000 || next % 1000 == 1) Note($"stage {next - 1}");
        if (next % 100 == 1 || Road.Count == 0 || _time / 3600 > Road[^1].Hours * 1.03) Road.Add((_time / 3600, next - 1, Damage));
    }

    /// Counts a defeated boss. In the fifth stage of each land, its guardian joins. Bosses may drop a stone.
    void RewardBoss()
    {
        Do(AchievementType.보스_몬스터_처치);
        var stage = _map.CurrentStage;
        var land = (stage - 1) / 10 % 30 + 1;
        if (stage % 10 == 5 && !_guardians.GetIsOpen(land))
        {
            _guardians.SetIsOpen(land, true);
            _guardians.SetLevel(land, 1);
            _guardians.SetSkillLevel(land, 0, 1);
            News($"{(GuardianType)land} joins");
        }
        GiveStone(Dq.Ask.Equip.RollBossStone(stage, Highest, (int)_tap.미믹_아이템_최소_레벨));
    }

    /// Gives the stone to the guardian who has the worst one, if that is worse than this.
    void GiveStone(int stone)
    {
        if (stone == -1) return;
        Do(Dq.Ask.Achievement.GetMagicStoneAchievement(stone));
        var worst = 0;
        var least = Value(stone);
        for (var g = 1; g <= 40; g++)
            if (_guardians.GetIsOpen(g) && Value(_guardians.GetMagicStoneId(g)) is var value && value < least) (worst, least) = (g, value);
        if (worst > 0) _guardians.SetMagicStoneId(worst, stone);

        static long Value(int id) => DataBase.Equipment.EquipmentData(id).Value;
    }

    double Relic(T.Relic.RelicType type) => Dq.Ask.Relic.GetValue(type, DataBase.Instance!.RelicsValue, _relics);

    void Rebirth()
    {
        var stage = _map.CurrentStage;
        var levels = Dq.Ask.Guardian.TotalLevel(_guardians);
        var type = _storage.Ruby >= C.Common.MultipleRebirthRuby ? T.Dq.RebirthType.Multiple : T.Dq.RebirthType.Normal;
        if (type == T.Dq.RebirthType.Multiple) _storage.Ruby -= C.Common.MultipleRebirthRuby;
        var venus = Dq.Ask.Relic.VenusPoint(stage, _hero.Level, levels, _relics, type);
        var crew = Dq.Ask.Relic.GuardianCrewPoint(stage, _hero.Level, levels, _relics, type);
        _rebirths++;
        if (Rebirths.Count > 0) _known += (_back == 0 ? _time : _back) - Hour * Rebirths[^1];
        _lastRebirthStage = stage;
        _back = 0;
        Rebirths.Add(_time / 3600);
        if (_rebirths <= 5 || _rebirths % 10 == 0) Note($"new morning {_rebirths} from stage {stage}: {venus} drops");
        var friends = Enumerable.Range(1, 40).Where(_guardians.GetIsOpen);
        var youngest = friends.OrderBy(_guardians.GetRebirthLevel).Take(C.Master.MaxGuardianCrew).ToArray();
        for (var i = 0; i < youngest.Length; i++) _hero.SetGuardianCrew(i, (GuardianType)youngest[i]);
        Updater.Guardian.Rebirth(crew, _guardians, _hero);
        Updater.Master.Rebirth(_hero);
        Updater.Storage.Rebirth(venus, _storage);
        // The first stage depends on a blessing, which the player can only upgrade afterwards.
        _map.CurrentStage = Math.Max(1, Dq.Ask.Map.RebirthStage(stage, (int)Dq.Ask.Blessing.GetValue(_hero, BlessingKind.RebirthStageUp)));
        SpendVenus();
        _gold = 0;
        _stages.Clear();
        for (var i = 0; i < 10; i++) _stages.Enqueue(_time);
        Count();
    }
}
