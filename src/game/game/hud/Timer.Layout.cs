/*
 * Stacks the gauge, the red alarm panel and the time, whose two labels hold seconds and hundredths
 * around a point that Begin fills in.
 */
namespace MainUI;

partial class Timer
{
    static readonly Frame s_alarm = new() { Top = Colours.Red, Bottom = Colours.RedLow, Radius = 16 };

    protected override Element Layout() => Layers([
        _timerBar = Gauge(Bars.Progress),
        _alarm = Panel(s_alarm, []).Untouchable(),
        _rootTimerText = Row(0, [
            (_timerTexts = Each(2, static _ => Label().As(Styles.OnBar).Wide(30)))[0],
            _point = Label().As(Styles.OnBar),
            _timerTexts[1],
        ]).At(Spot.Centre).Hidden(),
    ]);
}
