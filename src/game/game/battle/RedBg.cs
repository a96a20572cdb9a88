/// A red light that pulses over the field during the battle with a special boss.
public sealed class RedBg : Behaviour
{
    const float Duration = 2, Swing = .125f;

    SpriteRenderer _renderer = null!;
    float _time;
    bool _active;

    protected override void OnCreate()
    {
        _renderer = Get<SpriteRenderer>()!;
        _renderer.Enabled = false;
        // Stretches the small red picture far enough to cover the field.
        Object.Scale = new(100);
    }

    protected override void OnFirstFrame() =>
        new T.GameObjectEvents(this, 0)
            .Registe((E.Rebirth e) => { if (e.EventType == E.Rebirth.Type.Response) SetActive(false); })
            .Registe((E.AwakenChangeRequest _) => SetActive(true))
            .Registe((E.UpdateStageStatus e) =>
            {
                // Each finished stage decides anew, so the light also goes out here when neither
                // condition holds.
                if (e.IsFinish) SetActive(e.RemakeStageKind.StartedBattle.StartsWithBoss || UserData.MapValue.IsAwakenGuardianBossStage);
            })
            .EndRegiste();

    public void SetActive(bool active)
    {
        // A repeated call with the same value must not set _time back, or the pulse would jump.
        if (active == _active) return;
        _renderer.Enabled = active;
        _active = active;
        _time = 0;
    }

    protected override void OnFrame()
    {
        if (_active) WarningImageAlpha();
    }

    void WarningImageAlpha()
    {
        // Past the duration, a whole period is subtracted instead of a step being added: 2.03
        // becomes .03, and the pulse continues smoothly.
        _time += Duration > _time ? Dq.Timer.DeltaTime(T.Timer.Type.Default) : -Duration;
        _renderer.Alpha = Dq.Game.F.Alpha(_time, Duration, Swing) + Swing;
    }
}
