/*
 * Turns battle events into visible feedback: rising numbers, skill effects, pooled sparks and a
 * star about every three seconds. OnCreate places the number makers and skill effects;
 * OnFirstFrame then fills three of the pools and subscribes to the events, so the handlers find
 * their targets in place. Numbers go to an ImageFontMaker chosen by a fixed index, while flashes,
 * sparks and stars go through ShowEffect, which reuses a hidden object of the pool. A pooled
 * object becomes free only when something hides it, as HitParticle does to its own object after a
 * second.
 */
using System.Numerics;
using T.Map.Stage;
using T.Master;
using View = ImageFontMaker.ViewMessageKind;

/// The effects of the battle: numbers, sparks, stars, and the coins of a beaten enemy.
public sealed class EffectMaker : BaseScene
{
    /// <summary>
    /// ShowDamage lets MaxDPSCount guardian hits pass silently and shows a number on the next.
    /// Prepared is how many hidden objects Prepare puts into a pool.
    /// </summary>
    const int MaxDPSCount = 10, Prepared = 5;
    const float StarSeconds = 3;

    /// Offsets to the right of the touch for successive numbers, so that they stay readable when the player taps fast.
    static readonly float[] s_numberOffsets = [0, .8f, -.8f, .4f, -.4f];

    /// <summary>
    /// The "!" is drawn as a coin by ImageFontMaker, so gold of 50 becomes "!50" and appears as a
    /// coin and two digits.
    /// </summary>
    readonly FormattedNumbers _goldStrings = new("!{0:N0}"), _comboStrings = new("{0}COMBO");
    /// <summary>
    /// Pools, each for one template. An object whose Shown is false is free. _touches and
    /// _deadEffects start empty and grow on first use.
    /// </summary>
    readonly List<SceneObject> _touches = [], _particles = [], _criHitParticles = [], _dropStarEffects = [], _deadEffects = [];

    /// Indexes in _ifMakers.
    const int Hit = 0, Critical = 1, Barrage = 2, Gold = 3, Combo = 4, Stone = 5, StoneBarrage = 6, Guardians = 7, Strike = 8;

    /// <summary>
    /// The order must match the index constants above, and the index also sets the drawing order.
    /// Skill occurs twice, so that Barrage and Strike have separate makers, each with its own limit
    /// of messages.
    /// </summary>
    readonly ImageFontMaker[] _ifMakers = [.. new[]
    {
        ImageFontMaker.Type.Normal, ImageFontMaker.Type.Critical, ImageFontMaker.Type.Skill,
        ImageFontMaker.Type.Gold, ImageFontMaker.Type.Combo, ImageFontMaker.Type.Companion,
        ImageFontMaker.Type.SkillStone, ImageFontMaker.Type.DPS, ImageFontMaker.Type.Skill,
    }.Select(static (type, i) => new ImageFontMaker(type, Sparks.NumberOrder + i))];

    /// <summary>
    /// Plays once for each Play, whereas the continuous effect below runs until
    /// SetContinuousAttack(false) stops it.
    /// </summary>
    readonly Particles _strikeAttackEffect = Sparks.Skill(Colours.Gold, isContinuous: false);
    readonly Particles _continuousAttackEffect = Sparks.Skill(Colours.Sky, isContinuous: true);

    /// Indexed by the kind of skill stone. Null if the kind has no effect.
    readonly Particles?[] _skillStoneEffect = [.. Enumerable.Range(0, 11).Select(static kind => kind switch
    {
        1 or 2 => Sparks.Skill(Colours.Red, isContinuous: false),
        3 or 4 => Sparks.Skill(Colours.Sky, isContinuous: false),
        5 => Sparks.Skill(Colours.DawnRay, isContinuous: false),
        6 or 7 => null,
        8 => Sparks.Skill(Colours.Green, isContinuous: false),
        _ => Sparks.Skill(Colours.Spark, isContinuous: false),
    })];

    /// <summary>
    /// World positions, fixed in OnCreate except for _TouchedPosition, which ShowHit overwrites for
    /// every hit.
    /// </summary>
    Vector3 _defaultPosition, _goldPosition, _comboPosition, _companionPosition, _skillStonePosition, _TouchedPosition;
    /// <summary>
    /// _time starts at the full interval, so the first frame already makes a star. _prePos of -1
    /// lies at least 1 below any height the first star can get. _height stays 5 until a
    /// configuration is found.
    /// </summary>
    float _randelta, _prePos = -1, _height = 5, _time = StarSeconds;
    /// <summary>
    /// _dpsCount counts the guardian hits since the last guardian number. _hits counts only hits
    /// that are not critical, and selects their offset.
    /// </summary>
    int _dpsCount, _hits;
    bool _isLeft;

