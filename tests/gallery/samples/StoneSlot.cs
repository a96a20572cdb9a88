namespace Gallery;

public sealed partial class StoneSlot : Behaviour
{
    Portrait _picture;
    Label _level;
    Mark _lock, _wearer;

    Stone? _stone;
    Action<Stone>? _choose;

    public void Show(Stone stone, bool chosen, Action<Stone> choose)
    {
        (_stone, _choose) = (stone, choose);
        (_picture.Picture, _picture.Rarity, _picture.Chosen) = (stone.Nature.Picture, stone.Rarity, chosen);
        _level.Text = L.Plus.With(stone.Level);
        _lock.Shown = stone.Locked;
        _wearer.Shown = stone.Wearer is not null;
        _wearer.Picture = stone.Wearer?.Picture;
    }

    void Choose()
    {
        if (_stone is { } stone) _choose?.Invoke(stone);
    }
}
