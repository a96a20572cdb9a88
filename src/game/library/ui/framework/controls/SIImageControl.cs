namespace KZ.UI.Controls;

using Sprite = Engine.Sprite;

partial class SIImageControl
{
    string? _spriteNameBackUp;

    /// The name of the first sprite that it showed, or of the last that code gave it.
    public string SpriteNameBackUp
    {
        get => _spriteNameBackUp is { Length: > 0 } name ? name : _spriteNameBackUp = (Image?.Picture as Sprite)?.Name ?? "";
        set => _spriteNameBackUp = value;
    }

    /// Only remembered: the picture stays.
    public KZ.Sprite.T.Info? SprietInfo { get; private set; }
    public void SetSprietInfoAndUpdataSprite(KZ.Sprite.T.Info info) => SprietInfo = info;

    public bool SpriteEnable { get => Image?.Enabled ?? false; set => Image?.Enabled = value; }

    public void SetSprite(Sprite sprite)
    {
        Image?.Picture = sprite;
        _spriteNameBackUp = sprite.Name;
    }
}
