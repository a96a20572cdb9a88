namespace Balance;

// Inside the namespace, because the battle also has classes named Enemy and Stage.
using T.Achievement;
using T.Db.Achievement;
using T.Db.Guardian;
using T.Db.Map;
using T.Db.Master;
using T.Db.Storage;
using T.Guardian;
using T.Map.Enemy;
using T.Master;
using T.Relic;
using Wandlight.Recipes;
using Element = T.Unit.Element;
using Kind = T.Storage.StoreItemType;
using Pay = T.Storage.StorePayMethods;
using PictureRace = Wandlight.Recipes.Race;
using Race = T.Unit.Race;
using Show = T.Storage.StoreShowState;

/// Creates the tables of the game from the curves and from the lists below.
static class Tables
{
    internal static T.IDqData[] All() =>
        [Achievement(), Common(), Guardian(), Map(), Master(), Relic(), Storage(), Rebirth(), Server(), new T.Db.Puzzle.Datas()];

    const int Stages = 6000, HeroLevels = 2000, Guardians = 40, Skills = 100, HeroSkills = 25, Relics = 42;

    static List<TItem> List<TItem>(int last, Func<int, TItem> item) => [.. Enumerable.Range(0, last + 1).Select(item)];

    internal static T.Db.Common.Common Common() => new()
    {
        // Nothing reads these two.
        BossStayTime = C.Map.LimitTime, AddAwakeBossMaxHpRate = .5f,
        // With an hour a day, a player first beats the raid boss after two weeks, then faster and faster, and finally with one hit.
        RaidLimitTime = 60, RaidTapCount = 3_000, RaidBossHP = 10_000_000_000,
        ServantRaidLimitTime = 30, ServantRaidTapCount = 300, ServantRaidBossHP = 2_000_000,
    };

    // Guardians. Their race and element are defined with their pictures.

    static Race RaceOf(int guardian) => People.Guardians[guardian - 1].Race switch
    {
        <= PictureRace.Robot and var race => (Race)race,
        <= PictureRace.Fox => Race.수인,
        var race => Race.정령 + (race - PictureRace.Spirit),
    };

    static Element ElementOf(int guardian) => People.Guardians[guardian - 1].Element switch
    {
        People.Fire => Element.불,
        People.Water => Element.물,
        People.Forest => Element.숲,
        People.Shadow => Element.그림자,
        _ => Element.빛,
    };

    /// The skills of each guardian, in the order in which they are learned. The last one is what makes the guardian special.
    /// Half of the guardians first learn to strengthen the hero (2), so that taps matter from the first minute after a rebirth.
    /// Guardians cannot wear sealed stones with their own skills, so no skill of a stone is common to all of them.
    static readonly string[] s_guardianSkills =
    [
        "5 3 2 8 11 4 14", "5 1 12 13 9 3 14", "5 8 4 9 2 13 18", "2 3 4 7 5 10 14", "5 6 3 11 9 12 7",
        "3 9 8 4 10 2 13", "3 8 9 4 5 1 13", "2 3 10 11 12 5 7", "3 12 5 4 10 6 13", "5 3 4 12 11 2 13",
        "3 6 11 10 12 9 14", "2 1 4 3 7 5 13", "3 10 12 4 8 6 13", "2 11 6 5 12 3 7", "2 3 4 5 10 7 14",
        "2 5 4 9 3 7 13", "3 10 6 9 11 12 13", "2 7 3 4 5 8 14", "2 5 4 7 11 3 13", "2 8 9 11 1 3 13",
        "3 1 7 4 6 9 18", "3 12 6 4 10 5 13", "2 7 3 10 8 11 14", "3 5 4 10 12 9 13", "2 8 4 9 3 6 14",
        "3 9 8 6 12 1 13", "3 2 7 4 6 5 18", "2 7 4 1 11 3 13", "3 6 1 12 8 9 13", "2 3 4 5 7 10 14",
        "2 4 1 7 3 8 15", "3 4 9 5 2 8 16", "2 4 5 3 7 9 17", "3 4 7 14 2 1 18", "3 4 5 2 10 12 19",
        "2 4 7 3 5 8 20", "3 4 10 12 6 11 21", "3 4 1 7 6 9 22", "2 4 5 3 8 7 23", "2 4 6 11 3 7 24",
    ];

