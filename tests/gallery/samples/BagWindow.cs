namespace Gallery;

public sealed partial class BagWindow : Behaviour
{
    Button[] _tabs, _elements;
    Button _all, _lock, _wear;
    RowList<StoneSlot> _stones;
    Portrait _picture;
    Tag _rarity;
    Label _name, _level, _wearer, _damage, _critical;

    IReadOnlyList<Stone> _owned = [];
    Nature? _element;
    Stone? _chosen;

    public void Show(IReadOnlyList<Stone> stones)
    {
        _owned = stones;
        _chosen = stones[0];
        OpenTab(0);
        FilterBy(null);
    }

    void OpenTab(int index)
    {
        for (var i = 0; i < _tabs.Length; i++) _tabs[i].Chosen = i == index;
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
        _stones.Show([.. _owned.Where(s => _element is null || s.Nature == _element)], (slot, stone) => slot.Show(stone, stone == _chosen, Choose));
        if (_chosen is not { } chosen) return;
        _picture.Picture = chosen.Nature.Picture;
        _picture.Rarity = chosen.Rarity;
        _rarity.Show(Samples.NameOf(chosen.Rarity), chosen.Rarity.Tag);
        _name.Text = chosen.Name;
        _level.Text = L.Plus.With(chosen.Level);
        _wearer.Shown = chosen.Wearer is not null;
        _wearer.Text = L.WornBy.With(chosen.Wearer?.Name ?? default);
        _damage.Text = L.DamageUp.With(chosen.Level * 3);
        _critical.Text = L.CriticalUp.With(chosen.Level);
        _wear.Text = chosen.Wearer is null ? L.Wear : L.TakeOff;
        _lock.Text = chosen.Locked ? L.Unlock : L.Lock;
    }

    void Lock() { }
    void Wear() { }
    void Enhance() { }
    void Close() { }
}
