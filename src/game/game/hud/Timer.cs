using T.Map.Stage;

namespace MainUI;

/// Shows the time left to beat a boss. It pulses in red near the end. When the time is over, an event requests the end of the battle.
public sealed partial class Timer : Behaviour
{
    /// The fraction of the time that pulses. In a raid, this is ten seconds.
    const float AlarmFraction = 1 / 6f;
    const float PulseSeconds = 1;

    Element _rootTimerText, _alarm;
    Label _point;
    Label[] _timerTexts;
    Gauge _timerBar;

    float _maxTime, _time;
    bool _isInit, _isListening;

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0)
            .Registe((E.ProduceAnimState e) => { if (e.State == E.ProduceAnimState.Type.DoorClose) Disable(); })
            .Registe((E.PlayWarning _) => Disable())
            .Registe((E.TimerOff _) => Disable())
            .Registe((E.EnemyDead e) => { if (IsTimed(e.DeadEnemyKind)) Disable(); })
            .Registe((E.UpdateStageStatus e) => { if (e.IsFinish && e.RemakeStageKind.StartedBattle != SpecialBattle.None) Disable(); })
            .Registe<E.UpdateAreaStatus>(HandleAreaUpdate)
            .Registe<E.RaidAcceptRequest>(PostTimeLeft)
            .Registe((E.Rebirth e) => { if (e.EventType == E.Rebirth.Type.Response) Disable(); })
            .EndRegiste();
        // The timer starts when a boss appears, not when the screen opens.
        Disable();
        _isListening = true;
    }

    /// The timer also starts when another object shows it.
    protected override void OnActivate()
    {
        if (_isListening && !_isInit) Begin();
    }

    static bool IsTimed(T.Map.Enemy.EnemyType kind) => kind is
        T.Map.Enemy.EnemyType.MBossHigh or T.Map.Enemy.EnemyType.MBoss or T.Map.Enemy.EnemyType.GBoss or T.Map.Enemy.EnemyType.AGBoss
        or T.Map.Enemy.EnemyType.SeasonChampion or T.Map.Enemy.EnemyType.Senagel or T.Map.Enemy.EnemyType.ServantChampion;

    void HandleAreaUpdate(E.UpdateAreaStatus e)
    {
        bool? boss = e.MoveAreaKind switch
        {
            { NextBattle.StartsWithBoss: true } => true,
            // After a new login, the timer of the last boss may still be running.
            MoveAreaKind.GameStart or MoveAreaKind.NextArea
                or MoveAreaKind.EndRaid or MoveAreaKind.EndServantRaid or MoveAreaKind.EndWarp =>
                Dq.Ask.Map.IsBossArea(e.CurrentArea),
            MoveAreaKind.NextAreaReprint => Dq.Ask.Map.IsBossArea(Api.Query.Stage.ReprintArea),
            _ => null,
        };
        if (boss == true) Begin();
        else if (boss == false) Disable();
    }

    void Begin()
    {
        Object.Shown = true;
        _maxTime = _time = Api.Cash.Map.보스_클리어_시간;
        _timerBar.JumpTo(1);
        _point.Text = Text.Verbatim(Text.DecimalSeparator);
        _rootTimerText.Shown = _isInit = true;
        ShowTime();
    }

    void Disable()
    {
        _rootTimerText.Shown = _isInit = false;
        Object.Shown = false;
    }

    void PostTimeLeft(E.RaidAcceptRequest e)
    {
        var raid = e.Kind.Step.EndedBattle;
        if (raid == SpecialBattle.None) return;
        var type = raid == SpecialBattle.Raid ? E.RaidRemainTime.RaidType.SeasonRaid : E.RaidRemainTime.RaidType.ServantRaid;
        Api.Events.AddEvent(E.RaidRemainTime.GetFromPool(type, _time));
    }

    protected override void OnFrame()
    {
        if (!_isInit || KZ.UI.UIKZMgr.s_TimerStop) return;
        if (_time > 0)
        {
            _time -= Dq.Timer.DeltaTime(T.Timer.Type.DependanceAnimation);
            _timerBar.Value = _time / _maxTime;
            ShowTime();
        }
        if (_time > 0) return;
        Api.Events.AddEvent(Api.Query.Stage.Special.CreateEndRequest(isTimeOver: true));
        Disable();
    }

    void ShowTime()
    {
        if (_time < 0) return;
        _alarm.Alpha = _time > _maxTime * AlarmFraction ? 0 : .5f + Dq.Game.F.Alpha(_time % PulseSeconds, PulseSeconds, .5f);
        var seconds = (int)_time;
        _timerTexts[0].Text = Text.Verbatim(Utl.Number.TimeInts[seconds % 100]);
        _timerTexts[1].Text = Text.Verbatim(Utl.Number.TimeInts[(int)((_time - seconds) * 100) % 100]);
    }
}
