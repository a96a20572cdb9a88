namespace S.GameSystem;

// The guardians attack together, ten times a second.
public sealed partial class Guardian
{
    const float _attackDelay = 1f / C.Guardian.HitPerSecond;

    /// Seconds since the last hit. The first hit is immediate.
    float _attackTime = _attackDelay;

    /// Fractions of damage that were cut off from earlier hits.
    double _accModf;

    protected override void OnFrame()
    {
        if (GameDatas.Count == 0 || Api.Query.Stage.IsServantRaidStage || Api.Cash.Guardians.모든_가디언의_DPS is not (>= 1 and var hit)) return;
        _attackTime += Dq.Timer.DeltaTime(T.Timer.Type.DependanceAnimation);
        if (_attackTime <= _attackDelay) return;
        // After a long frame, all its hits are combined into one.
        var hits = MathF.Floor(_attackTime / _attackDelay);
        _attackTime -= _attackDelay * hits;
        var damage = Math.Floor(hits * hit);
        _accModf += hits * hit - damage;
        if (_accModf > 1)
        {
            _accModf--;
            damage++;
        }
        Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(
            (long)damage, E.EnemyDamageKind.Guardian, default, false, E.EnemyDamagedEvent.Type.Request));
    }
}
