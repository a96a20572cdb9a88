using static Gallery.BattleParts;

namespace Gallery;

partial class BattleScreen
{
    protected override Element Layout() => Layers([
        Meadow(),
        Column(gap: 0, [
            _field = Battlefield([
                [ _gold = Purse(Art.Coin), _rubies = Purse(Art.Ruby), Space(), RoundButton(Art.Gear, () => Open(Samples.Options())) ],
                StagePlate([[ Icon(Art.Flag), _stage = Label(), _steps = StageSteps() ]]),
                [
                    [ [ _boss = Tag(), _enemyName = Label().As(Styles.OnArt) ], _health = Gauge(Bars.Health) ],
                    _timer = Countdown(),
                ],
                Arena([ _enemy = Enemy(Attack), _damage = Damage() ]).Grow(),
                [ .. _skills = Each(5, _ => Skill(Attack)) ],
            ]),
            _drawer = Drawer([
                [ Title(L.Guardians), _power = Stat(Art.Swords), Space(), RoundButton(Art.Cross, CloseDrawer) ],
                _guardians = Rows<GuardianRow>(),
            ]),
            Menu(_tabs = [
                Tab(Art.Hero,      L.Heroes,    () => OpenTab(0)),
                Tab(Art.Equipment, L.Equipment, () => Open(Samples.Bag())),
                Tab(Art.Guardians, L.Guardians, () => OpenTab(2)),
                Tab(Art.Castle,    L.Dungeons,  () => OpenTab(3)),
                Tab(Art.Shop,      L.Shop,      () => Open(Samples.Dialog())),
            ]),
        ]),
    ]).OnCanvas();
}
