namespace Gallery;

public sealed partial class BattleScreen : Behaviour
{
    const int GuardiansTab = 2;

    static readonly Frame BossPlate = Frames.Tag(Colours.RedLow);

    Amount _gold, _rubies, _power;
    Label _stage, _enemyName, _damage;
    Tag _boss;
    StageSteps _steps;
    Gauge _health;
    Countdown _timer;
    Enemy _enemy;
    Stack _field, _drawer;
    Skill[] _skills;
    RowList<GuardianRow> _guardians;
    Tab[] _tabs;

    double _owned;
    Guardian[] _team = [];
    long _strength, _left;

    public void Show(double gold, long rubies, int stage, Guardian[] guardians)
    {
        (_owned, _team) = (gold, guardians);
        _rubies.Text = Text.Number(rubies);
        _stage.Text = L.Stage.With(stage);
        ShowTeam();
    }

    void ShowTeam()
    {
        _gold.Text = Numbers.Short(_owned);
        _power.Text = L.PerSecond.With(Numbers.Short(_team.Where(g => g.Hired).Sum(g => g.Damage)));
        _guardians.Show(_team, (row, guardian) => row.Show(guardian, _owned, Train));
    }

    void Train(Guardian guardian)
    {
        if (guardian.Price is not { } price || price > _owned) return;
        _owned -= price;
        guardian.Rise();
        ShowTeam();
    }

    public void Meet(Text name, Picture enemy, Picture[] stage, long strength, long left, double seconds)
    {
        _enemyName.Text = name;
        _enemy.Picture = enemy;
        _steps.Show(stage, now: stage.Length - 1);
        _boss.Show(L.Boss, BossPlate);
        _timer.Start(seconds);
        (_strength, _left) = (strength, left);
        _health.Start(left / (float)strength);
    }

    void Attack() => Hit(_strength / 24);

    public void Hit(long damage)
    {
        _damage.Text = Numbers.Short(damage);
        _left = Math.Max(0, _left - damage);
        _health.Text = Text.Number(_left);
        _health.Value = _left / (float)_strength;
    }

    public void Charge(params ReadOnlySpan<(Picture Picture, Colour Colour, int Seconds)> skills)
    {
        for (var i = 0; i < skills.Length; i++) _skills[i].Show(skills[i].Picture, skills[i].Colour, skills[i].Seconds);
    }

    public void Announce(params ReadOnlySpan<int> news)
    {
        for (var i = 0; i < news.Length; i++) _tabs[i].News = news[i];
    }

    /// The tab that is open closes its drawer.
    public void OpenTab(int index) => Choose(_tabs[index].Chosen ? null : _tabs[index]);

    void CloseDrawer() => Choose(null);

    void Choose(Tab? chosen)
    {
        foreach (var tab in _tabs) tab.Chosen = tab == chosen;
        _drawer.Shown = chosen == _tabs[GuardiansTab];
        // Without a drawer the land takes its room.
        _field.Grow = _drawer.Shown ? 0 : 1;
    }

    static void Open(Behaviour window) => TestScene.Open(window);
}