    /// The effect of each skill at the first level, and the increase with each further level.
    static readonly (double Start, double Increase)[] s_skillEffects =
    [
        default, (4, .4), (13, .048), (10, 1), (15, 1.5), (110, 5.5), (3, .25), (8, .8), (.2, .02), (5, .5), (1, .3), (3, .12), (.2, .02),
        (20, 2), (30, 3), (1, .05), (5, .3), (20, 2), (20, 2), (10, 2), (10, 1), (1, .1), (20, 2), (10, 1), (20, 2),
    ];

    /// The guardian's level at which each skill is learned.
    static readonly int[] s_skillLevels = [1, 10, 25, 50, 100, 200, 400];

    /// Returns the guardian with whom this one is linked. Every target is different, because only the last link to a guardian counts.
    /// Rainer (30) has none, so that Michael can be linked with Sigrun (1).
    static int LinkTarget(int guardian)
    {
        if (guardian < 30) return guardian + 1;
        return guardian == (int)GuardianType.Michael ? 1 : 0;
    }

    internal static Guardians Guardian() => new()
    {
        GuardianInfo = List(Guardians, g => g == 0 ? new Guardian { SkillDatas = [], Element = [] } : new Guardian
        {
            Type = (GuardianType)g, Race = RaceOf(g), TargetType = (GuardianType)LinkTarget(g), Element = [ElementOf(g)],
            SkillDatas = [.. s_guardianSkills[g - 1].Split(' ').Select((skill, slot) => new SkillData
            {
                SkillType = (GuardianSkillType)int.Parse(skill), LimitLevel = s_skillLevels[slot],
            })],
        }),
        HireGuardianPrices = List(Guardians + 1, Curves.HirePrice),
        LevelUpgradePrices = List(HeroLevels, Curves.GuardianPrice),
        SkillDatas = List((int)GuardianSkillType.End - 1, skill => new GuardianSkillDatas
        {
            Type = (GuardianSkillType)skill,
            StartValues = [.. Enumerable.Repeat(s_skillEffects[skill].Start, 7)],
            IncreaseValues = List(Skills, _ => s_skillEffects[skill].Increase),
        }),
        MaxRebirthExp = List(HeroLevels, Curves.RebirthExp),
        SkillUpPrices = [.. Enumerable.Range(0, 7).Select(slot => List(Skills, level => Curves.SkillPrice(slot, level)).ToArray())],
        TranscendencePrices = [.. Enumerable.Range(0, Guardians + 1).Select(n => 10 + 5 * n)],
        AdvancementPrices = [.. Enumerable.Range(0, 11).Select(n => 10 * (n + 1))],
        ServantATK = [.. List(150, Curves.ServantAttack)],
        servantExp = [.. List(150, Curves.ServantExp)],
    };

    // The hero.

    /// For each skill: the hero's level at which it is learned, the cooldown and the duration in seconds, the effect at the first level,
    /// and the increase with each further level.
    static readonly (int Level, int Cooldown, int Duration, float Start, float Increase)[] s_heroSkills =
        [default, (1, 60, 0, 100, 20), (15, 120, 20, 5, 1), (40, 240, 30, 10, 2), (80, 300, 30, 50, 15), (130, 360, 30, 50, 15)];

    const int BlessingLevels = 100;

    /// The effect that each level of a blessing adds, or 0 if a curve is used.
    static readonly double[] s_blessingEffects = [0, 0, 1.5, 1, 1, 0, .01, 1, 2.5, 2.5, 2.5, 0, 0, 1.5, .5, 1];

    static double Blessing(BlessingKind kind, int level) => kind switch
    {
        BlessingKind.TotalDpsIncrease => Curves.BlessingDamage(level),
        BlessingKind.WarpRateUp => Curves.BlessingWarp(level),
        BlessingKind.RebirthStageUp => Curves.RebirthStage(level),
        BlessingKind.TapPercentUp => Curves.BlessingTap(level),
        // The rules ignore the decimals of these.
        BlessingKind.TapCriticalDamageUp or BlessingKind.ServantATKUp or BlessingKind.PlatinumDPSUp =>
            Math.Ceiling(level * s_blessingEffects[(int)kind]),
        _ => Math.Round(level * s_blessingEffects[(int)kind], 2),
    };