    protected override void OnCreate()
    {
        Sparks.Define();
        // GameManager does this, too, but may be created later.
        if (Camera.Main is { } camera) Casting.Reset(camera);
        foreach (var maker in _ifMakers) Object.Add(new SceneObject($"{nameof(ImageFontMaker)}", maker));
        // The factors below scale the world coordinates themselves and are not offsets: if
        // middle.X were 2, gold would appear at 1.5 and companion damage at 2.6.
        var middle = Casting.WcFromSc(new(C.ScWidth * .5f, C.ScHeight * .75f));
        // The numbers rise from here, and must not disappear behind the display above the field.
        _TouchedPosition = _defaultPosition = middle * new Vector3(1, .8f, 1);
        _goldPosition = middle * new Vector3(.75f, .6f, 1);
        _comboPosition = middle * new Vector3(1, .23f, 1);
        _companionPosition = middle * new Vector3(1.3f, .5f, 1);
        _skillStonePosition = middle * new Vector3(1.3f, .65f, 1);
        // Half the side of the square in which sparks scatter around a touch, in screen units. A
        // width of 960 gives 960 / 9.6 * 1.3 = 130.
        _randelta = C.ScWidth / 9.6f * 1.3f;
        var enemy = Casting.WcFromSc(C.ScEnemyPosition);
        AddEffect(_strikeAttackEffect, enemy * new Vector3(1, .95f, 1));
        AddEffect(_continuousAttackEffect, enemy * new Vector3(1, .6f, 1));
        foreach (var effect in _skillStoneEffect)
            if (effect is not null) AddEffect(effect, enemy * new Vector3(1, .95f, 1));
        SetConfigValues();
    }

    void AddEffect(Component effect, Vector3 at) => Object.Add(new SceneObject(effect.GetType().Name, effect) { Position = at });

    /// <summary>
    /// Without a client configuration the last height is kept. Runs at creation and again on each
    /// UpdateConfigs event.
    /// </summary>
    void SetConfigValues()
    {
        if (T.DqData.Get(T.IDqData.Kind.Global_Client) is T.Global.Client configuration) _height = configuration.CameraHeight;
    }

    protected override void OnFirstFrame()
    {
        BaseStart(T.Scene.EffectMaker);
        // Creates these objects before the battle needs them, so that the first hits only have to
        // show hidden ones.
        Prepare(_particles, "Hit_Particle");
        Prepare(_criHitParticles, "CriHit_Particle");
        Prepare(_dropStarEffects, "DropStar");
        // Only damage events of the type Response produce numbers. A new area sets _dpsCount to
        // its maximum, so the first guardian hit there shows a number at once. GoldHUD uses the
        // Hit maker at the position in the event, without a coin, unlike ShowGold.
        new T.GameObjectEvents(this, 0)
            .Registe((E.LogoOff _) => StopAll())
            .Registe<E.UpdateStorageStatus>(ShowGold)
            .Registe<E.ServantRaidCombo>(ShowCombo)
            .Registe((E.EnemyDamagedEvent e) => { if (e.EventType == E.EnemyDamagedEvent.Type.Response) ShowDamage(e); })
            .Registe<E.UpdateStageStatus>(HandleStageUpdate)
            .Registe((E.UpdateAreaStatus _) => _dpsCount = MaxDPSCount)
            .Registe<E.UpdateCash>(HandleSkillUpdate)
            .Registe((E.EnemyDead e) => ShowEffect(_deadEffects, "DeadEffect", e.EnemyPosition))
            .Registe((E.GoldHUD e) => _ifMakers[Hit].ViewMessage(e.goldAmount, new(e.WcPosition, 0), View.LinerUp, true))
            .Registe((E.UpdateConfigs _) => SetConfigValues())
            .EndRegiste();
    }

    protected override IEnumerator<Pause> Init()
    {
        yield return Pause.Frame;
    }

    protected override void OnFrame()
    {
        if (StarSeconds > _time) _time += Clock.Delta;
        else
        {
            // Subtracting the interval instead of setting zero keeps the excess: 3.02 becomes .02,
            // so the stars do not drift later by that amount.
            _time -= StarSeconds;
            AddDropStarEffect();
        }
    }

    public string GetGoldString(int amount) => _goldStrings.Get(amount);
    public string GetComboString(int combo) => _comboStrings.Get(combo);

