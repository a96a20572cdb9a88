/*
 * Holds the health of the current enemy and draws it with separate renderers for the normal
 * picture, the hit and the death. ResetArea sets health and table row, loads the pictures and lets
 * them fade in. Damage events then switch to the picture of the hit, while OnPhysics advances the
 * timers of the bounce, the shrinking, the flash and the death. Events that finish a stage or
 * start another battle hide the enemy, and ResetArea gives up if such a battle has begun while it
 * was loading.
 */
using System.Numerics;
using T.Map.Enemy;
using T.Map.Stage;

/// The current enemy: its health, its picture, and the animation of a hit.
public sealed partial class Enemy : Behaviour
{
    const float LookScale = .62f, FadeInPerSecond = 5, ShadowSize = .9f, FlashSeconds = .05f, DeathSeconds = .2f;

    /// Seconds between two flashes, however fast the player taps. More than three a second can harm photosensitive people.
    internal const float FlashPause = .36f;

    static readonly Colour s_critical = new(255, 90, 90), s_hit = new(170, 170, 170);

    readonly SpriteRenderer _renderer = new() { Order = (int)BattleDepth.Enemy }, _hitImage = new() { Order = (int)BattleDepth.Hit };

    /// Shows the beaten enemy for a moment while the next one appears.
    readonly SpriteRenderer _deathImage = new() { Order = (int)BattleDepth.Hit, Enabled = false };

    SceneObject _shadow = null!;
    Vector3 _defaultPosition;
    /// <summary>
    /// The lowest value lets the very first hit flash without waiting for FlashPause.
    /// </summary>
    double _lastFlash = double.MinValue;
    bool _bounce, _scale;
    /// <summary>
    /// _scaleTime drives the shrinking and _time the display of the hit picture; both run for
    /// _scaleDuration.
    /// </summary>
    float _scaleDelta, _scaleDuration, _scaleTime, _bounceDelta, _bounceDuration, _bounceTime, _time, _deathTime;

    public T.Db.Map.Enemy? Db { get; private set; }
    public long Hp
    {
        get;
        internal set
        {
            // Compares with the old value before it is overwritten, so only the step from living
            // to dead starts the animation. Further damage to a dead enemy does not restart it.
            if (value < 1 && field > 0) StartDeathAnimation();
            field = value;
        }
    }

    public long MaxEnemyHp { get; private set; }
    public bool IsDead => Hp < 1;

    /// True for bosses that stay visible behind the picture of the hit.
    bool IsMainBoss => Db?.eType is EnemyType.GBoss or EnemyType.AGBoss or EnemyType.SeasonChampion or EnemyType.Death or EnemyType.Senagel;

    protected override void OnCreate()
    {
        // The pictures are children with their own scale, which leaves the scale of the parent
        // free for Shrink.
        foreach (var look in (SpriteRenderer[])[_renderer, _hitImage, _deathImage])
            Object.Add(new SceneObject("look", look) { Scale = new(LookScale) });
        // The shadow hangs below the stage and not below the enemy, so it is searched in the scene
        // by its tag.
        _shadow = Scenes.FindTagged(nameof(T.Orvo.Tags.Shadow))!;
        _defaultPosition = Object.Position;
        SetConfigValues();
        Hide();
    }

    protected override void OnFirstFrame() =>
        new T.GameObjectEvents(this, 0)
            .Registe((E.EnemyDamagedEvent e) =>
            {
                // Only the response to a tap or a servant raid shows a hit; other kinds of damage
                // have no animation here.
                if (e.EventType == E.EnemyDamagedEvent.Type.Response
                    && e.EnemyDamageKind is E.EnemyDamageKind.Tap or E.EnemyDamageKind.ServantRaid)
                    ShowHit(e.IsCritical);
            })
            .Registe((E.PlayWarning _) => Hide())
            .Registe((E.RaidAcceptRequest e) => { if (e.Kind.Step.StartedBattle != SpecialBattle.None) Hide(); })
            .Registe((E.ReprintAcceptRequest e) => { if (e.Kind == E.ReprintAcceptRequest.RequestKind.AcceptReprint) Hide(); })
            // Otherwise the stage door would open on an enemy of the last battle that was not beaten.
            .Registe((E.UpdateStageStatus e) => { if (e.IsFinish) Hide(); })
            .Registe((E.UpdateConfigs _) => SetConfigValues())
            .EndRegiste();