    internal static Master Master() => new()
    {
        Damage = new() { Values = List(HeroLevels, Curves.TapDamage), Prices = List(HeroLevels, Curves.HeroPrice) },
        Skills = new()
        {
            SkillList = List(5, kind => new Skill
            {
                sType = (SkillKind)kind, CanLearnMasterLevel = s_heroSkills[kind].Level,
                CoolTime = s_heroSkills[kind].Cooldown, Duration = s_heroSkills[kind].Duration,
                Values = List(HeroSkills, level => HeroSkill(kind, level)), Prices = List(HeroSkills, level => HeroSkillPrice(kind, level)),
            }),
        },
        Blessings = new()
        {
            Prices = List(BlessingLevels, level => level == 0 ? 0 : Curves.BlessingPrice(level)),
            BlessingList = [.. Enumerable.Range(1, 15).Select(kind => new Blessing
            {
                bType = (BlessingKind)kind, Values = List(BlessingLevels, level => Blessing((BlessingKind)kind, level)),
            })],
        },
    };

    static float HeroSkill(int kind, int level) =>
        level == 0 ? 0 : s_heroSkills[kind].Start + (level - 1) * s_heroSkills[kind].Increase;

    static int HeroSkillPrice(int kind, int level)
    {
        var learned = s_heroSkills[kind].Level;
        return kind == 0 ? 0 : (int)(40 * kind * Math.Pow(Math.Max(1, level), 2.6) + 10 * learned * learned);
    }

    // Stages and enemies.

    /// The monsters of each land. A family has ten monsters: family 2 has the monsters 11 to 20.
    static readonly int[] s_monsterFamilies =
    [
        1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 3, 20, 21, 22, 23, 24, 25, 26, 5, 27, 19,
    ];

    internal static Map Map()
    {
        var enemies = new List<Enemy>();
        void Add(EnemyType type, int index, params int[] lands) => enemies.Add(new()
        {
            eType = type, Index = index, AttachGuardian = [.. lands.Select(g => (GuardianType)g)], Element = [ElementOf(lands[0])],
        });
        for (var monster = 1; monster <= 270; monster++)
        {
            var family = (monster + 9) / 10;
            Add(EnemyType.Monster, monster, [.. Enumerable.Range(1, 30).Where(land => s_monsterFamilies[land - 1] == family)]);
        }
        for (var land = 1; land <= 30; land++)
        {
            Add(EnemyType.MBoss, land, land);
            Add(EnemyType.MBossHigh, land, land);
            Add(EnemyType.GBoss, land, land);
            Add(EnemyType.AGBoss, land, land);
        }
        Add(EnemyType.Mimic, 1, [.. Enumerable.Range(1, 30)]);
        return new()
        {
            Enemies = new() { EnemyList = [.. enemies.OrderBy(e => e.GetId())] },
            Stages = new()
            {
                StageList = List(Stages, stage => new Stage
                {
                    RegionList = List(10, region => new Region { MaxEnemyHp = EnemyHp(stage, region) }),
                    MinDropGold = Curves.MonsterGold(stage) * 9 / 10, MaxDropGold = Curves.MonsterGold(stage) * 11 / 10,
                    MinBossDropGold = Curves.BossGold(stage), MaxBossDropGold = Curves.BossGold(stage) * 6 / 5,
                }),
            },
            Raid = new() { RaidBosses = new() { BossList = List(60, season => new RaidBoss { cType = season }) } },
            // The values have no effect. The chance of a mimic is in game/game/battle/Stage.cs.
            MimicAppearprobabilityList = [[0, 1, 1, 2, 2, 3, 3, 4, 4, 0], [0, 2, 2, 2, 3, 3, 3, 3, 2, 0]],
        };
    }

    /// Stages and regions begin with number 1. The boss is in region 10.
    static long EnemyHp(int stage, int region)
    {
        if (stage == 0 || region == 0) return 0;
        return region == 10 ? Curves.BossHp(stage) : Curves.MonsterHp(stage) * (95 + region) / 100;
    }

    // Relics.

    /// The effect of a level, and the highest level before and after the relic's rebirth.
    static readonly (double Value, int MaxLevel, int MaxLevelAfterRebirth)[] s_relics =
    [
        (0, 5, 5), (10, 60, 120), (5, 75, 150), (20, 60, 120), (10, 75, 150), (16, 60, 120), (16, 60, 120),
        (16, 60, 120), (16, 60, 120), (16, 60, 120), (16, 60, 120), (16, 60, 120), (16, 60, 120),
        (16, 60, 120), (16, 60, 120), (.5, 30, 50), (10, 60, 120), (1, 20, 30), (1, 20, 30), (5, 60, 120),
        (2, 30, 50), (1, 10, 20), (1, 20, 30), (1, 20, 30), (1, 20, 30), (1, 20, 30),
        (2, 75, 150), (2, 75, 150), (1, 5, 8), (1, 20, 30), (10, 75, 150), (2, 10, 20), (2, 10, 20), (2, 10, 20), (2, 10, 20),
        (2, 10, 20), (5, 60, 120), (5, 60, 120), (1, 30, 50), (1, 30, 50), (2, 30, 50), (50, 60, 120), (16, 60, 120),
    ];