    /// Replaces the number of the last combo.
    void ShowCombo(E.ServantRaidCombo e)
    {
        // Without this, the previous combo would stay until its time is over, on the same path as
        // the new one.
        _ifMakers[Combo].Clear();
        _ifMakers[Combo].ViewMessage(GetComboString(e.Combo), _comboPosition, View.LinerUp);
    }

    void StopAll()
    {
        SetContinuousAttack(false);
        for (var i = 0; i < _skillStoneEffect.Length; i++) SetSkillStoneEffect(i, false);
    }

    /// <summary>
    /// Only gold from a skill stone or a beaten enemy is shown. &amp;&amp; binds before ||, so the
    /// positive amount is required only for beaten enemies; a skill stone with an amount of zero or
    /// less shows "!0". The clamp is needed because the cached texts have int keys.
    /// </summary>
    void ShowGold(E.UpdateStorageStatus e)
    {
        if (e.Kind != T.Storage.UpdateStorageKind.ChangeGold) return;
        // ChangeKind is read as a ChangeGoldKind only after the check above has established that
        // the event is about gold.
        var from = (T.Storage.ChangeGoldKind)e.ChangeKind;
        if (from == T.Storage.ChangeGoldKind.SkillStone || from == T.Storage.ChangeGoldKind.DestoryEnemy && e.ChangedAmount > 0)
            _ifMakers[Gold].ViewMessage(GetGoldString((int)Math.Clamp(e.ChangedAmount, 0, int.MaxValue)), _goldPosition, View.LinerUp);
    }

    /// <summary>
    /// A servant raid interrupts the continuous attack effect. When the raid has ended, the effect
    /// returns only if the skill is still active at that moment.
    /// </summary>
    void HandleStageUpdate(E.UpdateStageStatus e)
    {
        if (e.RemakeStageKind == RemakeStageKind.AcceptServantRaid) SetContinuousAttack(false);
        else if (e.RemakeStageKind.EndedBattle == SpecialBattle.ServantRaid)
            SetContinuousAttack(Api.Query.Master.GetMasterSkill(SkillKind.CountinuousAttack) is { IsActive: true });
    }

    /// <summary>
    /// Kind 5 is left out of the skill stones because ShowDamage plays its effect with each
    /// SkillStoneCountinuous hit instead of once at activation.
    /// </summary>
    void HandleSkillUpdate(E.UpdateCash e)
    {
        if (e.Type == T.Cash.Type.Master_ActiveSkill && e.MasterSkillKind == SkillKind.StrikeAttack) _strikeAttackEffect.Play();
        else if (e.Type is T.Cash.Type.Master_ActiveSkill or T.Cash.Type.Master_UnActiveSkill
            && e.MasterSkillKind == SkillKind.CountinuousAttack)
            SetContinuousAttack(e.Type == T.Cash.Type.Master_ActiveSkill);
        else if (e.Type == T.Cash.Type.SkillStorage_ActiveSkill && (int)e.SkillStoneType != 5)
            SetSkillStoneEffect((int)e.SkillStoneType, true);
    }

    public void SetContinuousAttack(bool on)
    {
        if (on) _continuousAttackEffect.Play();
        else _continuousAttackEffect.Stop();
    }

    /// <summary>
    /// Ignores an index outside 0 to 10 and the kinds without an effect (6 and 7), so callers such
    /// as StopAll can pass every index unchecked.
    /// </summary>
    public void SetSkillStoneEffect(int index, bool on)
    {
        if (index < 0 || index >= _skillStoneEffect.Length || _skillStoneEffect[index] is not { } effect) return;
        if (on) effect.Play();
        else effect.Stop();
    }

