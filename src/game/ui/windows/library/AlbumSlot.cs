using T.Guardian;
using T.SubId;

namespace ForemostUI;

/// A place in the album, and who is shown in full when it is pressed. Nothing is told of those who are a secret.
public readonly record struct AlbumEntry(
    int Portrait, bool IsOwned, Grade Grade, Scale Scale, int UnitId, int Costume, bool IsSecret = false);

/// A portrait in the frame of its grade.
public sealed class AlbumSlot : Behaviour
{
    /// So many portraits are drawn ahead at a time: a whole page at once would hold up the game.
    const int AtOnce = 16;
    const float Side = 102;

    /// Badges have the colour of the grade; those of the highest promotion lie behind the others.
    const int Myth = 10;

    /// After so many seconds a portrait is drawn at once, though only one in a frame.
    const float Patience = .5f;

    static int s_frame, s_waiting;

    Image _images, _frames, _scales;
    AlbumEntry _entry;
    Sprite? _portrait;
    float _waited;
    Action<AlbumEntry> _press = static _ => { };

    protected override Element Layout() => Slot(() => _press(_entry), [
        _frames = Image(),
        _images = Image().Square(Side * .82f).At(Spot.Centre),
        _scales = Image().Square(Sizes.Mark).At(Spot.TopRight, Sizes.Hair, -Sizes.Hair),
    ]).Tall(Side);

    public void Show(AlbumEntry entry, Action<AlbumEntry> press)
    {
        var portrait = R.UI.Sprite(entry.Portrait);
        if (portrait != _portrait)
        {
            _portrait = portrait;
            _images.Picture = null;
            _waited = 0;
        }
        _entry = entry;
        _press = press;
        var grade = Math.Max((int)entry.Grade, (int)Grade.Normal);
        _frames.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__AlbumFrame, grade);
        _frames.Grey = !entry.IsOwned;
        _scales.Enabled = entry.Scale > Scale.None;
        var badge = entry.Scale == Scale.Myth ? grade + Myth : grade;
        if (_scales.Enabled) _scales.Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__GradeHero, badge);
        Arrive();
    }

    protected override void OnFrame()
    {
        _waited += Clock.Delta;
        Arrive();
    }

    /// A portrait appears once another thread has drawn it; those that came before have their turn first.
    void Arrive()
    {
        if (_portrait is null || _images.Picture == _portrait) return;
        if (s_frame != Clock.Frame)
        {
            s_frame = Clock.Frame;
            s_waiting = 0;
        }
        if (s_waiting >= AtOnce) return;
        _portrait.Prepare();
        if (!_portrait.IsReady) s_waiting += _waited < Patience ? 1 : AtOnce;
        if (_portrait.IsReady || _waited >= Patience) _images.Picture = _portrait;
    }
}