    /// Whether the relic increases the damage of guardians by a percentage.
    static bool IncreasesGuardianDamage(RelicType relic) =>
        relic is RelicType.GuardiansPercentDamageUp or RelicType.사신TotalDPSUp
            or >= RelicType.천사TotalDPSUp and <= RelicType.AwakenGuardianTotalDPSUp;

    static double RelicValue(int relic, int level)
    {
        var value = s_relics[relic].Value;
        return IncreasesGuardianDamage((RelicType)relic) ? Curves.RelicDamage(level, value) : Math.Ceiling(level * value);
    }

    internal static T.Db.Relic.Relics Relic() => new()
    {
        Prices = List(Relics, Curves.RelicSummonPrice), Rubys = List(Relics, open => 20 + 2 * open),
        RelicInfo = List(Relics, relic => new T.Db.Relic.Relic
        {
            Type = (RelicType)relic, NonRebirthMaxLevel = s_relics[relic].MaxLevel,
            Prices = List(s_relics[relic].MaxLevelAfterRebirth, level => Curves.RelicPrice(level)),
            Values = List(s_relics[relic].MaxLevelAfterRebirth, level => RelicValue(relic, level)),
        }),
    };

    // The shop.

    /// Prices are in rubies, gold or won, which the shop converts to the player's own currency. No item may be so good that a player who
    /// spends all rubies on it is much faster: `balance play` tests this.
    static readonly (Kind Type, Pay Pay, int Price, int Priority, Show Show)[] s_storeItems =
    [
        (Kind.월_정액, Pay.Cash, 5500, 9500, Show.Show),
        (Kind.올리비에_패키지, Pay.Cash, 11_000, 9400, Show.ShowButNotShowWhenCanTUse),
        (Kind.봉인석_패키지, Pay.Cash, 11_000, 9300, Show.ShowButNotShowWhenCanTUse),
        (Kind.스킬석_패키지, Pay.Cash, 11_000, 9200, Show.ShowButNotShowWhenCanTUse),
        (Kind.누르기, Pay.Ruby, 130, 9000, Show.Show),
        (Kind.자동_사냥, Pay.Ruby, 50, 8900, Show.Show),
        (Kind.쿨타임_초기화, Pay.Ruby, 30, 8800, Show.Show),
        (Kind.적_제거, Pay.Ruby, 10, 8700, Show.NotShowButHasItemShow),
        (Kind.골드_충전, Pay.Ruby, 400, 8600, Show.Show),
        (Kind.일반_장비_상자, Pay.Gold, 5000, 7900, Show.NotShowAnyway),
        (Kind.고급_장비_상자, Pay.Ruby, 100, 7800, Show.Show),
        (Kind.각성_랜덤_뽑기권, Pay.Ruby, 1000, 7000, Show.ShowButNotShowWhenCanTUse),
        (Kind.각성_물약_2_퍼센트, Pay.Ruby, 40, 6900, Show.NotShowButHasItemShow),
        (Kind.각성_물약_10_퍼센트, Pay.Ruby, 180, 6800, Show.NotShowButHasItemShow),
        (Kind.각성_물약_40_퍼센트, Pay.Cash, 11_000, 6780, Show.Show),
        (Kind.각성_물약_100_퍼센트, Pay.Cash, 22_000, 6760, Show.Show),
        (Kind.소환_물약_1_퍼센트, Pay.Ruby, 40, 6700, Show.NotShowButHasItemShow),
        (Kind.소환_물약_10_퍼센트, Pay.Cash, 5500, 6650, Show.Show),
        (Kind.이그드라실열매_50, Pay.Ruby, 100, 6500, Show.NotShowAnyway),
        (Kind.마력결정_110, Pay.Cash, 11_000, 6400, Show.Show),
        (Kind.BaldrPotion, Pay.Cash, 11_000, 6300, Show.ShowButNotShowWhenCanTUse),
        (Kind.룬, Pay.Ruby, 60, 6200, Show.Show),
        (Kind.일반_봉인석_상자, Pay.Ruby, 100, 6000, Show.Show),
        (Kind.일반_스킬석_상자, Pay.Ruby, 100, 5900, Show.Show),
        .. RubyPacks(Kind.루비_1and1_100, 5600),
        .. RubyPacks(Kind.루비_100, 5000),
        (Kind.인벤토리_확장, Pay.Ruby, 50, 2000, Show.NotShowAnyway),
        (Kind.장비_해제, Pay.Ruby, 10, 1900, Show.NotShowAnyway),
        (Kind.ResaleCostume, Pay.Ruby, 1000, 1800, Show.NotShowAnyway),
        (Kind.닉네임_변경권, Pay.Cash, 5500, 1000, Show.Show),
    ];

