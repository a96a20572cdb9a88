namespace Gallery;

public sealed partial class BagWindow : Behaviour
{
    Button[] _tabs, _elements;
    Button _all, _lock, _wear;
    RowList<StoneSlot> _stones;
    Label _none;
    Portrait _picture;
    Tag _rarity;
    Label _name, _level, _wearer, _damage, _critical;

    IReadOnlyList<Stone> _owned = [];
    Guardian? _hero;
    Nature? _element;
    Stone _chosen;
    int _tab;

    /// A stone that is put on goes to this guardian.
    public void Show(IReadOnlyList<Stone> stones, Guardian hero)
    {
        (_owned, _chosen, _hero) = (stones, stones[0], hero);
        OpenTab(0);
    }

    void OpenTab(int index)
    {
        _tab = index;
        for (var i = 0; i < _tabs.Length; i++) _tabs[i].Chosen = i == index;
        FilterBy(null);
        _stones.Offset = 0;
    }

    void FilterBy(Nature? element)
    {
        _element = element;
        _all.Chosen = element is null;
        foreach (var (button, choice) in _elements.Zip(Nature.All)) button.Chosen = choice == element;
        ShowStones();
    }

    void Choose(Stone stone)
    {
        _chosen = stone;
        ShowStones();
    }

    void ShowStones()
    {
        Stone[] seen = [.. _owned.Where(s => _tab == 0 && (_element is null || s.Nature == _element))];
        _stones.Show(seen, (slot, stone) => slot.Show(stone, stone == _chosen, Choose));
        _none.Shown = seen.Length == 0;

        _picture.Picture = _chosen.Nature.Picture;
        _picture.Rarity = _chosen.Rarity;
        _rarity.Show(Samples.NameOf(_chosen.Rarity), _chosen.Rarity.Tag);
        _name.Text = _chosen.Name;
        _level.Text = L.Plus.With(_chosen.Level);
        _wearer.Text = _chosen.Wearer is { } wearer ? L.WornBy.With(wearer.Name) : L.NotWorn;
        _damage.Text = L.DamageUp.With(_chosen.Level * 3);
        _critical.Text = L.CriticalUp.With(_chosen.Level);
        _wear.Text = _chosen.Wearer is null ? L.Wear : L.TakeOff;
        _lock.Text = _chosen.Locked ? L.Unlock : L.Lock;
    }

    void Lock()
    {
        _chosen.Locked = !_chosen.Locked;
        ShowStones();
    }

    void Wear()
    {
        _chosen.Wearer = _chosen.Wearer is null ? _hero : null;
        ShowStones();
    }

    void Enhance()
    {
        _chosen.Level++;
        ShowStones();
    }

    void Close() => Object.Destroy();
}
