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
    const int MaxPreparing = 16;
    const float Side = 102;

    /// Added to the number of the badge, which is the grade, if the guardian has the promotion Myth.
    const int Myth = 10;

    /// Seconds after which a portrait is drawn without waiting for the other thread. This happens at most once a frame.
    const float PrepareTimeout = .5f;

    static int s_frame, s_preparing;

    Image _images, _frames, _scales;
    AlbumEntry _entry;
    Sprite? _portrait;
    float _waited;
    Action<AlbumEntry> _press = static _ => { };

    protected override Element Layout() => Slot(() => _press(_entry), [
        _frames = Image(),
        _images = Image().Square(Side * .82f).At(Spot.Centre),
        _scales = Image().Square(Sizes.Mark).At(Spot.TopRight, Sizes.TinyGap, -Sizes.TinyGap),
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
        ShowPortraitWhenReady();
    }

    protected override void OnFrame()
    {
        _waited += Clock.Delta;
        ShowPortraitWhenReady();
    }

    /// Shows the portrait once another thread has drawn it. Earlier slots are prepared first.
    void ShowPortraitWhenReady()
    {
        if (_portrait is null || _images.Picture == _portrait) return;
        if (s_frame != Clock.Frame)
        {
            s_frame = Clock.Frame;
            s_preparing = 0;
        }
        if (s_preparing >= MaxPreparing) return;
        _portrait.Prepare();
        if (!_portrait.IsReady) s_preparing += _waited < PrepareTimeout ? 1 : MaxPreparing;
        if (_portrait.IsReady || _waited >= PrepareTimeout) _images.Picture = _portrait;
    }
}
