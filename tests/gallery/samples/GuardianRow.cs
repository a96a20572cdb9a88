namespace Gallery;

public sealed partial class GuardianRow : Behaviour
{
    Portrait _portrait;
    Tag _race;
    Label _name, _level, _action;
    Amount _damage, _stone, _price;
    Button _buy;

    Guardian? _guardian;
    Action<Guardian>? _train;

    public void Show(Guardian guardian, double gold, Action<Guardian> train)
    {
        (_guardian, _train) = (guardian, train);
        _portrait.Picture = guardian.Picture;
        _portrait.Rarity = guardian.Rarity;
        _portrait.Grey = !guardian.Hired;
        _race.Show(guardian.Race.Name, guardian.Race.Plate);
        _name.Text = guardian.Name;
        _level.Text = L.Level.With(Math.Max(1, guardian.Level));
        _damage.Text = L.PerSecond.With(Numbers.Short(guardian.Damage));
        _stone.Text = L.Plus.With(guardian.StoneLevel);

        _action.Text = guardian.Price is null ? L.Max : guardian.Hired ? L.LevelUp : L.Hire;
        _price.Shown = guardian.Price is not null;
        _price.Text = Numbers.Short(guardian.Price ?? 0);
        _buy.Chosen = guardian.Price is null;
        _buy.Dimmed = guardian.Price > gold;
    }

    void Buy()
    {
        if (_guardian is { } guardian) _train?.Invoke(guardian);
    }
}