    public void SetConfigValues()
    {
        // Without a configuration the old values stay until UpdateConfigs arrives. The size is
        // turned into the part that is lost: a configured .9 gives a delta of .1.
        if (T.DqData.Get(T.IDqData.Kind.Global_Client) is not T.Global.Client config) return;
        (_scaleDelta, _scaleDuration) = (1 - config.EnemyScaleSize, config.EnemyScaleDuration);
        (_bounceDelta, _bounceDuration) = (config.EnemyBounceDelta, config.EnemyBounceDuration);
    }

    void Hide()
    {
        _renderer.Enabled = _hitImage.Enabled = _shadow.Shown = false;
        _renderer.Alpha = _hitImage.Alpha = 0;
    }

    /// <summary>
    /// Each hit restarts the shrinking and the time of the hit picture, but not each one flashes.
    /// With taps at 0, .1 and .4 seconds, only the first and the last do.
    /// </summary>
    void ShowHit(bool isCritical)
    {
        SetRenderer(false);
        _scale = true;
        _time = 0;
        _scaleTime = 0;
        if (Clock.Now - _lastFlash < FlashPause) return;
        _lastFlash = Clock.Now;
        if (isCritical) SetCritical(true);
        else _hitImage.FlashColour = s_hit;
    }

    /// Starts the animation in which the beaten enemy is pressed flat and disappears.
    void StartDeathAnimation()
    {
        // At zero alpha the enemy has not been visible yet, so there is nothing to press flat.
        if (_hitImage.Alpha == 0) return;
        // Takes over the picture now, because the next enemy will be loaded into _hitImage.
        _deathImage.Sprite = _hitImage.Sprite;
        _deathImage.Enabled = true;
        _deathTime = 0;
        UpdateDeathAnimation(0);
    }

    /// <summary>
    /// The picture stays opaque for the first half and fades in the second. After .1 of .2 seconds
    /// the share is .5, which gives alpha 1, width 1.225 and height .6, each size times LookScale.
    /// </summary>
    void UpdateDeathAnimation(float delta)
    {
        _deathTime += delta;
        var share = _deathTime / DeathSeconds;
        _deathImage.Enabled = share < 1;
        _deathImage.Alpha = Math.Clamp(2 - 2 * share, 0, 1);
        _deathImage.Object!.Scale = new Vector3(1 + .45f * share, 1 - .8f * share, 1) * LookScale;
    }

    /// Shows the normal picture, or the one for a hit.
    public void SetRenderer(bool unhurt) => (_renderer.Enabled, _hitImage.Enabled) = (unhurt || IsMainBoss, !unhurt);

    public void SetCritical(bool critical)
    {
        // A main boss stays visible behind the hit picture, so both must take the colour.
        _renderer.FlashColour = critical && IsMainBoss ? s_critical : null;
        _hitImage.FlashColour = critical ? s_critical : null;
    }

    /// <summary>
    /// A negative half wave: 0 at the start, -delta in the middle and 0 at the end. A delta of .1
    /// thus shrinks the enemy to .9 and back.
    /// </summary>
    static float Scale(float time, float duration, float delta) => MathF.Sin((time / duration + 1) * MathF.PI) * delta;

    /// True if the player has started another battle in the meantime.
    static bool IsInOtherBattle(MoveAreaKind kind) => Api.Query.Stage.Special is { KeepsStage: true } battle && kind.NextBattle != battle;