    void ShowDamage(E.EnemyDamagedEvent e)
    {
        switch (e.EnemyDamageKind)
        {
            case E.EnemyDamageKind.Guardian:
                // From 0, ten hits raise the count to 10, and the eleventh shows a number and
                // returns it to 0. That number is read from Api.Cash.Guardians, not from the
                // damage in the event.
                if (_dpsCount < MaxDPSCount) _dpsCount++;
                else
                {
                    _dpsCount -= MaxDPSCount;
                    _ifMakers[Guardians].ViewMessage(Api.Cash.Guardians.모든_가디언의_데미지_마스터_버프_적용, _defaultPosition, View.LinerUp, true);
                }
                break;
            case E.EnemyDamageKind.MasterSkillCountinuousAttack:
                _ifMakers[Barrage].ViewMessage(e.Damage, _defaultPosition, View.LinerUp, true);
                break;
            case E.EnemyDamageKind.MasterStrikeAttack:
                _ifMakers[Strike].ViewMessage(e.Damage, _defaultPosition, View.LinerUp, true);
                break;
            case E.EnemyDamageKind.SkillStoneDefault:
                _ifMakers[Stone].ViewMessage(e.Damage, _companionPosition, View.LinerUp, true);
                // Effect 0 has no other trigger in this class: each default skill stone hit starts
                // it.
                SetSkillStoneEffect(0, true);
                break;
            case E.EnemyDamageKind.SkillStoneOne:
                _ifMakers[Stone].ViewMessage(e.Damage, _skillStonePosition, View.LinerUp, true);
                break;
            case E.EnemyDamageKind.SkillStoneCountinuous:
                _ifMakers[StoneBarrage].ViewMessage(e.Damage, _skillStonePosition, View.LinerUp, true);
                SetSkillStoneEffect(5, true);
                break;
            case E.EnemyDamageKind.PushOrAuto or E.EnemyDamageKind.Tap or E.EnemyDamageKind.ServantRaid:
                ShowHit(e);
                break;
        }
    }

    void ShowHit(E.EnemyDamagedEvent e)
    {
        // A hit without a touch position keeps this default place. Otherwise the touch decides
        // both the place and the side.
        _TouchedPosition = _defaultPosition;
        _isLeft = true;
        if (e.ScTouch != default)
        {
            _TouchedPosition = Casting.EcFromSc(e.ScTouch);
            _isLeft = _TouchedPosition.X <= _defaultPosition.X;
        }
        var place = _TouchedPosition;
        // Offsets repeat after five hits. A critical number stays exactly at the touch and does
        // not advance the counter.
        if (!e.IsCritical) place.X += s_numberOffsets[_hits++ % s_numberOffsets.Length];
        // Only the Critical maker uses _isLeft. With its default Direction, a touch at or left of
        // the default place sends the number towards larger X, and a touch on the other side
        // towards smaller X.
        _ifMakers[e.IsCritical ? Critical : Hit].ViewMessage(e.Damage, place, e.IsCritical ? View.Arch : View.LinerUp, _isLeft);
        if (e.EnemyDamageKind != E.EnemyDamageKind.PushOrAuto) AddTapEffect(e.ScTouch, e.IsCritical);
    }

    void AddTapEffect(Vector2 at, bool critical)
    {
        // A flash under the finger, sparks around it.
        ShowEffect(_touches, "Touch", Casting.EcFromSc(at));
        // The random offset is added before the conversion because _randelta is in screen units.
        // Critical sparks share this place with the ordinary ones.
        var place = Casting.EcFromSc(at + new Vector2(Chance.Between(-_randelta, _randelta), Chance.Between(-_randelta, _randelta)));
        ShowEffect(_particles, "Hit_Particle", place);
        if (critical) ShowEffect(_criHitParticles, "CriHit_Particle", place);
    }

    void AddDropStarEffect()
    {
        var speed = Chance.Between(.75f, 1.8f);
        float y;
        // Draws again until the star is at least 1 away from the last one. With a height of 5 the
        // range is 1 to 7.5, which has room for that wherever the last star was. A CameraHeight
        // below about 1.6 may leave none.
        do y = Chance.Between(_height * .2f, _height * 1.5f);
        while (MathF.Abs(y - _prePos) < 1);
        _prePos = y;
        ShowEffect(_dropStarEffects, "DropStar", new(-1, y, 0)).Get<DropStar>()!.SetMoveSpeed(speed);
    }

    void Prepare(List<SceneObject> pool, string template)
    {
        for (var i = 0; i < Prepared; i++) CreateEffect(pool, template).Shown = false;
    }

    /// Returns a hidden effect from the pool, or a new one.
    SceneObject ShowEffect(List<SceneObject> pool, string template, Vector3 place)
    {
        // Takes the first hidden object, and moves it before showing it so that it does not appear
        // at its old place. If all are in use, the pool grows by one, and nothing here shrinks it
        // again.
        foreach (var effect in pool)
        {
            if (effect.Shown) continue;
            effect.Position = place;
            effect.Shown = true;
            return effect;
        }
        var created = CreateEffect(pool, template);
        created.Position = place;
        return created;
    }

    SceneObject CreateEffect(List<SceneObject> pool, string template)
    {
        var effect = Templates.Make(template, Object)!;
        pool.Add(effect);
        return effect;
    }
}