    /// Six packs, from 100 to 10,000 rubies.
    static IEnumerable<(Kind, Pay, int, int, Show)> RubyPacks(Kind first, int priority) =>
        ((int[])[1100, 5500, 11_000, 33_000, 55_000, 110_000]).Select((price, size) =>
            (first + size, Pay.Cash, price, priority - 100 * size, Show.ShowButNotShowWhenCanTUse));

    internal static Storage Storage() => new()
    {
        Stores = List((int)Kind.End - 1, type => StoreItem((Kind)type)),
        GoldStorage = List(400, level => new GoldStorage
        {
            CanUpgradeMasterLevel = Curves.StorageHeroLevel(level),
            UpgradePrice = Curves.StoragePrice(Math.Max(1, level)), MaxGold = Curves.MaxGold(Math.Max(1, level)),
        }),
        RubyToGold = [], RelicResetPrices = [],
    };

    static Store StoreItem(Kind kind)
    {
        var item = Array.Find(s_storeItems, item => item.Type == kind);
        if (kind == Kind.None) item = (kind, Pay.Cash, 0, 9999, Show.NotShowAnyway);
        // Other items come by mail or from events. They are shown at the top, but only if the player has one.
        else if (item == default) item = (kind, Pay.Cash, 1, 9999, Show.NotShowButHasItemShow);
        return new()
        {
            Type = item.Type, PayMethods = item.Pay, Price = item.Price, ShowPriority = item.Priority, ShowState = item.Show,
            BeginDate = C.Time.BeginTime, EndDate = C.Time.EndTime,
        };
    }

    internal static T.Db.Server.Server Server() => new()
    {
        GuardianAppearList = [
            [.. Enumerable.Range(1, 30)],
            [.. Enumerable.Range(0, 30).Select(i => i * 7 % 30 + 1)],
            [.. Enumerable.Range(0, 30).Select(i => i * 11 % 30 + 1)],
            [.. Enumerable.Range(0, 30).Select(i => i * 13 % 30 + 1)],
        ],
    };

    internal static T.Db.Rebirth.Rebirth Rebirth() => new()
    {
        StageVenusPoints = [.. List(599, Curves.StageVenus)],
        MasterVenusPoints = [.. List(20, hundreds => 5 * hundreds)],
        GuardianVenusPoints = [.. List(80, Curves.GuardianVenus)],
        // Nothing reads this one.
        StageGuardianRebirthExp = [.. List(599, Curves.StageVenus)],
    };

    // Missions and achievements.

    /// The goals and rewards of the daily missions. In late lands, only some 50 monsters fall in an hour, and hardly any of them is a mimic.
    static readonly (int Goal, int Rubies)[] s_missions = [default, (500, 10), (50, 10), (1, 10), (20, 10), (2, 10), (5, 30), (1, 10)];

    /// The number of goals in an achievement.
    const int GoalCount = 10;

    /// The first goal, the last goal, which takes about a year at an hour a day, and the rubies for the first goal.
    static readonly (long First, long Last, int Rubies)[] s_achievements =
    [
        default, (1000, 200_000, 100), (100, 18_000, 100), (20, 7000, 100), (5, 1200, 200), (1, 150, 500),
        (100, 800, 200), (50, 450, 200), (500, 14_000, 200), (1, 20, 300), (1, 90, 100),
        (10_000, 5_000_000_000, 100), (10_000, 10_000_000_000_000, 100), (50, C.Map.MaxStage, 200), (10, 1000, 100),
        (1_000_000, 15_000_000_000, 100), (500, 100_000, 100), (1, 41, 200), (5, 100, 100),
        (5, 100, 100), (1, 50, 200),
    ];

