namespace Gallery;

public sealed partial class Prize : Behaviour
{
    Portrait _picture;
    Tag _new;
    Label _name;

    public void Show(Text name, Picture picture, Rarity rarity, bool isNew)
    {
        (_picture.Picture, _picture.Rarity, _picture.Glows) = (picture, rarity, true);
        _name.Text = name;
        _new.Shown = isNew;
    }
}
