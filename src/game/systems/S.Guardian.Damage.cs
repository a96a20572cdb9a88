namespace S.GameSystem;

// Ten hits a second, all guardians together.
public sealed partial class Guardian
{
    const float _attackDelay = 1f / C.Guardian.HitPerSecond;

    /// Seconds towards the next hit; the first comes at once.
    float _attackTime = _attackDelay;

    /// What rounding has kept back of earlier hits.
    double _accModf;

    protected override void OnFrame()
    {
        if (GameDatas.Count == 0 || Api.Query.Stage.IsServantRaidStage || Api.Cash.Guardians.모든_가디언의_DPS is not (>= 1 and var hit)) return;
        _attackTime += Dq.Timer.DeltaTime(T.Timer.Type.DependanceAnimation);
        if (_attackTime <= _attackDelay) return;
        // A long frame pays all its hits in one.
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