    internal static Achs Achievement() => new()
    {
        Transcendences = List(45, i => new Transcendence
        {
            Type = i, Value = Curves.TranscendenceStage(i + 1), RewardAmount = Curves.TranscendencePotions(i),
        }),
        Missions = List(7, type => new Mission
        {
            Type = (MissionType)type, Value = s_missions[type].Goal, RewardAmount = s_missions[type].Rubies,
        }),
        Achievements = [
            .. s_achievements.Select((a, type) =>
                MakeAchievement(type, type == 0 ? 0 : GoalCount, a.Rubies, step => InterpolateGoal(a.First, a.Last, step))),
            MakeAchievement((int)AchievementType.서번트_처치, 31, 20, step => Curves.ServantGoal(step + 1)),
        ],
        Challenges = List(47, type => Challenge((ChallengeMissionType)type)),
    };

    /// Returns a goal between the first and the last. Each is the same multiple of the one before.
    static long InterpolateGoal(long first, long last, int step) =>
        RoundToTwoDigits(first * Math.Pow(last / (double)first, step / (GoalCount - 1.0)));

    /// Each goal is higher than the one before. The last one only ends the list, and has no reward.
    static Achievement MakeAchievement(int type, int count, int rubies, Func<int, long> goal)
    {
        var goals = new List<long>();
        for (var step = 0; step < count; step++) goals.Add(Math.Max(goal(step), step == 0 ? 0 : goals[^1] + 1));
        var rewards = goals.Select((_, step) => rubies + rubies / 2 * step);
        return new() { Type = (AchievementType)type, Value = goals, RewardAmount = [.. rewards] };
    }

    static Challenge Challenge(ChallengeMissionType type)
    {
        var (goal, steps) = Goal(type);
        // This mission is completed by losing a raid. That is too early for a legendary stone, which would be eight times as strong as the
        // guardian.
        var bringsStone = (int)type % 2 == 0 && type != ChallengeMissionType.레이드_보스와_즐거운시간_보내기;
        return new()
        {
            Type = type, Value = goal, MaxStep = steps,
            RewardType = bringsStone ? ChallengRewardType.전설_마석 : ChallengRewardType.소환_포션_10퍼센트, RewardAmount = 1, MissionPoint = 20,
        };
    }

    /// Returns the number to reach, and how often the mission can be completed.
    static (int Goal, int Steps) Goal(ChallengeMissionType type) => type switch
    {
        ChallengeMissionType.None => default,
        ChallengeMissionType.연속_7일_출석 => (7, 10),
        ChallengeMissionType.한_스테이지_나자르_10회_처치 => (10, 1),
        ChallengeMissionType.한_스테이지_나자르_25회_처치 => (25, 1),
        ChallengeMissionType.한_스테이지_나자르_50회_처치 => (50, 1),
        ChallengeMissionType.일반_몬스터_처치 => (10_000, 10),
        ChallengeMissionType.보스_몬스터_처치 => (1000, 10),
        ChallengeMissionType.시즌_레이드_랭킹_1위_달성 or ChallengeMissionType.서번트_레이드_랭킹_1위_달성 => (1, 10),
        ChallengeMissionType.레이드_보스_반복_격파 or ChallengeMissionType.레이드_보스_반복_페이탈 or ChallengeMissionType.서번트_레이드_반복_MAX_크리 => (10, 10),
        ChallengeMissionType.전설_마석_획득 or ChallengeMissionType.봉인석_제작 => (10, 10),
        ChallengeMissionType.워프_5회_연속_출현 => (5, 1),
        ChallengeMissionType.젬스톤마인_나자르_조우_안하고_7개_짝맞추기 => (7, 1),
        ChallengeMissionType.젬스톤마인_나자르_조우_2번_15개_짝맞추기 => (15, 1),
        ChallengeMissionType.젬스톤_캐치_일레노아_77번_선택하기 => (77, 1),
        ChallengeMissionType.탐험_1단계_소환포션_10회_연속_미획득 => (10, 1),
        ChallengeMissionType.탐험_1단계_소환포션_3회_연속_획득 => (3, 1),
        ChallengeMissionType.레이드_탭_횟수_500회_달성 => (500, 1),
        _ => (1, 1),
    };

    static long RoundToTwoDigits(double goal)
    {
        if (goal < 1) return 0;
        var unit = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(goal)) - 1));
        return (long)(Math.Round(goal / unit) * unit);
    }
}
