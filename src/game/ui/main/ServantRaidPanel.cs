/*
 * Runs a timed tapping round on a grid of nine places. Init clears the counters and builds the
 * list of note times; then OnFrame advances the clock, lights a random free place when the next
 * time has come, and ages the lit ones until they count as missed. A tap reaches ButtonClick,
 * which turns a lit place into damage and an unlit one into the miss cross. The arrays _actives,
 * _times and _scaleImage share the place as their index, and SetNote switches them together.
 * Layout must run before Init or End, because it creates the images.
 */
using T.Map.Stage;
using Raid = G.ServantRaid;

namespace MainUI;

/// The servant raid, a game of 30 seconds: notes light up on the battle field, and the player has to tap them. Taps shortly before a note
/// disappears do more damage.
public sealed class ServantRaidPanel : Behaviour
{
    const int Places = 9, Columns = 3, MaxTapCount = C.Raid.NoteCount;
    const float Side = 148, AboveCentre = 22;

    /// In seconds.
    const float MaxTime = 30, FirstNote = 1, LastNote = 29, PerTime = .28f, MinInterval = .21f, MaxInterval = .35f;
    /// <summary>
    /// The light reaches zero at an age of 1 second, but a note can be hit until 1.2. Hits after
    /// .792 are critical, which leaves a window of about .4 seconds.
    /// </summary>
    const float HitTime = 1.2f, NormalTime = .792f, MissSeconds = 1;

    readonly float[] _times = new float[Places], _noteTimes = new float[MaxTapCount];
    readonly bool[] _actives = new bool[Places];

    ServantRaidImage[] _scaleImage;
    Element _field, _missPanel;

    bool _isPlaying, _isMiss;
    float _playTime, _missTime;
    int _index, _combo;

    protected override Element Layout() => Layers([
        _field = Layers([
            Grid(Columns, [.. Each(Places, Place)]).Wide(Columns * Side + 2 * Sizes.Gap).At(Spot.Centre, 0, -AboveCentre),
            _missPanel = Image(Art.Cross).Square(Sizes.Hero).At(Spot.Centre).Untouchable().Hidden(),
        ]).Hidden(),
    ]);

    /// Reacts when the finger comes down, not when it is lifted, because tenths of a second matter.
    Element Place(int index)
    {
        var note = new ServantRaidImage().Square(Side - 2 * Sizes.SmallGap).At(Spot.Centre).Hidden();
        _scaleImage ??= new ServantRaidImage[Places];
        _scaleImage[index] = note;
        var place = Panel(Frames.Note, [note]).Square(Side);
        place.Touch.Down = _ => ButtonClick(index);
        return place;
    }

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateAreaStatus e) => { if (e.MoveAreaKind == MoveAreaKind.AcceptServantRaid) Init(); })
        .Registe((E.UpdateStageStatus e) => { if (e.RemakeStageKind.EndedBattle == SpecialBattle.ServantRaid) End(); })
        .EndRegiste();

    public void Init()
    {
        Raid.Init();
        _index = 0;
        _combo = 0;
        _playTime = 0;
        _isPlaying = true;
        _field.Shown = true;
        for (var i = 0; i < Places; i++) SetNote(i, false);
        for (var i = 0; i < MaxTapCount; i++) _noteTimes[i] = FirstNote + PerTime * i;
        _noteTimes[^1] = LastNote;
        // Varies the rhythm: of each pair, one note comes later and the other earlier by the same time.
        for (var i = 1; i <= MaxTapCount / 2 - 1; i++)
        {
            // The interval lies between .21 and .35, so the shift lies between .07 and -.07. Two
            // neighbours in the regular steps of .28 that move towards each other still stay .14
            // apart, so their order is kept.
            var shift = PerTime - (MinInterval + Dq.RandomNumbers.Source.NextSingle() * (MaxInterval - MinInterval));
            _noteTimes[i] += shift;
            _noteTimes[^(i + 1)] -= shift;
        }
    }

    void End()
    {
        _isPlaying = _field.Shown = false;
        SetMiss(false);
        for (var i = 0; i < Places; i++) SetNote(i, false);
    }

    protected override void OnFrame()
    {
        if (!_isPlaying) return;
        if (_isMiss && (_missTime += Clock.Delta) >= MissSeconds) SetMiss(false);
        if (_playTime >= MaxTime)
        {
            End();
            return;
        }
        _playTime += Clock.Delta;
        // At most one note starts in a frame. After a long frame, overdue notes follow one by one
        // in the next frames.
        if (_index < MaxTapCount && _playTime >= _noteTimes[_index])
        {
            SelectNote();
            _index++;
        }
        UpdateNote();
    }

    void SelectNote()
    {
        var free = Places;
        foreach (var active in _actives) free -= active ? 1 : 0;
        if (free == 0) return;
        // Counts down over the free places only. With places 0 and 2 lit and chosen = 1, place 1
        // lowers it to 0 and place 3 is lit; after that it is negative and matches no other place.
        var chosen = Dq.RandomNumbers.Source.Next(free);
        for (var i = 0; i < Places; i++)
            if (!_actives[i] && chosen-- == 0) SetNote(i, true);
    }

    void UpdateNote()
    {
        for (var i = 0; i < Places; i++)
        {
            if (!_actives[i]) continue;
            _times[i] += Clock.Delta;
            if (_times[i] < HitTime)
            {
                _scaleImage[i].SetScale(1 - _times[i]);
                continue;
            }
            SetNote(i, false);
            Raid.MissCount++;
            _combo = 0;
        }
    }

    void SetNote(int index, bool onoff)
    {
        _actives[index] = onoff;
        _scaleImage[index].Shown = onoff;
        _times[index] = 0;
        _scaleImage[index].SetScale(1);
    }

    /// <summary>
    /// Switching on does not restart _missTime, so further wrong taps break the combo but do not
    /// keep the cross on the screen for longer.
    /// </summary>
    void SetMiss(bool onoff)
    {
        if (onoff) _combo = 0;
        else _missTime = 0;
        _isMiss = onoff;
        _missPanel.Shown = onoff;
    }

    public void ButtonClick(int index)
    {
        if (!_isPlaying) return;
        if (!_actives[index])
        {
            SetMiss(true);
            return;
        }
        // Returns before the note is touched, so it stays lit and the combo is kept.
        if (!Api.Query.CanEnemyDamege) return;
        // Must be read before SetNote, which sets the age back to 0.
        var isCritical = _times[index] > NormalTime;
        Raid.MaxCombo = Math.Max(Raid.MaxCombo, ++_combo);
        if (_combo > 1) Api.Events.AddEvent(E.ServantRaidCombo.GetFromPool(_combo));
        var damage = isCritical ? Api.Cash.Master.총_데미지_크리티컬_적용 : Api.Cash.Master.총_데미지_크리티컬_미적용;
        Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(
            damage, E.EnemyDamageKind.ServantRaid, _scaleImage[index].Middle, isCritical, E.EnemyDamagedEvent.Type.Request));
        if (isCritical) Raid.CriticalCount++;
        else Raid.NormalCount++;
        SetNote(index, false);
    }
}
