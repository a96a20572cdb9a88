namespace KZ.UI.Controls;

using Sprite = Engine.Sprite;

partial class SIImageControl
{
    string? _spriteNameBackUp;

    /// The name of the first sprite, or of the last one that was set by code.
    public string SpriteNameBackUp
    {
        get => _spriteNameBackUp is { Length: > 0 } name ? name : _spriteNameBackUp = (Image?.Picture as Sprite)?.Name ?? "";
        set => _spriteNameBackUp = value;
    }

    /// Only stored: this does not change the picture.
    public KZ.Sprite.T.Info? SprietInfo { get; private set; }
    public void SetSprietInfoAndUpdataSprite(KZ.Sprite.T.Info info) => SprietInfo = info;

    public bool SpriteEnable { get => Image?.Enabled ?? false; set => Image?.Enabled = value; }

    public void SetSprite(Sprite sprite)
    {
        Image?.Picture = sprite;
        _spriteNameBackUp = sprite.Name;
    }
}
