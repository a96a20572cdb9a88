namespace Gallery;

public sealed partial class BattleScreen : Behaviour
{
    static readonly Frame BossPlate = Frames.Tag(Colours.RedLow);

    Amount _gold, _rubies, _power;
    Label _stage, _enemyName, _damage;
    Tag _boss;
    StageSteps _steps;
    Gauge _health;
    Countdown _timer;
    Enemy _enemy;
    Skill[] _skills;
    RowList<GuardianRow> _guardians;
    Tab[] _tabs;

    public void Show(double gold, long rubies, int stage, IReadOnlyList<Guardian> guardians)
    {
        _gold.Text = Numbers.Short(gold);
        _rubies.Text = Numbers.Of(rubies);
        _stage.Text = L.Stage.With(stage);
        _power.Text = L.PerSecond.With(Numbers.Short(guardians.Where(g => g.Level > 0).Sum(g => g.Damage)));
        _guardians.Show(guardians, (row, guardian) => row.Show(guardian, gold));
    }

    public void Meet(Text name, Picture enemy, Picture[] stage)
    {
        _enemyName.Text = name;
        _enemy.Picture = enemy;
        _steps.Show(stage, now: stage.Length - 1);
        _boss.Show(L.Boss, BossPlate);
    }

    public void Hit(double damage, double health, double full, double seconds)
    {
        _damage.Text = Numbers.Short(damage);
        _health.Text = Numbers.Of((long)health);
        _health.Value = (float)(health / full);
        _timer.Seconds = seconds;
    }

    public void Charge(params ReadOnlySpan<(Picture Picture, Colour Colour, int Seconds)> skills)
    {
        for (var i = 0; i < skills.Length; i++) _skills[i].Show(skills[i].Picture, skills[i].Colour, skills[i].Seconds);
    }

    public void Announce(params ReadOnlySpan<int> news)
    {
        for (var i = 0; i < news.Length; i++) _tabs[i].News = news[i];
    }

    public void OpenTab(int index)
    {
        for (var i = 0; i < _tabs.Length; i++) _tabs[i].Chosen = i == index;
    }

    void UseSkill(int index) { }
    void OpenOptions() { }
    void CloseGuardians() { }
}
