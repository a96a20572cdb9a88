using T.Guardian;
using T.SubId;

namespace ForemostUI;

/// The content of a slot. A press shows UnitId and Costume in full size, unless IsSecret is true.
public readonly record struct AlbumEntry(
    int Portrait, bool IsOwned, Grade Grade, Scale Scale, int UnitId, int Costume, bool IsSecret = false);

/// A portrait in the frame of its grade.
public sealed class AlbumSlot : Behaviour
{
    /// How many portraits may be prepared at the same time. A whole page would make the game stutter.
    const int AtOnce = 16;
    const float Side = 102;

    /// Badges are numbered by grade. This is added for the promotion Myth.
    const int Myth = 10;

    /// Seconds after which a portrait is drawn without waiting for the other thread. This happens at most once a frame.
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

    /// Shows the portrait once another thread has drawn it. Earlier slots are prepared first.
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