    /// Shows the next enemy. Its health and name are set immediately, its picture some frames later.
    public IEnumerator<Pause> ResetArea(T.Ud.Map map, MoveAreaKind kind)
    {
        if (IsInOtherBattle(kind)) yield break;
        Hp = MaxEnemyHp = Api.Cash.Map.적_최대_HP;
        // GetEnemyId relies on the lists that ResetStage has filled for this stage.
        Db = DataBase.Map.Enemy(GetEnemyId(map, kind))!;
        if (Db.eType is EnemyType.MBossHigh or EnemyType.MBoss) ShowScript(map);
        _renderer.Alpha = _hitImage.Alpha = 0;
        var unit = Api.Unit.EnemyDbToUnitInfo(Db);
        yield return Utl.Resource.UnitLoadResource.Load(
            Utl.Resource.UnitLoadResource.LoadType.MapUnit, unit.UnitType, unit.UnitIndex, unit.Costume, _renderer, _hitImage, null);
        // Loading can take several frames, in which the player may have started another battle
        // whose enemy must not be covered.
        if (IsInOtherBattle(kind))
        {
            Hide();
            yield break;
        }
        // Removes the colour that a flash on the previous enemy may have left.
        SetCritical(false);
        SetRenderer(true);
        _shadow.Shown = _bounce = true;
        yield return Pause.Frame;
    }

    /// A boss speaks only if its health is at least twice the guardians' damage.
    void ShowScript(T.Ud.Map map)
    {
        var damage = Api.Cash.Guardians.모든_가디언의_데미지_마스터_버프_적용;
        // Zero damage is tested first to avoid a division by zero. With a damage of 100, a boss
        // with 300 health speaks and one with 150 does not.
        if (damage == 0 || MaxEnemyHp / damage >= 2)
            Api.Events.AddEvent(E.MonsterScript.GetFromPool(false, (int)map.GuardianBoss, Db!.eType == EnemyType.MBossHigh));
    }

    protected override void OnPhysics()
    {
        var delta = Dq.Timer.DeltaTime(T.Timer.Type.Default);
        if (_bounce) Bounce(delta);
        if (_scale) Shrink(delta);
        // At 5 per second, a new enemy is fully visible after .2 seconds.
        if (_renderer.Alpha < 1) _renderer.Alpha = _hitImage.Alpha = Math.Min(1, _renderer.Alpha + delta * FadeInPerSecond);
        if (_hitImage.FlashColour is not null && Clock.Now - _lastFlash > FlashSeconds) SetCritical(false);
        if (_hitImage.Enabled) HitImage(delta);
        if (_deathImage.Enabled) UpdateDeathAnimation(delta);
    }

    void Bounce(float delta)
    {
        // Subtracting the duration instead of setting zero keeps the surplus, so the rhythm does
        // not drift: .52 of .5 becomes .02.
        if (_bounceTime >= _bounceDuration) _bounceTime -= _bounceDuration;
        else
        {
            _bounceTime += delta;
            // The time runs on while bouncing is switched off; only the movement stops.
            if (KZ.UI.UIKZMgr.s_CanEnemyBouce)
            {
                Object.Position = _defaultPosition + Vector3.UnitY * Dq.Game.F.Bounce(_bounceTime, _bounceDuration, _bounceDelta);
                _shadow.Scale = new(ShadowSize - Dq.Game.F.Bounce(_bounceTime, _bounceDuration, .1f));
            }
        }
        // The death animation goes on after this, because Hide does not touch _deathImage.
        if (IsDead) Hide();
    }

    void Shrink(float delta)
    {
        _scale = _scaleTime < _scaleDuration;
        if (!_scale) return;
        _scaleTime += delta;
        var size = 1 + Scale(_scaleTime, _scaleDuration, _scaleDelta);
        Object.Scale = new(size, size, 1);
    }

    void HitImage(float delta)
    {
        // The hit picture stays for _scaleDuration, and a new hit sets _time back to 0 and so
        // extends it.
        if (_time < _scaleDuration)
        {
            _time += delta;
            return;
        }
        SetRenderer(true);
        _time = 0;
    }
}
